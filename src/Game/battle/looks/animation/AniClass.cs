namespace Game.Battle;

/// <summary>One thing that a fighter can be at, such as walking or preparing to strike: its clip, its speed and who may interrupt it.</summary>
/// <param name="name">Also the event that asks for it.</param>
/// <param name="interrupts">The events that end it without force.</param>
public sealed partial class AniClass(string name, string clip, params string[] interrupts)
{
    private readonly List<string> action_list = [.. interrupts];
    private readonly string own = clip;
    private float speedinit = 1;
    private float speed_out = 1;
    private float Speed_Weapon = 1;
    private float speed_in = 1;
    private float speed_in_attr;
    private float left;
    private Action? atEnd;

    public string name { get; } = name;

    /// <summary>The clip that it plays; empty when it cannot be entered.</summary>
    public string value { get; set; } = clip;

    /// <summary>Gives it another clip, or with an empty name its own again.</summary>
    public void SetClip(string? other) => value = string.IsNullOrEmpty(other) ? own : other;

    /// <summary>Plays its clip backwards.</summary>
    public bool revert { get; set; }

    public float Speed => Speed_Weapon * speedinit * speed_out * (speed_in + speed_in_attr);

    /// <summary>Set while its end is still to come.</summary>
    public bool IsWaiting => atEnd is not null;

    public void InitSpeedInit(float speed) => speedinit = speed;

    public void UpdateSpeedIn(float speed) => speed_in += speed;

    public void UpdateSpeedInAttr(float speed) => speed_in_attr = speed;

    public void UpdateSpeedWeapon(float speed) => Speed_Weapon *= speed;

    public bool HaveEvent(string name) => action_list.Contains(name);

    /// <summary>Calls after so many seconds of battle, unless it is stopped or waits for something else by then.</summary>
    public void Wait(float seconds, Action end) => (left, atEnd) = (seconds, end);

    public void Stop() => atEnd = null;

    public void Tick(float delta)
    {
        if (atEnd is not { } end || (left -= delta) > 0)
            return;
        atEnd = null;
        end();
    }
}
