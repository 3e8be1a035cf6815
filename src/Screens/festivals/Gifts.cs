using Screens.Shared;

namespace Screens.Festivals;

/// <summary>The page with the packs of a great festival, which are sold one after the other.</summary>
public sealed class FestivalGiftCode : WareTab, IFestivalPage
{
    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    protected override EventPage PageInfo => new(Edition.GiftsEvent, "节日礼包" + Edition.Letter, Rules: "春节礼包规则", Effect: 10009072);

    protected override Ware? Ware => Pack.Next(Edition.PacksRow);
}

/// <summary>The page with the packs of the small festival, which are sold one after the other.</summary>
public sealed partial class AprilGiftCode : WareTab
{
    private const int OfferKind = 6;

    private static readonly Color[] colours =
    [
        new(82 / 255f, 117 / 255f, 245 / 255f), new(78 / 255f, 204 / 255f, 249 / 255f), new(244 / 255f, 82 / 255f, 241 / 255f),
    ];

    /// <summary>The tag of the pack. Its colour depends on the place of the pack in the row.</summary>
    [View] private Image BiaoQianIcon = null!;

    protected override EventPage PageInfo { get; } = new(GameEvent.BlossomPacks,
        "小节日特惠活动", "小节日特惠活动广告语", RuleText: "小节日特惠活动文字描述", Effect: 10008355);

    protected override Ware? Ware => Offers is { Count: > 0 } offers ? offers[ShownIndex(offers)] : null;

    private static List<Offer> Offers => [.. Offer.Open(OfferKind).OrderByDescending(static offer => offer.Row.Sort)];

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        BiaoQianIcon.Color = colours[ShownIndex(Offers) % colours.Length];
    }

    /// <summary>The index of the first pack that is left, or of the last one when all are sold out.</summary>
    private static int ShownIndex(List<Offer> offers)
    {
        var firstLeft = offers.FindIndex(static offer => offer.PurchasesLeft != 0);
        return firstLeft >= 0 ? firstLeft : Math.Max(0, offers.Count - 1);
    }
}
