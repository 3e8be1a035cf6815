/*
 * Draws a warning line as a chain of effect objects, one for each straight stretch between walls.
 * RedLineCtrl.Init loads the segments, then each Update aims at the shooter's current target and
 * draws them again. Aim sets start, end and angle, and Draw uses them up as it goes from wall to
 * wall, so Aim has to run before each Draw. RedLinesCtrl holds several such lines at evenly spaced
 * angles and passes its calls on to them; DeInit gives the effects back.
 */
using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Shows where a monster is about to shoot: a red line that bounces off walls as the bullet will.</summary>
public sealed class RedLineCtrl
{
    private const int SegmentEffect = 10007043;
    /// <summary>
    /// Sets how far end lies from start. Draw takes only the direction from these two points; the
    /// drawn length comes from the ray cast.
    /// </summary>
    private const float MaxLength = 40;

    /// <summary>How far before a wall the next segment begins: in the wall it would end at once.</summary>
    private const float WallDistance = 0.05f;

    private readonly List<SceneObject> segments = [];
    /// <summary>
    /// Runs parallel to segments, with null for an effect that lacks the component, so that one
    /// index fits both lists.
    /// </summary>
    private readonly List<BulletRedLineCtrl?> segmentCtrls = [];
    private EntityBase entity = null!;
    private Vector3 start;
    private Vector3 end;
    private float angle;
    private float offsetAngle;
    private bool passesWalls;

    /// <param name="offsetAngle">How many degrees beside the target the line points.</param>
    public void Init(EntityBase entity, bool throughWall, int reboundCount, float offsetAngle)
    {
        this.entity = entity;
        passesWalls = throughWall;
        this.offsetAngle = offsetAngle;
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(SegmentEffect) is not { Path: { } path } row)
        {
            SdkManager.CrashReport("RedLineCtrl", $"PlayEffect[{SegmentEffect}] is null.");
            return;
        }

        // One segment more than there are rebounds: 2 rebounds need 3 segments, and 0 still gives
        // one.
        for (var i = 0; i <= reboundCount; i++)
            GameLogic.EffectGet(path, line => AddSegment(line, row));
        Aim();
        Draw();
    }

    public void Update()
    {
        // Without a target the line stays as it was last drawn.
        if (!entity.Exists() || entity.m_HatredTarget is null)
            return;
        Aim();
        Draw();
    }

    public void DeInit()
    {
        foreach (var line in segments)
            if (line.Exists())
                GameLogic.EffectCache(line);
        segments.Clear();
        segmentCtrls.Clear();
    }

    private void AddSegment(SceneObject? line, Fx_fx row)
    {
        if (line is null)
            return;
        line.Transform.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        line.Transform.LocalPosition = entity.m_Body?.EffectMask?.Position ?? entity.position;
        line.Transform.LocalScale = Vector3.One;
        segments.Add(line);
        segmentCtrls.Add(line.GetComponent<BulletRedLineCtrl>());
        GameLogic.PlayEffectSound(row.SoundID, line.Transform.Position, line);
    }

    private void Aim()
    {
        if (entity.m_HatredTarget is not { } target)
            return;
        // The angle is measured from the shooter's position, while the line starts at LeftBullet
        // if there is one, so it runs parallel to the way to the target.
        angle = Utils.getAngle(target.position - entity.position) + offsetAngle;
        start = entity.m_Body?.LeftBullet?.Position ?? entity.position;
        end = start + Utils.GetDirection(angle) * MaxLength;
    }

    /// <summary>Draws the segments one after the other: each begins where the one before has met a wall.</summary>
    private void Draw()
    {
        for (var i = 0; i < segments.Count; i++)
        {
            var line = segments[i].Transform;
            line.Position = start;
            line.EulerAngles = new(0, angle, 0);
            var segment = end - start;
            // Normalizing a zero vector would give NaN; start and end coincide until Aim has found
            // a target.
            var direction = segment.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(segment);
            // The cast overwrites start with the point it reached, which is where the next segment
            // begins. Without a wall the angle stays, and the next segment goes straight on.
            RayCastManager.CastMinDistance(start, direction, passesWalls, out var length, out start, out var wall);
            segmentCtrls[i]?.SetLine(i == segments.Count - 1, length);
            if (wall is not null)
            {
                start -= direction * WallDistance;
                angle = Utils.ExcuteReboundWallRedLine(line, wall);
            }

            end = start + Utils.GetDirection(angle) * MaxLength;
        }
    }
}

/// <summary>Several red lines, spread about the direction of the target.</summary>
public sealed class RedLinesCtrl
{
    private readonly List<RedLineCtrl> lines = [];

    public void Init(EntityBase entity, bool throughWall, int reboundCount, int count, float angleStep)
    {
        lines.Clear();
        for (var i = 0; i < count; i++)
        {
            var line = new RedLineCtrl();
            // Spreads the lines evenly about 0: 3 lines with a step of 15 get 15, 0 and -15
            // degrees, and 2 lines get 7.5 and -7.5.
            var offsetAngle = ((count - 1) * 0.5f - i) * angleStep;
            line.Init(entity, throughWall, reboundCount, offsetAngle);
            lines.Add(line);
        }
    }

    public void Update()
    {
        foreach (var line in lines)
            line.Update();
    }

    public void DeInit()
    {
        foreach (var line in lines)
            line.DeInit();
        lines.Clear();
    }
}
