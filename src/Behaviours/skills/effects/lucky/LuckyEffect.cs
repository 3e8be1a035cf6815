namespace Game.Battle;

/// <summary>The event that a skill answers. A plain bullet is one of the fighter's weapon, which no skill has made.</summary>
public enum When
{
    /// <summary>An attack of the fighter; its target is the one it aims at.</summary>
    Attack,

    /// <summary>A hit on the fighter; the target is who dealt it.</summary>
    Hitted,

    /// <summary>Somebody was killed by the fighter or by its helpers.</summary>
    Kill,

    /// <summary>Somebody was killed by the fighter itself.</summary>
    OwnKill,

    /// <summary>The hero has come into the next room.</summary>
    NextRoom,

    /// <summary>The pause is over, as long as the fighter lives.</summary>
    Time,

    /// <summary>Each frame, for skills that act as soon as their own condition holds.</summary>
    EachFrame,

    /// <summary>A plain bullet hit somebody.</summary>
    PlainBulletHit,

    /// <summary>A plain bullet killed somebody.</summary>
    PlainBulletKill,

    /// <summary>Any bullet of the fighter hit, whoever made it.</summary>
    AnyBulletHit,

    /// <summary>A bullet hit that a skill had made.</summary>
    SkillBulletHit,

    /// <summary>A critical hit of any kind.</summary>
    Crit,

    /// <summary>An enemy was stunned.</summary>
    EnemyDizzy,
}

/// <summary>
/// Sometimes answers an event of its fighter. First <see cref="ShouldAnswer"/> is asked, then luck decides, and then the pause must be
/// over: only an answer begins the next pause. A class says what it does in <see cref="Act"/>, and where its numbers come from in
/// <see cref="ChanceAndStrength"/>.
/// </summary>
/// <param name="chance">How often it answers in a hundred times, unless the skill has a "ratio".</param>
/// <param name="pause">Seconds between two answers, unless the skill has a "hittime"; 0 to answer each time.</param>
public abstract class LuckyEffect(When when, int chance = 100, float pause = 0.3f) : SkillShots
{
    /// <summary>How often it answers in a hundred times.</summary>
    protected float Chance { get; set; }

    /// <summary>The part of the hero's attack with which it hits.</summary>
    protected float Strength { get; set; }

    /// <summary>The number of the room that has just begun, for <see cref="When.NextRoom"/>.</summary>
    protected int Room { get; private set; }

    /// <summary>Whether a draw equal to the chance counts, too. Then a chance of 25 means 26 times in a hundred.</summary>
    protected virtual bool IsChanceInclusive => false;

    /// <summary>Where <see cref="Chance"/> and <see cref="Strength"/> come from: the skill, unless an item has rolled them.</summary>
    protected virtual (float Chance, float Strength) ChanceAndStrength => (GetFloat("ratio", chance), GetHiratio(1));

    protected override void OnInitData()
    {
        (Chance, Strength) = ChanceAndStrength;
        mHitTime = GetFloat("hittime", pause);
    }

    /// <summary>Whether the event counts for this skill.</summary>
    protected virtual bool ShouldAnswer(EntityBase? target, in HitStruct hit) => true;

    protected abstract void Act(EntityBase? target, in HitStruct hit);

    protected override void OnInstall()
    {
        switch (when)
        {
            case When.Attack:
                On(fighter => ref fighter.Event_OnAttack, () => TryAnswer(m_Entity.m_HatredTarget, default));
                break;
            case When.Hitted:
                On(fighter => ref fighter.OnHitted, (source, _, hit) => TryAnswer(source, hit));
                break;
            case When.Kill:
                On(fighter => ref fighter.OnMonsterDeadAction, dead => TryAnswer(dead, default));
                break;
            case When.OwnKill:
                On(fighter => ref fighter.OnKillTarget, dead => TryAnswer(dead, default));
                break;
            case When.NextRoom:
                OnNextRoom(room =>
                {
                    Room = room.RoomID;
                    TryAnswer(target: null, default);
                });
                break;
            case When.Time:
                Every(mHitTime, () => TryAnswer(m_Entity.m_HatredTarget, default));
                break;
            case When.EachFrame:
                EachFrame(_ => TryAnswer(m_Entity.m_HatredTarget, default));
                break;
            case When.Crit:
                On(fighter => ref fighter.OnCrit, (_, target) => TryAnswer(target, default));
                break;
            case When.SkillBulletHit:
                On(fighter => ref fighter.OnHitBullet, (target, _, hit) => TryAnswer(target, hit));
                break;
            case When.EnemyDizzy:
                On(fighter => ref fighter.OnMonsterDizzy, (who, buff, isDizzy) =>
                {
                    if (isDizzy && !who.IsBaby && !who.IsSelf && GameLogic.IsGiddinessBuff(buff))
                        TryAnswer(who, default);
                });
                break;
            case When.PlainBulletKill:
                // Before the end of a hit nobody knows whether it kills: other skills may make it harder.
                On(fighter => ref fighter.OnHitAction, (target, _, shot) =>
                {
                    if (target.GetIsDead() && IsPlainBullet(shot))
                        TryAnswer(target, default);
                });
                break;
            default:
                On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
                {
                    if (IsAnsweredHit(hit))
                        TryAnswer(target, hit);
                });
                break;
        }
    }

    /// <summary>The numbers that an item has rolled: how often it answers, and with how many per cent of the attack.</summary>
    protected (float Chance, float Strength) RolledChanceAndStrength(float chance, float strength)
    {
        (chance, strength, _) = RolledNumbers(chance, strength);
        return (chance, strength / 100);
    }

    /// <summary>Rounds the chance down to whole per cents.</summary>
    protected static (float Chance, float Strength) RoundChance((float Chance, float Strength) numbers) =>
        ((int)numbers.Chance, numbers.Strength);

    private bool IsAnsweredHit(in HitStruct hit)
    {
        if (hit.before_hit >= 0 || hit.bulletdata?.bullet is not { } bullet || !bullet.Exists())
            return false;
        return when == When.AnyBulletHit
            ? hit.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2
            : IsPlainBullet(hit.bulletdata);
    }

    private bool IsPlainBullet(HitBulletStruct? shot) => IsBulletAttack(shot) && !shot!.bullet!.IsSpecialBullet();

    private void TryAnswer(EntityBase? target, in HitStruct hit)
    {
        if (!m_Entity.IsAlive() || !ShouldAnswer(target, hit) || !IsLucky())
            return;
        var needsNoPause = when == When.Time || mHitTime <= 0;
        if (needsNoPause || CanHit())
            Act(target, hit);
    }

    private bool IsLucky()
    {
        var roll = GetRatioInt(0, 100);
        return IsChanceInclusive ? roll <= Chance : roll < Chance;
    }
}
