using Engine;

namespace Game.Battle;

/// <summary>The screen as windows are drawn for it: always 720 units wide.</summary>
public static partial class GameLogic
{
    public const int DesignWidth = 720;
    public const int DesignHeight = 1280;

    public static int Width => DesignWidth;

    public static int Height => Singletons.Get<Device>() is var device ? device.ScreenHeight * Width / device.ScreenWidth : 0;
}
