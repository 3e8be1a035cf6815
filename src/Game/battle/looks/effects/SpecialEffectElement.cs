namespace Game.Battle;

public enum ElementPlayStyle
{
    Once = 0,

    /// <summary>Begins anew each time when it is over.</summary>
    Loop = 1,

    /// <summary>Stays at its end.</summary>
    Unreset = 2,
}

/// <summary>
/// A part of a larger effect, with a place of its own on the time line of the whole. Whoever plays the effect tells each part how
/// late it is; the part shows itself in time, and subclasses say what it does.
/// </summary>
public abstract partial class SpecialEffectElement : Component
{
    /// <summary>Seconds from the start of the whole.</summary>
    public float startTime { get; set; }

    /// <summary>Seconds that it takes; without any it never shows.</summary>
    public float playTime { get; set; }

    public ElementPlayStyle playStyle { get; set; }

    /// <summary>Parts of one kind with the same place on the time line are equal.</summary>
    public override bool Equals(object? obj) => obj == this
        || obj is SpecialEffectElement other && other.GetType() == GetType()
            && (other.startTime, other.playTime, other.playStyle) == (startTime, playTime, playStyle);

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

    /// <param name="t">Seconds since its own start.</param>
    protected virtual void _SetCurrPlayTime(float t)
    {
    }

    protected virtual void _CustomOperate(float elapseTime)
    {
    }
}
