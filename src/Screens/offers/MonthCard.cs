using System.Numerics;
using ClientLogic.Data;
using Game.App;
using Screens.Shared;

namespace Screens.Offers;

/// <summary>A card that brings something when it is bought, and a gift each day after that.</summary>
public sealed class MonthCard(int type, Shop_Shop row) : StallWare(row)
{
    private const int CardShopType = 2; // a kind of shops
    private const int FirstChoiceProductRow = 162;
    private const int ListLight = 10008077, OpenLight = 10008080;
    private const int GiftIconSize = 28;

    /// <summary>The product type of each card that the player does not fill himself, by the type of the card.</summary>
    private static readonly int[] productTypes = [2, 3, 13];

    public int Type => type;

    public override string Icon => type switch
    {
        PaidCard.Diamond => "gems3",
        PaidCard.Week => "gems2",
        _ => "gems1",
    };

    public override string Name => Text(type switch
    {
        PaidCard.Week => "福利卡",
        PaidCard.Diamond => "钻石卡",
        PaidCard.Little => "小额月卡",
        PaidCard.FirstChoice => "定制3件",
        PaidCard.FirstChoice + 1 => "定制3+1",
        _ => "定制3+2",
    });

    public override string Tip => Text(type switch
    {
        PaidCard.Diamond => "钻石卡广告语",
        PaidCard.Week => "特权卡广告语",
        _ => "小额月卡广告语",
    });

    /// <summary>Whether the card is shown by itself, not among the others.</summary>
    public bool IsOpened { get; init; }

    public override int Effect
    {
        get
        {
            if (type >= PaidCard.Little)
                return 0;
            return type + (IsOpened ? OpenLight : ListLight);
        }
    }

    /// <summary>What the sticker on the card says.</summary>
    public string StickerText => Text(type == PaidCard.Little ? "小额月卡超值" : $"福利卡超值_{type}");

    /// <summary>0 while the player's card still runs; null after that, since there is no limit.</summary>
    public override int? PurchasesLeft => IsRunning && (HasDaysLeft || IsTaken) ? 0 : null;

    /// <summary>Says when the next gift can be claimed, if there is one. Only cards that the player fills himself show this.</summary>
    public override string LimitText
    {
        get
        {
            if (type < PaidCard.FirstChoice || !IsRunning || !IsTaken)
                return "";
            return HasDaysLeft
                ? Text("下次领取时间：%s1", Amounts.TimeLeft(TimeAPI.SecondsUntilMidnight(), isShort: true))
                : Text("活动已结束");
        }
    }

    /// <summary>Whether today's gift can be claimed.</summary>
    public bool CanClaim => IsRunning && HasDaysLeft && !IsTaken;

    /// <summary>Says which day of the card it is, or how many days a new card lasts.</summary>
    public string DaysText
    {
        get
        {
            var totalDays = Card.GetMaxCardDay(type);
            if (!IsRunning || !HasDaysLeft && !IsTaken)
                return Text("有效期%s1天", totalDays);
            var day = HasDaysLeft ? Card.GetNextMonthCardDay(type) : totalDays;
            return Text(type >= PaidCard.FirstChoice ? "活动时间：第%s1天" : "第%s1天", day + (CanClaim ? 1 : 0));
        }
    }

    /// <summary>Describes what the card brings each day.</summary>
    public string DailyText => type switch
    {
        PaidCard.Week when DailyGifts is [var gift, ..] => Text("福利卡说明_0", gift.count, gift.id),
        PaidCard.Diamond when DailyGifts is [var gift, ..] => Text("福利卡说明_1", gift.count, GameConfig.PrivilegeOf(Privilege.Sweeps)),
        >= PaidCard.FirstChoice => Text("定制周卡活动描述"),
        _ => Text("小额月卡说明",
            string.Join(" ", DailyGifts.Select(static gift => Text("货币图标大小", gift.count, gift.id, GiftIconSize))),
            GameConfig.PrivilegeOf(Privilege.LittleSweeps)),
    };

