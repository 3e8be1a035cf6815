using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Roams the room, halts, and comes back to its shooter. The areas in its model hurt in pulses.</summary>
public class Bullet6257 : BulletBase
{
    private const float CatchDistance = 2;

    private readonly List<SkillAloneAttrGoodBase> areas = [];
    private CapsuleCollider? body;
    private long? clockIndex;
    private float startTime, roamSeconds, haltSeconds, hitRatio;
    private int reboundCount, reboundMin, reboundMax;
    private bool hasTurned;

    private float PassedSeconds => Updater.AliveTime - startTime;

    private bool IsReturning => PassedSeconds >= roamSeconds + haltSeconds;

    /// <summary>
    /// Arguments: the least and the most seconds that it roams, seconds that it halts, how often it bounces and the limits of that, hit
    /// ratio, seconds of a pulse.
    /// </summary>
    protected override void OnSetArgs()
    {
        roamSeconds = GameRandom.Range(GetArgs<float>(0), GetArgs<float>(1));
        haltSeconds = GetArgs<float>(2);
        reboundCount = GetArgs<int>(3);
        reboundMin = GetArgs<int>(4);
        reboundMax = GetArgs<int>(5);
        hitRatio = GetArgs<float>(6);
        HitEvery(GetArgs<float>(7));
        ArmAreas();
    }

    protected override void AwakeInit()
    {
        if (ArgList.Length > 0)
            return;
        roamSeconds = GameRandom.Range(1f, 5f);
        haltSeconds = 2;
        reboundCount = 10;
        reboundMin = 10;
        reboundMax = 10;
        hitRatio = 1;
        HitEvery(0.5f);
    }

    protected override void OnInit()
    {
        base.OnInit();
        startTime = Updater.AliveTime;
        hasTurned = false;
        HitWallAction = IgnoreWall;
        body = mBulletModel?.GetComponentInChildren<CapsuleCollider>(alsoInactive: true);
        if (body is not null)
            body.Enabled = false;
        areas.Clear();
        mBulletModel?.GetComponentsInChildren(areas, alsoInactive: true);
        ArmAreas();
    }

    protected override void OnSetBulletAttribute()
    {
        if (mBulletTransmit is not { } shot)
            return;
        shot.ReboundWall = new(reboundCount, reboundMin, reboundMax);
        UpdateBulletAttribute();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (PassedSeconds >= roamSeconds && !IsReturning)
            return;
        if (IsReturning && !m_Entity.Exists())
        {
            overDistance();
            return;
        }

        if (IsReturning)
            bulletAngle = Utils.getAngle(m_Entity!.position - Transform.Position);
        else
            StayInside();
        UpdateMoveDirection();
        OnDoMove(FrameDistance);
        if (IsReturning && Vector3.Distance(Transform.Position, m_Entity!.position) < CatchDistance)
            overDistance();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        TimeClock.Unregister(ref clockIndex);
        if (body is not null)
            body.Enabled = false;
        foreach (var area in areas)
            area.DeInit();
    }

    private void HitEvery(float seconds)
    {
        TimeClock.Unregister(ref clockIndex);
        clockIndex = TimeClock.Register(ClassName, seconds, ChangeHitState);
    }

    private void ChangeHitState()
    {
        if (body is not null && bInit)
            body.Enabled = !body.Enabled;
    }

    /// <summary>If it gets out of the room after all, it turns back once, to a free place around the middle.</summary>
    private void StayInside()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var radius = body?.Radius ?? 0;
        if (hasTurned || body is null || !CheckOutMap(0.1f - radius))
            return;
        hasTurned = true;
        var x = 0f;
        var z = 0f;
        var range = (int)(Math.Min(map.width, map.height) - 2 * radius);
        if (range > 0)
            map.RandomItem(Vector3.Zero, range, out x, out z);
        bulletAngle = Utils.getAngle(new Vector3(x, 0, z) - Transform.Position);
    }

    /// <summary>Whether it has left the room.</summary>
    /// <param name="offset">How far outside it has to be.</param>
    private bool CheckOutMap(float offset)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var position = Transform.Position;
        return MathF.Abs(position.X) > map.width / 2f + offset
            || MathF.Abs(position.Z) > map.height * GameLogic.RoomScaleZ / 2 + offset;
    }

    /// <summary>Does nothing: no wall stops it.</summary>
    private static void IgnoreWall(Collider wall)
    {
    }

    /// <summary>Sets how hard its areas hit: at the start, and again when its weapon has given it other arguments.</summary>
    private void ArmAreas()
    {
        var damage = GameLogic.GetEntityBeforehit(m_Entity, hitRatio);
        foreach (var area in areas)
        {
            area.Init(m_Entity, skillLevel: 1, skillType: 0, hitRatio);
            area.SetEntityBeforehit(-damage, force: false);
        }
    }
}
