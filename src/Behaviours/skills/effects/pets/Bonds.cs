/*
 * Answers attacks, kills and new rooms with nuts, bolts, beams, bombs and helpers. The first three
 * skills leave trigger, chance and pause to LuckyShots or LuckyEffect and only filter the target
 * and set up the bullet; the last one listens to rooms and hits itself. Numbers reach the bullets
 * as arguments given by position, or as values published under a key, which must be in place
 * before a bullet asks for them.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Skills of two pets that belong together. Most of them answer attacks and kills with a shot.

/// <summary>Some attacks also throw a big nut. Another skill makes it burst.</summary>
public sealed class SkillAlone4100001() : LuckyShots(When.Attack, bullet: 1004700, pause: 5)
{
    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("random", 25), GetHiratio(1));

    /// <summary>
    /// Strength must be known before the base class is installed, because it is published first.
    /// </summary>
    protected override void OnInstall()
    {
        Publish("hitratio", Strength);
        base.OnInstall();
    }
}

/// <summary>When a bullet kills an archer, a bolt flies on, which ties enemies near its way with lightning.</summary>
public sealed class SkillAlone4100006() : LuckyShots(When.PlainBulletKill, bullet: 4100006, pause: 1)
{
    private const int FarFighter = 2;

    /// <summary>
    /// A target that is null or has no data gives null here, which does not equal 2, so such a kill
    /// is not answered.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target?.m_Data?.Attackrangetype == FarFighter;

    protected override void CreateBullet(float currentAngle) => ShootAsAttack(Bullet, Muzzle, currentAngle, Strength, Prepare);

    protected override void Prepare(BulletBase bullet)
    {
        base.Prepare(bullet);
        bullet.SetArgs(Strength, GetFloat("bulletdelta", 0.5f), GetInt("bulleteffectid", 3500168),
            GetFloat("bulletrange", 6), GetFloat("bullettime", 0.15f));
    }
}

/// <summary>When a bullet kills a close fighter, a beam appears and follows the next enemy.</summary>
public sealed class SkillAlone4100013() : LuckyEffect(When.PlainBulletKill, pause: 1)
{
    private const int CloseFighter = 1;
    private const float Range = 30;
    private const string BeamCountKey = "count";

    /// <summary>
    /// The count of beams lives in the shared entity data, not in a field, so it is set back to 0
    /// here; a count left from before could otherwise block the first beam.
    /// </summary>
    protected override void OnInitData()
    {
        base.OnInitData();
        SetEntityDataArgs(BeamCountKey, 0, replace: true);
    }

    /// <summary>
    /// With the default "max" of 1, a count of 0 lets a beam come and a count of 1 holds back the
    /// next.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target?.m_Data?.Attackrangetype == CloseFighter && GameLogic.GetEntityDataArgs<int>(ClassName, BeamCountKey) < GetInt("max", 1);

    /// <summary>
    /// Relies on ShouldAnswer having turned away a null target.
    /// </summary>
    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        // The enemy just killed is left out of the search. If no other is within range, the
        // fighter takes the target's place, so the beam still appears, beside him.
        var nextTarget = GameLogic.Release.Entity.GetNearTarget(m_Entity, Range, sameTeam: false, [target!]) ?? m_Entity;
        GameLogic.Release.MapCreatorCtrl.RandomCallSide(nextTarget, GetInt("radiusmin", 3), GetInt("radiusmax", 5), out var x, out var z);
        var position = new Vector3(x, GetFloat("height", 1.5f), z);
        // Measured from the place of the beam, not from the fighter, since the beam starts there.
        var heading = Utils.getAngle(nextTarget.position - position);
        SetEntityDataArgs(BeamCountKey, 1, replace: false);
        ShootAsAttack(GetInt("bulletid", 4100013), position, heading, Strength, beam =>
        {
            // Hands back the place that RandomCallSide chose, once the beam returns to the cache.
            // It has to be the same position that the beam was created with.
            beam.OnBulletCache = () => GameLogic.Release.MapCreatorCtrl.CallPositionRecover(position);
            beam.SetTarget(nextTarget);
            beam.SetArgs(Strength, GetFloat("time", 3), GetFloat("rotspeed", 0.3f),
                GetBuffID(1021036), heading, mSkillLevel, mSkillType, true);
            if (beam.mBulletTransmit is not { } shot)
                return;
            shot.mHitratio = Strength;
            shot.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        });
    }
}

/// <summary>
/// In odd rooms a helper comes. In even rooms the first hit throws a bomb, and each enemy in its blast heals the hero.
/// </summary>
public sealed class SkillAlone4100004 : SkillShots
{
    private const int BombWeapon = 1004702;

    /// <summary>
    /// Null until the first helper comes, then kept for all later ones, even if the hero's attack
    /// changes.
    /// </summary>
    private Goods_goods.GoodData? attack;

    protected override void OnInstall()
    {
        var setReady = Switch(sign =>
        {
            if (sign > 0)
                ShowEffect(GetInt("effectid", 10009094));
            else
                RemoveEffect();
        });
        var hasBomb = false;
        Publish("recover", (float)GetInt("recover", 5), replace: true);
        Publish("hitratio", GetFloat("expratio", 0.1f), replace: true);
        OnNextRoom(room =>
        {
            // Set in every room, so a bomb not thrown in room 4 is gone in room 5, where a helper
            // comes instead. A special room gives neither, whatever its number.
            var isSpecial = GameLogic.Release.MapCreatorCtrl.IsSpecialRoom();
            SetBomb(!isSpecial && room.RoomID % 2 == 0);
            if (!isSpecial && !hasBomb)
                CallHelper();
        });
        On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
        {
            if (!hasBomb || target.GetIsDead())
                return;
            // The comparison with false also turns away a missing last bullet, as null is not
            // false. CanHit comes last, so it is asked only about hits that fit otherwise.
            if (Data.mLastBullet?.IsSpecialBullet() != false || !IsBulletAttack(hit.bulletdata) || !CanHit())
                return;
            // Given up before the bullet is made, so that a hit during its creation cannot throw a
            // second bomb.
            SetBomb(false);
            GameLogic.Release.Bullet.CreateBullet(m_Entity, BombWeapon, Muzzle, Heading, bullet =>
            {
                bullet.SetTarget(target);
                (bullet as BulletBombDodge)?.SetEndPos(target.position);
            });
        });

        // Changes the flag and the effect on the fighter together; setting hasBomb alone would
        // leave the effect showing the wrong state.
        void SetBomb(bool on)
        {
            hasBomb = on;
            setReady(on);
        }
    }

    private void CallHelper()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, GetInt("minrange", 2),
            GetInt("maxrange", 5), out var x, out var z, autoAddRange: true);
        // Only X and Z come from the chosen cell; the height stays that of the fighter.
        m_Entity.CreatePartBody(GetInt("callid", 1839), m_Entity.position with { X = x, Z = z }, GetInt("time", 20), mSkillLevel, helper =>
        {
            helper.SetEntityType(EntityType.PartBody);
            helper.CanPlayRemoveEffect = false;
            // Later helpers are as strong as the first one.
            attack ??= Goods_goods.GetGoodData($"Attack + {GameLogic.GetHeroAttackBase(GetHiratio(0.1f))}");
            if (attack is not null)
                helper.m_EntityData.ExcuteAttributes(attack);
        });
    }
}
