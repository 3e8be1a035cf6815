using ClientLogic.GameCommon;
using Game.App;

namespace Screens.Shared;

/// <summary>What differs between the endless games.</summary>
/// <param name="HubWindow">The window that closes when a game begins.</param>
/// <param name="RankType">The type of the game's ranking.</param>
/// <param name="BoxType">The kind of points that the rooms of the game bring.</param>
/// <param name="FreeGamesRow">The row of the configuration with the number of free games a day.</param>
/// <param name="PricesRow">The row of the configuration with the prices of further games, one after the other.</param>
/// <param name="PlayedToday">How many games the player has begun today.</param>
/// <param name="QuestionText">The text id of the question before the player pays.</param>
public sealed record EndlessGame(STATION_TYPE Mode, WindowID HubWindow, int RankType, int BoxType,
    [IdOf("Config_config")] int FreeGamesRow, [IdOf("Config_config")] int PricesRow, int PlayedToday, [TextId] string QuestionText);

/// <summary>The page of an endless game. A few games a day are free, and further ones cost more and more. Won rooms open boxes.</summary>
public abstract partial class EndlessTab() : ScoreTab("分数：%s1")
{
    private const int PlainSize = 22, LargeSize = 25;

    [View] private ButtonCtrl StartBtn = null!;
    [View] private Label StartBtnText = null!, ToDayNumText = null!, RankBtnText = null!;

    protected abstract EndlessGame Rules { get; }

    protected sealed override int RankType => Rules.RankType;

    protected sealed override int BoxType => Rules.BoxType;

    /// <summary>How many free games are left today; below 0 once further ones were paid for.</summary>
    private int FreeGamesLeft => GameConfig.GetValue<int>(Rules.FreeGamesRow) - Rules.PlayedToday;

    private List<int> Prices => Tables.Config_config.GetValueList(Rules.PricesRow);

    /// <summary>The price of the next game in diamonds; 0 if it is free, null if no more can be played today.</summary>
    private int? Price => FreeGamesLeft > 0 ? 0 : Prices.Cast<int?>().ElementAtOrDefault(-FreeGamesLeft);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        StartBtnText.Text = Text("开始");
        RankBtnText.Text = Text("排行榜");
    }

    protected override void OnInit()
    {
        base.OnInit();
        StartBtn.onClick = Press;
    }

    protected override void OnOpen()
    {
        Save.Rank_lg.Rank_Request((byte)Rules.RankType);
        base.OnOpen();
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        var isOpen = SecondsLeft > 0;
        StartBtn.SetEnable(isOpen && Price is not null);
        ToDayNumText.FontSize = Price == 0 ? PlainSize : LargeSize;
        ToDayNumText.Color = Price > Save.Purse.Diamonds() ? new Color(1, 0, 0) : Color.White;
        ToDayNumText.Text = isOpen ? PriceText() : "";
    }

    private string PriceText() => Price switch
    {
        0 => Text("今日免费次数：%s1", FreeGamesLeft),
        { } price => Text("需求货币数量", Currency.Diamonds, price) + Text("（次数：%s1）", $"{Prices.Count + FreeGamesLeft}/{Prices.Count}"),
        null => Text("今日剩余次数：%s1", 0),
    };

    private void Press()
    {
        if (Price is not { } price || SecondsLeft <= 0)
            return;
        if (price == 0)
            Begin();
        else if (price > Save.Purse.Diamonds())
            ShopWay.AskRecharge(() => WindowUI.CloseWindow(Rules.HubWindow), question: "当前珍珠不足，是否前往充值？");
        else
            WindowUI.Ask(new() { content = Text(Rules.QuestionText, Text("需求货币数量", Currency.Diamonds, price)), callback = Begin });
    }

    private void Begin() =>
        new ModeStart(Rules.Mode, Rules.HubWindow) { Keys = 0 }
            .Begin(Tables.CarnivalWeeks.GetConf((int)Rules.Mode, weekID: 0)?.BeginStageIndex ?? -1);
}
