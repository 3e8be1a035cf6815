/*
 * Drives a boulder through two phases, told apart by isRolling. At rest, UpdateProcess shows the
 * arrow while the hero is near, and the hero's touch calls GetPushed, which sets heading and
 * starts the roll. From then on UpdateProcess moves it, and ChildTriggerEnter sends walls to Touch
 * and victims to SendDamage. Wall bounces and turns at the room's edge draw on the same
 * bouncesLeft; when none is left, the next one ends in Break. OnAwake resets this state and relies
 * on the rest place that AwakeInit stored.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A boulder that rolls away from who pushes it, bounces off walls a few times, and hurts the hero and common monsters. An arrow
/// shows where it would roll.
/// </summary>
public sealed class Goods2031 : GoodsBase
{
    private const string Record = "Goods2031_RockRollAttack", HitTime = "hitTime";
    private const int BrokenEffect = 3500196, PushedEffect = 3500199, Arrow = 3500200;
    private const int PushedSound = 1040277, RollingSound = 1040278, BumpSound = 1040279;
    private const float Farthest = 100, Near = 6, Spin = 500, Spared = 1, Frames = 60;

    private readonly OwnEffect pushed = new();
    private Vector3 heading, restPosition;
    private Quaternion restTurn;
    private bool isRolling;
    private float speed, topSpeed, acceleration, damagePercent, hitCD, backRatio, radius, turnTime, lastBounce;
    private int bouncesLeft;
    private SceneObject? signpost;
    private Sequence? rollingSound;

    private SphereCollider? Ball => SceneObject.Find("1")?.GetComponent<SphereCollider>();

    public override void OnAwake()
    {
        base.OnAwake();
        // The last one rolled away.
        Transform.LocalPosition = restPosition;
        Transform.LocalRotation = restTurn;
        Ball?.Transform.LocalRotation = Quaternion.Identity;
        topSpeed = GetInputParamFloat("moveMaxSpeed", 0);
        acceleration = GetInputParamFloat("acceleration", 0);
        bouncesLeft = GetInputParamInt("reboundNum", 0);
        damagePercent = GetInputParamFloat("damagePecent", 0) / 100;
        hitCD = GetInputParamFloat("hitCD", 0);
        backRatio = GetInputParamFloat("backtatio", 0);
        var size = GetInputParamFloat("size", 0);
        if (GetGoodTrans() is { } good)
            good.LocalScale = new(size);
        // The collider's own radius times the scale set above, so 0.5 at size 3 gives 1.5; it is 0
        // without a ball, and then Roll spins nothing.
        radius = (Ball?.Radius ?? 0) * size;
        isRolling = false;
        speed = 0;
        turnTime = lastBounce = 0;
        heading = default;
    }

    public override void UpdateProcess(float interpolation)
    {
        if (!IsRunning)
            return; // It has just broken.
        // One branch per update. The distance is measured from the world's origin, and going
        // beyond it removes the boulder without the breaking effect.
        if (GameLogic.PausedDmg)
            Break();
        else if (!isRolling)
            ShowArrow();
        else if (Transform.Position.Length() > Farthest)
            Remove();
        else if (StaysInside())
            Roll();
    }

    public void SendDamage(EntityBase target)
    {
        if (target.GetIsDead())
            return;
        if (hitCD > 0)
        {
            // With a hitCD of 1, a target hit at 10 is spared up to and including 11. GetPushed
            // stores a time one second ahead, which spares the pusher that much longer. With a
            // hitCD of 0 or less the record is not consulted.
            if (Updater.AliveTime <= GameLogic.GetEntityDataArgs<float>(target, Record, HitTime) + hitCD)
                return;
            GameLogic.SetEntityDataArgs(target, Record, HitTime, Updater.AliveTime, true);
        }

        // Negative because it takes health away; the cast drops the fraction, so 0.2 of 1234 takes
        // 246.
        GameLogic.SendHit_Skill(target, null, -(long)(damagePercent * target.m_EntityData.MaxHP), 0);
        KnockBack(target);
    }

    protected override void AwakeInit()
    {
        base.AwakeInit();
        restPosition = Transform.LocalPosition;
        restTurn = Transform.LocalRotation;
    }

    protected override void ChildTriggerEnter(SceneObject o)
    {
        if (o.Layer is LayerManager.Bullet2Map or LayerManager.MapOutWall or LayerManager.Stone)
        {
            if (isRolling)
                Touch(o);
        }
        else if (IsHero(o))
        {
            if (isRolling)
                SendDamage(Hero!);
            else
                GetPushed(Hero!);
        }
        else if (isRolling && GameLogic.Release.Entity.GetEntityBase(o) is { } entity && IsCommonMonster(entity))
        {
            SendDamage(entity);
        }
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        isRolling = false;
        pushed.End();
        HideArrow();
        rollingSound?.Kill();
    }

    private static bool IsCommonMonster(EntityBase entity) => entity is { Type: EntityType.Soldier, IsBaby: false, IsTombstone: false };

    private void GetPushed(EntityBase hero)
    {
        heading = Away(hero.position);
        pushed.ShowInRoom(GameLogic.PlayEffect(PushedEffect, Transform.Position));
        GameTools.SetParentNormal(pushed.Shown, Transform);
        HideArrow();
        GameLogic.SetEntityDataArgs(hero, Record, HitTime, Updater.AliveTime + Spared, true);
        Sound(PushedSound);
        rollingSound = Tweens.After(Spared, () => Sound(RollingSound));
        isRolling = true;
    }

    /// <summary>
    /// A wall has a body for each layer that it stops, and crates stand side by side. The second body that it touches in one moment
    /// counts only if it still rolls towards it, as in a corner.
    /// </summary>
    private void Touch(SceneObject wall)
    {
        var hits = Qel.ListPool<CastHit>.Get();
        // The ray looks only at the layer of the touched body, so ahead is -1 when that body does
        // not lie in the line of heading.
        Singletons.Get<CollisionWorld>().RayCast(Transform.Position, heading, Farthest, 1u << wall.Layer, hits);
        var ahead = hits.FindIndex(hit => hit.Collider.SceneObject == wall);
        // Exact equality works because lastBounce is a copy of AliveTime, which is the same for
        // touches of one moment.
        var hasJustTurned = lastBounce == Updater.AliveTime;
        // A body that is not ahead still counts as the first touch of the moment, and the first
        // hit of the ray then stands in for it. With no hit at all Bounce gets null, uses up a
        // bounce and keeps the heading.
        if (ahead >= 0 || !hasJustTurned)
            Bounce(hits.Count > 0 ? hits[Math.Max(0, ahead)].Collider : null);
        Qel.ListPool<CastHit>.Release(hits);
    }

    /// <summary>Turns it back from a wall, or breaks it.</summary>
    private void Bounce(Collider? wall)
    {
        // With a reboundNum of 2 it turns twice and breaks at the third wall.
        if (bouncesLeft < 1)
        {
            Break();
            return;
        }

        bouncesLeft--;
        lastBounce = Updater.AliveTime;
        if (wall is not null)
            heading = Utils.GetDirection(Utils.ExcuteReboundWallSkill(Utils.getAngle(heading), Transform.Position, null, wall));
        Sound(BumpSound);
    }

    /// <summary>Out of the room it turns back; false when that was its end.</summary>
    private bool StaysInside()
    {
        const int Middle = 5;
        // After a turn it may be outside for one second without turning again, or it would spend a
        // bounce on each update until it is back.
        if (!GameLogic.CheckOutMap(Transform, 1) || Updater.AliveTime - turnTime <= 1)
            return true;
        if (bouncesLeft < 1)
        {
            Break();
            return false;
        }

        bouncesLeft--;
        turnTime = Updater.AliveTime;
        GameLogic.Release.MapCreatorCtrl.RandomItem(Vector3.Zero, Middle, out float x, out float z);
        // Away points from the place to the rock, so the minus sends the rock towards the random
        // place.
        heading = -Away(new(x, 0, z));
        Sound(BumpSound);
        return true;
    }

    private void Roll()
    {
        // The acceleration is given per frame at 60 a second: 0.1 with a delta of 0.02 adds 0.1 *
        // 60 * 0.02 = 0.12.
        speed = Math.Min(topSpeed, speed + acceleration * Frames * GameTime.Delta);
        Transform.EulerAngles = Transform.EulerAngles with { Y = Utils.getAngle(heading) };
        Transform.Position += heading * (speed * GameTime.Delta);
        // The spin is a fixed 500 degrees a second, whatever the speed.
        if (Ball is { } ball && radius > 0)
            ball.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, Spin * GameTime.Delta * Angles.ToRadians);
    }

    private void ShowArrow()
    {
        if (Hero is not { } hero || Vector3.Distance(hero.position with { Y = Transform.Position.Y }, Transform.Position) > radius + Near)
        {
            signpost?.SetActive(false);
            return;
        }

        var direction = Away(hero.position);
        // Measured from the centre: with a radius of 1.5 the arrow lies 4 away, 2.5 beyond the
        // surface.
        var arrowPosition = Transform.Position with { Y = 0 } + direction * (2 * radius + 1);
        signpost ??= GameLogic.PlayEffect(Arrow, arrowPosition);
        if (signpost is null)
            return;
        signpost.SetActive(true);
        signpost.Transform.Position = arrowPosition;
        signpost.Transform.Forward = direction;
    }

    private void HideArrow()
    {
        GameLogic.EffectCache(signpost);
        signpost = null;
    }

    private void KnockBack(EntityBase target)
    {
        var data = new HittedData();
        var direction = -Away(target.position);
        if (backRatio > 0)
        {
            RayCastManager.CastMinDistance(Transform.Position, direction, true, out var free);
            // The push is cut to the free distance that the cast returns, and then halved if the
            // target is the player's own.
            data.backtatio = Math.Min(free, backRatio) * (target.IsSelf ? 0.5f : 1);
        }

        data.SetDefaultAngle(Utils.getAngle(direction));
        target.SetHitted(data, true);
    }

    /// <summary>The direction from a place to the rock.</summary>
    private Vector3 Away(Vector3 position)
    {
        var offset = (Transform.Position - position) with { Y = 0 };
        // A zero offset cannot be normalized: it would yield NaN, which would spread into the
        // position.
        return offset == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(offset);
    }

    private void Sound([IdOf("Sound_sound")] int id) => GameLogic.PlayEffectSound(id, Transform.Position, SceneObject);

    private void Break()
    {
        GameLogic.PlayEffect(BrokenEffect, Transform.Position with { Y = 0 });
        Remove();
    }

    private void Remove()
    {
        if (GetParent() is { } whole)
            GameLogic.Release.MapCreatorCtrl.RemoveGoods(whole.SceneObject);
    }
}
