namespace Game.Battle;

/// <summary>Listens to the sticks between Listen and Stop. A second call of Listen changes nothing.</summary>
public sealed class StickListener(Action<JoyData, bool> start, Action<JoyData, bool> moving, Action<JoyData, bool> end)
{
    private bool isListening;

    public void Listen()
    {
        if (isListening)
            return;
        isListening = true;
        ScrollCircle.On_JoyTouchStart += start;
        ScrollCircle.On_JoyTouching += moving;
        ScrollCircle.On_JoyTouchEnd += end;
    }

    public void Stop()
    {
        if (!isListening)
            return;
        isListening = false;
        ScrollCircle.On_JoyTouchStart -= start;
        ScrollCircle.On_JoyTouching -= moving;
        ScrollCircle.On_JoyTouchEnd -= end;
    }
}
