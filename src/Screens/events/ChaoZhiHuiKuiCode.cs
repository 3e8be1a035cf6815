/*
 * Lists a reward for each chapter and sells the right to claim them. ChaoZhiHuiKuiCode answers
 * from the save whether the thanks are bought, won or claimed, and each ChaoZhiHuiKuiItem draws
 * its row from those static answers. Before the purchase a won row's button opens the offer sheet
 * with the summed rewards; afterwards it claims that row's reward from the server. Bargain applies
 * stricter conditions to tell whether the purchase pays off at once.
 */
using Game.Core;
using Screens.Shared;

namespace Screens.Events;

/// <summary>The rewards for a chapter on the page of thanks.</summary>
public sealed partial class ChaoZhiHuiKuiItem : Component
{
    [View] private Label NameText = null!, GetRewardBtnText = null!;
    [View] private ButtonCtrl GetRewardBtn = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private RedNodeCtrl GetRewardBtnRed = null!;
    [View] private SceneObject RewardTran = null!;
    [View] private RewardZhanShiOne mRewardCopyItem = null!;

    private RewardCells cells = null!;

    /// <param name="showOffer">Opens the offer, with everything that the player would get at once.</param>
    public void InitData(Feedback thanks, Action showOffer)
    {
        var isTaken = ChaoZhiHuiKuiCode.FeedbackRecord.FeedbackList[thanks.ID];
        var isWon = ChaoZhiHuiKuiCode.IsWon(thanks);
        var isBought = ChaoZhiHuiKuiCode.IsBought;
        NameText.Text = Text($"超值回馈名称_{thanks.ID}");
        var claimText = isBought ? "领取" : "获取";
        GetRewardBtnText.Text = Text(isTaken ? "已领取" : claimText);
        // The button appears only for won chapters and the progress bar only for the others, so a
        // row shows one or the other.
        GetRewardBtn.SceneObject.SetActive(isWon);
        GetRewardBtn.SetEnable(!isTaken);
        // A row that is won but not bought leads to the offer, never to a claim.
        GetRewardBtn.onClick = isBought ? Claim : showOffer;
        GetRewardBtnRed.ShowWarning(ChaoZhiHuiKuiCode.CanClaim(thanks));
        cells.Show(thanks.RewardSet.Rewards(), isTaken);
        ShowProgress(ChaoZhiHuiKuiCode.Progress(thanks), isWon);

        void Claim()
        {
            SoundManager.Instance?.PlayUI(Sounds.Claim);
            Save.base_lg.Feedback_GetReward(thanks.ID);
        }
    }

    protected override void Awake() => cells = new(RewardTran, mRewardCopyItem);

    private void ShowProgress((int Cleared, int All) rooms, bool isWon)
    {
        mProgress.SceneObject.SetActive(!isWon);
        // A chapter with no rooms would divide by zero, so its bar stays empty. The cast keeps the
        // division from being cut to whole numbers.
        mProgress.Value = rooms.All > 0 ? rooms.Cleared / (float)rooms.All : 0;
        mProgress.SetText(Text("进度：%s1", $"{rooms.Cleared}/{rooms.All}"));
    }
}

public sealed class ChaoZhiHuiKuiItemInfinity : InfinityBase<ChaoZhiHuiKuiItem>;

/// <summary>The page of thanks. A player who buys it gets rewards for each chapter that he has won or will win.</summary>
public sealed partial class ChaoZhiHuiKuiCode : EventTab
{
    private const int ProductRow = 10087; // in Config_config
    /// <summary>
    /// The least return for a bargain: at a price of 300 leaves, the won chapters must bring at
    /// least 3000 diamonds.
    /// </summary>
    private const int BargainDiamondsPerLeaf = 10;
    private const string IsNewSetting = "ChaoZhiHuiKuiShowRed";

    [View] private ChaoZhiHuiKuiItemInfinity mInfinity = null!;
    [View] private SceneObject mCopyItem = null!, BuyTipParent = null!, BuyTipRewardTran = null!;
    [View] private RewardZhanShiOne BuyTipRewardCopyItem = null!;
    [View] private Label BuyTipTitle = null!, BuyTipDesc = null!;
    [View] private ButtonCtrl BuyTipCloseBtn = null!;
    [View] private WareCard mCard = null!, BuyTipCard = null!;

    private Sheet offerSheet = null!;
    private RewardCells totalRewards = null!;

    public static ClientLogic.Data.FeedbackBox FeedbackRecord => Save.base_lg.GetPlayerDBWelfare().Feedback;

    /// <summary>
    /// A BuyTime of -1 marks thanks that were not bought; any other value counts as bought.
    /// </summary>
    public static bool IsBought => FeedbackRecord.BuyTime != -1;

