using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A beam that stays with its shooter. A thin line warns where it will burn; then it gets wide, hurts at a steady beat, and gets thin
/// again at its end. It reaches as far as the first thing that cuts it.
/// </summary>
/// <param name="length">How far it reaches when nothing is in its way.</param>
/// <param name="degreesPerFrame">How many degrees it turns in a frame of a sixtieth of a second, once it burns.</param>
/// <param name="warnSeconds">Seconds of warning.</param>
/// <param name="followsHero">Whether it turns to the hero; else it turns steadily.</param>
/// <param name="turnsWhileWarning">Whether it turns also while it warns.</param>
/// <param name="startNode">The part of its shooter's body where it begins; null for the place where it was fired.</param>
public abstract class Laser(float length, float degreesPerFrame = 0, float warnSeconds = 1, bool followsHero = false,
    bool turnsWhileWarning = false, Func<BodyMask, Transform?>? startNode = null) : BulletBase
{
    /// <summary>Hits of the beam count as hits of this buff.</summary>
    protected const int BurnBuff = 3002;

    private const float HitPauseSeconds = 0.1f, WidenSeconds = 0.2f;
    private const float ThinWidthFactor = 1 / 6f, ModelWidth = 0.8f, BeamHeight = 1, MinBeamLength = 0.1f;

    /// <summary>The beam of a shooter who leaps higher than this would hurt where nothing is seen of it.</summary>
    private const float MaxShooterHeight = 2;

    /// <summary>How far a beam goes into the body that stops it.</summary>
    private const float BodyDepth = 0.5f;

    private readonly List<(BeamLine Line, float Aside)> beams = [];
    private SceneObject? beamModel;

    /// <summary>When it hurts next, counted as <see cref="age"/>.</summary>
    protected float nextHitAge { get; set; }

    /// <summary>Seconds since the warning began; below 0 it rests.</summary>
    protected float age { get; set; }

    /// <summary>What stopped the beam when it was last measured, and where.</summary>
    protected CastHit End { get; private set; }

    /// <summary>Whether the warning is over, so that it hurts.</summary>
    protected bool IsBurning => age >= warnSeconds;

    /// <summary>Seconds for which it burns at most.</summary>
    protected virtual float MaxBurnSeconds => float.MaxValue;

    protected virtual float Length => length;

    /// <summary>Half the width in which it hurts.</summary>
    protected virtual float Radius => 0;

    protected virtual Vector3 StartPos => m_Entity?.m_Body is { } body && startNode?.Invoke(body) is { } muzzle
        ? OutsideWalls(muzzle.Position)
        : Transform.Position;

    /// <summary>The damage of one hit with the weapon that fired it.</summary>
    protected long Attack
    {
        get
        {
            var attack = m_Entity!.IsBoos ? m_Data?.GetBossAttack() : m_Data?.Attack;
            return m_Entity.m_EntityData.GetAttack(attack ?? 0);
        }
    }

    /// <summary>Comes before all other steps, since some lasers aim as soon as they are fired.</summary>
    protected override void AwakeInit()
    {
        age = 0;
        nextHitAge = warnSeconds;
        End = default;
    }

    protected override void OnInit()
    {
        base.OnInit();
        if (bInit)
            CheckBulletLength();
    }

    protected override void OnSetBulletModels()
    {
        if (beamModel == mBulletModel)
            return;
        beamModel = mBulletModel!;
        FindBeams(beamModel);
    }

    /// <summary>Tests nothing: a beam does not fly into anybody.</summary>
    protected override void TriggerTest_Base()
    {
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!m_Entity.IsAlive() || m_Entity.position.Y > MaxShooterHeight)
        {
            overDistance();
            return;
        }

        age += Updater.delta;
        if (degreesPerFrame != 0 && (turnsWhileWarning || IsBurning))
            SetRotate();
        Aim();
        if (bInit)
            CheckBulletLength();
    }

    /// <summary>Called in each frame, for lasers that turn in a way of their own.</summary>
    protected virtual void Aim()
    {
    }

    /// <summary>
    /// Whether the beam ends at something that it meets. Once it burns, everything stops it; a warning passes all but stones.
    /// </summary>
    /// <param name="layer">The layer of what it meets.</param>
    /// <param name="body">The fighter that it meets, if it is one.</param>
    protected virtual bool IsStoppedBy(int layer, EntityBase? body) =>
        layer == LayerManager.Bullet2Map ? m_Data?.bThroughWall != true : IsBurning;

    protected virtual bool CanHurt(EntityBase body) => body == GameLogic.Self;

    /// <summary>Called when the beam hits somebody. The damage goes to the shooter's target.</summary>
    protected virtual void ContinueHitBody(EntityBase body) =>
        GameLogic.SendHit_Buff(m_Entity!.m_HatredTarget, m_Entity, -Attack, EElementType.eNone, BurnBuff);

    /// <summary>
    /// The place of a muzzle, or the middle of the shooter when he stands so close to a wall that his hand is in it: there the beam would
    /// end at once.
    /// </summary>
    protected Vector3 OutsideWalls(Vector3 muzzle)
    {
        const uint Walls = 1u << LayerManager.MapOutWall | 1u << LayerManager.Bullet2Map;
        var touchedWalls = Qel.ListPool<CastHit>.Get();
        var world = Singletons.Get<CollisionWorld>();
        var isInWall = world.RayCast(muzzle with { Y = BeamHeight }, Vector3.UnitZ, length: 0, Walls, touchedWalls) > 0;
        Qel.ListPool<CastHit>.Release(touchedWalls);
        return isInWall ? m_Entity!.position with { Y = muzzle.Y } : muzzle;
    }

    protected void TurnTo(Vector3 position, float maxDegreesPerFrame)
    {
        bulletAngle = MathQel.MoveTowardsAngle(bulletAngle, Utils.getAngle(position - StartPos), maxDegreesPerFrame * PassedFrames);
        UpdateMoveDirection();
    }

    private void SetRotate()
    {
        if (!followsHero)
        {
            bulletAngle += degreesPerFrame * PassedFrames;
            UpdateMoveDirection();
        }
        else if (GameLogic.Self is { } hero)
        {
            TurnTo(hero.position, degreesPerFrame);
        }
    }

    private void CheckBulletLength()
    {
        var isHitDue = age >= nextHitAge && age - warnSeconds < MaxBurnSeconds;
        if (isHitDue)
            nextHitAge += HitPauseSeconds;
        for (var i = 0; i < beams.Count && bInit; i++)
        {
            var (line, aside) = beams[i];
            if (age < 0)
            {
                line.DrawStart(StartPos);
                continue;
            }

            if (Length < MinBeamLength)
            {
                line.Hide();
                continue;
            }

            var start = StartPos;
            var direction = GetMoveDirection(bulletAngle + aside);
            var reach = Measure(start with { Y = BeamHeight }, direction, isHitDue);
            UpdateLineWidth(line);
            line.Draw(start, start with { Y = BeamHeight } + direction * Math.Max(MinBeamLength, reach));
        }
    }

    private void UpdateLineWidth(BeamLine line)
    {
        if (!IsBurning)
        {
            line.Width = ThinWidthFactor;
            return;
        }

        var burnedSeconds = age - warnSeconds;
        // It gets thin when it has ceased to burn, but before its life is over.
        var secondsUntilEnd = Math.Min(MaxBurnSeconds + WidenSeconds - burnedSeconds, SecondsLeft);
        // Models draw a beam of the usual width. One that hurts farther out has to be drawn wider.
        var fullWidth = Math.Max(1, 2 * Radius / ModelWidth);
        line.Width = fullWidth * Math.Clamp(Math.Min(burnedSeconds, secondsUntilEnd) / WidenSeconds, ThinWidthFactor, 1);
    }

    /// <summary>Finds out how far the beam reaches. When a hit is due, it also hits the fighters on the way.</summary>
    private float Measure(Vector3 start, Vector3 direction, bool isHitDue)
    {
        var layers = 1u << LayerManager.MapOutWall;
        if (m_Data?.bThroughInsideWall != true)
            layers |= 1u << LayerManager.Bullet2Map | 1u << LayerManager.Player | 1u << LayerManager.BulletResist;
        var reach = Length;
        var obstacles = Qel.ListPool<CastHit>.Get();
        Singletons.Get<CollisionWorld>().SphereCast(Radius, start, direction, reach, layers, obstacles);
        foreach (var hit in obstacles)
            if (CheckRaycastHit(hit, isHitDue, ref reach))
                break;
        Qel.ListPool<CastHit>.Release(obstacles);
        return reach;
    }

    /// <summary>Handles the next thing in the beam's way; true when the beam ends there.</summary>
    private bool CheckRaycastHit(in CastHit hit, bool isHitDue, ref float reach)
    {
        var layer = hit.Collider.SceneObject.Layer;
        var body = layer == LayerManager.Player ? GameLogic.Release.Entity.GetEntityByChild(hit.Collider.SceneObject) : null;
        if (layer == LayerManager.Player && (body is null || body == m_Entity))
            return false;
        if (layer == LayerManager.BulletResist && !IsShieldOfFoe(hit.Collider))
            return false;
        if (isHitDue && body is not null && CanHurt(body))
            ContinueHitBody(body);
        // The beam damages a shield even if it goes through.
        if (isHitDue && layer == LayerManager.BulletResist)
            BulletResistModifier(hit.Collider);
        if (!IsStoppedBy(layer, body))
            return false;
        reach = hit.Distance + (body is null ? 0 : BodyDepth);
        End = hit;
        return true;
    }

    /// <summary>Finds the beams of its model: "Fire_1", "Fire_2" and so on, or the whole model as one beam.</summary>
    private void FindBeams(SceneObject model)
    {
        beams.Clear();
        for (var i = 1; model.Find($"Fire_{i}") is { } node; i++)
            beams.Add((new(node), node.Transform.LocalEulerAngles.Y));
        if (beams.Count == 0)
            beams.Add((new(model), 0));
    }
}
