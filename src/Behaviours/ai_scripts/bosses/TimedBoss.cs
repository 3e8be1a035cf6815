namespace Game.Battle;

/// <summary>
/// A boss that does things by the clock. Nothing frightens, freezes, stuns or changes it, and it may do more the weaker it gets.
/// </summary>
public abstract class TimedBoss(params AITimer.Timed[] skills) : AITimer(skills)
{
    /// <summary>The last part of its health that it has come to; 0 before the first.</summary>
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

    protected override void Otherwise() => RanMove(2000, -1);

    /// <summary>Called when its health has come below another limit, or back below an earlier one.</summary>
    protected virtual void OnStage(int stage)
    {
    }

    /// <summary>Calls <see cref="OnStage"/> when its health has passed another of these limits.</summary>
    protected void CheckStage(params ReadOnlySpan<float> limits)
    {
        var stage = 0;
        var health = m_Entity.m_EntityData.GetHPPercent();
        foreach (var limit in limits)
            if (health <= limit)
                stage++;
        if (stage == 0 || stage == CurStage)
            return;
        CurStage = stage;
        OnStage(stage);
    }

    /// <summary>Plays a clip at once, whatever else plays.</summary>
    protected void Show(string clip) => m_Entity.m_AniCtrl?.SendEvent(clip, force: true, playSound: true);
}
