using Game.Core;

namespace Game.Battle;

/// <summary>The screen as windows are drawn for it: always 720 units wide.</summary>
public static partial class GameLogic
{
    public const int DesignWidth = 720;
    public const int DesignHeight = 1280;
    public const string QualityString = "SettingQuality";

    /// <summary>The greatest width in which battles are drawn.</summary>
    private const int MaxPixels = 1080;

    /// <summary>The colour of the text on a selected tab. Other tabs have white text.</summary>
    public static readonly Color mSelectTextColor = new(65 / 255f, 43 / 255f, 35 / 255f, 1);

    /// <summary>The colour of a requirement that is not met.</summary>
    public static readonly Color RedColor = new(212 / 255f, 0, 0, 1);

    public static int ScreenWidth => Device.ScreenWidth;

    public static int ScreenHeight => Device.ScreenHeight;

    public static int Width => DesignWidth;

    public static int Height => ScreenHeight * Width / ScreenWidth;

    public static float WidthScale => (float)Width / DesignWidth;

    public static float HeightScale => (float)Height / DesignHeight;

    /// <summary>By how much things must shrink so that they fit both in width and in height.</summary>
    public static float WidthScaleAll => WidthScale < HeightScale ? WidthScale / HeightScale : 1;

    /// <summary>
    /// How much further than usual signs stand above things in a battle. In a wide window they are no nearer: things are larger there.
    /// </summary>
    public static float GetFixHightScale() => Math.Max(1, HeightScale);

    /// <summary>How fine battles are drawn: 1 to 3.</summary>
    public static int QualityID
    {
        get => PlayerPrefsEncrypt.GetInt(QualityString, 3);
        set => PlayerPrefsEncrypt.SetInt(QualityString, value);
    }

    private static Device Device => Singletons.Get<Device>();

    /// <summary>Draws the battle in the quality that the player has chosen.</summary>
    public static void UpdateResolution() => SetResolution(QualityID switch { 1 => 480, 2 => 720, _ => MaxPixels });

    public static void ResetMaxResolution() => SetResolution(MaxPixels);

    /// <summary>Limits the width of the battle's picture, in pixels; false when the screen is smaller anyway.</summary>
    public static bool SetResolution(int maxWidth)
    {
        var isLimited = ScreenWidth >= maxWidth;
        var width = isLimited ? maxWidth : ScreenWidth;
        SetResolution(width, (int)((float)width * ScreenHeight / ScreenWidth));
        GameNode.m_Camera.MaxWidth = maxWidth; // also for a window that grows later
        return isLimited;
    }

    public static void SetResolution(int width, int height)
    {
        if (width == State.mBeforeWidth)
            return;
        State.mBeforeWidth = width;
        Debugger.Log($"SetResolution w {width} h {height}");
        GameNode.m_Camera.MaxWidth = width;
    }
}
