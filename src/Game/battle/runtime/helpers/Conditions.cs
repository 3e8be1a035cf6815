namespace Game.Battle;

/// <summary>Something that an AI or a bullet waits for.</summary>
public abstract class ConditionBase
{
    protected ConditionBase()
    {
        starttime = BattleTime.Now;
        Init();
    }

    protected float starttime { get; }

    public virtual bool IsEnd() => true;

    protected abstract void Init();
}

/// <summary>Ends after some seconds of battle.</summary>
public sealed class ConditionTime : ConditionBase
{
    public float time;

    public override bool IsEnd() => BattleTime.Now - starttime >= time;

    protected override void Init()
    {
    }
}
