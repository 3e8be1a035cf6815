using Screens.Shared;

namespace Screens.Festivals;

/// <summary>A source of the goods of a festival or a season, with a button that leads there.</summary>
public sealed partial class FestivalBornItem : Component
{
    private const int EndlessRunSource = 2; // a row of the table of sources

    [View] private Label TitleText = null!, DescText = null!, GotoBtnText = null!;
    [View] private ButtonCtrl GotoBtn = null!, ItemBtn = null!;
    [View] private Image ItemIconImg = null!;

    /// <summary>Shows a source of the goods of a festival.</summary>
    /// <param name="toEndless">Opens the page of the endless run, which is in the same window; null while there is none.</param>
    public void Init(FestivalCurrency source, FestivalEdition edition, Action? toEndless)
    {
        TitleText.Text = Text($"新春物语标题_{source.ID}");
        DescText.Text = Text($"新春物语{edition.Letter}描述_{source.ID}");
        SpriteManager.GetUICommon(source.Icon ?? "", ItemIconImg);
        ItemBtn.onClick = () => CommonNews.ExplainCurrency(Save.GetFestivalCurrencyType(source.CurrencyID));
        FollowOnClick(new(source), source.ID == EndlessRunSource ? toEndless : null, edition.Window);
    }

    /// <summary>Shows a source of the points of a season.</summary>
    public void InitData(SaiJiZhanJiList source, WindowID hostWindow)
    {
        TitleText.Text = Text($"战绩获取标题_{source.ID}");
        DescText.Text = "";
        SpriteManager.GetCard(source.Icon ?? "", ItemIconImg);
        ItemBtn.onClick = null;
        FollowOnClick(new(source.PageType, source.OpenPanel, source.ChildIndex, source.BuildType), turnPage: null, hostWindow);
    }

    private void FollowOnClick(GoTo link, Action? turnPage, WindowID hostWindow)
    {
        GotoBtnText.Text = Text("前往");
        GotoBtn.SceneObject.SetActive(link.Exists || turnPage is not null);
        GotoBtn.onClick = () =>
        {
            if (turnPage is not null)
                turnPage();
            else if (link.IsOpen)
                link.Follow(hostWindow);
            else
                TipsUIManager.Instance.Show(Text("%s1暂未开启", Text($"Tribe_{link.BuildType}")));
        };
    }
}

public sealed class FestivalBornItemInfinity : InfinityBase<FestivalBornItem>;

/// <summary>The page that lists the sources of a festival's goods.</summary>
public sealed partial class FestivalBornCode : EventTab, IFestivalPage
{
    [View] private FestivalBornItemInfinity mItemInfinity = null!;
    [View] private SceneObject BornItemCopy = null!;

    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    /// <summary>Opens the page of the endless run; null while there is none.</summary>
    public Action? GoToEndless { get; set; }

    protected override EventPage PageInfo => new(Edition.SourcesEvent, "新春物语" + Edition.Letter, $"新春物语{Edition.Letter}广告语");

    protected override void Fill(bool isOpening) =>
        mItemInfinity.Show(BornItemCopy,
            Tables.FestivalCurrency.GetAllBeans().FindAll(source => source.CarnivalID.Contains(Edition.Festival)),
            (row, source) => row.Init(source, Edition, GoToEndless), isOpening);
}
