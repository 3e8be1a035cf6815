
namespace Screens.Shared;

/// <summary>Does what a button does again and again while the finger stays on it.</summary>
public sealed class HoldRepeat : Component, IPointerDown, IPointerUp, IUpdate
{
    private Func<bool> act = static () => false;
    private float pause, left;
    private bool isDown, hasRepeated;

    /// <param name="pause">Seconds from one time to the next.</param>
    /// <param name="act">False when there is no more to do.</param>
    public static void On(ButtonCtrl button, float pause, Func<bool> act)
    {
        var hold = button.SceneObject.GetOrAddComponent<HoldRepeat>();
        (hold.pause, hold.act) = (pause, act);
        button.onClick = () =>
        {
            if (!hold.hasRepeated)
                act();
        };
    }

    public void OnPointerDown(PointerEvent e) => (isDown, hasRepeated, left) = (true, false, pause);

    public void OnPointerUp(PointerEvent e) => isDown = false;

    public void Update()
    {
        if (!isDown || (left -= GameTime.RealDelta) > 0)
            return;
        (left, hasRepeated) = (pause, true);
        isDown = act();
    }

    protected override void OnDisable() => isDown = false;
}
