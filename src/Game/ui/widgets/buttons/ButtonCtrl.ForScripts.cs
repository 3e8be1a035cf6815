using Engine.Ui;
using Game.Services;

namespace Game.Ui;

public partial class ButtonCtrl
{
    private string disable_tips = "";

    /// <summary>Takes the colours that the texts have now for those of the button that can be used.</summary>
    public void UpdateTextsColor()
    {
        for (var i = 0; i < grayed.Count; i++)
            if (grayed[i].Part is Label text && text.Exists())
                grayed[i] = (text, text.Color);
    }

    /// <summary>Ends the movement of a press at once.</summary>
    public void KillTween() => buttonAni?.KillTween();

    /// <summary>Calls when a click of now would do its work.</summary>
    public void startI2(Action<ButtonCtrl>? callback)
    {
        if (callback is not null)
            Routines.Run(RunAfterTwoFrames(() => callback(this)), this);
    }

    public ButtonType mType { get; set; }

    /// <summary>Called when a button that is switched off is pressed.</summary>
    public Action? onDisable { get; set; }

    /// <summary>What a press says while the button is switched off.</summary>
    public void SetDisableTips(string tips) => disable_tips = tips;

    public void AddButtonAnimator()
    {
        if (mType != ButtonType.ButtonCtrl_Static)
            motions = SceneObject.GetOrAddComponent<MotionPlayer>();
    }

    public void PlayDownAnimationClip()
    {
        if (motions is null)
            return;
        motions.Play(Enable ? $"{mType}_Down" : "ButtonCtrl_Disable");
        if (Enable)
            return;
        if (disable_tips.Length > 0)
            TipsUIManager.Instance.Show(disable_tips);
        onDisable?.Invoke();
    }

    public void PlayUpAnimationClip()
    {
        if (Enable)
            motions?.Play($"{mType}_Up");
    }
}
