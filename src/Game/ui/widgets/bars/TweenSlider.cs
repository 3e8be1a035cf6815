namespace Game.Ui;

/// <summary>Fills a picture or a slider over some time, in several rounds if the value goes beyond 1.</summary>
public sealed partial class TweenSlider : Component
{
    private Sequence? tween;

    protected override void OnDisable() => tween?.Kill();
}
