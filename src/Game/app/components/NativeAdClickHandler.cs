using Engine.Ui;

/// <summary>Keeps touches of an advertisement from what lies under it; the advertisement notices them by itself.</summary>
public sealed class NativeAdClickHandler : Component, IPointerDown
{
    public void OnPointerDown(PointerEvent e)
    {
    }
}
