namespace Game.Core;

public static partial class PlatformHelper
{
    public static bool IsFringe() => false;

    public static bool GetFlagShip() => false;

    public static bool IsEditor() => false;
}
