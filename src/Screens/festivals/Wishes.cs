using Screens.Shared;

namespace Screens.Festivals;

/// <summary>The page for the wishes of a great festival.</summary>
public sealed class FestivalPrayCode : WishTab, IFestivalPage
{
    private const int ShownItem = 9054;
    private const int KitesLight = 10008392, DrumsLight = 10009073;

    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    protected override EventPage PageInfo =>
        new(Edition.WishesEvent, $"祈祷狂欢{Edition.Letter}广告", $"祈祷狂欢{Edition.Letter}广告语文字描述", "节日祈祷规则", Effect: 10008295);

    protected override int BoxType => Edition.WishBoxType;

    protected override (int Item, int Light) Showpiece => (ShownItem, Edition == FestivalEdition.Kites ? KitesLight : DrumsLight);
}

/// <summary>The page for the wishes of the small festival.</summary>
public sealed class AprilFestPrayCode : WishTab
{
    protected override EventPage PageInfo { get; } = new(GameEvent.BlossomWishes, "小节日祈祷狂欢广告", "小节日祈祷狂欢广告语文字描述", "小节日祈祷规则");

    protected override int BoxType => ScoreBoxes.BlossomWishes;

    protected override string BoxName => "小节日祈祷宝箱";

    protected override (int Item, int Light) Showpiece => (9055, 10008350);
}
