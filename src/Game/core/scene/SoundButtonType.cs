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
