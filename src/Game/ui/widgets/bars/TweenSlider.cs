namespace Game.Ui;

/// <summary>Fills a picture or a slider over some time. For a value above 1 it fills several times.</summary>
public sealed partial class TweenSlider : Component
{
    private Sequence? tween;

    protected override void OnDisable() => tween?.Kill();
}
