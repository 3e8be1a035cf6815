/*
 * Gives each pet a class of its own on top of the shared behaviour in AIBabyBase. Many add
 * nothing; the ground pets pass on which place beside the owner they keep, and a few change the
 * setup in OnInit or OnInitOnce before or after calling the base. The pets under HittingPet also
 * listen to the hit event of their own entity, and filter each hit by the target's state, a random
 * draw and numbers that they look up by skill name at that moment.
 */
namespace Game.Battle;

public sealed class AI1040101 : AIBabyBase;
public sealed class AI1040102 : AIBabyBase;
public sealed class AI1040103 : AIBabyBase;
public sealed class AI1040104 : AIBabyBase;
public sealed class AI1040105 : AIBabyBase;
public sealed class AI1040106 : AIBabyBase;
public sealed class AI1040107 : AIBabyBase;
public sealed class AI1040108 : AIBabyBase;
public sealed class AI1040201 : AIBabyBase;
public sealed class AI1040202 : AIBabyBase;
public sealed class AI1841 : AIBabyBase;
public sealed class AI2001 : AIBabyBase;
public sealed class AI2002 : AIBabyBase;
public sealed class AI2003 : AIBabyBase;
/// <summary>
/// Its place index differs from that of AI2007, so the two do not head for the same spot beside one
/// owner.
/// </summary>
public sealed class AI2004() : AIBabyGroundBase(groundIndex: 0);
public sealed class AI2006 : AIBabyBase;
public sealed class AI2007() : AIBabyGroundBase(groundIndex: 2);
public sealed class AI2009 : AIBabyBase;
public sealed class AI2010 : AIBabyBase;
public sealed class AI2011 : AIBabyBase;
public sealed class AI2012 : AIBabyBase;

/// <summary>Has a skill from the start.</summary>
public sealed class AI2005 : AIBabyBase
{
    protected override void OnInit()
    {
        m_Entity.AddSkill(1100012);
        base.OnInit();
    }
}

/// <summary>A pet whose bullets fly on through enemies.</summary>
public sealed class AI2008 : AIBabyBase
{
    protected override void OnInit()
    {
        m_Entity.m_EntityData.Modify_ThroughEnemy(count: 1, ratio: 1);
        // AttackID is assigned in the base OnInitOnce, so that must have run before. The weapon is
        // set again here, after the change to the entity data.
        m_Entity.ChangeWeapon(AttackID);
        base.OnInit();
    }
}

/// <summary>Notes when it appeared: its skill counts the time from there.</summary>
public sealed class AI1040146 : AIBabyBase
{
    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        GameLogic.SetEntityDataArgs("AI1040146_lastUseSkillTime", "lastUseSkillTime", Qel.Util.Updater.AliveTime, replace: true);
    }
}

/// <summary>A pet whose hits may have another effect; the hero's skills say how often, and how strong it is.</summary>
public abstract class HittingPet : AIBabyBase
{
    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        // Subscribed in OnInitOnce and removed in OnAIDeInit; the two must stay paired, or a hit
        // is handled twice or after the end.
        m_Entity.OnHitTarget += OnHittTarget;
    }

    protected override void OnAIDeInit()
    {
        // The base removes its own handler for the next room, so an override must keep this call.
        base.OnAIDeInit();
        m_Entity.OnHitTarget -= OnHittTarget;
    }

    protected abstract void OnHittTarget(EntityBase target, long hp, HitStruct data);

    /// <summary>
    /// The cast cuts off decimals: a stored 0.9 becomes 0.
    /// </summary>
    protected static int HeroValue(string skill, string key) => (int)GameLogic.GetEntityDataArgs<float>(skill, key);
}

/// <summary>A pet whose hits may freeze targets that are cold already.</summary>
public sealed class AI1040129 : HittingPet
{
    private const string ColdLickSkill = "SkillAlone9004040";
    private const string ColdNoseSkill = "SkillAlone9000514";

    private float lastHitTime;

    protected override void OnHittTarget(EntityBase target, long hp, HitStruct data)
    {
        // Hits from another source stop here, before the random draw.
        if (data.source?.GetBabyID() != 1040129 || !target.HaveBuff(HeroValue(ColdNoseSkill, "coldBuffID"))
            || !GetRatioIntResult(HeroValue(ColdLickSkill, "ratio")))
            return;
        if (Qel.Util.Updater.AliveTime - lastHitTime <= GameLogic.GetEntityDataArgs<float>(ColdLickSkill, "hittime"))
            return;
        // The pause starts with a successful draw, even when the buff id below is 0 and nothing is
        // sent.
        lastHitTime = Qel.Util.Updater.AliveTime;
        var buff = HeroValue(ColdLickSkill, "sendbuffid");
        if (buff > 0)
            GameLogic.SendBuff(target, m_Entity, buff);
    }
}

/// <summary>A pet whose hits may give another buff to targets that carry the dragon's mark.</summary>
public sealed class AI1040147 : HittingPet
{
    private const string SmudgeSkill = "SkillAlone9004073";
    private const int DragonMark = 9051;

    protected override void OnHittTarget(EntityBase target, long hp, HitStruct data)
    {
        if (target.GetIsDead() || !target.HaveBuff(DragonMark) || data.before_hit >= 0)
            return;
        var chance = GameLogic.GetEntityDataArgs<float>(SmudgeSkill, "ratio");
        // The draw can be 0, which a chance of 0 would match; the first test rules that out.
        if (chance > 0 && chance >= Engine.GameRandom.Range(0, 100))
            GameLogic.SendBuff(target, HeroValue(SmudgeSkill, "buffID"));
    }
}

/// <summary>A pet whose hits may kill targets that have little health left.</summary>
public sealed class AI1040149 : HittingPet
{
    private const string MercyBiteSkill = "SkillAlone9004081";
    private const int KillEffect = 3500218;

    protected override void OnHittTarget(EntityBase target, long hp, HitStruct data)
    {
        var chance = HeroValue(MercyBiteSkill, "killRatio");
        // A chance below 1 must leave here, since a draw of 0 would pass the test below.
        if (target.GetIsDead() || target.IsBoos || chance < 1 || data.before_hit >= 0)
            return;
        // Strictly less: a target exactly at the limit survives.
        var isWeak = target.m_EntityData.GetHPPercent() < GameLogic.GetEntityDataArgs<float>(MercyBiteSkill, "killHpPecent");
        if (!isWeak || Engine.GameRandom.Range(0, 100) > chance)
            return;
        GameLogic.PlayEffect(KillEffect, target.position);
        target.KillSelf(showHpChange: true);
    }
}
