namespace Game.Battle;

public enum ElementPlayStyle
{
    Once = 0,

    /// <summary>Starts again whenever it has ended.</summary>
    Loop = 1,

    /// <summary>Stays as it is at its end.</summary>
    Unreset = 2,
}

/// <summary>
/// A part of a larger effect, which starts and ends at its own time. The player of the effect tells each part the time; subclasses say
/// what the part does.
/// </summary>
public abstract partial class SpecialEffectElement : Component
{
    /// <summary>When the part starts, in seconds from the start of the whole effect.</summary>
    public float startTime { get; set; }

    /// <summary>How many seconds the part lasts; with 0 it never shows.</summary>
    public float playTime { get; set; }

    public ElementPlayStyle playStyle { get; set; }

    /// <summary>Parts of one kind with the same time and play style are equal.</summary>
    public override bool Equals(object? obj)
    {
        if (obj == this)
            return true;
        return obj is SpecialEffectElement other && other.GetType() == GetType()
            && other.startTime == startTime && other.playTime == playTime && other.playStyle == playStyle;
    }

    public override int GetHashCode() => startTime.GetHashCode();

    protected virtual void UpdateSpeed()
    {
    }

    protected override void Awake() => _Init();

    protected virtual void _Init()
    {
    }

    protected virtual void _PlayImpl()
    {
    }

    protected virtual void _PauseImpl()
    {
    }

    protected virtual void _ResetImpl()
    {
    }

    protected virtual void _OnEnableElement()
    {
    }

    protected virtual void _OnDisableElement()
    {
    }

    /// <param name="seconds">Seconds since the part has started.</param>
    protected virtual void _SetCurrPlayTime(float seconds)
    {
    }

    protected virtual void _CustomOperate(float elapseTime)
    {
    }
}
