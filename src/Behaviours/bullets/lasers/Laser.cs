using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A beam that stays with its shooter. A thin line warns where it will burn; then it gets wide, hurts at a steady beat, and gets thin
/// again at its end. It reaches as far as the first thing that cuts it.
/// </summary>
/// <param name="length">How far it reaches when nothing is in its way.</param>
/// <param name="turn">How far it turns in a frame of a sixtieth of a second, once it burns.</param>
/// <param name="warn">Seconds of warning.</param>
/// <param name="follows">It turns to the hero, else steadily.</param>
/// <param name="early">It turns while it warns, too.</param>
/// <param name="from">Where on its shooter's body it begins; else where it was fired.</param>
public abstract class Laser(float length, float turn = 0, float warn = 1, bool follows = false,
    bool early = false, Func<BodyMask, Transform?>? from = null) : BulletBase
{
    /// <summary>Its hits count as those of this buff.</summary>
    protected const int Burn = 3002;

    private const float Beat = 0.1f, Widening = 0.2f, Thin = 1 / 6f, Drawn = 0.8f, Height = 1, IntoBody = 0.5f, Shortest = 0.1f;

    private readonly List<(BeamLine Line, float Aside)> beams = [];
    private SceneObject? drawn;

    /// <summary>When it hurts next, counted as <see cref="lived"/>.</summary>
    protected float nextHit { get; set; }

    /// <summary>Seconds since the warning began; below 0 it rests.</summary>
    protected float lived { get; set; }

    /// <summary>What ended it at last, and where.</summary>
    protected CastHit End { get; private set; }

    /// <summary>Whether the warning is over, so that it hurts.</summary>
    protected bool IsLive => lived >= warn;

    /// <summary>Seconds for which it burns at most.</summary>
    protected virtual float Burns => float.MaxValue;

    protected virtual float Length => length;

    /// <summary>Half the width in which it hurts.</summary>
    protected virtual float Radius => 0;

    protected virtual Vector3 StartPos
    {
        get
        {
            var muzzle = m_Entity?.m_Body is { } body ? from?.Invoke(body) : null;
            return (muzzle ?? Transform).Position;
        }
    }

    /// <summary>What the weapon that fired it does in one hit.</summary>
    protected long Attack
    {
        get
        {
            var attack = m_Entity!.IsBoos ? m_Data?.GetBossAttack() : m_Data?.Attack;
            return m_Entity.m_EntityData.GetAttack(attack ?? 0);
        }
    }

    /// <summary>Before anything else: some aim as soon as they are fired.</summary>
    protected override void AwakeInit()
    {
        lived = 0;
        nextHit = warn;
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
        if (drawn == mBulletModel)
            return;
        drawn = mBulletModel!;
        FindNode(drawn);
    }

    /// <summary>Tests nothing: a beam does not fly into anybody.</summary>
    protected override void TriggerTest_Base()
    {
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!IsAlive(m_Entity))
        {
            overDistance();
            return;
        }

        lived += Updater.delta;
        if (turn != 0 && (early || IsLive))
            SetRotate();
        Aim();
        if (bInit)
            CheckBulletLength();
    }

    /// <summary>The beams of its model: one, or as many as it names.</summary>
    private void FindNode(SceneObject model)
    {
        beams.Clear();
        for (var i = 1; model.Find($"Fire_{i}") is { } node; i++)
            beams.Add((new(node), node.Transform.LocalEulerAngles.Y));
        if (beams.Count == 0)
            beams.Add((new(model), 0));
    }

    /// <summary>For lasers that turn in a way of their own.</summary>
    protected virtual void Aim()
    {
    }

    /// <summary>
    /// Whether something ends it there: walls and shields, and, once it burns, everybody. A warning passes all but stones.
    /// </summary>
    /// <param name="body">The fighter that it is, if it is one.</param>
    protected virtual bool Cuts(int layer, EntityBase? body) => layer == LayerManager.Bullet2Map ? m_Data?.bThroughWall != true : IsLive;

    protected virtual bool Hurts(EntityBase body) => body == GameLogic.Self;

    /// <summary>Called when the beam hits somebody. The damage goes to the shooter's target.</summary>
    protected virtual void ContinueHitBody(EntityBase body) =>
        GameLogic.SendHit_Buff(m_Entity!.m_HatredTarget, m_Entity, -Attack, EElementType.eNone, Burn, 0);

    protected void TurnTo(Vector3 position, float step)
    {
        bulletAngle = MathQel.MoveTowardsAngle(bulletAngle, Utils.getAngle(position - StartPos), step * Frames);
        UpdateMoveDirection();
    }

    private void SetRotate()
    {
        if (!follows)
        {
            bulletAngle += turn * Frames;
            UpdateMoveDirection();
        }
        else if (GameLogic.Self is { } hero)
        {
            TurnTo(hero.position, turn);
        }
    }

    private void CheckBulletLength()
    {
        var hits = lived >= nextHit && lived - warn < Burns;
        if (hits)
            nextHit = lived + Beat;
        for (var i = 0; i < beams.Count && bInit; i++)
        {
            var (line, aside) = beams[i];
            if (lived < 0 || Length < Shortest)
            {
                line.Hide();
                continue;
            }

            var start = StartPos;
            var direction = GetMoveDirection(bulletAngle + aside);
            var reach = Measure(start with { Y = Height }, direction, hits);
            UpdateLineWidth(line);
            line.Draw(start, start with { Y = Height } + direction * Math.Max(Shortest, reach));
        }
    }

    private void UpdateLineWidth(BeamLine line)
    {
        if (!IsLive)
        {
            line.Width = Thin;
            return;
        }

        var burning = lived - warn;
        var untilEnd = Math.Min(Burns - burning, Left);
        // Models draw a usual beam. One that hurts farther out has to be seen there.
        var full = Math.Max(1, 2 * Radius / Drawn);
        line.Width = full * Math.Clamp(Math.Min(burning, untilEnd) / Widening, Thin, 1);
    }

    private float Measure(Vector3 start, Vector3 direction, bool hits)
    {
        var layers = 1u << LayerManager.MapOutWall;
        if (m_Data?.bThroughInsideWall != true)
            layers |= 1u << LayerManager.Bullet2Map | 1u << LayerManager.Player | 1u << LayerManager.BulletResist;
        var reach = Length;
        var met = Qel.ListPool<CastHit>.Get();
        Singletons.Get<CollisionWorld>().SphereCast(Radius, start, direction, reach, layers, met);
        foreach (var hit in met)
            if (CheckRaycastHit(hit, hits, ref reach))
                break;
        Qel.ListPool<CastHit>.Release(met);
        return reach;
    }

    /// <summary>One thing in its way, from near to far; true when it ends there.</summary>
    private bool CheckRaycastHit(in CastHit hit, bool hits, ref float reach)
    {
        var layer = hit.Collider.SceneObject.Layer;
        var body = layer == LayerManager.Player ? GameLogic.Release.Entity.GetEntityByChild(hit.Collider.SceneObject) : null;
        if (layer == LayerManager.Player && (body is null || body == m_Entity))
            return false;
        if (hits && body is not null && Hurts(body))
            ContinueHitBody(body);
        // A shield feels it, also when the beam goes through.
        if (hits && layer == LayerManager.BulletResist)
            BulletResistModifier(hit.Collider);
        if (!Cuts(layer, body))
            return false;
        reach = hit.Distance + (body is null ? 0 : IntoBody);
        End = hit;
        return true;
    }
}
