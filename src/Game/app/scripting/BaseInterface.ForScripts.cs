using System.Buffers.Binary;
using Com.Config;
using Com.Main;
using Com.Res;
using Components;
using Engine.Models;
using Game.App;
using Game.Services;
using Game.Ui;

namespace LuaInterfaces;

public static partial class BaseInterface
{
    /// <summary>Days are counted from a Thursday, weeks from a Sunday.</summary>
    private const int FirstDayOfWeek = 4;

    public static void SetHasNotchInScreen(bool hasNotchInScreen)
    {
        WindowUI.HasNotchInScreen = hasNotchInScreen;
        Debug.Log($"hasNotchInScreen:{WindowUI.HasNotchInScreen}");
    }

    /// <summary>Scripts hear of events through their own function of this name; here nothing is registered.</summary>
    public static void RegisterEvent(int type, ScriptFunction func)
    {
    }

    public static void SetCameraPos(float x, float y, float z) => AppFacade.getInstance().CameraMgr?.gameCamera.SetPos(x, y, z);

    public static void SetCameraRot(float x, float y, float z) => AppFacade.getInstance().CameraMgr?.gameCamera.SetRot(x, y, z);

    /// <summary>Plays the animations of all objects that carry a <see cref="SceneObjectHelper"/>.</summary>
    public static void PlaySceneObjectAnimotor() => SceneObjectHelper.PlayAllAnimotor();

    /// <summary>Plays a clip from its beginning.</summary>
    public static void PlayAnimotor(ClipPlayer? ani, string name)
    {
        ani?.Stop();
        ani?.Play(name);
    }

    public static void SetPlayerPrefsInt(string key, int value, bool isPublic) => Settings.Set(KeyOf(key, isPublic), value);

    public static int GetPlayerPrefsInt(string key, int default_value, bool isPublic) =>
        Settings.GetInt(KeyOf(key, isPublic), default_value);

    public static string GetMainPlayerName() => Player.GetName();

    public static int GetMainPlayerLevel() => IsThere ? Player.GetLevel() : -1;

    public static int GetMainPlayerCurrency(int type) => IsThere ? Player.GetCurrencyBox().GetAmount(type) : -1;

    /// <summary>The highest week of the chapters, and the stage reached in it.</summary>
    public static int GetMaxWeekID() => IsThere ? Player.GetGameRunData().GetMaxWeeks(Station.Story) : -1;

    public static int GetMaxStage() => IsThere ? Player.GetGameRunData().GetWeeksMaxInfo(Station.Story).CurStage : -1;

    public static double BitAnd(double a, double b) => (long)a & (long)b;

    public static double BitRShift(double a, int n) => (long)a >> n;

    public static double BitLShift(double a, int n) => (long)a << n;

    public static Sdk.SdkManager GetSdkManager() => Sdk.SdkManager.Instance;

    public static string GetServerListUrl() => ServerConfig.GetServerListUrl();

    public static string GetGroupVersionURL() => AssetsPath.GroupVersionUrl;

    /// <summary>Fetches a web page and hands its text to the function; an empty one when it cannot be had.</summary>
    public static void GetUrlInfo(string url, ScriptFunction? luafunc, int timeout) => Loader.Instance.StartLoad(url, (_, answer) =>
    {
        if (answer.Error.Length > 0)
            Debug.LogWarning($"www data is null!{url.Split('?')[0]}: {answer.Error}");
        luafunc?.Call(answer.Error.Length > 0 ? "" : answer.Text.Trim());
    }, timeout: timeout);

    public static string GetLanguageString() => LanguageManager.Instance.GetLanguageString();

    public static int GetLanguageID() => LanguageManager.Instance.GetLanguageID();

    public static void SetSkuInfo(string key, string subkey, string value) => GameConfig.SetSkuInfo(key, subkey, value);

    public static string GetSkuInfo(string key, string subkey, string define_value) => GameConfig.GetSkuInfo(key, subkey, define_value);

    public static string GetSKUPrefix(string key, bool is_ign_check = false) => GameConfig.GetSKUPrefix(key, is_ign_check);

    /// <summary>A new number for an order, by which the store and the game server know it.</summary>
    public static string CreateSdkOrderID() => BinaryPrimitives.ReadInt64LittleEndian(GenerateComb().ToByteArray()).ToString();

    /// <summary>An id that nobody else has and that ends in the moment of its making: days since 1900, then parts of a second.</summary>
    public static Guid GenerateComb()
    {
        var bytes = Guid.NewGuid().ToByteArray();
        var now = Singletons.Get<Device>().Time.GetLocalNow().DateTime;
        BinaryPrimitives.WriteUInt16BigEndian(bytes.AsSpan(10), (ushort)(now - new DateTime(1900, 1, 1)).Days);
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(12), (uint)(now.TimeOfDay.TotalMilliseconds / 3.333333));
        return new(bytes);
    }

    public static int GetTick() => (int)TimeAPI.GetTick();

    public static int GetTime() => (int)TimeAPI.GetTime();

    /// <summary>The number of the day.</summary>
    public static int GetDaily(int offset = 0) => GetDaily(GetTime(), offset);

    public static int GetDaily(int cur_time, int offset) => (cur_time - offset) / TimeAPI.Day;

    /// <summary>The moment so long after the beginning of the day.</summary>
    public static int GetDailyTime(int offset = 0) => offset + GetDaily() * TimeAPI.Day;

    public static int GetDailyTime(int cur_time, int offset) => offset + GetDaily(cur_time, 0) * TimeAPI.Day;

    /// <summary>The number of the week; weeks begin on Sunday.</summary>
    public static int GetWeek(int cur_time, int offset) => (GetDaily(cur_time, offset) + FirstDayOfWeek) / 7;

    /// <summary>The moment so long after the beginning of a day of a week; 0 is Sunday.</summary>
    public static int GetAppointTime(int week, int dayofweek, int offset) => (week * 7 + dayofweek - FirstDayOfWeek) * TimeAPI.Day + offset;

    public static int GetSecondsByTime(int year, int month, int day, int hour, int minute, int second) =>
        (int)TimeAPI.GetSecondsByTime(year, month, day, hour, minute, second);

    private static bool IsThere => Player.GetCharGUID() != -1;
}
