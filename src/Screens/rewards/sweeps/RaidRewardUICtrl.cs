using ClientLogic.NetPacket;

namespace Screens.Rewards;

/// <summary>What quick runs have brought: a block for each kind of find, one after the other, the newest on top.</summary>
[Window(WindowID.WindowID_RaidReward, "RaidRewardPanel", State = WindowState.Anywhere)]
[Listens(NotifyConst.Get_RaidReward_OnCall)]
public sealed partial class RaidRewardUICtrl : MediatorCtrlBase
{
    private const float PauseSeconds = 0.1f;

    [View] private Label TitleText = null!;
    [View] private ButtonCtrl mCloseBtn = null!;
    [View] private ScrollView mRaidScroll = null!;
    [View] private RaidRewardItem RaidCopyItem = null!;

    private readonly Dictionary<int, RaidRewardItem> blocks = [];
    private RaidRewardProxy.Transfer waiting = new();
    private Haste haste = new();

    public override void OnLanguageChange() => TitleText.Text = Text("扫荡奖励");

    public override void OnHandleNotification(INotification notification)
    {
        if (notification is not { Body: List<ItemRewardNotice> { Count: > 0 } finds, SkillLevel: > 0 and var kind })
            return;
        waiting.Add(kind, finds);
        if (mCloseBtn.Interactable)
            PlayNext();
    }

    protected override void OnInit()
    {
        mCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_RaidReward);
        PressOnBackKey(mCloseBtn);
        RaidCopyItem.SceneObject.SetActive(false);
    }

    protected override void OnOpen()
    {
        foreach (var block in blocks.Values)
            block.SceneObject.Destroy();
        blocks.Clear();
        waiting = RaidRewardProxy.Arguments ?? new();
        haste = new();
        PlayNext();
    }

    protected override void OnClose() => Mvc.Patterns.Facade.Instance.RemoveProxy(RaidRewardProxy.NAME);

    /// <summary>Shows the next kind of finds. Kinds without anything to show are skipped.</summary>
    private void PlayNext()
    {
        var kinds = waiting.RewardDict.Select(static entry => (entry.Key, Finds: RaidRewardItem.Read(entry.Value)));
        var (kind, finds) = kinds.FirstOrDefault(static entry => entry is { Key: > 0, Finds.Count: > 0 });
        mCloseBtn.Interactable = mRaidScroll.Vertical = finds is null;
        if (finds is null)
            return;

        waiting.RewardDict.Remove(kind);
        var isFirst = blocks.Count == 0;
        if (!blocks.TryGetValue(kind, out var block))
        {
            block = RaidCopyItem.SceneObject.Copy(mRaidScroll.Content!.SceneObject).GetComponent<RaidRewardItem>()!;
            blocks[kind] = block;
        }

        block.SceneObject.SetActive(true);
        block.Transform.SetAsFirstSibling();
        mRaidScroll.VerticalPosition = 1;
        block.InitRewardInfo(kind, finds, isFirst, haste,
            () => mSequencePool.Get().InRealTime().HurriedBy(haste).Wait(PauseSeconds).Call(PlayNext));
    }
}
