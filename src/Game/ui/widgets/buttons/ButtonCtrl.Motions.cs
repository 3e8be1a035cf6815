using Engine.Ui;

namespace Game.Ui;

/// <summary>Buttons whose view gives them movements of the theme in place of the press.</summary>
public partial class ButtonCtrl
{
    /// <summary>Each has the movements "(name)_Down" and "(name)_Up" in the theme.</summary>
    public enum ButtonType
    {
        ButtonCtrl_Scale = 0,
        ButtonCtrl_Down20 = 11,
        ButtonCtrl_Down15 = 12,
        ButtonCtrl_Down10 = 13,
        ButtonCtrl_ScaleDown20 = 51,
        ButtonCtrl_ScaleDown15 = 52,
        ButtonCtrl_ScaleDown10 = 53,
        ButtonCtrl_Static = 100,
    }

    private MotionPlayer? ani;

    public void EnableReset() => ani?.Stop();
}
