using System.Numerics;
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

// Skills of pets that throw something

/// <summary>Every few attacks the fighter throws a seed, which blooms where it lands.</summary>
public sealed class SkillAlone9000530 : SkillAloneBase
{
    private const int ThrowEffect = 3500216;
    private const float ArcHeight = 3;
    private const string FlowerBedSkill = "SkillAlone9000531";

    protected override void OnInstall()
    {
        Publish("bloomEffectID", GetInt("bloomEffectID", 3500214));
        Publish("bloomEffectSize", GetFloat("bloomEffectSize", 5));
        Publish("bloomDamagePecent", GetFloat("bloomDamagePecent", 1));
        Publish("enchantmentMaxNum", GetInt("enchantmentMaxNum", 1));
        Publish("enchantmentEffectID", GetInt("enchantmentEffectID", 3500215));
        Publish("enchantmentEffectSize", GetFloat("enchantmentEffectSize", 5));
        Publish("enchantmentDamageBuffID", GetInt("enchantmentDamageBuffID", 9068));
        Publish("enchantmentSlowSpeedBuffID", GetInt("enchantmentSlowSpeedBuffID", 9069));
        On(fighter => ref fighter.Event_OnAttack, () =>
        {
            var attackInterval = GetNumberOfSkill(FlowerBedSkill, "attackNum", GetInt("attackNum", 15));
            KeptCount++;
            if (KeptCount < attackInterval)
                return;
            KeptCount -= attackInterval;
            ThrowSeed();
        });
    }

    private void ThrowSeed()
    {
        if (m_Entity.GetIsDead())
            return;
        var heading = m_Entity.m_AttackCtrl?.GetCurrentAngle() ?? 0;
        var position = m_Entity.m_HatredTarget is { } target && target.Exists() ? target.position : PositionAhead(heading);
        var yaw = Utils.getAngle(position - m_Entity.position);
        PlayEffect(ThrowEffect, m_Entity.position)?.Transform.LocalEulerAngles = new(0, yaw, 0);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, GetInt("bulletID", 6330), m_Entity.position, heading, seed =>
        {
            seed.DamageType = DamageKind.Skill;
            seed.SetParabolaMaxHeight(ArcHeight);
            seed.SetTarget(null);
            seed.SetEndPos(position, size: 0);
            (seed as BulletParabolaFollow)?.NeedLookAtEndPos(false);
            seed.SetCanHitEnetity(false);
            seed.mBulletTransmit?.SetSkill(mSkillLevel, mSkillType, ratio: 0, attack: 0);
        });
    }

    /// <summary>A random place ahead of the fighter, but inside the walls.</summary>
    private Vector3 PositionAhead(float heading)
    {
        RayCastManager.CastMinDistance(m_Entity.position, heading, fly: true, out var wallDistance);
        var drawnDistance = GetRatioFloat(GetFloat("attackRangeMin", 1), GetFloat("attackRangeMax", 15));
        return m_Entity.position + Utils.GetDirection(heading) * Math.Min(wallDistance, drawnDistance);
    }
}

/// <summary>Throws something at an enemy, who gets buffs when it lands.</summary>
public abstract class BuffLob([IdOf("Weapon_weapon")] int bulletID) : SkillAloneTime
{
    protected void CreateBullet(EntityBase source, EntityBase? target, float hitRatio, params int[] buffs)
    {
        if (!target.IsAlive())
            return;
        var heading = Utils.getAngle(target.position - source.position);
        GameLogic.Release.Bullet.CreateBullet(source, GetInt("bulletid", bulletID), source.position, heading, bullet =>
        {
            bullet.SetBuffArgs(hitRatio);
            bullet.SetEndPos(target.position, size: 0);
            bullet.SetTarget(target);
            (bullet as BulletParabolaFollow)?.SetEndAction(() =>
            {
                foreach (var buff in buffs)
                    if (buff > 0 && target.IsAlive())
                        GameLogic.SendBuff(target, m_Entity, buff, mSkillLevel, mSkillType, hitRatio);
            });
        });
    }

    protected List<EntityBase> GetEnemies() => GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, 100, sameTeam: false);
}

