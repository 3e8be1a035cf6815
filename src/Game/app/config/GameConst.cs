namespace Com.Define;

/// <summary>What this application is.</summary>
public static class GameConst
{
    public const string CompanyName = "Kadrin";
    public const string ProductName = "Mirel";
    public const string BundleIdentifier = "com.voskgame.qav";
    public const int BundleVersionCode = 1;

    /// <summary>Resources come from packs of their own, never from loose files beside them.</summary>
    public const bool UpdateMode = false;

    /// <summary>Scripts come from packs of their own, never from loose files beside them.</summary>
    public const bool LuaBundleMode = false;

    public const int GameFrameRate = 60;
    public const int DefaultWidth = 720;
    public const int DefaultHeight = 1280;
    public const int frameCount = 2;
}
