using Com.Config;
using Com.Define;
using LuaInterfaces;

namespace Game.App;

/// <summary>The region that the player chose, in builds that ask for one. It decides which web service answers.</summary>
public static partial class GameConfig
{
    private const string RegionKey = "vaundPlayerRegionID";

    /// <summary>"0", "1" or "2".</summary>
    public static string REGION_ID { get => State.Region; private set => State.Region = value; }

    public static string REGION_ZONE_NA => "na";

    public static string REGION_ZONE_EU => "eu";

    /// <summary>The zones that the scripts offer, by their place in the list.</summary>
    public static IReadOnlyDictionary<int, string> ZoneList => State.Zones;

    /// <summary>Set when the region was chosen in this run.</summary>
    public static bool IsLoginFristEnterGame { get => State.FirstEnter; set => State.FirstEnter = value; }

    public static bool IsHideAccountPanel { get => State.HideAccountPanel; private set => State.HideAccountPanel = value; }

    public static string GetZoneName(string index) => index == "0" ? REGION_ZONE_NA : REGION_ZONE_EU;

    public static string GetZoneNameIndex(string zone) => zone == REGION_ZONE_EU ? "1" : "0";

    public static void SetZoneList(string zone_list)
    {
        State.Zones.Clear();
        if (zone_list.Length > 0)
            foreach (var (index, zone) in zone_list.Split(',').Index())
                State.Zones.Add(index, zone);
    }

    /// <summary>Takes the player's region when this build asks for one; a stored choice can be taken again silently.</summary>
    public static void LoadRegionID(string sdk_result)
    {
        if (!IsOn("CHECK_REGION_ID", "0"))
            return;
        var stored = BaseInterface.GetPlayerPrefsString(RegionKey, "", isPublic: true);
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
        var main = Value("MAIN_URL", "");
        ServerConfig.MAIN_URL = REGION_ID == "1" ? Value("MAIN_URL1", main) : main;
        Debug.logURL = AssetsPath.PostServerLogUrl;

        // Another region has other rules: the operator's build asks for them before it lets the player in.
        IsHideAccountPanel = IsLoginFristEnterGame && IsOperation_Ostrel;
        Notice.Send(NotifyConst.Account_ShowPanelInfo_OnCall, !IsHideAccountPanel);
        if (IsHideAccountPanel)
            ServerConfig.StartDownLoadResUpdate(AssetsPath.MainUrl, () => Notice.Tell(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER), reLoad: true);
    }
}

internal sealed partial class BuildState
{
    public string Region = "0";
    public bool FirstEnter;
    public bool HideAccountPanel;
    public readonly Dictionary<int, string> Zones = [];
}
