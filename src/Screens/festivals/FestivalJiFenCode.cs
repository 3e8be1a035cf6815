/*
 * Adds two point offers, a ranking mark and a light for new points to the score page. The edition
 * chooses the boxes, the ranking and the offers, so it has to be set before the page is filled.
 * Fill compares the points with those of the last fill, then redraws both offers from the tables.
 * OfferAt serves the drawing and the purchase alike, so a click looks up its offer anew.
 */
using Screens.Shared;

namespace Screens.Festivals;

/// <summary>The page for the points of a festival: the boxes that they open, two offers that bring more, and a ranking.</summary>
public sealed partial class FestivalJiFenCode() : ScoreTab("积分：%s1", "奖励"), IFestivalPage
{
    private const int PointsEffect = 10008293;
    private const int IconSize = 34;

    [View] private SceneObject ProgressEffectTran = null!;
    [View] private ButtonCtrl DuiHuanBtn = null!;
    [View] private Label RankText = null!, DuiHuanText = null!;
    [View] private RedNodeCtrl RankBtnRed = null!;
    [View] private List<ButtonCtrl> BuyBtns = [];
    [View] private List<Label> BuyBtnTexts = [], BuyBtnTextTitles = [], GetTexts = [], LimitTexts = [];
    [View] private Label HaveGoldNumText2 = null!;

    private readonly EffectLoader pointsLight = new();
    /// <summary>
    /// The points at the last Fill, or -1 when there was none since the page opened.
    /// </summary>
    private int lastPoints = -1;

    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    /// <summary>Opens the page where goods are exchanged.</summary>
    public Action? DuiHuanAction { get; set; }

    protected override EventPage PageInfo =>
        new(Edition.SourcesEvent, $"春节之旅{Edition.Letter}标题", $"春节之旅{Edition.Letter}广告语", $"春节积分{Edition.Letter}规则");

    protected override int RankType => Edition.PointRankType;

    protected override int BoxType => Edition.PointBoxType;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RankText.Text = Text("排行榜");
        DuiHuanText.Text = Text("节日兑换");
        BuyBtnTextTitles[0].Text = Text("购买");
        BuyBtnTextTitles[1].Text = Text("支付");
    }

    protected override void OnInit()
    {
        base.OnInit();
        // The action is read at the click, so the window can set it after this runs.
        DuiHuanBtn.onClick = () => DuiHuanAction?.Invoke();
        foreach (var (index, button) in BuyBtns.Index())
            button.onClick = () => OfferAt(index)?.Buy();
    }

    protected override void OnOpen()
    {
        // Forgets the points of the last visit, so that those won while the page was closed don't
        // set off the light.
        lastPoints = -1;
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        pointsLight.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        // With 120 points at the last fill and 150 now, the light plays. It stays off at the first
        // fill, where lastPoints is -1, and when points were spent or stay the same.
        var points = Save.Events.PointsOf(ScoreBoxes.Of(Edition.PointBoxType)!);
        if (lastPoints >= 0 && points > lastPoints)
            pointsLight.PlayUIEffect(PointsEffect, ProgressEffectTran.Transform);
        lastPoints = points;
        ShowRankMark();
        foreach (var (index, button) in BuyBtns.Index())
        {
            // The index is shared by the buttons, their texts and the edition's goods rows.
            // Without an offer the texts are emptied and the button is disabled.
            var offer = OfferAt(index);
            BuyBtnTexts[index].Text = offer?.Price.CurrentText ?? "";
            GetTexts[index].Text = GainIcons(offer?.Rewards ?? []);
            LimitTexts[index].Text = offer?.LimitText ?? "";
            // A button works only while the event of the page has time left and the offer itself
            // can be bought.
            button.SetEnable(SecondsUntilEnd(PageInfo.Event) > 0 && offer?.CanBuy == true);
        }

        // Shows what the player holds of the last currency in the second offer's cost. If that
        // offer or its cost is missing, the label keeps its text.
        if (OfferAt(1)?.Row.ConsumeSet.Costs() is [.., var last])
            HaveGoldNumText2.Text = Text("剩余货币数量", Save.GetFestivalCurrencyType(last.id),
                Prices.ShortenFortune(Save.CurrencyData[last.id]));
    }

    /// <summary>The icons of what an offer brings beside the points.</summary>
    private static string GainIcons(IReadOnlyList<LocalSave.RewardData> rewards)
    {
        // Items that aren't currencies are dropped too. An offer of festival points and one other
        // currency shows one icon.
        var otherRewards = rewards.Where(static reward => reward is { type: (int)PropType.eCurrency, id: not Currency.FestivalPoints });
        var icons = string.Concat(otherRewards.Select(static reward =>
            Text("货币图标大小", "", Save.GetFestivalCurrencyType(reward.id), IconSize)));
        // Without icons the whole phrase goes, so no lead-in stands alone.
        return icons.Length == 0 ? "" : Text("可获得%s1", icons);
    }

    private void ShowRankMark() => UpdateRedNode(RankBtnRed, RankKind.CanClaim(Edition.PointRankType), RedNodeType.eWarning);

    /// <summary>One of the two offers that bring points; null when the table has none.</summary>
    private FestivalWare? OfferAt(int index)
    {
        // Two lookups: the edition names a row of the config table, and the value there is the ID
        // of the shop row.
        var row = Tables.FestivalShop.GetBeanById(Tables.Config_config.GetValue<int>(Edition.FirstGoodsRows[index]));
        return row is null ? null : new(row) { AsksBeforePaying = false, IsEarned = true, Sound = Sounds.BuyPoints };
    }
}
