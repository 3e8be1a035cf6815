using System.Numerics;

namespace Game.Battle;

// Monsters that shoot from afar
public sealed class AI3211() : AIRemote(reach: 7, s => [s.Attack(), s.Wait(5000, 6000)]);
public sealed class AI3242 : AIRemote;

// Monsters that leave a grave, and a soul that may bring them back
public sealed class AI3240() : SpecialShooter(minAttackMs: 500, maxAttackMs: 1000, [(3258, 1, 0), (3255, 1, 3)]);
public sealed class AI3243() : SpecialShooter(minAttackMs: 1200, maxAttackMs: 1500, [(3259, 1, 0), (3256, 1, 3)]);
public sealed class AI3244() : SpecialShooter(minAttackMs: 1800, maxAttackMs: 2000, [(3260, 1, 0), (3257, 1, 3)]);

/// <summary>Walks for a long time between two shots.</summary>
public sealed class AI3219() : AIRemote(reach: 15)
{
    protected override void MoveToFar() => Add(Say.Flee(5000, 6000));

    protected override void MoveToRan() => Add(targetDis < attackDis ? Say.Wander(5000, 6000) : Say.Wander(1000, 1500));
}

/// <summary>Shoots very far, from its second round on.</summary>
public class AI3261() : AIRemote(reach: 16, s => [s.Attack(), s.Wait(2000, 3000)])
{
    private const float FarRange = 25;

    protected override void InitAction()
    {
        base.InitAction();
        attackDis = FarRange;
    }

    protected override void OnBodyChange()
    {
        base.OnBodyChange();
        ClearLastBullet();
    }
}

public class AI3262 : AI3261;
public sealed class AI3264 : AI3261;
public sealed class AI3265 : AI3262;

/// <summary>Blinks away every ten seconds, and leaves a trap where it stood.</summary>
/// <param name="blinkCount">How many times in a row it blinks.</param>
public class AI3215(int blinkCount = 1) : AIRemote(reach: 16, s => [s.Attack(), s.Wait(1500, 2000)])
{
    private const int FlashEffect = 3500084, TrapEffect = 3500085, TrapBuff = 2005;
    private const int MinCells = 5, MaxCells = 10;
    private const float SecondsBetweenRounds = 10, SecondsBetweenBlinks = 0.5f;

    private float secondsSinceRound;

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        secondsSinceRound += delta;
        if (secondsSinceRound < SecondsBetweenRounds)
            return;
        secondsSinceRound -= SecondsBetweenRounds;
        for (var i = 1; i <= blinkCount; i++)
            After(SecondsBetweenBlinks * i, Blink);
    }

    private void Blink()
    {
        if (m_Entity.position.Y > 0)
            return;
        var startPosition = m_Entity.position;
        m_Entity.PlayEffect(FlashEffect, startPosition);
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, MinCells, MaxCells, out var x, out var z, autoAddRange: true);
        m_Entity.SetPosition(new(x, 0, z));
        m_Entity.PlayEffect(FlashEffect, m_Entity.position);
        m_Entity.Event_OnFlash?.Invoke();
        GameLogic.PlaceArea(TrapEffect, startPosition, m_Entity, attackRatio: 1, TrapBuff);
    }
}

public sealed class AI3229 : AI3215;
public sealed class AI3230 : AI3215;
public sealed class AI3231() : AI3215(blinkCount: 3);
public sealed class AI3232() : AI3215(blinkCount: 3);
public sealed class AI3233() : AI3215(blinkCount: 3);

/// <summary>Shoots from where it stands, waits for the hero to come near, and steps back.</summary>
/// <param name="waitsWithoutTarget">Whether it waits also when it has no target.</param>
public class AI3220(float closeRange = 8, float reach = 10, bool waitsWithoutTarget = true) : AIRemote(reach)
{
    private const int RestMs = 4000;
    private const float ExtraDistance = 2;

    protected override void InitAction()
    {
        if (targetDis < closeRange || targetDis < attackDis)
            StartAttack();
        else if (targetDis > attackDis)
            MoveToPlayer();
    }

    protected override void StartAttack()
    {
        var wait = Say.Wait(RestMs);
        wait.ConditionUpdate = IsWaitOver;
        Add(Say.Attack(), wait);
        MoveToFar();
    }

    protected override void OnBodyChange()
    {
        base.OnBodyChange();
        ClearLastBullet();
    }

    /// <summary>Whether the wait ends early, since the target has gone away.</summary>
    private bool IsWaitOver()
    {
        if (m_Entity.m_HatredTarget is not { } target)
            return !waitsWithoutTarget;
        return Vector3.Distance(target.position, m_Entity.position) > attackDis + ExtraDistance;
    }
}

public sealed class AI3221() : AI3220(closeRange: 4, reach: 6.5f, waitsWithoutTarget: false);

/// <summary>Every ten seconds it warns, and strengthens its comrades near by.</summary>
public sealed class AI3234 : AI3220
{
    private const int PulseEffect = 3500013, StrengthBuff = 4006;
    private const float PulsePauseSeconds = 10, WarningSeconds = 1.5f, BuffDelaySeconds = 0.1f, BuffRange = 6;

    private float secondsSincePulse;

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        secondsSincePulse += delta;
        if (secondsSincePulse < PulsePauseSeconds || !GetIsAlive())
            return;
        secondsSincePulse -= PulsePauseSeconds;
        m_Entity.m_Body?.SetWarning(WarningSeconds);
        Sequences.Get().Wait(WarningSeconds).Call(() => m_Entity.PlayEffect(PulseEffect)).Wait(BuffDelaySeconds).Call(StrengthenOthers);
    }

    /// <summary>Those who give such a buff themselves get none.</summary>
    private void StrengthenOthers()
    {
        foreach (var comrade in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, BuffRange, sameTeam: true))
            if (comrade != m_Entity && comrade != GameLogic.Self && comrade.ClassID is not (3013 or 3234 or 5060))
                GameLogic.SendBuff(comrade, m_Entity, StrengthBuff);
    }
}

/// <summary>Rushes again and again, three seconds at most, and bursts only beside the hero.</summary>
public sealed class AI3142 : AI3043
{
    private const int BlastEffect = 3500031;
    private const int BlastRatio = 1; // the part of its attack
    private const float MaxRushSeconds = 3, BlastDistance = 1.5f;

    private AIMove1059? rush;

    protected override int RushEffect => 3500032;

    protected override long RushSpeedup => 15000;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        waringDis = 15;
        attackDis = 10;
        mFllowTime = MaxRushSeconds;
    }

    protected override void StartAttack()
    {
        if (bStartAddSpeed)
            return;
        rush = new(m_Entity, range: 0.5f, MaxRushSeconds);
        Add([Say.Do(_ => StartRush()), rush, Say.Wait(500), .. Say.Times(GameRandom.Range(2, 5), () => Say.Flee(1000, 2000))]);
    }

    protected override void CheckUpdate(float distance)
    {
        if (distance >= BlastDistance && mFllowTime >= 0)
            return;
        mFllowTime = MaxRushSeconds;
        rush?.ForceEnd();
        EndRush();
        if (distance < BlastDistance)
            GameLogic.PlaceArea<SkillAloneAttrGoodBase>(
                BlastEffect, m_Entity.position, m_Entity, skillLevel: 1, skillType: 0, BlastRatio);
    }

    /// <summary>It dies without the burst of its base.</summary>
    protected override void OnDeadBefore()
    {
    }
}
