// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>The size of the stick as the player has set it, in parts of the usual one.</summary>
public sealed class StickSettings
{
    /// <summary>Called after each change; the stick that came last listens.</summary>
    public Action? OnValueChange { get; set; } = default !;
    public float JoyRadius { get; set; } = default !;
    public float JoyScaleBG { get; set; } = default !;
    public float JoyScaleTouch { get; set; } = default !;
    /// <summary>Seconds between two taps that belong together.</summary>
    public float DoubleClick => throw new System.NotImplementedException();
}
