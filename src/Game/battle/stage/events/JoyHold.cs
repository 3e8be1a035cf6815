using Com.Manager;

namespace Game.Battle;

/// <summary>Somebody holds the stick: it is dead until all who do let go of it.</summary>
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
        Stick.FreeJoy();
    }
}
