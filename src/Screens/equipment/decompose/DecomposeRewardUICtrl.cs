using Mvc.Patterns;

namespace Screens.Equipment;

/// <summary>Shows what the player has got for items that he took apart on another page.</summary>
[Window(WindowID.WindowID_DecomposeRewardUI, "DecomposeRewarduipanel", IsPop = false)]
public sealed partial class DecomposeRewardUICtrl : MediatorCtrlBase
{
    private const int RewardEffect = 10008137;

    [View] private ButtonCtrl CloseBtn = null!, SureBtn = null!;
    [View] private Label TitleText = null!, SureBtnText = null!;
    [View] private SceneObject RewardScroll = null!;
    [View] private Transform RewardeffectTran = null!;

    private readonly EffectLoader effect = new();
    private PropCells cells = null!;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("分解奖励");
        SureBtnText.Text = Text("确定");
    }

    protected override void OnInit()
    {
        cells = new(RewardScroll);
        ClosePanelAction = CloseBtn.onClick = SureBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_DecomposeRewardUI);
    }

    protected override void OnOpen()
    {
        effect.PlayUIEffect(RewardEffect, RewardeffectTran);
        var rewards = ShowLieRewardProxy.Arguments?.RewardDataList ?? [];
        cells.Show(rewards);
    }

    protected override void OnClose()
    {
        effect.StopLoad();
        Facade.Instance.RemoveProxy(ShowLieRewardProxy.NAME);
    }
}
