using Screens.Shared;

namespace Screens.Events;

/// <summary>A weekend that sells two packs, each on a tab of its own.</summary>
/// <param name="PacksRow">The constant that lists the packs.</param>
/// <param name="BackgroundsRow">The constant with the background of each pack.</param>
/// <param name="PicturesRow">The constant with the picture of the best item in each pack.</param>
/// <param name="Letter">The letter in the ids of the weekend's texts.</param>
public sealed record WeekendSale([IdOf("EventCalendar")] int Event, [IdOf("Config_config")] int PacksRow,
    [IdOf("Config_config")] int BackgroundsRow, [IdOf("Config_config")] int PicturesRow, string Letter, string View)
{
    /// <summary>A pack of the weekend; null when it is not on sale.</summary>
    public Pack? Pack(int index)
    {
        var id = Tables.Config_config.GetValueList(PacksRow).Distinct().ElementAtOrDefault(index);
        if (id <= 0 || Tables.PayGift.GetBeanById(id) is not { } row)
            return null;
        var pack = new SalePack(row, this, index);
        return pack.IsOnSale ? pack : null;
    }

    private sealed class SalePack(PayGift row, WeekendSale sale, int index) : Pack(row)
    {
        public override string? Icon => SpriteOf(sale.PicturesRow) ?? base.Icon;

        public override string? Background => SpriteOf(sale.BackgroundsRow);

        public override int SecondsLeft => Math.Min(base.SecondsLeft, Save.Events.SecondsLeft((ushort)sale.Event));

        public override string SoldOutText => Text("售罄");

        public override string LimitText => PurchasesLeft == 0 && !HasRenewal ? "" : base.LimitText;

        private string? SpriteOf([IdOf("Config_config")] int spritesRow) =>
            Tables.Config_config.GetDBCKeyValueList(spritesRow).ElementAtOrDefault(index)?.StrValue;
    }
}

public abstract class WeekendTab(WeekendSale sale) : WareTab
{
    /// <summary>The pack that the tab shows: 0 or 1.</summary>
    public int PackIndex { get; set; }

    protected override EventPage PageInfo =>
        new(sale.Event, TextIdOf("标题"), TextIdOf("描述"), RuleText: TextIdOf("活动说明"), Effect: PackIndex == 0 ? 10008313 : 10008314);

    protected override Ware? Ware => sale.Pack(PackIndex);

    /// <summary>The text in place of the clock: the days of the weekend.</summary>
    protected override string ClockText([TextId] string words, int seconds) =>
        seconds > 0 ? Save.Events.DateText(sale.Event) : base.ClockText(words, seconds);

    private string TextIdOf(string subject) => $"每周特卖{subject}{sale.Letter}_{PackIndex}";
}

public sealed class RechargeGiftCode() : WeekendTab(Sale)
{
    public static readonly WeekendSale Sale = new(GameEvent.Weekend,
        Tuning.WeekendPacks, BackgroundsRow: 10015, PicturesRow: 10017, Letter: "", "BlessingUIPanel/RechargeGiftPanel");
}

public sealed class RechargeGiftCode2() : WeekendTab(Sale)
{
    public static readonly WeekendSale Sale = new(GameEvent.Weekend2,
        Tuning.WeekendPacks2, BackgroundsRow: 10059, PicturesRow: 10061, Letter: "B", "BlessingUIPanel/RechargeGiftPanel2");
}

/// <summary>The page with the packs of the month, which are sold one after the other.</summary>
public sealed class MonthGiftCode : WareTab
{
    protected override EventPage PageInfo =>
        new(0, Offer.Of(Save.Offers.CurrentMonthPack)?.Row.GiftName ?? "", Rules: "月度礼包规则", RuleText: "月度礼包规则描述文字");

    protected override int SecondsLeft => Ware?.SecondsLeft ?? -1;

    protected override Ware? Ware => Offer.Of(Save.Offers.CurrentMonthPack);

    /// <summary>Also writes the title again, since each purchase brings the next pack, which has a name of its own.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        OnLanguageChange();
    }
}
