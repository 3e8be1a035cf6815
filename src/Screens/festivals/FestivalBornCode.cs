using Screens.Shared;

namespace Screens.Festivals;

/// <summary>A way to come by the goods of a festival or a season.</summary>
public sealed partial class FestivalBornItem : Component
{
    private const int EndlessRun = 2;

    [View] private Label TitleText = null!, DescText = null!, GotoBtnText = null!;
    [View] private ButtonCtrl GotoBtn = null!, ItemBtn = null!;
    [View] private Image ItemIconImg = null!;

    /// <param name="toEndless">Turns to the endless run, which lies in the same window; null where there is none.</param>
    public void Init(FestivalCurrency source, FestivalEdition edition, Action? toEndless)
    {
        TitleText.Text = Text($"新春物语标题_{source.ID}");
        DescText.Text = Text($"新春物语{edition.Letter}描述_{source.ID}");
        SpriteManager.GetUICommon(source.Icon ?? "", ItemIconImg);
        ItemBtn.onClick = () => CommonNews.Explain(Save.GetFestivalCurrencyType(source.CurrencyID));
        Lead(new(source), source.ID == EndlessRun ? toEndless : null, edition.Window);
    }

    /// <summary>Shows a way to come by the records of a season.</summary>
    public void InitData(SaiJiZhanJiList source, WindowID host)
    {
        TitleText.Text = Text($"战绩获取标题_{source.ID}");
        DescText.Text = "";
        SpriteManager.GetCard(source.Icon ?? "", ItemIconImg);
        ItemBtn.onClick = null;
        Lead(new(source.PageType, source.OpenPanel, source.ChildIndex, source.BuildType), null, host);
    }

    private void Lead(GoTo link, Action? turn, WindowID host)
    {
        GotoBtnText.Text = Text("前往");
        GotoBtn.SceneObject.SetActive(link.Exists || turn is not null);
        GotoBtn.onClick = () =>
        {
            if (turn is not null)
                turn();
            else if (link.IsOpen)
                link.Follow(host);
            else
                TipsUIManager.Instance.Show(Text("%s1暂未开启", Text($"Tribe_{link.BuildType}")));
        };
    }
}

public sealed class FestivalBornItemInfinity : InfinityBase<FestivalBornItem>;

/// <summary>Where the goods of a festival come from.</summary>
public sealed partial class FestivalBornCode : EventTab, IFestivalPage
{
    [View] private FestivalBornItemInfinity mItemInfinity = null!;
    [View] private SceneObject BornItemCopy = null!;

    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    /// <summary>Turns to the endless run.</summary>
    public Action? GoToEndless { get; set; }

    protected override EventPage About => new(Edition.Sources, "新春物语" + Edition.Letter, $"新春物语{Edition.Letter}广告语");

    protected override void Fill(bool isOpening) =>
        mItemInfinity.Show(BornItemCopy,
            Tables.FestivalCurrency.GetAllBeans().FindAll(source => source.CarnivalID.Contains(Edition.Festival)),
            (row, source) => row.Init(source, Edition, GoToEndless), isOpening);
}
