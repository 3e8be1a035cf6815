using Com.Config;

namespace Game.App;

/// <summary>The region that the player chose, in builds that ask for one. It decides which web service answers.</summary>
public static partial class GameConfig
{
    /// <summary>The number of the chosen region as text: "0", "1" or "2".</summary>
    public static string REGION_ID { get => State.RegionId; private set => State.RegionId = value; }

    public static string REGION_ZONE_NA => "na";

    public static string REGION_ZONE_EU => "eu";

    /// <summary>The zones that the scripts offer, by their index in the list.</summary>
    public static IReadOnlyDictionary<int, string> ZoneList => State.Zones;

    public static bool IsHideAccountPanel { get => State.HidesAccountPanel; private set => State.HidesAccountPanel = value; }

    public static string GetZoneName(string index) => index == "0" ? REGION_ZONE_NA : REGION_ZONE_EU;

    /// <summary>Goes over to the web service of a region. Where the configuration names none, the present one stays.</summary>
    public static void UseWebServiceOf(string region)
    {
        var firstService = ReadText("MAIN_URL", ServerConfig.MAIN_URL);
        ServerConfig.MAIN_URL = region == "1" ? ReadText("MAIN_URL1", firstService) : firstService;
    }
}

internal sealed partial class BuildState
{
    public string RegionId = "0";
    public bool IsFirstEnter;
    public bool HidesAccountPanel;
    public readonly Dictionary<int, string> Zones = [];
}
