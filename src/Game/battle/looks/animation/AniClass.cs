namespace Game.Battle;

/// <summary>
/// One thing that a fighter can be at, such as walking or preparing to strike: its clip, its speed and who may interrupt it.
/// </summary>
/// <param name="name">Also the event that asks for it.</param>
/// <param name="interrupts">The events that end it without force.</param>
public sealed partial class AniClass(string name, string clip, params string[] interrupts)
{
    private readonly List<string> actionList = [.. interrupts];
    private readonly string ownClip = clip;
    private float speedinit = 1;
    private float speedOut = 1;
    private float speedWeapon = 1;
    private float speedIn = 1;
    private float speedInAttr;
    private float left;
    private Action? atEnd;

    public string name { get; } = name;

    /// <summary>The clip that it plays; empty when it cannot be entered.</summary>
    public string value { get; set; } = clip;

    /// <summary>Gives it another clip, or with an empty name its own again.</summary>
    public void SetClip(string? other) => value = string.IsNullOrEmpty(other) ? ownClip : other;

    /// <summary>Plays its clip backwards.</summary>
    public bool revert { get; set; }

    public float Speed => speedWeapon * speedinit * speedOut * (speedIn + speedInAttr);

    /// <summary>Set while its end is still to come.</summary>
    public bool IsWaiting => atEnd is not null;

    public void InitSpeedInit(float speed) => speedinit = speed;

    public void UpdateSpeedIn(float speed) => speedIn += speed;

    public void UpdateSpeedInAttr(float speed) => speedInAttr = speed;

    public void UpdateSpeedWeapon(float speed) => speedWeapon *= speed;

    public bool HaveEvent(string name) => actionList.Contains(name);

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
