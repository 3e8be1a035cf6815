namespace Engine;

/// <summary>Plays one clip at a time: from the place of its object, or equally loud wherever the listener is.</summary>
public sealed class AudioSource : Component, ILateUpdate
{
    /// <summary>From this far away a sound is half as loud; everything on the screen is nearer.</summary>
    private const float HalfLoudDistance = 20;

    /// <summary>A sound this close to its end may ring out when its object is put away.</summary>
    private const float TailSeconds = 0.1f;

    private readonly SoundMixer mixer = Singletons.Get<SoundMixer>();
    private Voice? voice;
    private SoundClip? clip;

    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip != value)
                Stop();
            clip = value;
        }
    }

    public float Volume { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>Whether the sound comes from the place of the object; else it is the same everywhere.</summary>
    public bool IsSpatial { get; set; }

    public AudioGroup? Group { get; set; }

    /// <summary>How many seconds a stopped clip takes to fade out; 0 ends it at once. Another clip may begin meanwhile.</summary>
    public float FadeSeconds { get; set; }

    /// <summary>How far the clip has played, in seconds.</summary>
    public float Time { get; private set; }

    /// <summary>True from <see cref="Play"/> until the clip's end or <see cref="Stop"/>, also during a pause.</summary>
    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (clip is null || !IsRunning)
            return;
        IsPlaying = true;
        voice = mixer.Start(this, clip);
    }

    public void Stop()
    {
        if (voice?.Owner == this)
            voice.End(FadeSeconds);
        Release();
    }

    public void Pause() => IsPaused = IsPlaying;

    public void Resume() => IsPaused = false;

    public void LateUpdate()
    {
        if (!IsPlaying)
            return;
        if (!IsPaused && !mixer.Paused)
            Time += GameTime.RealDelta;
        if (Time >= clip!.Length)
        {
            if (!Loop)
            {
                Release();
                return;
            }

            Time = clip.Length > 0 ? Time % clip.Length : 0;
        }

        if (voice?.Owner == this)
            UpdateVoice(voice);
    }

    /// <summary>Tells a voice how it sounds now.</summary>
    internal void UpdateVoice(Voice playing)
    {
        var loudness = Volume * (Group?.Volume ?? 1);
        // From -1, all on the left, to 1.
        var balance = 0f;
        if (IsSpatial)
        {
            var offset = Transform.Position - mixer.ListenerPosition;
            loudness /= 1 + offset.LengthSquared() / (HalfLoudDistance * HalfLoudDistance);
            balance = Math.Clamp(offset.X / HalfLoudDistance, -0.7f, 0.7f);
        }

        playing.LeftVolume = loudness * (1 - Math.Max(0, balance));
        playing.RightVolume = loudness * (1 + Math.Min(0, balance));
        playing.IsPaused = IsPaused;
        playing.Loop = Loop;
    }

    protected override void OnDisable()
    {
        if (clip is not null && !Loop && clip.Length - Time < TailSeconds)
            Release();
        else
            Stop();
    }

    /// <summary>Lets go of the voice, which plays to its end by itself.</summary>
    private void Release()
    {
        if (voice?.Owner == this)
            voice.Owner = null;
        voice = null;
        Time = 0;
        IsPlaying = false;
        IsPaused = false;
    }
}

/// <summary>Makes the sounds that have a place heard from where its object is.</summary>
public sealed class AudioListener : Component, ILateUpdate
{
    public void LateUpdate() => Singletons.Get<SoundMixer>().ListenerPosition = Transform.Position;
}
