/*
 * Ties a drawn wheel to a window, from opening through the spin to closing. The base class builds
 * the wheel in OnInit, fills it from CreateFields at each opening, and hides the start buttons
 * when a spin begins. Once the wheel reports the field it hit, the window notes its type and
 * closes itself, and OnClose stops the wheel. The subclasses choose the fields, the buttons and
 * what precedes a spin: nothing, a film, or a look at the player's diamonds. Their OnInit and
 * OnOpen must call the base versions, which create the wheel and fill it.
 */
using Game.Battle;

namespace Screens.Battle;

/// <summary>The window of a wheel whose prize the player keeps after the run. It closes by itself when the wheel has stopped.</summary>
public abstract partial class WheelWindow(WindowID window, LuckWheel kind) : MeetingWindow(window)
{
    [View] protected Label Text_Title = null!;
    [View] protected GameTurnTableCtrl mTurnCtrl = null!;

    /// <summary>
    /// Null until OnInit has run, so nothing may spin or open the window before that.
    /// </summary>
    private DrawnWheel wheel = null!;

    /// <summary>The type of the field that the last spin has hit.</summary>
    protected TurnTableType resultType { get; private set; }

    public override void OnLanguageChange() => Text_Title.Text = Text("GameTurn_Title");

    protected abstract List<TurnTableData> CreateFields();

    /// <summary>Shows or hides what can be pressed before the wheel turns.</summary>
    protected abstract void ShowButtons(bool isShown);

    protected void Spin()
    {
        // The buttons go first, so that a second press cannot start another spin while this one
        // runs.
        ShowButtons(false);
        wheel.Spin();
    }

    /// <summary>
    /// Spin is passed on and not called here, so the buttons stay until ShowFilm calls it back.
    /// </summary>
    protected void SpinAfterFilm() => wheel.ShowFilm(Spin);

    protected override void OnInit() => wheel = new(mTurnCtrl, kind, field =>
    {
        // The type is stored before the window closes, so that code which runs on closing can
        // already read it.
        resultType = field.type;
        CloseSelf();
    });

    protected override void OnOpen()
    {
        base.OnOpen();
        ShowButtons(true);
        wheel.SetFields(CreateFields());
    }

    protected override void OnClose()
    {
        // The wheel is stopped before the base class closes the window, since a window can also be
        // closed while its wheel still turns.
        wheel.Stop();
        base.OnClose();
    }
}

/// <summary>The first wheel of a run: gold and diamonds.</summary>
[Window(WindowID.WindowID_EventFirstGold, "EventFirstGoldUIPanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class EventFirstGoldUICtrl() : WheelWindow(WindowID.WindowID_EventFirstGold, LuckWheel.First)
{
    [View] private ButtonCtrl Button_Start = null!;
    [View] private Label Text_Start = null!;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Text_Start.Text = Text("开始");
    }

    protected override List<TurnTableData> CreateFields() =>
        DrawnWheel.MoneyFields(static stage => stage.GoldTurn, qualities: [1, 1, 1, 3, 3, 4]);

    protected override void ShowButtons(bool isShown) => Button_Start.SceneObject.SetActive(isShown);

    protected override void OnInit()
    {
        base.OnInit();
        Button_Start.onClick = Spin;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // The run is marked when the window opens, not when the wheel is spun. Without a stored
        // battle both lines do nothing.
        Save.BattleIn?.bGoldTurn = true;
        Save.BattleIn?.Refresh();
    }
}

/// <summary>A wheel with gold and diamonds that turns for a video.</summary>
[Window(WindowID.WindowID_EventAdTurnTable, "EventAdTurnTableUIPanel", Layer = eInGame, State = WindowState.InBattle)]
public sealed partial class EventAdTurnTableUICtrl() : WheelWindow(WindowID.WindowID_EventAdTurnTable, LuckWheel.Video)
{
    [View] private ButtonCtrl Button_Ad = null!, Button_Cancel = null!;
    [View] private Label Text_Turn = null!;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Text_Turn.Text = Text("event_ad_turntable_turn");
    }

    protected override List<TurnTableData> CreateFields() =>
        DrawnWheel.MoneyFields(static stage => stage.AdTurn, qualities: [1, 1, 1, 2, 2, 3]);

    protected override void ShowButtons(bool isShown)
    {
        Button_Ad.SceneObject.SetActive(isShown);
        Button_Cancel.SceneObject.SetActive(isShown);
    }

    protected override void OnInit()
    {
        base.OnInit();
        Button_Cancel.onClick = CloseSelf;
        Button_Ad.onClick = SpinAfterFilm;
    }
}

/// <summary>A wheel whose prize is more gold or more equipment for the rest of the run.</summary>
[Window(WindowID.WindowID_EventRewardTurn, "EventRewardTurnUIPanel", Layer = eInGame, State = WindowState.InBattle)]
public sealed partial class EventRewardTurnUICtrl() : WheelWindow(WindowID.WindowID_EventRewardTurn, LuckWheel.Run)
{
    private static readonly int[] qualities = [1, 1, 1, 2, 2, 3];

    [View] private ButtonCtrl Button_Start = null!, Button_Close = null!;
    [View] private GoldTextCtrl mGoldCtrl = null!;

    /// <summary>
    /// Worked out anew at each use. A player who owns exactly the price can pay it.
    /// </summary>
    private static bool IsTooExpensive => Save.Purse.Diamonds() < TurnTableData.RunWheelPrice;

    protected override List<TurnTableData> CreateFields()
    {
        // The position in the list picks the type, so the six qualities give six consecutive
        // types: index 0 is Reward_Gold2, index 5 is Reward_Gold2 + 5. The order of the enum
        // matters here, and WheelPrize handles these types only up to Reward_All3.
        var fields = qualities.Select(static (quality, index) =>
            new TurnTableData { type = TurnTableType.Reward_Gold2 + index, quality = quality });
        return [.. fields];
    }

    protected override void ShowButtons(bool isShown) => Button_Start.SceneObject.SetActive(isShown);

    protected override void OnInit()
    {
        base.OnInit();
        Button_Close.onClick = CloseSelf;
        // The server takes the price when the wheel turns.
        Button_Start.onClick = () =>
        {
            // Checked again at the press, because the red price set in OnOpen only shows what the
            // player owned at that time.
            if (IsTooExpensive)
                TipsUIManager.Instance.Show(ETips.Tips_DiamondNotEnough);
            else
                Spin();
        };
    }

    protected override void OnOpen()
    {
        mGoldCtrl.SetCurrencyType(CurrencyType.Diamond);
        mGoldCtrl.SetValue(TurnTableData.RunWheelPrice);
        mGoldCtrl.SetTextRed(IsTooExpensive);
        base.OnOpen();
    }
}
