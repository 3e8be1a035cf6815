using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>
/// Lets plain buttons, tabs and check boxes be heard when they are pressed. A <see cref="ButtonCtrl"/> has a sound of its own.
/// </summary>
internal static class PressSound
{
    /// <summary>
    /// Does the work of a press, with a click if the work is silent. Nothing is heard of a tab that is open already, unless it leads on.
    /// </summary>
    public static void Accompany(Control control, Action work)
    {
        var heardBefore = SoundManager.Instance?.ScreenSoundCount;
        var wasOn = control is Toggle { IsOn: true };
        work();
        if (SoundManager.Instance is not { } sounds || sounds.ScreenSoundCount != heardBefore)
            return;
        if (control is Button)
            sounds.PlayOnce(Sounds.Button);
        else if (control is Toggle toggle && (!wasOn || !toggle.IsOn || toggle.PressedAgain is not null))
            sounds.PlayOnce(Sounds.Tab);
    }
}
