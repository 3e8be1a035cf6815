namespace Com.Define;

/// <summary>What this application is.</summary>
public static class GameConst
{
    public const string CompanyName = "Kadrin";
    public const string ProductName = "Mirel";
    public const string BundleIdentifier = "com.voskgame.qav";
    public const int GameFrameRate = 60;
    public const int DefaultWidth = 720;
    public const int DefaultHeight = 1280;
}
