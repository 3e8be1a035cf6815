namespace Game.Battle;

public abstract partial class SpecialEffectElement
{
    private bool canShow = true;
    private float currPlayTime;
    private bool isPlaying;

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

    /// <param name="t">Seconds since the start of the whole effect.</param>
    public void SetCurrPlayTime(float t)
    {
        currPlayTime = t;
        if (!IsEnable())
            return;
        var localTime = _CalcLocalTime(t);
        _SetCurrPlayTime(playStyle == ElementPlayStyle.Loop && localTime > playTime ? localTime % playTime : localTime);
    }

    /// <summary>Takes over what another part does, if it can.</summary>
    public virtual bool _CopyValues(SpecialEffectElement o) => false;

    /// <summary>Seconds since its own start, at a time of the whole.</summary>
    public float _CalcLocalTime(float elapseTime) => elapseTime - startTime;

    public virtual void SetSpeedScale(float scale)
    {
        SpeedScale = scale;
        if (isPlaying)
            UpdateSpeed();
    }
}
