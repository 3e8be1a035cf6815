using ClientLogic.Data;
using Screens.Offers;
using Screens.Shared;

namespace Screens.Events;

/// <summary>
/// The page of the week card whose daily gifts the player chooses: three plain
/// ones, and with larger cards a good and a great one.
/// </summary>
public sealed partial class DingZhiZhouKaCode : EventTab
{
    private const int PutBack = -1; // tells the server to take a gift back
    private const int PlainPicks = 3;

    [View] private List<Toggle> CardBtnList = [];
    [View] private List<Label> CardBtnTextList = [];

    /// <summary>The parents for the gifts of each rank.</summary>
    [View] private List<SceneObject> RewardTranList = [];
    [View] private RewardItem RewardCopyItem = null!;

    /// <summary>The chosen gifts: the plain ones, the good one and the great one.</summary>
    [View] private List<RewardItem> mRewardItemList = [];
    [View] private WelfareCardItem mCard = null!;

    private CopiedCells<RewardItem>[] gifts = [];
    private int cardType = PaidCard.FirstOwn;

    /// <summary>The place of a gift that was just chosen, until the server has answered; null for none.</summary>
    private (int Rank, int Index)? awaited;

    protected override EventPage PageInfo { get; } = new(0, "定制周卡", "定制周卡活动描述", RuleText: "定制周卡规则文字描述", Effect: 10008502);

    private static PlayerDBCustomCard Picks => Save.base_lg.GetVipBox().CustomCardList[0];

    private static CustomCard? Offered => Tables.CustomCard.GetAllBeans().FirstOrDefault();

    /// <summary>The kind of card that the player has; -1 for none.</summary>
    private static int Running
    {
        get
        {
            var running = Array.FindLast([PaidCard.FirstOwn, PaidCard.FirstOwn + 1, PaidCard.LastOwn], Save.Cards.HasWeekCard);
            return running > 0 ? running : -1;
        }
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        foreach (var (card, label) in CardBtnTextList.Index())
            label.Text = MonthCard.Of(PaidCard.FirstOwn + card)?.Name ?? "";
    }

    protected override void OnInit()
    {
        base.OnInit();
        gifts = [.. RewardTranList.Select(parent => new CopiedCells<RewardItem>(RewardCopyItem, parent))];
        foreach (var (index, toggle) in CardBtnList.Index())
            toggle.ValueChanged = isOn =>
            {
                if (!isOn || cardType == PaidCard.FirstOwn + index)
                    return;
                cardType = PaidCard.FirstOwn + index;
                Refresh();
            };
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Save.SetWeekCardRed(true);
    }

    /// <summary>Takes back the gifts that were chosen for a card which the player has not bought.</summary>
    protected override void OnClose()
    {
        base.OnClose();
        if (Running < 0)
            ClearAllSelect();
    }

    protected override void Fill(bool isOpening)
    {
        CheckBuy();
        UpdateInfinity();
        UpdateSelectItem();
        if (MonthCard.Of(cardType) is { } card)
            mCard.Show(card);
    }

    /// <summary>Hides the other cards while one is running.</summary>
    private void CheckBuy()
    {
        var running = Running;
        if (running >= 0)
            cardType = running;
        foreach (var (index, toggle) in CardBtnList.Index())
        {
            toggle.SetQuietly(cardType == PaidCard.FirstOwn + index);
            toggle.SceneObject.SetActive(Running < 0);
        }
    }

    private void UpdateInfinity()
    {
        foreach (var (rank, cells) in gifts.Index())
        {
            var isOpen = rank <= cardType - PaidCard.FirstOwn;
            cells.Show(Offered?.Of(rank) ?? [], (cell, entry) =>
            {
                cell.InitItem(entry, isOpen ? _ => OnClickCall(cell, rank, entry.KeyInt) : null);
                cell.ShowMask(!isOpen);
                cell.ShowSelect(isOpen && IndexOf(rank, entry.KeyInt) >= 0);
            });
        }
    }

    /// <summary>Shows the chosen gifts. A tap puts one back.</summary>
    private void UpdateSelectItem()
    {
        foreach (var (slot, cell) in mRewardItemList.Index())
        {
            var isPlain = slot < PlainPicks;
            var rank = isPlain ? 0 : slot - PlainPicks + 1;
            var index = isPlain ? slot : 0;
            var isOpen = rank <= cardType - PaidCard.FirstOwn;
            var pick = Picks.Of(rank)[index];
            cell.ShowMask(!isOpen);
            if (!isOpen || IsFree(pick) || Offered?.Of(rank).At(pick) is not { } gift)
            {
                cell.ShowEmptyItem();
                continue;
            }

            cell.InitItem(gift, _ => ChooseGift(rank, index, PutBack));
            if (awaited != (rank, index))
                continue;
            awaited = null;
            cell.PlayOnClickEffect();
        }
    }

    /// <summary>Whether a place for a chosen gift is free.</summary>
    private static bool IsFree(byte pick) => pick is 0 or byte.MaxValue;

    private static int IndexOf(int rank, int pick) => Array.IndexOf(Picks.Of(rank).ToArray(), (byte)pick);

    /// <summary>Puts a gift back if it is already chosen, else into the first free place.</summary>
    private void OnClickCall(RewardItem cell, int rank, int key)
    {
        var mine = IndexOf(rank, key);
        if (mine >= 0)
            ChooseGift(rank, mine, PutBack);
        else if (Array.FindIndex(Picks.Of(rank).ToArray(), static pick => IsFree(pick)) is >= 0 and var free)
        {
            awaited = (rank, free);
            ChooseGift(rank, free, key);
            cell.PlayClickEffect();
        }
    }

    private static void ChooseGift(int rank, int index, int pick) =>
        Save.base_lg.CustomCard_SelectItem(cardID: 0, rank, index, pick);

    /// <summary>Takes back all chosen gifts, also one to which the server has not answered yet.</summary>
    private void ClearAllSelect()
    {
        for (var rank = 0; rank < PlayerDBCustomCard.CUSTOM_CARD_QUEUE_MAX; rank++)
            foreach (var (index, pick) in Picks.Of(rank).ToArray().Index())
                if (!IsFree(pick) || awaited == (rank, index))
                    ChooseGift(rank, index, PutBack);
        awaited = null;
    }
}
