// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>One thing that a fighter can be at, such as walking or preparing to strike: its clip, its speed and who may interrupt it.</summary>
/// <param name = "name">Also the event that asks for it.</param>
/// <param name = "interrupts">The events that end it without force.</param>
public sealed class AniClass(string name, string clip, params string[] interrupts)
{
    public string name => throw new System.NotImplementedException();
    /// <summary>The clip that it plays; empty when it cannot be entered.</summary>
    public string value { get; set; } = default !;

    /// <summary>Gives it another clip, or with an empty name its own again.</summary>
    public void SetClip(string? other) => throw new System.NotImplementedException();
    /// <summary>Plays its clip backwards.</summary>
    public bool revert { get; set; } = default !;
    public float Speed => throw new System.NotImplementedException();
    /// <summary>Set while its end is still to come.</summary>
    public bool IsWaiting => throw new System.NotImplementedException();

    public void InitSpeedInit(float speed) => throw new System.NotImplementedException();
    public void UpdateSpeedIn(float speed) => throw new System.NotImplementedException();
    public void UpdateSpeedInAttr(float speed) => throw new System.NotImplementedException();
    public void UpdateSpeedOut(float speed) => throw new System.NotImplementedException();
    public void UpdateSpeedWeapon(float speed) => throw new System.NotImplementedException();
    public float GetSpeed() => throw new System.NotImplementedException();
    public bool HaveEvent(string name) => throw new System.NotImplementedException();
    public void AddAction(string action) => throw new System.NotImplementedException();
    /// <summary>Calls after so many seconds of battle, unless it is stopped or waits for something else by then.</summary>
    public void Wait(float seconds, Action end) => throw new System.NotImplementedException();
    public void Stop() => throw new System.NotImplementedException();
    public void Tick(float delta) => throw new System.NotImplementedException();
}
