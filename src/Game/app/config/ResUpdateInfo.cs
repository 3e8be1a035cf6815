namespace Game.App;

/// <summary>What the web service says about this group of players: where resources are and what start-up does.</summary>
public sealed class ResUpdateInfo
{
    public bool ignoreVer { get; set; }

    public int debug { get; set; }

    public string res_url { get; set; } = "";

    public string serverlist_url { get; set; } = "";

    public string standby_res_url { get; set; } = "";

    public string app_url { get; set; } = "";

    public int ThreadNum { get; set; } = 1;

    public int app_mask { get; set; }
}
