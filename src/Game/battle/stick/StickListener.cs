namespace Game.Battle;

/// <summary>Hears what the player does with the sticks, from one call until the other; asked twice, it still hears once.</summary>
public sealed class StickListener(Action<JoyData, bool> start, Action<JoyData, bool> moving, Action<JoyData, bool> end)
{
    private bool listens;

    public void Listen()
    {
        if (listens)
            return;
        listens = true;
        ScrollCircle.On_JoyTouchStart += start;
        ScrollCircle.On_JoyTouching += moving;
        ScrollCircle.On_JoyTouchEnd += end;
    }

    public void Stop()
    {
        if (!listens)
            return;
        listens = false;
        ScrollCircle.On_JoyTouchStart -= start;
        ScrollCircle.On_JoyTouching -= moving;
        ScrollCircle.On_JoyTouchEnd -= end;
    }
}