    /// <summary>Describes what the card brings each day and, before it is bought, what it brings at once.</summary>
    public string ContentsText =>
        CanBuy && Rewards is [var first, ..] ? $"{Text("购买后立即获得", first.count, first.id)}\n{DailyText}" : DailyText;

    /// <summary>The gifts of each day. If the player fills the card himself, these are the ones that he has chosen.</summary>
    public IReadOnlyList<LocalSave.RewardData> DailyGifts =>
        type < PaidCard.FirstChoice ? Row.SignRewardSet.Rewards() : [.. Ranks.SelectMany(GiftsOf)];

    /// <summary>The ranks of gifts with which the player fills this card.</summary>
    private IEnumerable<int> Ranks => Enumerable.Range(0, type - PaidCard.FirstChoice + 1);

    private static PlayerDBVipBox Vip => Save.base_lg.GetVipBox();

    private MonthCardInfo Card => Vip.MonthCardList[type];

    private bool IsRunning => Card.IsValidTime(type, TimeAPI.GetTime());

    /// <summary>The cards at the stall, the best one first. Those that the player fills himself lie elsewhere.</summary>
    private static IEnumerable<MonthCard> Listed =>
        new[] { PaidCard.Diamond, PaidCard.Little, PaidCard.Week }.Select(static type => Of(type)).OfType<MonthCard>();

    private bool HasDaysLeft => Card.GetNextMonthCardDay(type) >= 0;

    /// <summary>Whether today's gift was taken.</summary>
    private bool IsTaken => Card.LastRewardTime != uint.MaxValue && Card.LastRewardTime >= TimeAPI.GetDaily(offset: 0);

    /// <summary>The card of a type; null when it is not on sale.</summary>
    /// <param name="isOpened">Whether it is shown by itself.</param>
    public static MonthCard? Of(int type, bool isOpened = false) =>
        RowOf(type) is { } row ? new(type, row) { IsOpened = isOpened } : null;

    /// <summary>The best card that the player doesn't have and has the leaves for; null when there is none.</summary>
    public static MonthCard? Best
    {
        get
        {
            if (!Save.IsShowCharge())
                return null;
            return Listed.FirstOrDefault(static card => card.CanBuy && card.Row.RealPrice <= Save.CustomData[PlayerSlot.Leaves]);
        }
    }

    /// <summary>Claims today's gifts, which fly to the purse.</summary>
    /// <param name="positionOf">Returns from where the gift with an index flies.</param>
    public void Claim(Func<int, Vector3> positionOf)
    {
        if (type >= PaidCard.FirstChoice && Ranks.Any(static rank => Vip.CustomCardList[0].GetCustomCardNum(rank) < PickCountOf(rank)))
        {
            TipsUIManager.Instance.Show(Text("请先选择完奖励再领取！"));
            return;
        }

        Save.Purse.AwaitRewards(DailyGifts, positionOf);
        SoundManager.Instance?.PlayOnce(Sounds.Fly);
        Save.base_lg.Sign_Card(type);
    }

    private static Shop_Shop? RowOf(int type)
    {
        if (type < PaidCard.FirstChoice)
            return Tables.Shop_Shop.GetAllBeans().Find(row => row.ShopType == CardShopType && row.ProductType == productTypes[type]);
        var setting = FirstChoiceProductRow + type - PaidCard.FirstChoice;
        return Tables.Shop_Shop.GetBeanById(Tables.Config_config.GetValue<int>(setting));
    }

    /// <summary>The gifts of a rank that the player has put into the card.</summary>
    private static IEnumerable<LocalSave.RewardData> GiftsOf(int rank)
    {
        var offered = Tables.CustomCard.GetAllBeans()[0].GiftsOfRank(rank);
        return Vip.CustomCardList[0].PicksOf(rank).ToArray().SelectMany(pick => offered.EntriesAt(pick).Rewards());
    }

    /// <summary>How many gifts of a rank the player puts into the card: three plain ones, a good one and a great one.</summary>
    private static int PickCountOf(int rank) => rank == 0 ? 3 : 1;
}