/// <summary>
/// Throws mud pies at some enemies, soon after each new room has begun and then again and again. They do nothing to bosses.
/// </summary>
public sealed class SkillAlone9000538() : BuffLob(bulletID: 1200113)
{
    private const string GlueyPiesSkill = "SkillAlone9000539", PieInTheFaceSkill = "SkillAlone9004092";
    private const string FreshMudSkill = "SkillAlone9004090";

    private float moreRatio, awakeRatio, newPause, secondBuff, thirdBuff;
    private bool isFirst = true;

    protected override void OnInstall()
    {
        base.OnInstall();
        Begin();
        OnNextRoom(_ => Begin());
    }

    protected override void OnAttack()
    {
        var hitRatio = GetHiratio(1) + ReadUpgrade(ref moreRatio, GlueyPiesSkill) + ReadUpgrade(ref awakeRatio, FreshMudSkill);
        int[] buffs =
        [
            GetBuffID(6008),
            (int)ReadUpgrade(ref secondBuff, GlueyPiesSkill, "buffid"),
            (int)ReadUpgrade(ref thirdBuff, PieInTheFaceSkill, "buffid"),
        ];
        var pause = ReadUpgrade(ref newPause, PieInTheFaceSkill, "delaytime").Or(delaytime);
        if (isFirst)
        {
            isFirst = false;
            Register(pause);
        }

        var throwsLeft = GetCount(3);
        foreach (var enemy in GetEnemies())
        {
            if (enemy.IsBoos || enemy.VirtualEntity)
            {
                enemy.ShowTipsByHpChnager(LanguageManager.Instance.GetLanguageByTID("免疫"));
                continue;
            }

            if (throwsLeft <= 0)
                return;
            throwsLeft--;
            CreateBullet(m_Entity, enemy, hitRatio, buffs);
        }
    }

    private void Begin()
    {
        isFirst = true;
        Register(GetFloat("starttime", 3));
    }
}

/// <summary>
/// The first attack in a room throws rotten eggs at some enemies. When an enemy dies, the eggs that cling to it fly on to the farthest
/// one.
/// </summary>
public sealed class SkillAlone9000540() : BuffLob(bulletID: 1200111)
{
    private const string UsedKey = "isUsed", EggBasketSkill = "SkillAlone9000541";
    private const string RiperEggsSkill = "SkillAlone9004094";
    private const string ThreeEggsSkill = "SkillAlone9004096";

    private float moreRatio, awakeRatio;

    private static LocalSave Save => LocalSave.Instance;

    private float HitRatio => GetHiratio(0.2f) + ReadUpgrade(ref moreRatio, EggBasketSkill) + ReadUpgrade(ref awakeRatio, RiperEggsSkill);

    protected override void OnInstall()
    {
        OnNewRoom(_ => Save.SetPlayerPrefsBool(ClassName, UsedKey, false));
        On(fighter => ref fighter.Event_OnAttack, OnAttack);
        On(fighter => ref fighter.OnMonsterDeadAction, PassEggsOn);
    }

    protected override void OnAttack()
    {
        if (Save.GetPlayerPrefsBool(ClassName, UsedKey))
            return;
        Save.SetPlayerPrefsBool(ClassName, UsedKey, true);
        var enemies = GetEnemies().FindAll(static enemy => !enemy.VirtualEntity);
        var count = GetNumberOfSkill(ThreeEggsSkill, "count", GetNumberOfSkill(EggBasketSkill, "count", GetCount(1)));
        for (var i = 0; i < count && DrawOne(enemies) is { } enemy; i++)
        {
            enemies.Remove(enemy);
            CreateBullet(m_Entity, enemy, HitRatio, GetBuffID(6011));
        }
    }

    private void PassEggsOn(EntityBase dead)
    {
        var eggCount = GameLogic.GetEntityDataArgs<int>(dead, "BuffAlone6011", "HaveCount");
        if (eggCount < 1)
            return;
        var farthest = GetEnemies().FindAll(enemy => enemy != dead && !enemy.VirtualEntity)
            .MaxBy(enemy => Vector3.Distance(enemy.position, m_Entity.position));
        for (; eggCount > 0; eggCount--)
            CreateBullet(dead, farthest, HitRatio, GetBuffID(6011));
    }
}

/// <summary>Each attack also throws feathers.</summary>
public sealed class SkillAlone9000544() : LuckyShots(When.Attack, bullet: 1200112)
{
    private const string FullPlumageSkill = "SkillAlone9000545";
    private const string SharpQuillsSkill = "SkillAlone9004102";
    private const float MuzzleHeight = 1;

