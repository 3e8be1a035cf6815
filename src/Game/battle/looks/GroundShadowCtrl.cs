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

    public void Init(float seconds)
    {
        autoDestroy?.SetDestroyTime(seconds);
        ApplyLook(Color.White, alpha: 0, scale: 0);
    }

    public void FlyUp(float seconds)
    {
        autoDestroy?.SetDestroyTime(MaxSeconds);
        hasWarned = false;
        ApplyLook(Color.White, alpha: 0, scale: 0);
        FadeTo(seconds, Color.Black, DarkAlpha, scale: 1);
    }

    /// <summary>Shows that the monster is about to land; only once for each flight.</summary>
    public void FlyDownWarning(float seconds)
    {
        if (hasWarned)
            return;
        hasWarned = true;
        FadeTo(seconds, Color.White, figure?.Alpha ?? 0, scale: 0.5f);
    }

    public void FlyDown(float seconds)
    {
        hasWarned = false;
        FadeTo(seconds, figure?.Tint ?? Color.White, figure?.Alpha ?? 0, scale: 0);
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

    private void FadeTo(float seconds, Color color, float alpha, float scale)
    {
        var fromColor = figure?.Tint ?? Color.White;
        var fromAlpha = figure?.Alpha ?? 0;
        var fromScale = Transform.LocalScale.X;
        fading?.Kill();
        fading = Tweens.New().Change(seconds, progress =>
            ApplyLook(Color.Lerp(fromColor, color, progress), fromAlpha + (alpha - fromAlpha) * progress,
                fromScale + (scale - fromScale) * progress));
    }
}
