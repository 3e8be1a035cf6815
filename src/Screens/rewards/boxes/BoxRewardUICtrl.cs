namespace Screens.Rewards;

/// <summary>Shows the rewards of a box or of a rank. If the caller allows it, they can be claimed here.</summary>
[Window(WindowID.WindowID_BoxReward, "boxrewarduipanel", Layer = eFront2, IsPop = false)]
public sealed partial class BoxRewardUICtrl : MediatorCtrlBase
{
    private const int Columns = 4;

    [View] private ButtonCtrl Button_Sure = null!, Button_Close = null!;
    [View] private Label Text_Sure = null!, Text_Title = null!, Text_Des = null!;
    [View] private ScrollRectBase RewardScroll = null!;

    private PropCells cells = null!;
    private BoxRewardModuleProxy.Transfer transfer = new();

    public override void OnLanguageChange()
    {
        Text_Sure.Text = Text(transfer.CanReward ? "领取" : "确定");
        Text_Title.Text = Text("查看奖励");
    }

    protected override void OnInit()
    {
        cells = new(RewardScroll.Content!.SceneObject);
        ClosePanelAction = Button_Close.onClick = CloseWindow;
        Button_Sure.onClick = () =>
        {
            if (transfer.CanReward)
                transfer.RewardAction?.Invoke(transfer.RewardIndex);
            CloseWindow();
        };
    }

    protected override void OnOpen()
    {
        transfer = BoxRewardModuleProxy.Arguments ?? new();
        var rewards = transfer.RewardDataList ?? [];
        RewardScroll.Content!.SceneObject.GetComponent<GridLayout>()?.Columns = Math.Clamp(rewards.Count, 1, Columns);
        // The cells only know items of type 0, not eEquip.
        cells.Show([.. rewards.Select(static reward => reward.type == (int)PropType.eEquip ? reward with { type = 0 } : reward)]);
        Text_Des.Text = transfer.RewardDes;
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_BoxReward);
}
