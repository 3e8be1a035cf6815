using Screens.Shared;

namespace Screens.Festivals;

public sealed class FestivalDuiHuanItem : ShopRow;

public sealed class FestivalDuiHuanItemInfinity : InfinityBase<FestivalDuiHuanItem>;

/// <summary>The page where the goods of a festival are exchanged.</summary>
public sealed partial class FestivalDuiHuanCode : EventTab, IFestivalPage
{
    /// <summary>The number of this shop in the table of offers.</summary>
    public const int Shop = 9;

    [View] private Label CheckText = null!;
    [View] private ButtonCtrl CheckBtn = null!;
    [View] private SceneObject CheckImg = null!, DuiHuanItemCopy = null!;
    [View] private FestivalDuiHuanItemInfinity mItemInfinity = null!;

    private List<FestivalShop> offers = [];

    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    protected override EventPage PageInfo =>
        new(Edition.Festival, "旅途纪念标题", $"旅途纪念{Edition.Letter}广告语", "春节兑换规则", RuleText: $"春节兑换{Edition.Letter}规则文字描述");

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        CheckText.Text = Text("兑换提示");
    }

    protected override void OnInit()
    {
        base.OnInit();
        CheckBtn.onClick = () =>
        {
            Save.Badges.ShowsBargains = !Save.Badges.ShowsBargains;
            Refresh();
        };
    }

    /// <summary>Lists the offers. They are only sorted when the page opens, so that none moves after a purchase.</summary>
    protected override void Fill(bool isOpening)
    {
        if (isOpening)
            offers = ShopRow.Offers(Shop, Edition.Festival);
        CheckImg.SetActive(Save.Badges.ShowsBargains);
        mItemInfinity.Show(DuiHuanItemCopy, offers, static (row, offer) => row.Show(offer), isOpening);
    }
}
