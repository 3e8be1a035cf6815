namespace Game.Ui;

public partial class ScrollRectBase
{
    public bool GetDragging() => bDragging;

    /// <summary>Moves the content to a place along its way, at once or gliding.</summary>
    public void Goto(float value, bool playanimation = false)
    {
        StopMovement();
        goalPosition = playanimation ? value : null;
        if (!playanimation)
            SetContentPosition(value);
    }

    public void RemoveAllListeners() => ValueChanged = null;
}
