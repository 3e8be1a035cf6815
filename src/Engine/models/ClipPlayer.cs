namespace Engine.Models;

/// <summary>
/// Plays the clips of the model that it belongs to, by name. Clips and their lengths exist without drawing: an attack lands when
/// its clip ends, not when a picture shows it.
/// </summary>
public sealed class ClipPlayer : Component, IUpdate
{
    private readonly Dictionary<string, ClipState> statesByClip = [];
    private Figure? figure;
    private ClipState? currentState;
    private ClipState? previousState;
    private float fadeSeconds;

    /// <summary>The clip that plays by itself whenever the object is shown; none where game code decides.</summary>
    public string Auto { get; set; } = "";

    /// <summary>A clip of this model, or null.</summary>
    public ClipState? this[string clip]
    {
        get
        {
            if (statesByClip.TryGetValue(clip, out var state))
                return state;
            if (Figure?.Model.Recipe.Clips.GetValueOrDefault(clip) is not { } foundClip)
                return null;
            state = new(foundClip);
            statesByClip[clip] = state;
            return state;
        }
    }

    /// <summary>The clip that plays; empty when none does.</summary>
    public string PlayingClip => currentState?.Name ?? "";

    private Figure? Figure => figure ??= SceneObject.GetComponentInParent<Figure>();

    public bool Has(string clip) => this[clip] is not null;

    /// <summary>Seconds at normal speed; 0 without such a clip.</summary>
    public float Length(string clip) => this[clip]?.Length ?? 0;

    public bool IsPlaying(string clip) => currentState is not null && currentState.Name == clip;

    /// <summary>Shows a clip at once. One that plays already goes on.</summary>
    public void Play(string clip) => CrossFade(clip, seconds: 0);

    /// <summary>Moves into a clip over some seconds.</summary>
    public void CrossFade(string clip, float seconds)
    {
        if (this[clip] is not { } next)
        {
            Log.ErrorOnce($"{Figure?.Model.Path ?? SceneObject.Path} has no clip '{clip}'.");
            return;
        }

        if (next == currentState)
            return;
        next.Time = next.Speed < 0 ? next.Length : 0;
        previousState = currentState;
        currentState = next;
        fadeSeconds = seconds;
        // The first call marks what the old clip moved, which goes back to rest; the second what the new one moves.
        figure!.FollowClip();
        figure.Pose.Set(next.Clip, next.Time, fade: seconds > 0);
        figure.FollowClip();
    }

    /// <summary>Stops where it is; with a rewind the model is back in its rest pose.</summary>
    public void Stop(bool rewind = false)
    {
        currentState = null;
        previousState = null;
        if (!rewind || Figure is null)
            return;
        Figure.FollowClip();
        Figure.Pose.Set(next: null, time: 0, fade: false);
    }

    /// <summary>Goes back to the clip that plays by itself, if there is one.</summary>
    public void PlayAuto()
    {
        if (Auto == "")
            return;
        // A clip that holds its end still plays there, and would stay as it is.
        Stop();
        Play(Auto);
    }

    public void Update()
    {
        if (currentState is null || GameTime.Delta == 0)
            return;
        var pose = figure!.Pose;
        if (pose.FadeProgress < 1)
        {
            previousState?.Step();
            pose.PreviousTime = previousState?.Time ?? pose.PreviousTime;
            pose.FadeProgress = Math.Min(1, pose.FadeProgress + GameTime.Delta / fadeSeconds);
        }

        var hasEnded = currentState.Step();
        pose.Time = currentState.Time;
        figure.FollowClip();
        if (hasEnded)
            currentState = null;
    }

    protected override void OnEnable() => PlayAuto();
}

/// <summary>How one clip plays on one model.</summary>
public sealed class ClipState(Clip clip)
{
    public string Name => clip.Name;

    public float Length => clip.Length;

    public float Time { get; set; }

    /// <summary>1 is normal; below 0 it runs backwards, from its end.</summary>
    public float Speed { get; set; } = 1;

    public Wrap Wrap => clip.Wrap;

    internal Clip Clip => clip;

    /// <summary>Moves the clip on by one game frame. Returns whether it has ended for good.</summary>
    internal bool Step()
    {
        Time += GameTime.Delta * Speed;
        if (Wrap == Wrap.Loop && Length > 0)
        {
            Time -= MathF.Floor(Time / Length) * Length;
            return false;
        }

        var hasEnded = Speed < 0 ? Time <= 0 : Time >= Length;
        Time = Math.Clamp(Time, 0, Length);
        return hasEnded && Wrap == Wrap.Once;
    }
}
