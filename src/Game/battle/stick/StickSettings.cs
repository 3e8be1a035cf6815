namespace Game.Battle;

/// <summary>
/// The settings of the stick and of pickups on this device. The window that changes them writes them by their names.
/// </summary>
public sealed class StickSettings
{
    public const string DoubleClickString = "DoubleClick", AbsorbDelayString = "AbsorbDelay", JoyScaleBGString = "JoyScaleBG",
        JoyScaleTouchString = "JoyScaleTouch", JoyRadiusString = "JoyRadius";

    private readonly SettingsStore store = Singletons.Get<SettingsStore>();

    /// <summary>Called after each change. The newest stick sets it.</summary>
    public Action? OnValueChange { get; set; }

    /// <summary>The most seconds between two taps that count as a double tap.</summary>
    public float DoubleClick => store.GetFloat(DoubleClickString, 0.3f);

    /// <summary>Milliseconds for which a pickup lies on the floor before it can fly to the hero.</summary>
    public int AbsorbDelay => store.GetInt(AbsorbDelayString);

    /// <summary>The size of the stick's ring, in per cent of the usual one.</summary>
    public int JoyScaleBG => store.GetInt(JoyScaleBGString, 100);

    /// <summary>The size of the stick's knob, in per cent of the usual one.</summary>
    public int JoyScaleTouch => store.GetInt(JoyScaleTouchString, 100);

    /// <summary>How far the knob can be pulled, in per cent of the usual distance.</summary>
    public int JoyRadius => store.GetInt(JoyRadiusString, 100);

    public string GetValue(string name, string defaultValue) => store.GetString(name, defaultValue);

    public void SetValue(string name, string value)
    {
        store.Set(name, value);
        OnValueChange?.Invoke();
    }
}
