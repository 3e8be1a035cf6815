using Game.Services;

namespace Game.Battle;

// Skills that give buffs: to those whom the fighter hits, to those who hit it, and to the fighter itself
public sealed class SkillAlone1000502 : SkillAlone1000500;
public sealed class SkillAlone1000506 : SkillAlone1000500;
public sealed class SkillAlone1000507 : SkillAlone1000505;

// Skills that do nothing themselves: the buff of rain reads their numbers.
public sealed class SkillAlone1000508 : SkillAloneBase;
public sealed class SkillAlone1000509 : SkillAloneBase;

/// <summary>The fighter's bullets give a debuff to those they hit.</summary>
public class SkillAlone1000500 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var debuff = GetInt("debuffid");
        if (debuff != 0)
            Hold(() => m_Entity.AddDebuff(debuff, mSkillLevel, mSkillType), () => m_Entity.RemoveDebuff(debuff));
    }
}

/// <summary>Gives the fighter a buff as long as it has the skill.</summary>
public class SkillAlone1000505 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var buff = GetBuffID();
        if (buff != 0)
            Hold(() => GameLogic.SendBuff(m_Entity, m_Entity, buff, mSkillLevel),
                () => GameLogic.SendRemoveBuff(m_Entity, m_Entity, buff));
    }
}

/// <summary>Tells the hits on weakened enemies how many doses of poison they give.</summary>
public sealed class SkillAlone1000510 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("buffid", GetBuffID(1005), fighter: m_Entity);
        Publish("count", GetCount(3), fighter: m_Entity);
    }
}

/// <summary>Gives a buff to everybody who hits the fighter, except by poison.</summary>
public sealed class SkillAlone1000501 : SkillAloneBase
{
    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (source, _, hit) =>
    {
        var buff = GetBuffID();
        if (buff == 0 || hit.element == EElementType.ePoison || !source.Exists() || source == m_Entity)
            return;
        if (!source.GetIsDead() && source.GetCanHitted())
            GameLogic.SendBuff(source, m_Entity, buff, mSkillLevel);
    });
}

public sealed class SkillAlone1000504() : HitExchange(skillType: 3);

/// <summary>Only hits that hurt the fighter count, and only once in a while.</summary>
public sealed class SkillAlone1066() : HitExchange(skillType: 2)
{
    protected override bool ShouldCount(in HitStruct hit) => hit.real_hit < 1 && CanHit();
}

/// <summary>A hit on the fighter gives buffs to the attacker and to the fighter itself.</summary>
/// <param name="skillType">The god to whom the buffs belong, unless the skill has a "skilltype".</param>
public abstract class HitExchange(int skillType) : SkillAloneBase
{
    private int[] ownBuffs = [];

    protected override void OnInitData()
    {
        var ids = GetStr("ownbufflist").Split(';', StringSplitOptions.RemoveEmptyEntries);
        ownBuffs = [.. ids.Select(static id => int.TryParse(id, out var buff) ? buff : 0)];
    }

    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (source, _, hit) =>
    {
        if (!ShouldCount(hit))
            return;
        var type = GetInt("skilltype", skillType);
        var buff = GetInt("targetbuffid", -1);
        // It is the fighter's buff: what his other skills do to those who have it works on the attacker, too.
        if (buff != -1 && source.IsAlive() && source != m_Entity)
            GameLogic.SendBuff(source, m_Entity, buff, mSkillLevel, type);
        if (m_Entity.GetIsDead())
            return;
        foreach (var ownBuff in ownBuffs)
            GameLogic.SendBuff(m_Entity, ownBuff, mSkillLevel, type);
    });

    protected virtual bool ShouldCount(in HitStruct hit) => true;
}

/// <summary>Enemies that the fighter kills leave an area, which gives a debuff to others.</summary>
public sealed class SkillAlone1000503 : SkillAloneBase
{
    protected override void OnInstall() => On(fighter => ref fighter.OnMonsterDeadAction, dead =>
    {
        if (dead.Type == EntityType.PartBody)
            return;
        dead.PlayEffect(GetInt("effectid"), onLoaded: burst =>
        {
            if (m_Entity.GetAttrGood(burst, mSkillLevel, mSkillType, GetHiratio()) is not { } area)
                return;
            area.SetCheckTeam(false);
            area.SetFilterPlayer(true);
            area.SetEnterAction(entity => GameLogic.SendBuff(entity, m_Entity, GetInt("debuffid"), mSkillLevel, mSkillType));
        });
    });
}

/// <summary>Gives the fighter a buff whenever it dodges.</summary>
public sealed class SkillAlone1002 : SkillAloneBase
{
    [IdOf("Buff_alone")] private int Buff => (int)GetArgNumber(0);

    protected override void OnInstall() =>
        On(fighter => ref fighter.OnMiss, () => GameLogic.SendBuff(m_Entity, m_Entity, Buff, mSkillLevel));
}

/// <summary>Gives a buff while health is below a number of per cent.</summary>
public sealed class SkillAlone1000803 : WatchingHealth
{
    protected override void OnInstall()
    {
        var threshold = GetFloat("hppercent") / 100;
        if (threshold <= 0)
        {
            SdkManager.CrashReport(ClassName, $"hppercent:{threshold}");
            return;
        }

        var keepBuff = BuffSwitch();
        WatchHealth(() => keepBuff(Data.GetHPPercent() < threshold));
    }
}

/// <summary>Gives the fighter a buff while enough enemies are poisoned.</summary>
public sealed class SkillAlone1000804 : SkillAloneBase
{
    private const float Range = 100;

    protected override void OnInstall()
    {
        var keepBuff = BuffSwitch();
        Every(GetFloat("delaytime", 0.3f), () =>
        {
            var poisonedCount = 0;
            foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, Range, sameTeam: false))
                if (enemy.m_EntityData.IsPoison)
                    poisonedCount++;
            keepBuff(poisonedCount >= GetInt("maxcount"));
        });
    }
}

/// <summary>A critical hit marks another enemy near by. A marked enemy that is hit loses its mark.</summary>
public sealed class SkillAlone1000707 : SkillAloneBase
{
    /// <summary>Filled anew by each critical hit, and some weapons land one in every frame.</summary>
    private readonly List<EntityBase> nearFighters = [];

    protected override void OnInstall() => On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
    {
        var mark = GetInt("debuffid", -1);
        if (mark == -1)
            return;
        if (IsMarked(target))
            GameLogic.SendRemoveBuff(target, mark);
        if (hit.type != HitType.Crit)
            return;
        nearFighters.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearFighters, m_Entity.position, GetRange(), except: m_Entity);
        foreach (var other in nearFighters)
            if (other != target && !IsMarked(other))
            {
                GameLogic.SendBuff(other, m_Entity, mark, mSkillLevel);
                return;
            }
    });

    private static bool IsMarked(EntityBase entity) => entity.m_EntityData.attribute.ByCritRate.Value > 0;
}
