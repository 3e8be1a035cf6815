using Engine.Ui;
using Game.Services;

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
    private string disable_tips = "";

    public ButtonType mType { get; set; }

    /// <summary>Told when a button that is switched off is pressed.</summary>
    public Action? onDisable { get; set; }

    /// <summary>What a press says while the button is switched off.</summary>
    public void SetDisableTips(string tips) => disable_tips = tips;

    public void AddButtonAnimator()
    {
        if (mType != ButtonType.ButtonCtrl_Static)
            ani = SceneObject.GetOrAddComponent<MotionPlayer>();
    }

    public void PlayDownAnimationClip()
    {
        if (ani is null)
            return;
        ani.Play(Enable ? $"{mType}_Down" : "ButtonCtrl_Disable");
        if (Enable)
            return;
        if (disable_tips.Length > 0)
            TipsUIManager.Instance.Show(disable_tips);
        onDisable?.Invoke();
    }

    public void PlayUpAnimationClip()
    {
        if (Enable)
            ani?.Play($"{mType}_Up");
    }

    public void EnableReset() => ani?.Stop();
}
