using Engine.Ui;

namespace Game.Ui;

/// <summary>The motions that a view can give to a button in place of the usual one.</summary>
public partial class ButtonCtrl
{
    /// <summary>The names of the motions. The theme has two for each: "(name)_Down" and "(name)_Up".</summary>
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

    private MotionPlayer? motions;

    public void EnableReset() => motions?.Stop();
}
