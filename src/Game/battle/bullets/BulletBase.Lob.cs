using System.Numerics;

namespace Game.Battle;

/// <summary>Bullets that are thrown: they come down on a free cell at their target, or near it.</summary>
public partial class BulletBase
{
    private const int LandingEffect = 3500014;

    [IdOf("Curve_curve", Use = "height")] private const int LobCurve = 100002;
    [IdOf("Curve_curve", Use = "fall")] private const int FallCurve = 100003;

    /// <summary>How far a bullet is thrown without a target.</summary>
    private const float UsualDistance = 5;

    /// <summary>How long a bullet that hits only where it lands stays there to hit.</summary>
    private const float LandedSeconds = 0.1f;

    /// <summary>The mark on the ground where a lob of an enemy will land.</summary>
    private SceneObject? landingMark;

    private Sequence? landingSequence;

    /// <summary>The height of a lob over the way that it has flown, each from 0 to 1.</summary>
    protected Curve? Parabola_Curve
    {
        get => field ??= FindCurve(m_BulletConf is { CurveID: > 0 } row ? row.CurveID : LobCurve);
        set;
    }

    protected Curve? Horizontal_Curve
    {
        get => field ??= FindCurve(FallCurve);
        set;
    }

    /// <summary>How high a lob flies at most.</summary>
    protected float Parabola_MaxHeight { get; set; } = 2;

    /// <summary>The distance on the ground from the shot to the landing.</summary>
    protected float PosFromStart2Target { get; set; }

    protected EntityBase? Target { get; private set; }

    protected Vector3 TargetPosition { get; private set; }

    /// <summary>Whether the bullet hits only where it comes down, and no fighter on its way.</summary>
    protected virtual bool bFlyCantHit => false;

    /// <summary>What marks the ground where the lob of an enemy will come down; 0 for nothing.</summary>
    [IdOf("Fx_fx")] protected virtual int LandingMark => bFlyCantHit ? LandingEffect : 0;

    /// <summary>Aims a lob at a fighter. Those of the hero's side come down just there.</summary>
    /// <param name="size">How many cells beside its target the lob of an enemy may land.</param>
    public virtual void SetTarget(EntityBase? entity, int size = 1)
    {
        if (!entity.Exists())
            return;
        Target = entity;
        LandAt(IsOfHeroSide ? entity.position : DrawLanding(entity.position, size));
    }

    /// <summary>Aims a lob at a place.</summary>
    /// <param name="size">How many cells beside it the lob may land.</param>
    public virtual void SetEndPos(Vector3 endPosition, int size) => LandAt(DrawLanding(endPosition, size));

    public void SetPosFromTarget(float distance) => PosFromStart2Target = distance;

    public void SetParabolaMaxHeight(float height) => Parabola_MaxHeight = height;

    /// <summary>Called when a lob has come down.</summary>
    protected virtual void ParabolaOver()
    {
        RemoveMark();
        if (!bFlyCantHit)
        {
            overDistance();
            return;
        }

        BoxEnable(true);
        bMoveEnable = false;
        TrailShow(false);
        ShadowShow(false);
        ShowDeadEffect();
        childMesh?.SceneObject.SetActive(false);
        if (!mSeqPool.TryRestart(landingSequence))
            landingSequence = mSeqPool.Get().Wait(LandedSeconds).Call(() => HitHero(entity: null, other: null, isOverDistance: false));
    }

    /// <summary>Marks where the bullet will strike, until it does.</summary>
    protected void MarkGround(Vector3 position) => landingMark = GameLogic.PlayEffect(LandingMark, position with { Y = 0 });

    protected void RemoveMark()
    {
        GameLogic.EffectCache(landingMark);
        landingMark = null;
    }

    private static Curve? FindCurve([IdOf("Curve_curve")] int id) => LocalModelManager.Instance.Curve_curve.GetCurve(id);

    private void LandAt(Vector3 landing)
    {
        TargetPosition = landing;
        PosFromStart2Target = Math.Max(0.01f, Vector3.Distance(StartPosition, landing));
    }

    private static Vector3 DrawLanding(Vector3 target, int size)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var cells = map.GetRoundEmpty(target, size);
        return cells.Count > 0 ? map.GetWorldPosition(cells[GameLogic.Random(0, cells.Count)]) : target;
    }

    private void FlyLob()
    {
        if (LandingMark != 0 && landingMark is null && !IsOfHeroSide)
        {
            var landing = Transform.Position + moveDirection * (PosFromStart2Target - CurrentDistance);
            MarkGround(landing);
        }

        OnDoMove(FrameDistance);
        var progress = CurrentDistance / PosFromStart2Target;
        Transform.Position = Transform.Position with { Y = GetHeight(progress) };
        if (progress < 1)
            return;
        PlaySound(m_Data?.DeadSoundID);
        ParabolaOver();
    }

    /// <summary>The height at a part of the way. It follows the curve, but begins at the height of the shot.</summary>
    private float GetHeight(float progress)
    {
        if (Parabola_Curve is not { } curve)
            return StartPositionY;
        var height = curve.Evaluate(progress) * Parabola_MaxHeight;
        if (curve.Keys is not [var first, var second, ..] || progress >= second.Time)
            return height;
        // Up to the second key the curve is bent, so that it begins at the height of the shot.
        var t = progress / second.Time;
        var bend = (2 * t - 3) * t * t + 1; // falls softly from 1 to 0
        return height + (StartPositionY - first.Value * Parabola_MaxHeight) * bend;
    }

    private void FlyFall()
    {
        OnDoMove(FrameDistance);
        var progress = CurrentDistance / PosFromStart2Target;
        Transform.Position = Transform.Position with { Y = (Horizontal_Curve?.Evaluate(progress) ?? 1) * StartPositionY };
        if (progress >= 1)
            overDistance();
    }
}
