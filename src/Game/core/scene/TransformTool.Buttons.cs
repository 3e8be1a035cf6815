using Engine.Ui;
using Game.Services;

namespace Game.Core;

/// <summary>The sounds of buttons, by their number in the table of sounds.</summary>
public enum SoundButtonType
{
    eNone = 0,
    eButton_Big = Sounds.BigButton,
    eButton_MainPage = Sounds.Tab,
    eButton_Small = Sounds.Button,
}

public static partial class TransformTool
{
    /// <summary>Adds something that a click does, after its sound; what others have added stays.</summary>
    public static void AddListener(this Button button, Action? action, [IdOf("Sound_sound")] SoundButtonType type = SoundButtonType.eButton_Big) => button.Click += () =>
    {
        SoundManager.Instance?.PlayUI((int)type);
        action?.Invoke();
    };
}
