namespace Game.App;

/// <summary>What the web service says about this group of players: where resources are and what start-up does.</summary>
public sealed class ResUpdateInfo
{
    /// <summary>Whether resources are compared with those of the server whatever their version is.</summary>
    public bool ignoreVer { get; set; }

    /// <summary>Which messages are logged.</summary>
    public int debug { get; set; }

    public string res_url { get; set; } = "";

    public string serverlist_url { get; set; } = "";

    /// <summary>Where resources are when the first address does not answer.</summary>
    public string standby_res_url { get; set; } = "";

    /// <summary>Where a new version of the application is.</summary>
    public string app_url { get; set; } = "";

    /// <summary>How many files are downloaded at the same time.</summary>
    public int ThreadNum { get; set; } = 1;

    /// <summary>The features that are switched for this group, one bit for each.</summary>
    public int app_mask { get; set; }
}
