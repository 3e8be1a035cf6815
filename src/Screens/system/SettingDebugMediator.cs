using System.Globalization;
using Game.Battle;

namespace Screens.Systems;

/// <summary>
/// Sliders for trying out how the stick and the loot should feel. They take effect at once. Only scripts and automated runs open this
/// window.
/// </summary>
[Window(WindowID.WindowID_SettingDebug)]
public sealed class SettingDebugMediator() : WindowMediator("SettingDebugUIPanel")
{
    private static StickSettings Settings => Singletons.Get<StickSettings>();

    protected override void OnRegisterOnce()
    {
        ComponentView!.FindDeep("Button_Close")?.GetComponent<ButtonCtrl>()?.onClick = static () =>
        {
            WindowUI.CloseWindow(WindowID.WindowID_Setting);
            WindowUI.CloseWindow(WindowID.WindowID_SettingDebug);
        };
    }

    protected override void OnRegisterEvery()
    {
        SetSlider(StickSettings.DoubleClickString, minimum: 0.05f, maximum: 0.5f, defaultValue: 0.3f, steps: 100);
        SetSlider(StickSettings.AbsorbDelayString, minimum: 0, maximum: 1000, defaultValue: 300);
        SetSlider(StickSettings.JoyScaleBGString, minimum: 70, maximum: 130, defaultValue: 100);
        SetSlider(StickSettings.JoyScaleTouchString, minimum: 40, maximum: 130, defaultValue: 100);
        SetSlider(StickSettings.JoyRadiusString, minimum: 50, maximum: 150, defaultValue: 100);
    }

    protected override void OnLanguageChange()
    {
        // The texts are the same in all languages.
    }

    /// <param name="name">The name of the setting, and of the row with its slider.</param>
    /// <param name="minimum">The value at the left end.</param>
    /// <param name="maximum">The value at the right end.</param>
    /// <param name="defaultValue">The value while nothing is stored.</param>
    /// <param name="steps">The number of steps from one whole number to the next.</param>
    private void SetSlider(string name, float minimum, float maximum, float defaultValue, int steps = 1)
    {
        if (ComponentView!.FindDeep(name) is not { } row || row.FindDeep("Slider")?.GetComponent<Slider>() is not { } slider)
            return;
        slider.ValueChanged = null;
        var stored = Settings.GetValue(name, defaultValue.ToString(CultureInfo.InvariantCulture));
        var value = float.TryParse(stored, CultureInfo.InvariantCulture, out var number) ? number : 0;
        slider.Value = (value - minimum) / (maximum - minimum);
        Show(stored);
        slider.ValueChanged = position =>
        {
            var exactValue = minimum + position * (maximum - minimum);
            var chosenText = (MathF.Truncate(exactValue * steps) / steps).ToString(CultureInfo.InvariantCulture);
            Settings.SetValue(name, chosenText);
            Show(chosenText);
        };

        void Show(string text) => row.FindDeep("Text")?.GetComponent<Label>()?.Text = text;
    }
}
