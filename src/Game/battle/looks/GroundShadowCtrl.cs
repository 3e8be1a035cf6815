using Engine.Models;

namespace Game.Battle;

/// <summary>
/// The shadow of a monster that flies up, follows the hero and comes down. It warns of the place where the monster lands.
/// </summary>
public sealed class GroundShadowCtrl : Component, IUpdate
{
    private const float MaxSeconds = 10;
    private const float DarkAlpha = 0.4f;

    private Figure? figure;
    private AutoDestroy? autoDestroy;
    private bool hasWarned;
    private Sequence? fading;

    public void Init(float duration)
    {
        autoDestroy?.SetDestroyTime(duration);
        ApplyLook(Color.White, alpha: 0, scale: 0);
    }

    public void FlyUp(float duration)
    {
        autoDestroy?.SetDestroyTime(MaxSeconds);
        hasWarned = false;
        ApplyLook(Color.White, alpha: 0, scale: 0);
        FadeTo(duration, Color.Black, DarkAlpha, scale: 1);
    }

    /// <summary>Shows that the monster is about to land; only once for each flight.</summary>
    public void FlyDownWarning(float duration)
    {
        if (hasWarned)
            return;
        hasWarned = true;
        FadeTo(duration, Color.White, figure?.Alpha ?? 0, scale: 0.5f);
    }

    public void FlyDown(float duration)
    {
        hasWarned = false;
        FadeTo(duration, figure?.Tint ?? Color.White, figure?.Alpha ?? 0, scale: 0);
    }

    public void OnEnd() => autoDestroy?.SetDestroyTime(0);

    /// <summary>Keeps the shadow on the ground, at the height of the hero.</summary>
    public void Update()
    {
        if (GameLogic.Self is { } hero && hero.Exists())
            Transform.Position = Transform.Position with { Y = hero.position.Y };
    }

    protected override void Awake() => figure = SceneObject.GetComponent<Figure>();

    protected override void Start()
    {
        autoDestroy = SceneObject.GetOrAddComponent<AutoDestroy>();
        autoDestroy.SetDestroyTime(MaxSeconds);
    }

    protected override void OnDestroy() => fading?.Kill();

    private void ApplyLook(Color color, float alpha, float scale)
    {
        Transform.LocalScale = new(scale);
        if (figure is not null)
        {
            figure.Tint = color;
            figure.Alpha = alpha;
        }
    }

    private void FadeTo(float duration, Color color, float alpha, float scale)
    {
        var fromColor = figure?.Tint ?? Color.White;
        var fromAlpha = figure?.Alpha ?? 0;
        var fromScale = Transform.LocalScale.X;
        fading?.Kill();
        fading = Tweens.New().Change(duration, progress =>
            ApplyLook(Color.Lerp(fromColor, color, progress), fromAlpha + (alpha - fromAlpha) * progress,
                fromScale + (scale - fromScale) * progress));
    }
}
