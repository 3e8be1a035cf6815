namespace Game.Battle;

/// <summary>
/// How the stick and the loot feel, as somebody has set it on this device. The window that tunes them writes them by name.
/// </summary>
public sealed class StickSettings
{
    public const string DoubleClickString = "DoubleClick", AbsorbDelayString = "AbsorbDelay", JoyScaleBGString = "JoyScaleBG",
        JoyScaleTouchString = "JoyScaleTouch", JoyRadiusString = "JoyRadius";

    private readonly SettingsStore store = Singletons.Get<SettingsStore>();

    /// <summary>Called after each change; the stick that came last listens.</summary>
    public Action? OnValueChange { get; set; }

    /// <summary>Seconds between two taps that belong together.</summary>
    public float DoubleClick => store.GetFloat(DoubleClickString, 0.3f);

    /// <summary>Milliseconds for which loot lies where it fell before it comes to the hero.</summary>
    public int AbsorbDelay => store.GetInt(AbsorbDelayString);

    /// <summary>The size of the ring, of the knob and of its way, in percent of the usual one.</summary>
    public int JoyScaleBG => store.GetInt(JoyScaleBGString, 100);

    /// <inheritdoc cref="JoyScaleBG"/>
    public int JoyScaleTouch => store.GetInt(JoyScaleTouchString, 100);

    /// <inheritdoc cref="JoyScaleBG"/>
    public int JoyRadius => store.GetInt(JoyRadiusString, 100);

    public string GetValue(string name, string defaultValue) => store.GetString(name, defaultValue);

    public void SetValue(string name, string value)
    {
        store.Set(name, value);
        OnValueChange?.Invoke();
    }
}
