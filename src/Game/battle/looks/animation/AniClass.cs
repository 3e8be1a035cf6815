namespace Game.Battle;

/// <summary>
/// A state of a fighter, such as walking or preparing an attack: its clip, its speed and the events that may interrupt it.
/// </summary>
/// <param name="name">The name of the state, and of the event that asks for it.</param>
/// <param name="interrupts">The events that may end the state without force.</param>
public sealed partial class AniClass(string name, string clip, params string[] interrupts)
{
    private readonly List<string> actionList = [.. interrupts];
    private readonly string ownClip = clip;

    // Speed is the product of these factors and of the sum below.
    private float rowSpeed = 1;
    private float weaponSpeed = 1;
    private float scriptSpeed = 1;

    // The parts of that sum
    private float speedChanges = 1;
    private float attributeChange;

    private Action? onEnd;

    public string name { get; } = name;

    /// <summary>The clip of the state; empty when the state cannot be entered.</summary>
    public string value { get; set; } = clip;

    /// <summary>Whether the clip plays backwards.</summary>
    public bool revert { get; set; }

    public float Speed => weaponSpeed * rowSpeed * scriptSpeed * (speedChanges + attributeChange);

    /// <summary>Whether the end of the state is still to come.</summary>
    public bool IsWaiting => onEnd is not null;

    /// <summary>When the state ends or has ended, in seconds of its fighter's life.</summary>
    public double EndTime { get; private set; }

    /// <summary>Gives the state another clip; an empty name gives it back its own.</summary>
    public void SetClip(string? other) => value = string.IsNullOrEmpty(other) ? ownClip : other;

    public void InitSpeedInit(float speed) => rowSpeed = speed;

    public void UpdateSpeedIn(float speed) => speedChanges += speed;

    public void UpdateSpeedInAttr(float speed) => attributeChange = speed;

    public void UpdateSpeedWeapon(float speed) => weaponSpeed *= speed;

    public bool HaveEvent(string name) => actionList.Contains(name);

    /// <summary>Calls <paramref name="end"/> at a time, unless the state is stopped or begins another wait before that.</summary>
    public void Wait(double endTime, Action end)
    {
        EndTime = endTime;
        onEnd = end;
    }

    public bool IsDue(double time) => IsWaiting && EndTime <= time;

    public void Stop() => onEnd = null;

    public void End()
    {
        var end = onEnd;
        onEnd = null;
        end?.Invoke();
    }
}
