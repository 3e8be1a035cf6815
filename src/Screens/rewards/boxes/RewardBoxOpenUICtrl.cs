using ClientLogic.NetPacket;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>Shows what boxes from the bag held: one item in its light, or several side by side.</summary>
[Window(WindowID.WindowID_RewardBoxOpen, "rewardboxopenpanel")]
public sealed partial class RewardBoxOpenUICtrl : MediatorCtrlBase
{
    /// <summary>The effect of quality 0; those of the other qualities follow.</summary>
    private const int FirstQualityEffect = 10008232;

    /// <summary>Only items of these qualities have a light.</summary>
    private const int MinLitQuality = 3, MaxLitQuality = 7;

    private const int MaxInOneRow = 3;

    [View] private Label TitleText = null!, DescText = null!, SureText = null!, RewardName = null!, RewardNumText = null!;
    [View] private SceneObject StateObj1 = null!, StateObj2 = null!, StateObj3 = null!,
        EffectTran = null!, mLayoutGroup = null!, RewardCopyItem = null!, RewardCopyItem2 = null!;
    [View] private Image RewardBg = null!, RewardIcon = null!;
    [View] private ButtonCtrl RewardBtn = null!, SureBtn = null!;
    [View] private ScrollRectBase mRewardScroll = null!;

    private readonly EffectLoader light = new();
    private RewardLines fewLines = null!, manyLines = null!;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("获得道具");
        DescText.Text = Text("恭喜您获得:");
        SureText.Text = Text("确定");
    }

    protected override void OnInit()
    {
        fewLines = new(mLayoutGroup, RewardCopyItem);
        manyLines = new(mRewardScroll.Content!.SceneObject, RewardCopyItem2);
        ClosePanelAction = SureBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_RewardBoxOpen);
    }

    protected override void OnOpen()
    {
        Singletons.Get<CurrencyFlights>().LandListed(); // icons would fly over the finds
        var (rewards, items) = ReadOpened();
        if (rewards.Count == 0 && items.Count == 0)
            return;
        StateObj1.SetActive(rewards.Count == 1);
        StateObj2.SetActive(rewards.Count is not 1 and <= MaxInOneRow);
        StateObj3.SetActive(rewards.Count > MaxInOneRow);
        if (rewards.Count == 1)
            ShowSingle(rewards[0], items);
        else
            (rewards.Count > MaxInOneRow ? manyLines : fewLines).Show(rewards, index => rewards[index].count.ToString());
        SoundManager.Instance?.PlayUI(Sounds.ChestLaugh);
    }

    protected override void OnClose() => light.StopLoad();

    /// <summary>Reads what was in the boxes. Equal items are added up, unless the player chose each of them.</summary>
    private static (List<LocalSave.RewardData> Rewards, List<ItemRewardNotice> Items) ReadOpened()
    {
        var logic = Save.item_lg;
        var drawn = logic.GetNoticeItem((byte)ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD).ClientItemList;
        var chosen = logic.GetNoticeItem((byte)ITEM_NOTICE_TYPE.INT_NOTICE_NOT_NEED_MERGE).ClientItemList;
        var notices = drawn.Count > 0 ? drawn : chosen;
        // Only items (type 0) and currencies are shown.
        var rewards = notices.Where(static notice => notice.DataType <= (int)PropType.eCurrency && notice.ItemID != uint.MaxValue)
            .Select(static notice => new LocalSave.RewardData(notice.DataType, (int)notice.ItemID, notice.ItemNum));
        if (drawn.Count > 0)
            rewards = PropCells.MergeEqual(rewards);
        return ([.. rewards], notices);
    }

    private void ShowSingle(LocalSave.RewardData reward, List<ItemRewardNotice> items)
    {
        reward.TryShowIcon(RewardBg, RewardIcon);
        RewardName.Text = reward.NameOf();
        RewardNumText.Text = reward.count.ToString();
        var quality = reward.type == 0 ? reward.Quality() : 0;
        if (quality is >= MinLitQuality and <= MaxLitQuality)
            light.PlayUIEffect(FirstQualityEffect + quality, EffectTran.Transform);
        RewardBtn.onClick = () => reward.Explain(items is [{ DataType: 0 } item] ? Save.item_lg.GetItemByGUID(item.Param) : null);
    }
}
