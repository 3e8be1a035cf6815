namespace Game.Battle;

/// <summary>Tells when something that an AI or a bullet waits for has come.</summary>
public abstract class ConditionBase
{
    protected ConditionBase()
    {
        starttime = BattleTime.Now;
        Init();
    }

    protected float starttime { get; }

    protected abstract void Init();

    public virtual bool IsEnd() => true;
}

/// <summary>Some seconds of battle.</summary>
public sealed class ConditionTime : ConditionBase
{
    public float time;

    protected override void Init()
    {
    }

    public override bool IsEnd() => BattleTime.Now - starttime >= time;
}

/// <summary>The chance that at least one of several chances comes true.</summary>
public sealed class AdditionAttribute
{
    private readonly List<float> chances = [];

    public AdditionAttribute()
    {
    }

    public AdditionAttribute(float value) => UpdateAttribute(value);

    [ForScripts]
    public float Value { get; private set; }

    /// <summary>Adds a chance; a number below 0 takes one away again.</summary>
    public void UpdateAttribute(float value)
    {
        if (value > 0)
            chances.Add(value);
        else
            chances.Remove(-value);
        UpdateAttribute();
    }

    public void UpdateAttribute()
    {
        var allFail = 1f;
        foreach (var chance in chances)
            allFail *= 1 - chance;
        Value = 1 - allFail;
    }
}
