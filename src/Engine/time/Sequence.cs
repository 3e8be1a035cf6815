namespace Engine;

/// <summary>
/// Steps in time: waits, calls and changing values, one after the other or beside the last one. Made by <see cref="Tweens"/>.
/// It can be kept and run again with <see cref="Restart"/>, which allocates nothing.
/// </summary>
public sealed class Sequence
{
    private readonly record struct Step(float StartTime, float Length, Action? Call, Action<float>? Change, Ease Ease);

    private readonly Tweens tweens;
    private readonly List<Step> steps = [];
    private float length;
    private float lastStepStart;
    private int loopCount = 1;
    private bool turnsBack;
    private Action? onCompleted;
    private Component? owner;
    private Haste? haste;
    private float time;

    /// <summary>Everything up to this moment has had its turn; below 0 before the first.</summary>
    private float playedUntil = -1;

    /// <summary>How many times the steps have run before.</summary>
    private int passCount;

    internal Sequence(Tweens tweens) => this.tweens = tweens;

    public bool IsAlive { get; private set; } = true;

    /// <summary>How long all steps take that it has by now.</summary>
    public float Seconds => length;

    /// <summary>Whether the sequence is in the list of running ones, alive or just killed.</summary>
    internal bool IsListed { get; set; }

    internal bool UsesRealTime { get; private set; }

    /// <summary>Whether the component to which the sequence belongs is hidden or gone.</summary>
    internal bool IsOrphan => owner is { IsRunning: false };

    private bool IsGoingBack => turnsBack && passCount % 2 == 1;

    public Sequence Wait(float seconds) => Append(seconds, call: null, change: null, Ease.Linear);

    public Sequence Call(Action call) => Append(seconds: 0, call, change: null, Ease.Linear);

    /// <summary>Calls in each frame, for some seconds, with the part of the way that is done by then: from 0 to 1.</summary>
    public Sequence Change(float seconds, Action<float> change, Ease ease = Ease.OutQuad) => Append(seconds, call: null, change, ease);

    /// <summary>As <see cref="Change"/>, but it begins together with the step before it.</summary>
    public Sequence AlsoChange(float seconds, Action<float> change, Ease ease = Ease.OutQuad)
    {
        Insert(new(lastStepStart, seconds, Call: null, change, ease));
        length = Math.Max(length, lastStepStart + seconds);
        return this;
    }

    /// <summary>Runs all steps several times, or without end for -1.</summary>
    /// <param name="alternate">Whether the steps run backwards every second time.</param>
    public Sequence Loop(int times = -1, bool alternate = false)
    {
        loopCount = times;
        turnsBack = alternate;
        return this;
    }

    /// <summary>Goes on while the game is paused, and does not slow down with it.</summary>
    public Sequence InRealTime()
    {
        UsesRealTime = true;
        return this;
    }

    /// <summary>Lets a press anywhere hurry it, together with the rest of its show.</summary>
    public Sequence HurriedBy(Haste haste)
    {
        this.haste = haste;
        return this;
    }

    /// <summary>Ends the sequence as soon as a component is hidden or gone.</summary>
    public Sequence EndWith(Component owner)
    {
        this.owner = owner;
        return this;
    }

    public Sequence OnComplete(Action call)
    {
        onCompleted += call;
        return this;
    }

    /// <summary>Stops the sequence where it is; nothing more is called.</summary>
    public void Kill() => IsAlive = false;

    /// <summary>Runs all that is left at once. A sequence without end just stops.</summary>
    public void Complete()
    {
        if (loopCount < 0)
            Kill();
        while (IsAlive)
            Advance(length - time + 1e-3f); // a little more than is left, in spite of rounding
    }

    /// <summary>Runs the same steps again from the start.</summary>
    public void Restart()
    {
        time = 0;
        playedUntil = -1;
        passCount = 0;
        IsAlive = true;
        tweens.Add(this);
    }

    internal void Advance(float seconds)
    {
        seconds *= haste?.TakePace() ?? 1;
        while (IsAlive)
        {
            var newTime = Math.Min(time + seconds, length);
            seconds -= newTime - time;
            time = newTime;
            Play();
            if (!IsAlive || time < length)
                return;
            if (loopCount >= 0 && passCount + 1 >= loopCount)
            {
                IsAlive = false;
                onCompleted?.Invoke();
                return;
            }

            passCount++;
            time = 0;
            playedUntil = -1;
            // An empty loop runs once a frame, not for ever.
            if (seconds <= 0 || length <= 0)
                return;
        }
    }

    /// <summary>Gives all steps their turn that belong to the time since the last one.</summary>
    private void Play()
    {
        var isGoingBack = IsGoingBack;
        for (var i = 0; i < steps.Count && IsAlive; i++)
        {
            var step = steps[isGoingBack ? steps.Count - 1 - i : i];
            var stepStart = isGoingBack ? length - step.StartTime - step.Length : step.StartTime;
            if (stepStart > time || stepStart + step.Length <= playedUntil)
                continue;
            if (step.Change is null)
            {
                if (stepStart > playedUntil)
                    step.Call?.Invoke();
                continue;
            }

            var progress = step.Length <= 0 ? 1 : Math.Clamp((time - stepStart) / step.Length, 0, 1);
            step.Change(step.Ease.At(isGoingBack ? 1 - progress : progress));
        }

        playedUntil = time;
    }

    private Sequence Append(float seconds, Action? call, Action<float>? change, Ease ease)
    {
        lastStepStart = length;
        if (call is not null || change is not null)
            Insert(new(length, seconds, call, change, ease));
        length += seconds;
        return this;
    }

    /// <summary>Keeps the steps in the order of their start; of equal ones the first stays first.</summary>
    private void Insert(Step step)
    {
        var index = steps.Count;
        while (index > 0 && steps[index - 1].StartTime > step.StartTime)
            index--;
        steps.Insert(index, step);
    }
}
