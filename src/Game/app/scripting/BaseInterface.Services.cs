using System.Buffers.Binary;
using ClientLogic.NetPacket;
using Com.Config;
using Com.Define;
using Com.Res;
using Game.App;
using Game.Services;

namespace LuaInterfaces;

/// <summary>What scripts ask of the client: its versions and addresses, web pages, services of the game server, texts.</summary>
public static partial class BaseInterface
{
    public static double BitAnd(double a, double b) => (long)a & (long)b;

    public static double BitRShift(double a, int n) => (long)a >> n;

    public static double BitLShift(double a, int n) => (long)a << n;

    public static Sdk.SdkManager GetSdkManager() => Sdk.SdkManager.Instance;

    public static string GetDeviceUniqueID() => AssetsPath.GetDeviceUniqueID();

    public static string GetPlatformID() => GameConfig.PLATFORM_ID;

    public static string GetMainUrl() => ServerConfig.MAIN_URL;

    public static string GetIdentifier() => GameConst.BundleIdentifier;

    public static string GetServerListUrl() => ServerConfig.GetServerListUrl();

    public static string GetGroupVersionURL() => AssetsPath.GroupVersionUrl;

    public static string GetAppVersion() => ServerConfig.LocalAppVersion;

    public static string GetResVersion() => ServerConfig.LocalResVersion;

    /// <summary>Fetches a web page and hands its text to the function; an empty one when it cannot be had.</summary>
    public static void GetUrlInfo(string url, ScriptFunction? luafunc, int timeout) => Loader.Instance.StartLoad(url, (_, answer) =>
    {
        if (answer.Error.Length > 0)
            Debug.LogWarning($"www data is null!{url.Split('?')[0]}: {answer.Error}");
        luafunc?.Call(answer.Error.Length > 0 ? "" : answer.Text.Trim());
    }, timeout: timeout);

    /// <summary>Asks a service of the game server for something; nobody waits for an answer.</summary>
    public static void SendNpcServiceCmd(byte server_type, byte cmd_id, long arg0 = -1, long arg1 = -1, long arg2 = -1, long arg3 = -1, long arg4 = -1, string text = "")
    {
        if (PacketPool.GetSingleton().NewPacket((ushort)GAME_PACKET_LIST.PE_NPC_SERVICE_CS) is not { } packet)
            return;
        var command = (PDNpcService)packet.Data;
        (command.ServiceType, command.CmdID) = (server_type, cmd_id);
        foreach (var (place, arg) in new[] { arg0, arg1, arg2, arg3, arg4 }.Index())
            command.SetArg_INT64((byte)place, arg);
        command.CmdStrArg.SetString(text);
        LogicClient.GetSingleton().SendPacket(packet);
    }

    /// <summary>Shows the text of an id for a moment.</summary>
    public static void TipsUIManagerShow(string lang_ui_string, object[]? args = null) =>
        TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID(lang_ui_string, args));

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
}
