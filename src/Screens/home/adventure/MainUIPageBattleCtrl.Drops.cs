using Screens.Shared;

namespace Screens.Home;

/// <summary>The preview of what a chapter can drop. While it is open, the finger can't turn the pages of the home screen.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    [View] private DropPreviewCtrl mDropRulePart = null!;

    public void OnOpenDropRule(int showType, int stage)
    {
        mDropRulePart.Open(showType, stage);
        SetAnotherScrollRect(false);
    }

    /// <summary>Lets the finger turn the pages of the home screen, or not.</summary>
    public void SetAnotherScrollRect(bool isOn) => mInsideCtrl.anotherScrollRect?.UseDrag = isOn;

    private void InitPreview()
    {
        mDropRulePart.CloseRequested = ClosePreview;
        mDropRulePart.Init();
    }

    private void ClosePreview()
    {
        mDropRulePart.Close();
        SetAnotherScrollRect(true);
    }
}
