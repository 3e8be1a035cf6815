/*
 * Rests until the hero touches it, then rolls away from him until it breaks or is removed.
 * UpdateProcess drives either the arrow or the roll, while ChildTriggerEnter turns touches into a
 * push, a hit or a bounce, depending on isRolling. Walls and the edge of the room draw on the same
 * bouncesLeft, and whichever finds none left breaks the boulder. OnAwake resets the roll and reads
 * the row, and OnDeInit clears effects, arrow and sounds, since the object may serve again.
 */
using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A boulder that rolls away when the hero pushes it, bounces off walls a few times, and hurts him and common monsters. An arrow shows
/// where it would roll.
/// </summary>
public sealed class Goods2031 : GoodsBase
{
    private const string RecordKey = "Goods2031_RockRollAttack", HitTimeKey = "hitTime";
    private const int BrokenEffect = 3500196, PushedEffect = 3500199, ArrowEffect = 3500200;
    private const int PushedSound = 1040277, RollingSound = 1040278, BumpSound = 1040279;
    private const float ProbeDistance = 100, ArrowRange = 6;
    private const float SpinDegrees = 500, SparedSeconds = 1, FramesPerSecond = 60;

    private readonly OwnEffect pushed = new();
    private Vector3 heading, restPosition;
    private Quaternion restTurn;
    private bool isRolling;
    private float speed, topSpeed, acceleration, damagePercent, hitPauseSeconds, knockBackDistance, radius, lastTurnTime, lastBounceTime;
    private int bouncesLeft;
    private SceneObject? shownArrow;
    private Sequence? rollingSoundTimer;

    private SphereCollider? Ball => SceneObject.Find("1")?.GetComponent<SphereCollider>();

    public override void OnAwake()
    {
        base.OnAwake();
        // The object may have been a boulder before. Then it still lies where that one stopped.
        Transform.LocalPosition = restPosition;
        Transform.LocalRotation = restTurn;
        Ball?.Transform.LocalRotation = Quaternion.Identity;
        topSpeed = GetInputParamFloat("moveMaxSpeed", 0);
        acceleration = GetInputParamFloat("acceleration", 0);
        bouncesLeft = GetInputParamInt("reboundNum", 0);
        damagePercent = GetInputParamFloat("damagePecent", 0) / 100;
        hitPauseSeconds = GetInputParamFloat("hitCD", 0);
        knockBackDistance = GetInputParamFloat("backtatio", 0);
        var size = GetInputParamFloat("size", 0);
        if (GetGoodTrans() is { } visiblePart)
            visiblePart.LocalScale = new(size);
        // The collider's own radius grows with the picture: 0.5 at size 2 makes 1. Without a ball
        // it is 0, and Roll leaves out the spin.
        radius = (Ball?.Radius ?? 0) * size;
        isRolling = false;
        speed = 0;
        lastTurnTime = 0;
        lastBounceTime = 0;
        heading = default;
    }

    public override void UpdateProcess(float interpolation)
    {
        if (!IsRunning)
            return; // It has just broken.
        // Roll runs only after TryStayInside has said that the boulder has not just broken. Beyond
        // 100 units from the world's origin it is removed without the breaking effect.
        if (GameLogic.PausedDmg)
            Break();
        else if (!isRolling)
            ShowArrow();
        else if (Transform.Position.Length() > ProbeDistance)
            Remove();
        else if (TryStayInside())
            Roll();
    }

    public void SendDamage(EntityBase target)
    {
        if (target.GetIsDead())
            return;
        if (hitPauseSeconds > 0)
        {
            // The time of the last hit is stored on the target under fixed keys, so boulders share
            // it. With a pause of 0.5, a hit at 10 blocks others up to and including 10.5.
            if (Updater.AliveTime <= GameLogic.GetEntityDataArgs<float>(target, RecordKey, HitTimeKey) + hitPauseSeconds)
                return;
            GameLogic.SetEntityDataArgs(target, RecordKey, HitTimeKey, Updater.AliveTime, replace: true);
        }

        // Sent as a negative number, cut to a whole one: 0.25 of 1010 health gives -252.
        GameLogic.SendHit_Skill(target, source: null, -(long)(damagePercent * target.m_EntityData.MaxHP));
        KnockBack(target);
    }

