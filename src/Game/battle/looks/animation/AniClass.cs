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

    // Its speed is a product: of the character's row, of its weapon, of what scripts set ...
    private float rowSpeed = 1;
    private float weaponSpeed = 1;
    private float speedOut = 1;

    // ... and of all changes together, beside that of an attribute.
    private float changes = 1;
    private float attributeChange;

    private float left;
    private Action? atEnd;

    public string name { get; } = name;

    /// <summary>The clip that it plays; empty when it cannot be entered.</summary>
    public string value { get; set; } = clip;

    /// <summary>Gives it another clip, or with an empty name its own again.</summary>
    public void SetClip(string? other) => value = string.IsNullOrEmpty(other) ? ownClip : other;

    /// <summary>Plays its clip backwards.</summary>
    public bool revert { get; set; }

    public float Speed => weaponSpeed * rowSpeed * speedOut * (changes + attributeChange);

    /// <summary>Set while its end is still to come.</summary>
    public bool IsWaiting => atEnd is not null;

    public void InitSpeedInit(float speed) => rowSpeed = speed;

    public void UpdateSpeedIn(float speed) => changes += speed;

    public void UpdateSpeedInAttr(float speed) => attributeChange = speed;

    public void UpdateSpeedWeapon(float speed) => weaponSpeed *= speed;

    public bool HaveEvent(string name) => actionList.Contains(name);

    /// <summary>Calls after that many seconds of battle, unless it is stopped or waits for something else by then.</summary>
    public void Wait(float seconds, Action end)
    {
        left = seconds;
        atEnd = end;
    }

    public void Stop() => atEnd = null;

    public void Tick(float delta)
    {
        if (atEnd is not { } end)
            return;
        left -= delta;
        if (left > 0)
            return;
        atEnd = null;
        end();
    }
}
