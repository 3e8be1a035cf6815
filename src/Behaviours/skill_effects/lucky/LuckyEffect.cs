namespace Game.Battle;

/// <summary>What an effect answers. A "plain" bullet is one of the worn weapon's that no skill made.</summary>
public enum When
{
    /// <summary>An attack of the fighter; its target is the one it aims at.</summary>
    Attack,

    /// <summary>A hit on the fighter; the target is who dealt it.</summary>
    Hitted,

    /// <summary>Somebody was killed by the fighter or by its helpers.</summary>
    Kill,
    NextRoom,

    /// <summary>Each pause, as long as the fighter lives.</summary>
    Time,

    /// <summary>A plain bullet hit: anybody, luckily, or for the last time.</summary>
    Hit,
    Crit,
    BulletKill,

    /// <summary>A bullet hit that a skill had made.</summary>
    SpecialHit,

    /// <summary>An enemy was stunned.</summary>
    Dizzy,
}

/// <summary>
/// Now and then answers something that happens to its fighter. First the moment has to fit, then luck decides, and then the pause: what
/// luck refuses does not use the pause up. A class says what it does in <see cref="Act"/>, and in <see cref="OnInitData"/>
/// what its skill's numbers are called.
/// </summary>
/// <param name="chance">In a hundred, unless the skill has a "ratio".</param>
/// <param name="pause">Seconds between two answers, unless the skill has a "hittime"; 0 to answer each time.</param>
public abstract class LuckyEffect(When when, int chance = 100, float pause = 0.3f) : SkillShots
{
    /// <summary>How often in a hundred.</summary>
    protected float Chance { get; set; }

    /// <summary>The part of the hero's attack with which it hits.</summary>
    protected float Strength { get; set; }

    /// <summary>Some skills also answer when luck comes out exactly at their chance: 26 times in a hundred for 25.</summary>
    protected virtual bool Generous => false;

    protected override void OnInitData()
    {
        (Chance, Strength) = (GetFloat("ratio", chance), GetHiratio(1));
        mHitTime = GetFloat("hittime", pause);
    }

    /// <summary>Whether this moment counts.</summary>
    protected virtual bool Fits(EntityBase? target, in HitStruct hit) => true;

    protected abstract void Act(EntityBase? target, in HitStruct hit);

    protected override void OnInstall()
    {
        switch (when)
        {
            case When.Attack:
                On(fighter => ref fighter.Event_OnAttack, () => Answer(m_Entity.m_HatredTarget, default));
                break;
            case When.Hitted:
                On(fighter => ref fighter.OnHitted, (source, _, hit) => Answer(source, hit));
                break;
            case When.Kill:
                On(fighter => ref fighter.OnMonsterDeadAction, dead => Answer(dead, default));
                break;
            case When.NextRoom:
                OnNextRoom(_ => Answer(null, default));
                break;
            case When.Time:
                Every(mHitTime, () => Answer(m_Entity.m_HatredTarget, default));
                break;
            case When.Dizzy:
                On(fighter => ref fighter.OnMonsterDizzy, (who, buff, isDizzy) =>
                {
                    if (isDizzy && !who.IsBaby && !who.IsSelf && GameLogic.IsGiddinessBuff(buff))
                        Answer(who, default);
                });
                break;
            default:
                On(fighter => ref fighter.OnHitTarget, (target, change, hit) =>
                {
                    if (IsMeant(target, change, hit))
                        Answer(target, hit);
                });
                break;
        }
    }

    private bool IsMeant(EntityBase target, long change, in HitStruct hit)
    {
        if (hit.before_hit >= 0 || hit.bulletdata?.bullet is not { } bullet || !bullet.Exists())
            return false;
        if (when == When.SpecialHit)
            return bullet.IsSpecialBullet();
        return IsBulletAttack(hit.bulletdata) && !bullet.IsSpecialBullet() && when switch
        {
            When.Crit => hit.type == HitType.Crit,
            When.BulletKill => !target.GetIsDead() && Math.Abs(change) >= target.m_EntityData.CurrentHP,
            _ => true,
        };
    }

    private void Answer(EntityBase? target, in HitStruct hit)
    {
        if (m_Entity.Exists() && !m_Entity.GetIsDead() && Fits(target, hit) && IsLucky() && (when == When.Time || mHitTime <= 0 || CanHit()))
            Act(target, hit);
    }

    private bool IsLucky() => GetRatioInt(0, 100) is var drawn && (Generous ? drawn <= Chance : drawn < Chance);
}
