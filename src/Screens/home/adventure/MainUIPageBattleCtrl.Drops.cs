using Screens.Shared;

namespace Screens.Home;

/// <summary>The preview of what a chapter can drop. While it is open, swiping does not turn the pages of the home screen.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    [View] private DropPreviewCtrl mDropRulePart = null!;

    public void OnOpenDropRule(int showType, int stage)
    {
        mDropRulePart.Open(showType, stage);
        SetAnotherScrollRect(false);
    }

    /// <summary>Sets whether swiping turns the pages of the home screen.</summary>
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
