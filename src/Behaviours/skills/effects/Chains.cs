/*
 * Damage spreads from enemy to enemy here. Two of the skills answer a hit that the fighter lands:
 * they hurt the struck enemy at once, look for a neighbour, and give a ball or a line the list of
 * those already reached, with a callback that deals the damage on arrival. The third runs on
 * timers, and each of its strikes searches for targets anew. Damage is written as a negative
 * amount throughout.
 */
namespace Game.Battle;

/// <summary>Some hits also throw a fireball, which jumps from the enemy that was hit to others near it.</summary>
public sealed class SkillAlone1009582() : LuckyEffect(When.PlainBulletHit)
{
    private const int BallEffect = 10008395, HitEffect = 3500133;
    private const float JumpHeight = 6;

    protected override (float Chance, float Strength) ChanceAndStrength => RolledChanceAndStrength(GetFloat("ratio", 20), GetHiratio(1));

    protected override void OnInitData()
    {
        base.OnInitData();
        mHitTime = GetFloat("hitTime", 4);
    }

    /// <summary>
    /// The base version is not called: this handler draws the chance and calls Act itself. With a
    /// Chance of 20 a draw of 20 goes on and a draw of 21 stops. CanHit comes after the draw, so a
    /// failed draw begins no pause.
    /// </summary>
    protected override void OnInstall() => On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
    {
        // Any hit may begin the pause, but only those of the weapon throw a ball.
        if (GetRatioInt(0, 100) > Chance || !CanHit())
            return;
        if (target.Exists() && hit.before_hit < 0 && IsBulletAttack(hit.bulletdata))
            Act(target, hit);
    });

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var range = GetRange(10);
        var firstRatio = GetFloat("att1", 1);
        var secondRatio = GetFloat("att2", 0.1f);
        // The first enemy is hurt before the search, so it loses life even when nobody stands near
        // enough for a jump.
        target!.m_EntityData.ExcuteBuffs(target, buffID: 0, "", -GameLogic.GetHeroAttackBase(Strength * firstRatio), mSkillType);
        List<EntityBase> reached = [m_Entity, target];
        if (GameLogic.Release.Entity.GetNearTarget(target, range, sameTeam: true, reached) is not { } next)
            return;
        reached.Add(next);
        if (PlayEffect(BallEffect, target.position)?.GetComponent<FireballMoveCtr>() is not { } ball)
            return;
        // The callback captures this amount, so a later change of Strength does not alter what it
        // deals.
        var damage = GameLogic.GetHeroAttackBase(Strength * secondRatio);
        ball.SetValue(firstRatio, secondRatio, GetFloat("att3", 0.1f), GetFloat("att4", 0.1f), GetFloat("att5", 0.1f));
        ball.SetFireballCompleteCallBack((from, to) =>
        {
            if (damage != 0 && to.IsAlive())
                GameLogic.SendHit_Skill(to, from, -damage, skillType: 0);
        }, HitEffect);
        ball.SetAutoFireballParam(BallEffect, range, count: 1, GetInt("maxCount", 4), Strength, GetFloat("otherDanage", 0.1f), reached);
        ball.SetJumpMaxHeight(JumpHeight);
        ball.UpdateEntity(target, next, GetFloat("passtime", 0.5f));
    }
}

/// <summary>
/// Thunder charges the fighter: for some seconds lightning leaps from it to the nearest enemies. More thunder begins the time anew.
/// </summary>
public sealed class SkillAlone1009597 : SkillAloneBase
{
    private const int LiveWireSkill = 1009597;
    private const int LineEffect = 3500167, ChargeEffect = 3500172;

    private readonly List<EntityBase> nearEnemies = [];
    private Sequence? chargeEnd, nextStrike;

