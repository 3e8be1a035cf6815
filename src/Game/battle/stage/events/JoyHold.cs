using Com.Manager;

namespace Game.Battle;

/// <summary>Blocks the stick. It works again when all holders have let go of it.</summary>
public sealed class JoyHold
{
    public bool IsHeld { get; private set; }

    private static GameManager Stick => GameLogic.Release.Game;

    public void Hold()
    {
        if (IsHeld)
            return;
        IsHeld = true;
        Stick.HoldJoy();
    }

    public void Free()
    {
        if (!IsHeld)
            return;
        IsHeld = false;
        Stick.ReleaseJoy();
    }
}