    private float moreRatio, awakeRatio, newCount;

    protected override void CreateBullets()
    {
        Strength = GetHiratio(0.5f) + ReadUpgrade(ref moreRatio, FullPlumageSkill) + ReadUpgrade(ref awakeRatio, SharpQuillsSkill);
        var count = (int)ReadUpgrade(ref newCount, FullPlumageSkill, "count").Or(GetCount(2));
        for (var i = 0; i < count; i++)
            CreateBullet(Heading + Utils.GetBulletAngle(i, count, GetFloat("angle", 60)));
    }

    protected override void CreateBullet(float currentAngle) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Bullet, m_Entity.position with { Y = MuzzleHeight }, currentAngle, bullet =>
        {
            Prepare(bullet);
            bullet.SetArgs(Strength);
            bullet.mBulletTransmit?.SetAttack(GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        });
}

/// <summary>Enemies who are hit by a feather bleed, and those who bleed already are hurt more.</summary>
public sealed class SkillAlone9004104 : SkillAloneBase
{
    protected override void OnInstall() => On(fighter => ref fighter.OnHitTarget, (target, hp, hit) =>
    {
        if (target.GetIsDead() || Math.Abs(hp) >= target.m_EntityData.CurrentHP
            || hit.bulletdata?.bullet?.GetBulletID() != GetInt("bulletid", 1200112))
            return;
        var buff = GetBuffID(6014);
        if (target.HaveBuff(buff))
        {
            GameLogic.SendHit_Skill(target, GameLogic.Self,
                -GameLogic.GetHeroBeforehit(GetFloat("bleedhitratio", 0.5f), checkWeapon: true), soundID: 0, mSkillType);
            target.PlayEffect(GetInt("effectid", 10009150));
        }

        if (buff > 0)
            GameLogic.SendBuff(target, m_Entity, buff, mSkillLevel, mSkillType, 0, GetHiratio(1));
    });
}

/// <summary>Calls a scarecrow again and again. Another skill counts its hits on each enemy, up to a limit.</summary>
public sealed class SkillAlone9000542 : SkillAloneTime
{
    private const string ScarecrowsWifeSkill = "SkillAlone9000543";
    private const string DenserStrawSkill = "SkillAlone9004098";
    private const string PracticeDummySkill = "SkillAlone9004100";
    private const float Offset = 3;

    private float moreRatio, awakeRatio, newPause, maxCount;

    private float HitRatio =>
        GetHiratio(0.2f) + ReadUpgrade(ref moreRatio, ScarecrowsWifeSkill) + ReadUpgrade(ref awakeRatio, DenserStrawSkill);

    protected override void OnInitData()
    {
        base.OnInitData();
        if (ReadUpgrade(ref newPause, ScarecrowsWifeSkill, "delaytime") > 0)
            delaytime = newPause;
    }

    protected override void OnAttack()
    {
        if (newPause == 0 && ReadUpgrade(ref newPause, ScarecrowsWifeSkill, "delaytime") > 0)
            Register(newPause);
        var position = m_Entity.position + new Vector3(GetRatioFloat(-Offset, Offset), 0, GetRatioFloat(-Offset, Offset));
        var attack = GameLogic.GetHeroBeforehit(HitRatio, checkWeapon: true);
        m_Entity.CreatePartBody(GetInt("callid", 1840), position, GetFloat("time", 10), attack, mSkillLevel, scarecrow =>
        {
            scarecrow.OnHitTarget += OnHitTarget;
            scarecrow.OnRemoveEvent2 = _ => scarecrow.OnHitTarget -= OnHitTarget;
            GameLogic.SendBuff(scarecrow, GetBuffID(6012), mSkillLevel, mSkillType, HitRatio);
        });
    }

    private void OnHitTarget(EntityBase target, long hp, HitStruct hit)
    {
        if (target.GetIsDead() || Math.Abs(hp) >= target.m_EntityData.CurrentHP)
            return;
        if (ReadUpgrade(ref maxCount, PracticeDummySkill, "count") == 0)
            return;
        var count = GameLogic.GetEntityDataArgs<int>(target, ClassName, "count");
        if (count < maxCount)
            GameLogic.SetEntityDataArgs(target, ClassName, "count", count + 1, replace: true);
    }
}
