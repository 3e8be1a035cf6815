namespace Game.Battle;

/// <summary>
/// A boss that does things by the clock. Nothing frightens, freezes, stuns or changes it, and it may do more the weaker it gets.
/// </summary>
public abstract class TimedBoss(params AITimer.TimedSkill[] skills) : AITimer(skills)
{
    /// <summary>How many of the limits its health had reached when <see cref="OnStageReached"/> was last called.</summary>
    protected int CurStage { get; private set; }

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        m_Entity.ImmuneFear(true);
        m_Entity.ImmunePetrochemical(true);
        m_Entity.ImmuneFreeze(true);
        m_Entity.ImmuneDizzy(true);
        m_Entity.ImmuneTransformation(true);
    }

    protected override void MoveWhileIdle() => RanMove(minMs: 2000, maxMs: -1);

    /// <summary>Called when its health has reached another number of limits than before, unless it is above all of them again.</summary>
    /// <param name="stage">How many limits its health has reached.</param>
    protected virtual void OnStageReached(int stage)
    {
    }

    /// <summary>Calls <see cref="OnStageReached"/> when another number of these limits is reached than before.</summary>
    protected void CheckStage(params ReadOnlySpan<float> limits)
    {
        var stage = 0;
        var health = m_Entity.m_EntityData.GetHPPercent();
        foreach (var limit in limits)
            if (health <= limit)
                stage++;
        var isAboveAllLimits = stage == 0;
        if (isAboveAllLimits || stage == CurStage)
            return;
        CurStage = stage;
        OnStageReached(stage);
    }

    /// <summary>Plays a clip at once, whatever else plays.</summary>
    protected void PlayClip(string clip) => m_Entity.m_AniCtrl?.SendEvent(clip, force: true, playSound: true);
}
