using Screens.Shared;

namespace Screens.Festivals;

/// <summary>Packs of a great festival, one after another.</summary>
public sealed class FestivalGiftCode : WareTab, IFestivalPage
{
    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    protected override EventPage About => new(Edition.Gifts, Rules: "春节礼包规则", Effect: 10009072);

    protected override Ware? Ware => Pack.Next(Edition.Packs);
}

/// <summary>The flower cart of the small festival: one bunch after another.</summary>
public sealed class AprilGiftCode : WareTab
{
    private const int Kind = 6;

    protected override EventPage About { get; } = new(33, "小节日特惠活动", "小节日特惠活动广告语", RuleText: "小节日特惠活动文字描述", Effect: 10008355);

    protected override Ware? Ware => Offer.Open(Kind) is var offers ? offers.Find(static offer => offer.Left != 0) ?? offers.LastOrDefault() : null;
}
