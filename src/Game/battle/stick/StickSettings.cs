namespace Game.Battle;

/// <summary>The size of the stick as the player has set it, in parts of the usual one.</summary>
public sealed class StickSettings
{
    private readonly SettingsStore store = Singletons.Get<SettingsStore>();

    /// <summary>Called after each change; the stick that came last listens.</summary>
    public Action? OnValueChange { get; set; }

    public float JoyRadius { get => Read(nameof(JoyRadius)); set => Write(nameof(JoyRadius), value); }

    public float JoyScaleBG { get => Read(nameof(JoyScaleBG)); set => Write(nameof(JoyScaleBG), value); }

    public float JoyScaleTouch { get => Read(nameof(JoyScaleTouch)); set => Write(nameof(JoyScaleTouch), value); }

    /// <summary>Seconds between two taps that belong together.</summary>
    public float DoubleClick => store.GetFloat(nameof(DoubleClick), 0.3f);

    /// <summary>Seconds for which loot lies where it fell before it comes to the hero.</summary>
    public float AbsorbDelay => store.GetInt(nameof(AbsorbDelay)) / 1000f;

    /// <summary>A setting as it is stored, for whoever tunes them.</summary>
    public float Get(string key, float usual) => store.GetFloat(key, usual);

    public void Set(string key, float value)
    {
        store.Set(key, value);
        OnValueChange?.Invoke();
    }

    private float Read(string key) => store.GetInt(key, 100) / 100f;

    private void Write(string key, float part)
    {
        store.Set(key, (int)MathF.Round(part * 100));
        OnValueChange?.Invoke();
    }
}
