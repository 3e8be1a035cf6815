using Com.Config;
using Com.Define;
using Game.Battle;
using Game.Save;
using LuaInterfaces;

namespace Game.App;

public static partial class GameConfig
{
    private const string RegionKey = "vaundPlayerRegionID";

    /// <summary>Takes over how the resources were packed, a number of <see cref="PACK_MOD"/>.</summary>
    public static void LoadPackType()
    {
        if (PackagedText.Read(AssetsPath.PACK_TYPE_PATH) is { } type)
            PackMod = (PACK_MOD)int.Parse(type);
    }

    /// <summary>Packages have one cipher.</summary>
    public static void LoadEncryptType()
    {
    }

    /// <summary>A number that stands above the tables for one build. No build has any.</summary>
    public static bool TryGet_Game<T>(string name, out T? value)
    {
        value = default;
        return false;
    }

    /// <summary>Seconds since 1970.</summary>
    public static string GetTimeStamp() => Qel.Util.Utils.GetLocalTime().ToString();

    public static bool IsMorePayshow => State.Services.MorePayments;

    public static bool IsEvalShow => State.Services.Rating;

    public static string GetPushToken() => PushToken;

    public static void SetPushToken(string push_token) => State.PushToken = push_token;

    public static void SetBindInfoGoogle(bool is_bind) => SetBound(Google, is_bind);

    public static void SetBindInfoFacebook(bool is_bind) => SetBound(Facebook, is_bind);

    public static void SetBindInfoIOS(bool is_bind) => SetBound(IOS, is_bind);

    public static void VoskGameServiceInfo(bool is_fbshow, bool ismore_payshow, bool is_fbeffectshow, bool is_evalshow, bool isRecallShow)
    {
        State.Services = (is_fbshow, ismore_payshow, is_fbeffectshow, is_evalshow, isRecallShow);
        Notice.Send(NotifyConst.VoskGameServiceInfo_OnCall);
    }

    /// <summary>Set when the region was chosen in this run.</summary>
    public static bool IsLoginFristEnterGame { get => State.IsFirstEnter; set => State.IsFirstEnter = value; }

    public static string GetZoneNameIndex(string zone) => zone == REGION_ZONE_EU ? "1" : "0";

    public static void SetZoneList(string zone_list)
    {
        State.Zones.Clear();
        if (zone_list.Length > 0)
            foreach (var (index, zone) in zone_list.Split(',').Index())
                State.Zones.Add(index, zone);
    }

    /// <summary>The region alone decides which servers there are.</summary>
    public static void SetZoneKey(string key)
    {
    }

    /// <summary>Takes the player's region when this build asks for one; a stored choice can be taken again silently.</summary>
    public static void LoadRegionID(string sdk_result)
    {
        Debug.LogWarning("CHECK_REGION_ID = " + ReadText("CHECK_REGION_ID", "0"));
        if (!IsOn("CHECK_REGION_ID", "0"))
            return;
        var stored = BaseInterface.GetPlayerPrefsString(RegionKey, defaultValue: "", isPublic: true);
        IsLoginFristEnterGame = !IsOn("USE_LAST_LOGIN_REGION", "0") || stored.Length == 0;
        if (IsLoginFristEnterGame)
            Singletons.Get<SettingsStore>().Set("IsClick_Agreement", 1);
        SetRegionID(sdk_result);
    }

    public static void SetRegionID(string key)
    {
        if (key.Length == 0)
            return;
        REGION_ID = GetZoneNameIndex(key);
        BaseInterface.SetPlayerPrefsString(RegionKey, REGION_ID, isPublic: true);
        UseWebServiceOf(REGION_ID);
        Debug.logURL = AssetsPath.PostServerLogUrl;

        // Another region has other rules: the operator's build asks for them before it lets the player in.
        IsHideAccountPanel = IsLoginFristEnterGame && IsOperation_Ostrel;
        Notice.Send(NotifyConst.Account_ShowPanelInfo_OnCall, !IsHideAccountPanel);
        if (IsHideAccountPanel)
            ServerConfig.StartDownLoadResUpdate(AssetsPath.MainUrl,
                () => Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER), reLoad: true);
    }

    public static void SetGameID(string game_id) => State.StoreGameId = game_id;

    public static void SetSkuInfo(string key, string sub_key, string value) => State.Products[(key, sub_key)] = value;

    /// <summary>The build of the publisher that offers all languages.</summary>
    public static bool IS_VOSK => IsShowAllLang;

    public static bool IsUseUnionSDK => IsOn("UseUnionSDK", "1");

    public static bool IsUseGDTSDK => IsOn("IsUseGDTSDK", "0");

    /// <summary>The rating window never opens by itself.</summary>
    public static bool GetCanOpenRateUI => false;

    public static int GetDemonMin() => GetValue<int>(60);

    public static int GetDemonPerHit() => GetValue<int>(61);

    public static int Get100AttackValue() => GetValue<int>(70);

    public static int Get100HPValue() => GetValue<int>(71);

    public static float GetCoin1Wave() => GetValue<float>(80);

    public static int GetFirstShopStartStage() => GetValue<int>(90);

    public static int GetGodsPlaceKey() => GetValue<int>(Tuning.RealmKey);

    public static int GetGodsPlaceKeyNum() => GetValue<int>(Tuning.RealmKeyCount);

    public static int GetBoxDropGold() => GetValue<int>(1011);

    public static float GetEquipUpgradeSellRatio() => GetValue<float>(1041);

    public static float GetEquipOneRatio() => GetValue<float>(1042);

    public static int GetKeyBuyDiamond() => GetValue<int>(1043);

    public static float GetVideoWait() => GetValue<float>(9027);

    /// <summary>The stamina for a watched video.</summary>
    public static int GetAdKeyCount() => GetValue<int>(1004);

    public static bool CanShowFirstCharge() => LocalModelManager.Instance.Player.Level >= GetFirstCharge();

    /// <summary>Whether chance spares the hero at the first death of a battle.</summary>
    public static bool GetFirstDeadRecover() => GameLogic.Random(0, 100) < GetValue<int>(20);

    public static int GetBoxChooseGold([IdOf("any")] int type) => GetValue<int>(type);

    public static long GetBoxChooseTime([IdOf("any")] int type) => GetValue<long>(type + 10);

    public static int GetTimeBoxTime([IdOf("any")] int type) => GetValue<int>(type + 10);

    /// <summary>One of four looks, which changes every ten rooms.</summary>
    public static int GetMapStyleID(int RoomID) => (RoomID - 1) / 10 % 4 + 1;

    private static void SetBound(int kind, bool bound)
    {
        State.IsBound[kind] = bound;
        if (bound)
            LocalSave.Instance.base_lg.SDKRecord_Cmd(kind, -1, -1, -1);
        Notice.Send(NotifyConst.Bind_GoogleOrFacebook_OnCall, kind);
    }
}
