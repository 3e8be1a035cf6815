namespace Game.App;

/// <summary>What the web service switches for a group of players, each by one bit.</summary>
[Flags]
public enum AppMask
{
    None = 0,
    HideLoadingBar = 1,
    StopStart = 2,
    CheckUpdate = 4,
    AskAccountPlatform = 8,
    CheckDownloads = 16,
    LoadTailPacks = 32,
    HostDebug = 64,
    NoExpansionFile = 128,
    CleanResources = 256,
    GateRewardVideos = 512,
    HideAgreement = 1024,
    ShowAgeLimit = 2048,
}
