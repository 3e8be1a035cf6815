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
public abstract class SpecialEffectElement : Component
{
    private bool canShow = true;
    private float currPlayTime;
    private bool isPlaying;

    /// <summary>Seconds from the start of the whole.</summary>
    public float startTime { get; set; }

    /// <summary>Seconds that it takes; without any it never shows.</summary>
    public float playTime { get; set; }

    public ElementPlayStyle playStyle { get; set; }

    public float SpeedScale { get; private set; } = 1;

    /// <summary>Off hides it, whatever the time.</summary>
    public bool CanShow
    {
        get => canShow;
        set
        {
            if (!value)
                SetEnable(false);
            canShow = value;
            if (!value)
                return;
            UpdateState(currPlayTime);
            _CustomOperate(currPlayTime);
        }
    }

    public bool IsPlaying() => isPlaying;

    public bool IsEnable() => SceneObject.ActiveSelf;

    public void SetEnable(bool b)
    {
        if (canShow)
            SceneObject.SetActive(b);
    }

    public void Play()
    {
        _PlayImpl();
        isPlaying = true;
    }

    public void Pause()
    {
        _PauseImpl();
        isPlaying = false;
    }

    public void Stop()
    {
        _ResetImpl();
        Pause();
    }

    /// <summary>Goes back to its start, and on from there if it was playing.</summary>
    public void Reset()
    {
        _ResetImpl();
        if (isPlaying)
            Play();
        else
            Pause();
    }

    public bool IsInPlayTimeInterval(float elapseTime) =>
        playTime > 0 && elapseTime >= startTime && (playStyle != ElementPlayStyle.Once || elapseTime <= startTime + playTime);

    /// <summary>Shows or hides it as the time of the whole says.</summary>
    public void UpdateState(float elapseTime)
    {
        var isDue = IsInPlayTimeInterval(elapseTime);
        if (isDue == IsEnable())
            return;
        if (!isDue)
        {
            Stop();
            _OnDisableElement();
            SetEnable(false);
        }
        else if (canShow)
        {
            SetEnable(true);
            _OnEnableElement();
        }
    }

    /// <summary>Begins to play where the time of the whole is by now.</summary>
    public void UpdatePlayingState(float elapseTime)
    {
        if (isPlaying || !IsInPlayTimeInterval(elapseTime))
            return;
        var speed = SpeedScale;
        Play();
        SetSpeedScale(1);
        SetCurrPlayTime(elapseTime);
        Play();
        SetSpeedScale(speed);
    }

    /// <param name="t">The time of the whole.</param>
    public void SetCurrPlayTime(float t)
    {
        currPlayTime = t;
        if (!IsEnable())
            return;
        var own = _CalcLocalTime(t);
        _SetCurrPlayTime(playStyle == ElementPlayStyle.Loop && own > playTime ? own % playTime : own);
    }

    /// <summary>Takes over what another part does, if it can.</summary>
    public virtual bool _CopyValues(SpecialEffectElement o) => false;

    /// <summary>Parts of one kind with the same place on the time line are equal.</summary>
    public override bool Equals(object? obj) => obj == this
        || obj is SpecialEffectElement other && other.GetType() == GetType() && (other.startTime, other.playTime, other.playStyle) == (startTime, playTime, playStyle);

    public override int GetHashCode() => startTime.GetHashCode();

    /// <summary>Seconds since its own start, at a time of the whole.</summary>
    public float _CalcLocalTime(float elapseTime) => elapseTime - startTime;

    public virtual void SetSpeedScale(float scale)
    {
        SpeedScale = scale;
        if (isPlaying)
            UpdateSpeed();
    }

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
