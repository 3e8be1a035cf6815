using System.Globalization;
using Game.Battle;

namespace Screens.Systems;

/// <summary>A workbench for the feel of the stick and of the loot: each slider works at once. Only a driven run or a script opens it.</summary>
public sealed class SettingDebugMediator() : WindowMediator("SettingDebugUIPanel")
{
    private static StickSettings Settings => Singletons.Get<StickSettings>();

    protected override void OnRegisterOnce() => ComponentView!.FindDeep("Button_Close")?.GetComponent<ButtonCtrl>()?.onClick = static () =>
    {
        WindowUI.CloseWindow(WindowID.WindowID_Setting);
        WindowUI.CloseWindow(WindowID.WindowID_SettingDebug);
    };

    protected override void OnRegisterEvery()
    {
        SetSlider("DoubleClick", 0.05f, 0.5f, 0.3f, 100);
        SetSlider("AbsorbDelay", 0, 1000, 300);
        SetSlider("JoyScaleBG", 70, 130, 100);
        SetSlider("JoyScaleTouch", 40, 130, 100);
        SetSlider("JoyRadius", 50, 150, 100);
    }

    protected override void OnLanguageChange()
    {
        // Its words are fixed.
    }

    /// <param name="name">The setting, and the row that holds its slider.</param>
    /// <param name="least">At the left end.</param>
    /// <param name="most">At the right end.</param>
    /// <param name="usual">Shown while nothing is stored.</param>
    /// <param name="steps">How many values there are from one whole number to the next.</param>
    private void SetSlider(string name, float least, float most, float usual, int steps = 1)
    {
        if (ComponentView!.FindDeep(name) is not { } row || row.FindDeep("Slider")?.GetComponent<Slider>() is not { } slider)
            return;
        slider.ValueChanged = null;
        var value = Settings.Get(name, usual);
        slider.Value = (value - least) / (most - least);
        Show(value);
        slider.ValueChanged = part =>
        {
            var chosen = MathF.Truncate((least + part * (most - least)) * steps) / steps;
            Settings.Set(name, chosen);
            Show(chosen);
        };

        void Show(float shown) => row.FindDeep("Text")?.GetComponent<Label>()?.Text = shown.ToString(CultureInfo.InvariantCulture);
    }
}
