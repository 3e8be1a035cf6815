using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>A pack that every player can buy, a limited number of times a day, a week or a month.</summary>
/// <param name="isInChain">Whether it comes after another one, on a page of its own.</param>
public class Pack(PayGift row, bool isInChain = false) : Ware
{
    private const int Daily = 0, Weekly = 1;
    private const int ChainPacksRow = 9001;
    private const int AloneEffect = 10008198, ListEffect = 10008086;

    /// <summary>The rows of the configuration that name packs which festivals and weekends sell on pages of their own.</summary>
    private static readonly int[] otherPagesRows =
    [
        Tuning.KitePacks, Tuning.DrumPacks, Tuning.EvePacks, Tuning.WeekendPacks, Tuning.WeekendPacks2,
    ];

    public int ID => row.ID;

    /// <summary>The row of the pack in the table of packs.</summary>
    public PayGift Row => row;

    /// <summary>The key of the contents that the player has chosen, if the pack offers a choice.</summary>
    public int ChosenKey { get; init; }

    /// <summary>Whether it is shown by itself, and not in a list.</summary>
    public bool IsAlone { get; init; }

    public bool IsOnSale => row.IsOpen == 1 && Save.Packs.IsOnSale(row.ID);

    public int BoughtCount => Save.Buyer.TimesBought(row);

    public bool IsFree => Packs.IsFree(row);

    /// <summary>Whether the pack is sold for a short time, and the player has not looked at it yet.</summary>
    public bool IsNew => Save.Packs.IsNew(row);

    public override string Name => Text(row.Name ?? "");

    public override string Tip => Text(row.Tip ?? "");

    public override string? Icon => row.Icon;

    /// <summary>The effect of its picture: around it in a list, behind it when the pack is shown alone.</summary>
    public override int Effect => IsAlone ? AloneEffect : ListEffect;

    public override int Multiple => row.Multiple;

    /// <summary>Packs that come one after another say in percent how much they are worth.</summary>
    public override string MultipleText => isInChain ? $"{Multiple}%" : base.MultipleText;

    public override PriceTag Price => PriceTag.Of(row);

    public override IReadOnlyList<LocalSave.RewardData> Rewards
    {
        get
        {
            if (row.HasChoice)
                return (row.ShowRewardEx1 ?? row.RewardEx1).EntriesAt(ChosenKey).Rewards();
            return (row.ShowReward1 is [_, ..] shownRewards ? shownRewards : row.Reward1).Rewards();
        }
    }

    public override DBCKeyValue[]? ExtraRewards => row.OtherReward;

    public override int? PurchasesLeft => Save.Buyer.IsSoldOut(row) ? 0 : PurchasesLeftOf(row.LimitCount, BoughtCount);

    /// <summary>
    /// The text on the button when no more can be bought. A player who has bought single packs of the day can no longer buy them all in
    /// one. As he has not bought that, the button still shows its price.
    /// </summary>
    public override string SoldOutText =>
        row.ID == Save.Buyer.BasketOfToday && !Save.Buyer.IsBoughtOut(row) ? Price.CurrentText : base.SoldOutText;

    /// <summary>Packs of the day are sold one by one or together.</summary>
    public override bool ExcludesOthers => row.IsDailyPack;

    public override int SecondsLeft => IsOnSale ? (int)Math.Min(Save.Buyer.SecondsLeft(row), int.MaxValue) : -1;

    public override string LimitText => PurchasesLeft switch
    {
        null => "",
        0 when HasRenewal => Text("刷新倒计时时间：%s1", Amounts.TimeLeft(SecondsToRenewal, isShort: true)),
        _ when IsAlone => CountText(BoughtCount, row.LimitCount),
        var left => Text("剩余次数：%s1", left),
    };

    /// <summary>Whether the pack can be bought again before its sale ends.</summary>
    protected bool HasRenewal => SecondsToRenewal > 0 && SecondsToRenewal < SecondsLeft;

    /// <summary>Seconds until the pack can be bought again; 0 for never.</summary>
    private int SecondsToRenewal => row.ResetType switch
    {
        Daily => TimeAPI.SecondsUntilMidnight(),
        Weekly => TimeAPI.SecondsUntilMonday(),
        _ => 0,
    };

    protected override string? Question => row.PayType == InGameMoney ? Text("是否购买礼包？") : null;

    /// <summary>Seconds until the sale of a pack ends, for the pack that is next; 0 if none ends soon.</summary>
    public static int SecondsToNextEnd => Tables.PayGift.GetAllBeans()
        .Where(static row => row.IsCountDown)
        .Select(static row => new Pack(row).SecondsLeft)
        .Where(static seconds => seconds > 0)
        .DefaultIfEmpty()
        .Min();

    /// <summary>A pack by its number; null when there is none.</summary>
    /// <param name="isAlone">Whether it is shown by itself.</param>
    public static Pack? Of(int id, bool isAlone) => Tables.PayGift.GetBeanById(id) is { } row ? new(row) { IsAlone = isAlone } : null;

    public static Pack? Of(int id) => Of(id, isAlone: false);

    /// <summary>The packs that a row of the configuration names, in their order. Those that are not on sale are left out.</summary>
    public static List<Pack> OnSaleIn([IdOf("Config_config")] int packsRow) =>
        [.. Tables.Config_config.GetValueList(packsRow).Distinct().Select(Of).OfType<Pack>().Where(static pack => pack.IsOnSale)];

    /// <summary>
    /// The packs on a page of the stall. Some packs come one after another; of these only the next one is listed, before all others.
    /// </summary>
    public static List<Pack> PacksOnPage(int type)
    {
        var isPlain = Save.IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.HIDE_CHAINS);
        var chain = isPlain ? [] : OnSaleIn(ChainPacksRow);
        HashSet<int> packsElsewhere = isPlain ? [] : [.. otherPagesRows.SelectMany(Tables.Config_config.GetValueList)];
        var next = Next(ChainPacksRow);
        var nextID = next is { PurchasesLeft: not 0 } ? next.ID : -1;
        var packs = Tables.PayGift.GetAllBeans()
            .Where(row => row.Type == type && !packsElsewhere.Contains(row.ID))
            .Where(row => row.ID == nextID || !chain.Exists(pack => pack.ID == row.ID))
            .Select(static row => new Pack(row))
            .Where(static pack => pack.IsOnSale);
        return [.. packs.OrderByDescending(pack => pack.ID == nextID).ThenBy(static pack => pack.Row.Sort)];
    }

    /// <summary>
    /// The next of the packs that come one after another; the last one when all are sold out, null when there are none.
    /// </summary>
    public static Pack? Next([IdOf("Config_config")] int packsRow)
    {
        if (Save.IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.HIDE_CHAINS))
            return null;
        var chain = OnSaleIn(packsRow);
        var next = chain.Find(static pack => pack.PurchasesLeft != 0) ?? chain.LastOrDefault();
        return next is null ? null : new(next.Row, isInChain: true);
    }

    protected override void Order()
    {
        SoundManager.Instance?.PlayUI(Sounds.Order);
        Save.Purse.ShowGains(() => Save.base_lg.PayGift_Check(row.ResetType, row.GiftID, isViewVideo: false, ChosenKey));
    }
}
