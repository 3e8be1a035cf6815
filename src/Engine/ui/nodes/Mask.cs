namespace Engine.Ui;

/// <summary>Shows what lies below a node only inside its rectangle, and lets touches reach it only there.</summary>
public class Mask : Component
{
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    protected override void OnEnable() => screen.MarkChanged();

    protected override void OnDisable() => screen.MarkChanged();
}
