/*
 * Repeats an action at a set pause. A PeriodicStrike sets delaytime in OnInitData and does one
 * strike in OnAttack, while the OnInstall inherited from SkillAloneTime sets the cycle going, so
 * an override of OnInstall has to call the base. Most strikes look for their target anew each time
 * and do nothing when none is found; SkillAlone1043 instead keeps a target that a timer of its own
 * refreshes. SkillAlone1082 stands outside this scheme and polls the clock, because its pause can
 * change while it runs.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Skills that act again and again

/// <summary>Strikes again and again. The first number of the skill's row is the pause in seconds.</summary>
public abstract class PeriodicStrike : SkillAloneTime
{
    /// <summary>
    /// Rows that are laid out differently override this; SkillAlone1076, for one, has its weapon
    /// first and the pause second.
    /// </summary>
    protected override void OnInitData() => delaytime = GetArgNumber(0);

    protected EntityBase? FindNearestEnemy(float range) => GameLogic.Release.Entity.GetNearEntity(m_Entity, range, sameTeam: false);

    /// <summary>
    /// Takes damage as a positive number and negates it, because a hit is sent as a negative
    /// change.
    /// </summary>
    protected void Hit(EntityBase target, long damage) => GameLogic.SendHit_Skill(target, m_Entity, -damage, soundID: 0, mSkillType);

    /// <summary>
    /// The attack is set while the bullet is being created, and rounded up: a ratio of 0.25 with a
    /// base attack of 10 gives 3.
    /// </summary>
    protected BulletBase? Shoot([IdOf("Weapon_weapon")] int weapon, Vector3 from, float heading, float hitRatio) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, from, heading,
            bullet => bullet.mBulletTransmit?.SetAttack(MathQel.CeilToInt(hitRatio * Data.GetAttackBase())));
}

/// <summary>Lightning strikes the nearest enemy.</summary>
public class SkillAlone1042 : PeriodicStrike
{
    private const int LightningEffect = 10007015;

    private float HitRatio => GetArgNumber(1);

    private float Range => GetArgNumber(2);

    protected override void OnAttack()
    {
        // A fighter without an effect mask has no starting point for the lightning, and then does
        // not hit either.
        if (FindNearestEnemy(Range) is not { } target || m_Entity.m_Body?.EffectMask is not { } from)
            return;
        // Only for show: if the effect or its control is missing, the hit below still lands.
        PlayEffect(LightningEffect, from.Position)?.GetComponent<LightingLineCtrl>()?.Init(from, target);
        Hit(target, MathQel.CeilToInt(HitRatio * Data.GetAttackBase()));
    }
}

/// <summary>A line of fire burns the nearest enemy and weakens it.</summary>
public sealed class SkillAlone1043 : PeriodicStrike
{
    private const int LineEffect = 10007039, BurnBuff = 1023;
    private const float Range = 10, SearchPauseSeconds = 0.5f;

    private EntityBase? target;

    private float HitRatio => GetArgNumber(1);

    protected override void OnInstall()
    {
        // Without the effect and its line control nothing is installed, so there are no strikes
        // either.
        if (PlayEffect(LineEffect, m_Entity.position) is not { } fire || fire.GetComponent<FireLineCtrl>() is not { } line)
            return;
        effect = fire;
        fire.SetActive(false);
        // The target cannot be null where the buff is sent, because the switch is only turned on
        // with a living target.
        var setBurning = Switch(sign =>
        {
            fire.SetActive(sign > 0);
            if (sign > 0)
                GameLogic.SendBuff(target!, m_Entity, BurnBuff, mSkillLevel);
        });
        // Searches once at once, since the timer would leave the skill without a target for its
        // first half second.
        FindTarget();
        Every(SearchPauseSeconds, FindTarget);
        base.OnInstall();
        EachFrame(_ =>
        {
            // Runs each frame, so the fire goes out as soon as the target dies and need not wait
            // for the next search or strike.
            setBurning(target.IsAlive());
            if (target.Exists() && target.m_Body?.EffectMask is { } to && m_Entity.m_Body?.EffectMask is { } from)
                line.UpdateLine(from.Position, to.Position);
        });
    }

    protected override void OnAttack()
    {
        // The cast cuts the fraction off, unlike the rounding up in SkillAlone1042: 2.5 becomes 2.
        if (target.Exists())
            Hit(target, (long)(HitRatio * Data.GetAttack(0)));
    }

    private void FindTarget() => target = FindNearestEnemy(Range);
}

/// <summary>A turret on the fighter's head, which shoots by itself.</summary>
public sealed class SkillAlone1044 : PeriodicStrike
{
    private const int Weapon = 3004;
    private const float Range = 100;

    /// <summary>
    /// Stays null until the turret has loaded; strikes before that are skipped.
    /// </summary>
    private Transform? muzzle;

    protected override void OnInitData() => delaytime = GetFloat("time");

    protected override void OnInstall()
    {
        EffectGet($"Game/SkillPrefab/SkillAlone{ClassID}", turret =>
        {
            GameTools.SetParentNormal(turret, m_Entity.m_Body?.EffectMask);
            // Shots leave from the object named "child", or from the turret itself if it has none.
            muzzle = turret.Find("child")?.Transform ?? turret.Transform;
            AtEnd(() => GameLogic.EffectCache(turret));
        });
        base.OnInstall();
    }

    protected override void OnAttack()
    {
        if (!muzzle.Exists() || FindNearestEnemy(Range) is not { } target)
            return;
        // The shot comes down from the head to the target's feet.
        var way = target.position - muzzle.Position;
        var shot = GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, muzzle.Position, Utils.getAngle(way));
        // The angle given at creation is a single heading and holds no slope, so the full
        // direction is set afterwards.
        shot?.Transform.Forward = way;
    }
}

/// <summary>Gives the nearest enemy a debuff, and the fighter a buff.</summary>
public sealed class SkillAlone1065 : PeriodicStrike
{
    protected override void OnInitData() => delaytime = GetFloat("delaytime");

    protected override void OnAttack()
    {
        if (FindNearestEnemy(GetRange()) is not { } target)
            return;
        var debuff = GetInt("debuffid", -1);
        // -1, the default, means no debuff. The map effect belongs to the debuff and is left out
        // with it.
        if (debuff != -1)
        {
            if (GetStr("respath") is { Length: > 0 } path)
                GameLogic.Release.MapEffect.Get(path, loaded => loaded?.Transform.Position = target.position);
            GameLogic.SendBuff(target, m_Entity, debuff, mSkillLevel);
        }

        // Reached only when an enemy was in range, so the fighter gets no buff while alone.
        var ownerBuff = GetInt("ownerbuffid", -1);
        if (ownerBuff != -1)
            GameLogic.SendBuff(m_Entity, ownerBuff, mSkillLevel);
    }
}

/// <summary>Gives all who are near a debuff, at the level of another skill.</summary>
public sealed class SkillAlone1067 : PeriodicStrike
{
    private readonly List<EntityBase> nearFighters = [];

    protected override void OnInitData() => delaytime = 3.5f;

    protected override void OnInstall()
    {
        base.OnInstall();
        // Gives the first debuff on installing, without waiting out the 3.5 seconds.
        OnAttack();
    }

    protected override void OnAttack()
    {
        // The debuff takes level and type from this skill; if the fighter lacks it, level 1 and
        // type 0 count.
        var skill = m_Entity.GetSkill(GetInt("skillid", -1));
        nearFighters.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearFighters, m_Entity.position, GetRange(), m_Entity);
        // Those with the same parent as the fighter are on its side and are passed over.
        foreach (var entity in nearFighters)
            if (entity.GetParent() != m_Entity.GetParent())
                GameLogic.SendBuff(entity, m_Entity, GetInt("debuffid", -1), skill?.mSkillLevel ?? 1, skill?.mSkillType ?? 0);
    }
}

/// <summary>Lets a bullet fall beside the fighter.</summary>
public sealed class SkillAlone1071 : PeriodicStrike
{
    private const int Weapon = 3012;
    private const float DistanceFromFighter = 2, HeightOfFall = 2;

    private float HitRatio => GetArgNumber(1);

    protected override void OnAttack()
    {
        var beside = m_Entity.position + Utils.GetDirection(GameLogic.Random(0f, 360f)) * DistanceFromFighter;
        // Only the height differs from the landing point, so the bullet comes straight down.
        var above = beside with { Y = m_Entity.position.Y + HeightOfFall };
        // A weapon whose bullet is of another class gives null here, and then no end point is set.
        var falling = Shoot(Weapon, above, GameLogic.Random(0f, 360f), HitRatio) as BulletSlopeBase;
        falling?.SetEndPos(beside);
    }
}

/// <summary>A bullet flies from the fighter to a random enemy.</summary>
public sealed class SkillAlone1076 : PeriodicStrike
{
    [IdOf("Weapon_weapon")] private int Weapon => (int)GetArgNumber(0);

    private float HitRatio => GetArgNumber(2);

    protected override void OnInitData()
    {
        Debug.Log("1076 create");
        delaytime = GetArgNumber(1);
    }

    protected override void OnAttack()
    {
        if (GameLogic.Release.Entity.FindCanAttackRandom(m_Entity) is not { } target)
            return;
        var heading = Utils.getAngle(target.position - m_Entity.position) + GameLogic.Random(-10f, 10f);
        // Steps back from the target along the heading, so the bullet's path still leads through
        // the target although the heading is up to 10 degrees off. At a distance of 6 it starts 5
        // away from the target, about 1 in front of the fighter.
        var position = target.position - Utils.GetDirection(heading) * (Vector3.Distance(target.position, m_Entity.position) - 1);
        Shoot(Weapon, position with { Y = 1 }, heading, HitRatio);
    }
}

/// <summary>Gives everybody a debuff each second.</summary>
public sealed class SkillAlone1079 : PeriodicStrike
{
    [IdOf("Buff_alone")] private int Debuff => (int)GetArgNumber(0);

    protected override void OnInitData() => delaytime = 1;

    protected override void OnAttack()
    {
        var entities = GameLogic.Release.Entity.GetEntities();
        // Walks backwards, so that an entity dropping out of the list during its own turn makes
        // the loop skip nobody.
        for (var i = entities.Count - 1; i >= 0; i--)
            GameLogic.SendBuff(entities[i], m_Entity, Debuff, mSkillLevel);
    }
}

/// <summary>Gives the fighter a buff. Another skill of the hero shortens the pause.</summary>
public sealed class SkillAlone1082 : SkillAloneBase
{
    private const float CheckPauseSeconds = 0.02f;
    private const int CupEffect = 3500174;

    protected override void OnInstall()
    {
        var buff = GetBuffID();
        var pause = GetFloat("updatetime");
        // Counts from installing, so the delay is part of the first pause: with a delay of 2 and a
        // pause of 5 the first buff comes after about 5 seconds, not 7.
        var lastTime = Updater.AliveTime;
        AtEnd(() => GameLogic.SendRemoveBuff(m_Entity, buff, mSkillLevel));
        if (buff == -1 || pause <= 0)
            return;
        After(GetFloat("delaytime"), () => Every(CheckPauseSeconds, () =>
        {
            // The reduction is read at each check, so a change counts at once: a pause of 5 with
            // 1.5 extra ends after 3.5 seconds. However large the reduction, at most one buff is
            // given per check.
            if (Updater.AliveTime - lastTime < pause - (GameLogic.Self?.m_EntityData.ExtraUpdateTime ?? 0))
                return;
            lastTime = Updater.AliveTime;
            GameLogic.SendBuff(m_Entity, buff, mSkillLevel);
            // Other skills can bring the cups so fast that they would lie on each other.
            if (CanHit())
                m_Entity.PlayEffect(CupEffect);
        }));
    }
}