    protected override void AwakeInit()
    {
        base.AwakeInit();
        restPosition = Transform.LocalPosition;
        restTurn = Transform.LocalRotation;
    }

    /// <summary>
    /// A resting boulder reacts to nobody but the hero, and his first touch pushes it without
    /// hurting him. Once it rolls, walls, the hero and common monsters count.
    /// </summary>
    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (other.Layer is LayerManager.Bullet2Map or LayerManager.MapOutWall or LayerManager.Stone)
        {
            if (isRolling)
                OnWallTouched(other);
        }
        else if (IsHero(other))
        {
            if (isRolling)
                SendDamage(Hero!);
            else
                StartRolling(Hero!);
        }
        else if (isRolling && GameLogic.Release.Entity.GetEntityBase(other) is { } entity && IsCommonMonster(entity))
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
        // The delayed rolling sound may still be pending, and would otherwise start after the
        // boulder is gone.
        rollingSoundTimer?.Kill();
        SoundManager.Instance?.StopUI(RollingSound, SceneObject);
    }

    private static bool IsCommonMonster(EntityBase entity) => entity is { Type: EntityType.Soldier, IsBaby: false, IsTombstone: false };

    private void StartRolling(EntityBase hero)
    {
        heading = DirectionFrom(hero.position);
        pushed.ShowInRoom(GameLogic.PlayEffect(PushedEffect, Transform.Position));
        GameTools.SetParentNormal(pushed.Shown, Transform);
        HideArrow();
        // Dates his last hit one second ahead, so that the hit pause in SendDamage spares him
        // longer. Pushed at 10 with a pause of 0.5, he can be hit only after 11.5.
        GameLogic.SetEntityDataArgs(hero, RecordKey, HitTimeKey, Updater.AliveTime + SparedSeconds, replace: true);
        PlaySound(PushedSound);
        rollingSoundTimer = Tweens.After(SparedSeconds, () => PlaySound(RollingSound));
        isRolling = true;
    }

    /// <summary>
    /// A wall has a body for each layer that it stops, and crates stand side by side. The second body that it touches in one moment
    /// counts only if it still rolls towards it, as in a corner.
    /// </summary>
    private void OnWallTouched(SceneObject wall)
    {
        var hits = Qel.ListPool<CastHit>.Get();
        Singletons.Get<CollisionWorld>().RayCast(Transform.Position, heading, ProbeDistance, 1u << wall.Layer, hits);
        // -1 means that the ray along the heading misses this wall. If the boulder has not turned
        // in this moment it still bounces, off the first hit in the list, or with its heading
        // unchanged if the list is empty.
        var ahead = hits.FindIndex(hit => hit.Collider.SceneObject == wall);
        var hasJustTurned = lastBounceTime == Updater.AliveTime;
        if (ahead >= 0 || !hasJustTurned)
            Bounce(hits.Count > 0 ? hits[Math.Max(0, ahead)].Collider : null);
        Qel.ListPool<CastHit>.Release(hits);
    }

    /// <summary>Turns it back from a wall, or breaks it.</summary>
    private void Bounce(Collider? wall)
    {
        if (bouncesLeft < 1)
        {
            Break();
            return;
        }

        bouncesLeft--;
        lastBounceTime = Updater.AliveTime;
        if (wall is not null)
            heading = Utils.GetDirection(Utils.ExcuteReboundWallSkill(Utils.getAngle(heading), Transform.Position, body: null, wall));
        PlaySound(BumpSound);
    }

    /// <summary>Turns the boulder back if it has left the room. False if it breaks instead, as it has no turns left.</summary>
    private bool TryStayInside()
    {
        const int MiddleCells = 5;
        const float TurnPauseSeconds = 1;
        var isOutside = GameLogic.CheckOutMap(Transform, offset: 1);
        // For a second after a turn it may roll on although it is outside, which gives it time to
        // come back; otherwise each update out there would cost another bounce.
        if (!isOutside || Updater.AliveTime - lastTurnTime <= TurnPauseSeconds)
            return true;
        if (bouncesLeft < 1)
        {
            Break();
            return false;
        }

        bouncesLeft--;
        lastTurnTime = Updater.AliveTime;
        // It rolls towards a free cell around the middle of the room.
        GameLogic.Release.MapCreatorCtrl.RandomItem(Vector3.Zero, MiddleCells, out float x, out float z);
        // DirectionFrom points from the cell to the boulder, so the sign is turned to aim at the
        // cell.
        heading = -DirectionFrom(new(x, 0, z));
        PlaySound(BumpSound);
        return true;
    }

    private void Roll()
    {
        // The row's acceleration is scaled as a step per frame at 60 frames a second: 0.1 adds 6
        // to the speed each second, so a top speed of 9 takes 1.5 seconds.
        speed = Math.Min(topSpeed, speed + acceleration * FramesPerSecond * GameTime.Delta);
        Transform.EulerAngles = Transform.EulerAngles with { Y = Utils.getAngle(heading) };
        Transform.Position += heading * (speed * GameTime.Delta);
        if (Ball is { } ball && radius > 0)
            ball.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, SpinDegrees * GameTime.Delta * Angles.ToRadians);
    }

    private void ShowArrow()
    {
        var center = Transform.Position;
        // Heights are levelled so that only the distance on the floor counts, measured from the
        // boulder's surface: with a radius of 1 the arrow shows within 7 of the centre.
        if (Hero is not { } hero || Vector3.Distance(hero.position with { Y = center.Y }, center) > radius + ArrowRange)
        {
            shownArrow?.SetActive(false);
            return;
        }

        var direction = DirectionFrom(hero.position);
        var arrowPosition = Transform.Position with { Y = 0 } + direction * (2 * radius + 1);
        shownArrow ??= GameLogic.PlayEffect(ArrowEffect, arrowPosition);
        if (shownArrow is null)
            return;
        shownArrow.SetActive(true);
        shownArrow.Transform.Position = arrowPosition;
        shownArrow.Transform.Forward = direction;
    }

    private void HideArrow()
    {
        GameLogic.EffectCache(shownArrow);
        shownArrow = null;
    }

    private void KnockBack(EntityBase target)
    {
        var data = new HittedData();
        var direction = -DirectionFrom(target.position);
        if (knockBackDistance > 0)
        {
            RayCastManager.CastMinDistance(Transform.Position, direction, fly: true, out var freeDistance);
            var heroFactor = target.IsSelf ? 0.5f : 1;
            // Cut to the free way ahead, so that a wall limits the push, and halved for the hero:
            // 3 free of 4 wanted moves him 1.5.
            data.backtatio = Math.Min(freeDistance, knockBackDistance) * heroFactor;
        }

        data.SetDefaultAngle(Utils.getAngle(direction));
        target.SetHitted(data, force: true);
    }

    /// <summary>The direction from a place to the boulder.</summary>
    private Vector3 DirectionFrom(Vector3 position)
    {
        var offset = (Transform.Position - position) with { Y = 0 };
        // Normalizing a zero offset would give NaN, so a target on the very same spot gets a fixed
        // direction.
        return offset == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(offset);
    }

    private void PlaySound([IdOf("Sound_sound")] int id) => GameLogic.PlayEffectSound(id, Transform.Position, SceneObject);

    private void Break()
    {
        GameLogic.PlayEffect(BrokenEffect, Transform.Position with { Y = 0 });
        Remove();
    }

    private void Remove()
    {
        if (GetParent() is { } rootObject)
            GameLogic.Release.MapCreatorCtrl.RemoveGoods(rootObject.SceneObject);
    }
}
