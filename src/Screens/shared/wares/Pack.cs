using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>A pack that everybody can buy, so many times a day, a week or a month.</summary>
public sealed class Pack(PayGift row) : Ware
{
    private const int HidesChains = 32, Chain = 9001, OrderSound = 1060062;

    public int ID => row.ID;

    /// <summary>The rest of what its table tells.</summary>
    public PayGift Row => row;

    /// <summary>Which of several things in it the player has chosen.</summary>
    public int Choice { get; init; }

    public bool IsOnSale => row.IsOpen == 1 && Save.GetTimeLimit(row.ID);

    public int Bought => Save.Buyer.Bought(row);

    public bool IsFree => LocalSave.IsFree(row);

    /// <summary>It is there for a short time, and the player has not looked at it yet.</summary>
    public bool IsNew => Save.IsNew(row);

    public override string Name => Text(row.Name ?? "");

    public override string Tip => Text(row.Tip ?? "");

    public override string? Icon => row.Icon;

    public override int Multiple => row.Multiple;

    public override PriceTag Price => PriceTag.Of(row);

    public override IReadOnlyList<LocalSave.RewardData> Rewards => row.RewardType == 1
        ? (row.ShowRewardEx1 ?? row.RewardEx1)?.Where(thing => thing.KeyInt == Choice).ToArray().Rewards() ?? [] : (row.ShowReward1 is [_, ..] shown ? shown : row.Reward1).Rewards();

    public override DBCKeyValue[]? Other => row.OtherReward;

    public override int? Left => Save.Buyer.IsSoldOut(row) ? 0 : LeftOf(row.LimitCount, Bought);

    public override int SecondsLeft => IsOnSale ? (int)Math.Min(Save.Buyer.SecondsLeft(row), int.MaxValue) : -1;

    protected override string? Question => row.PayType == InGameMoney && !IsFree ? Text("是否购买礼包？") : null;

    /// <summary>Null when there is no such pack.</summary>
    public static Pack? Of(int id) => LocalModelManager.Instance.PayGift.GetBeanById(id) is { } row ? new(row) : null;

    /// <summary>Those that a constant names and that are on sale, in their order.</summary>
    public static List<Pack> Listed(int constant) =>
        [.. LocalModelManager.Instance.Config_config.GetValueList(constant).Distinct().Select(Of).OfType<Pack>().Where(static pack => pack.IsOnSale)];

    /// <summary>Those of a page of the stall: of the ones that follow each other only the next, and that first.</summary>
    public static List<Pack> OnPage(int type)
    {
        List<Pack> chain = [.. Listed(Chain)];
        var next = Next(Chain) is { Left: not 0 } pack ? pack.ID : -1;
        return
        [
            .. LocalModelManager.Instance.PayGift.GetAllBeans().Where(row => row.Type == type && (row.ID == next || !chain.Exists(pack => pack.ID == row.ID)))
                .Select(static row => new Pack(row)).Where(static pack => pack.IsOnSale).OrderByDescending(pack => pack.ID == next).ThenBy(static pack => pack.Row.Sort),
        ];
    }

    /// <summary>Packs that come one after another: the first that is left, and the last one when all are sold out. Null when there is none.</summary>
    public static Pack? Next(int constant)
    {
        if (Save.IsViewControlMaskIsValid(HidesChains))
            return null;
        var chain = Listed(constant);
        return chain.Find(static pack => pack.Left != 0) ?? chain.LastOrDefault();
    }

    protected override void Order()
    {
        SoundManager.Instance?.PlayUI(OrderSound);
        Save.base_lg.PayGift_Check(row.ResetType, row.GiftID, false, Choice);
    }
}
