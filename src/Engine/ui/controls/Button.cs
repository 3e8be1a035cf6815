namespace Engine.Ui;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Control, IPointerClick
{
    public Action? Click { get; set; }

    protected override bool HasWork => Click is not null;

    public void OnPointerClick(PointerEvent e)
    {
        if (IsUsable && Click is { } work)
            Press(work);
    }
}
