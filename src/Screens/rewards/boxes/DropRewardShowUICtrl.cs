using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>Lists what a stage of a season or a round of a defence can give.</summary>
[Window(WindowID.WindowID_DropRewardShowUI, "XinSaiJi/DropRewardShowPanel")]
public sealed partial class DropRewardShowUICtrl : MediatorCtrlBase
{
    private const int Defence = 5; // a type of previews

    [View] private DropPreviewCtrl mDropRulePart = null!;

    public override void OnLanguageChange() => OnOpenDropRule();

    protected override void OnInit()
    {
        mDropRulePart.Init();
        ClosePanelAction = mDropRulePart.CloseRequested = static () => WindowUI.CloseWindow(WindowID.WindowID_DropRewardShowUI);
    }

    protected override void OnOpen() => OnOpenDropRule();

    protected override void OnClose()
    {
        mDropRulePart.Close();
        Facade.Instance.RemoveProxy(OpenGodSkillProxy.NAME);
    }

    private void OnOpenDropRule()
    {
        if (OpenGodSkillProxy.Arguments is not { ShowType: >= 0, WeekID: >= 0 } given)
            return;
        if (given.ShowType == Defence || given.StageID >= 0)
            mDropRulePart.Open(given.ShowType, given.StageID, given.WeekID);
    }
}