    protected override EventPage PageInfo { get; } =
        new(0, "超值回馈", "超值回馈广告语", "超值回馈规则标题", Effect: 10009093, RuleText: "超值回馈规则描述");

    /// <summary>
    /// Null when the configured product has no row in the shop table. Callers then leave the cards
    /// as they are, and Bargain gives null.
    /// </summary>
    private static ThanksWare? Ware =>
        Tables.Shop_Shop.GetBeanById(Tables.Config_config.GetValue<int>(ProductRow)) is { } row ? new(row) : null;

    /// <summary>
    /// What the thanks cost, and how many diamonds they bring at once; null when the player has them, has too few leaves, or has won too few
    /// chapters for them to be a bargain.
    /// </summary>
    public static (int Price, int Diamonds)? Bargain
    {
        get
        {
            if (IsBought || !Save.IsChaoZhiHuiKuiOpen() || Ware is not { Row.RealPrice: var price })
                return null;
            // Only diamonds from chapters already won count, since the others pay out later. Other
            // rewards don't add to the value.
            var diamonds = TotalRewards().Where(static reward => reward.IsCurrency() && reward.id == Currency.Diamonds).Sum(static reward => reward.count);
            var isBargain = price <= Save.CustomData[PlayerSlot.Leaves] && diamonds >= price * BargainDiamondsPerLeaf;
            return isBargain ? ((int)price, diamonds) : null;
        }
    }

    /// <summary>
    /// The first condition must hold at least mode, week and chapter, in that order. Thanks without
    /// such a condition are never won.
    /// </summary>
    public static bool IsWon(Feedback thanks) => thanks.CondSet is [{ IntArray: [var mode, var week, var chapter, ..] }, ..]
        && Tables.Stage_Level_stagechapter.IsWon(Save.RunData, mode, week, chapter);

    public static bool CanClaim(Feedback thanks) => IsBought && IsWon(thanks) && !FeedbackRecord.FeedbackList[thanks.ID];

    /// <summary>How many rooms of the chapter were cleared, and how many it has.</summary>
    public static (int Cleared, int All) Progress(Feedback thanks)
    {
        if (thanks.CondSet is not [{ IntArray: [var mode, var week, var chapter, ..] }, ..])
            return default;
        var progress = Save.RunData.GetWeeksInfo(mode, week);
        var rooms = Tables.Stage_Level_stagechapter.GetCurrentMaxLevelNew(chapter);
        // Rooms count only while the player is in this very chapter; for any other it gives 0,
        // even one already passed, whose row hides the bar anyway. StageNum is capped, so 12 in a
        // chapter of 10 rooms reads 10/10.
        return (progress.CurStage == chapter ? Math.Min(progress.StageNum, rooms) : 0, rooms);
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        BuyTipTitle.Text = Text("购买超值回馈");
        BuyTipDesc.Text = Text("购买超值回馈描述");
    }

    protected override void OnInit()
    {
        base.OnInit();
        offerSheet = AddSheet(BuyTipParent, BuyTipCloseBtn);
        totalRewards = new(BuyTipRewardTran, BuyTipRewardCopyItem);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // Opening the page once clears the stored mark that it is new.
        PlayerPrefsEncrypt.SetBool(IsNewSetting, false);
    }

    protected override void Fill(bool isOpening)
    {
        // Fill also runs with the sheet open, so a finished purchase closes the offer here.
        if (IsBought)
            offerSheet.Close();
        var chapters = Tables.Feedback.GetAllBeans();
        mInfinity.Show(mCopyItem, chapters, (row, thanks) => row.InitData(thanks, ShowOffer), isOpening,
            isDone: static thanks => FeedbackRecord.FeedbackList[thanks.ID]);
        if (Ware is { } ware)
            mCard.Show(ware);
    }

    /// <summary>The sum of the rewards for all chapters that are won, currencies first.</summary>
    private static List<LocalSave.RewardData> TotalRewards() =>
    [
        .. PropCells.MergeEqual(Tables.Feedback.GetAllBeans().Where(IsWon).SelectMany(static thanks => thanks.RewardSet.Rewards()))
            .OrderByDescending(static reward => reward.type == (int)PropType.eCurrency),
    ];

    /// <summary>
    /// The totals are worked out at each opening, so chapters won since the last time are included.
    /// </summary>
    private void ShowOffer()
    {
        offerSheet.Open();
        totalRewards.Show(TotalRewards());
        if (Ware is { } ware)
            BuyTipCard.Show(ware);
    }

    /// <summary>The thanks of all chapters, which are bought once.</summary>
    private sealed class ThanksWare(Shop_Shop row) : StallWare(row)
    {
        /// <summary>
        /// Follows the save and not a counter: one purchase is left until BuyTime is set, then
        /// none.
        /// </summary>
        public override int? PurchasesLeft => IsBought ? 0 : 1;
    }
}