    protected override void OnInstall()
    {
        AtEnd(End);
        On(fighter => ref fighter.OnSkillAction, skill =>
        {
            if (skill != LiveWireSkill || !GetRatioIntResult(GetInt("ratio", 50)) || !CanHit())
                return;
            // Without this the timers of a charge that still runs would go on, and two rows of
            // strikes would fall side by side.
            End();
            chargeEnd = After(GetFloat("holdTime", 5), End);
            StrikeAfterPause();
            ShowLastingEffect(ChargeEffect);
        });
    }

    private void StrikeAfterPause() => nextStrike = After(GetFloat("hitSpeed", 1), () =>
    {
        // The next strike is planned first: if Strike leads to End, nextStrike already holds the
        // new timer and End can stop it. With a pause of 1 second the first strike comes 1 second
        // after the charge begins.
        StrikeAfterPause();
        Strike();
    });

    private void Strike()
    {
        if (m_Entity.GetIsDead())
            return;
        nearEnemies.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearEnemies, m_Entity.position, GetFloat("hitRange", 5), m_Entity);
        // Squares keep the order without a root: distances of 3 and 4 compare as 9 and 16. The
        // nearest must come first, because Take cuts off the end of the list.
        nearEnemies.Sort((a, b) => Distance(a).CompareTo(Distance(b)));
        // The rolled number is a percentage: 150 becomes a ratio of 1.5.
        var damage = GameLogic.GetHeroAttackBase(RolledNumbers().first / 100);
        // The limit is at least 1, even if the skill gives 0 or less.
        foreach (var target in nearEnemies.Take(Math.Max(1, GetInt("attackMaxNum", 5))))
            if (PlayEffect(LineEffect, target.position)?.GetComponent<ThunderLineCtrl>() is { } line)
            {
                line.SetLineCompleteCallBack((from, to) =>
                {
                    if (!to.GetIsDead())
                        GameLogic.SendHit_Skill(to, from, -damage, skillType: 0);
                });
                line.UpdateEntity(m_Entity, target, growSeconds: 0);
            }

        float Distance(EntityBase entity) => System.Numerics.Vector3.DistanceSquared(entity.position, m_Entity.position);
    }

    private void End()
    {
        chargeEnd?.Kill();
        nextStrike?.Kill();
        RemoveEffect();
    }
}

/// <summary>Every hit of the weapon gives a shock that jumps to other enemies, and grows with each jump.</summary>
public sealed class SkillAlone9003014 : SkillAloneBase
{
    private const int FlashEffect = 10008380;

    protected override void OnInstall() => On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
    {
        if (!target.Exists() || hit.before_hit >= 0 || !IsBulletAttack(hit.bulletdata))
            return;
        var firstRatio = GetHiratio(1);
        var otherRatio = GetFloat("otherhitratio", 0.1f);
        var range = GetFloat("thunderrange", 10);
        target.m_EntityData.ExcuteBuffs(target, GetBuffID(10005010), "", -GameLogic.GetHeroAttackBase(firstRatio), mSkillType);
        List<EntityBase> reached = [m_Entity, target];
        if (GameLogic.Release.Entity.GetNearTarget(target, range, sameTeam: true, reached) is not { } next)
            return;
        reached.Add(next);
        if (PlayEffect(FlashEffect, target.position)?.GetComponent<ThunderLineCtrl>() is not { } line)
            return;
        // With the fallbacks 1 and 0.1 this is the attack for a ratio of 1.1, while the enemy that
        // was hit first took it for 1.
        var damage = GameLogic.GetHeroAttackBase(firstRatio + otherRatio);
        // The enemy from whom the line comes is ignored: the hit is sent in the fighter's name.
        line.SetLineCompleteCallBack((_, to) =>
        {
            if (!to.GetIsDead())
                GameLogic.SendHit_Skill(to, m_Entity, -damage, mSkillType);
        });
        line.SetAutoLineParam(FlashEffect, range, count: 1, GetInt("thundercount", 5), firstRatio, otherRatio, reached);
        line.UpdateEntity(target, next, GetFloat("passtime", 0.3f));
    });
}
