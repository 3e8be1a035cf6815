/*
 * Lets the player spin the room's wheel and then, if a video can be shown, a second one. The
 * room's wheel ends in End, which closes the window or slides the second wheel in; that one runs
 * through DrawnWheel, where the server draws the field. Both the cancel button and the end of the
 * second wheel close the window through onClickClose. OnClose stops both wheels and reports only
 * the result of the room's wheel.
 */
using Game.Battle;
using Screens.Equipment;
using static Game.Battle.TurnTableType;

namespace Screens.Battle;

/// <summary>The wheel of a room. After it, the player can spin a second one, with gold and diamonds, for a video.</summary>
[Window(WindowID.WindowID_GameTurnTable, "GameTurnTableUIPanel", Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed partial class GameTurnTableUICtrl() : MeetingWindow(WindowID.WindowID_GameTurnTable)
{
    private const int LifeSkill = 1100001;

    [View] private RectTransform gameturnparent = null!;
    [View] private ButtonCtrl Button_Start = null!;
    [View] private GameTurnTableCtrl mTurnCtrl = null!;
    [View] private Label Text_Title = null!, Text_Start = null!;
    [View] private AdTurnTableCtrl mAdTurnCtrl = null!;

    private TurnTableType resultType;
    /// <summary>
    /// Set once this window has opened the purse, so that OnClose does not close one that it did
    /// not open.
    /// </summary>
    private bool isPurseShown;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("GameTurn_Title");
        Text_Start.Text = Text("开始");
        mAdTurnCtrl.OnLanguageChange();
    }

    protected override void OnInit()
    {
        OnSetSizeDelta(gameturnparent);
        mTurnCtrl.TurnEnd = End;
        // Must be set before InitGood, which hands it the fields. OnStop also counts the paid
        // turns in it to see whether another follows.
        mTurnCtrl.Chance = new();
        // Runs as soon as the last prize is paid, before the pause that leads to End, so the event
        // is marked even if the window closes in between.
        mTurnCtrl.Paid = static () => GameLogic.Release.Mode.RoomGenerate?.MarkEventPaid();
        mAdTurnCtrl.onClickClose = CloseSelf;
        Button_Start.onClick = () =>
        {
            Button_Start.SceneObject.SetActive(false);
            mTurnCtrl.Init();
        };
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        gameturnparent.AnchoredPosition = default;
        Button_Start.SceneObject.SetActive(true);
        mTurnCtrl.InitGood(CreateFields());
        mAdTurnCtrl.Open();
    }

    protected override void OnClose()
    {
        mTurnCtrl.DeInit();
        mAdTurnCtrl.Deinit();
        if (isPurseShown)
            WindowUI.CloseCurrency();
        isPurseShown = false;
        ReportChoice(resultType);
        base.OnClose();
    }

    private static List<TurnTableData> CreateFields()
    {
        var neededExp = Tables.Exp_exp.GetBeanById(GameLogic.Self!.m_EntityData.GetLevel())?.Exp ?? 0;
        var percent = GameLogic.Release.MapCreatorCtrl.GetTurnTableGold();
        var skill = Save.RoomChance.DrawOnce("WheelSkill", GameLogic.Self.GetRandomSkill);
        // Drawn after the skill, because this draw takes it as an argument. DrawOnce keeps both
        // for the room, while the shares of experience are drawn at each call.
        var gift = Save.RoomChance.DrawOnce("WheelGift", () => GameLogic.Release.Form.GetRandomID(GameFormManager.GameTurntable, skill));
        // An id below 1 becomes an Empty field, so the wheel gets six fields in any case.
        return
        [
            new() { type = ExpBig, value = ExpShare(min: 0.4f, max: 0.6f) },
            new() { type = ExpSmall, value = ExpShare(min: 0.1f, max: 0.3f) },
            new() { type = ExpSmall, value = ExpShare(min: 0.1f, max: 0.3f) },
            new() { type = HPAdd, value = LifeSkill },
            new() { type = skill > 0 ? PlayerSkill : Empty, value = skill },
            new() { type = gift > 0 ? EventSkill : Empty, value = gift },
        ];

        // With 1000 experience needed and a percent of 150, a draw of 500 gives 750. The cast cuts
        // off any fraction.
        int ExpShare(float min, float max) => (int)(GameLogic.Random(min * neededExp, max * neededExp) * percent / 100);
    }

    private void End(TurnTableData field)
    {
        resultType = field.type;
        if (!Save.BattleAd_CanShow())
        {
            CloseSelf();
            return;
        }

        SdkManager.send_event_ad("eTurntable", "SHOW", coins: 0, gems: 0, result: "", reason: "");
        // A second wheel at X 1200 gives -1200, and the parent slides there from 0.
        var offset = -((RectTransform)mAdTurnCtrl.Transform).AnchoredPosition.X;
        mSequencePool.Add(Tweens.New().InRealTime().HurriedBy(new())
            .Wait(0.5f).Change(0.5f, progress => gameturnparent.AnchoredPosition = new(offset * progress, 0), Ease.OutBack)
            .Wait(0.5f).Call(() =>
            {
                WindowUI.ShowCurrency(WindowID.WindowID_Currency);
                isPurseShown = true;
                // The way to decline appears only now, after three steps of 0.5 seconds; Open has
                // hidden it.
                mAdTurnCtrl.show_close(true);
            }));
    }
}

/// <summary>The second wheel, with gold and diamonds. It turns for a video, a few times a day.</summary>
public sealed partial class AdTurnTableCtrl : Component
{
    private const float DiamondSeconds = 1.8f;

    [View] private Label Text_Title = null!, Text_Turn = null!, Text_Last = null!;
    [View] private Image Image_Ad = null!;
    [View] private ButtonCtrl Button_Cancel = null!, Button_Ad = null!;
    [View] private GameTurnTableCtrl mTurnCtrl = null!;

    private DrawnWheel wheel = null!;
    private Sequence? closeDelay;

    public Action? onClickClose { get; set; }

    public void Open()
    {
        show_close(false);
        Image_Ad.SceneObject.SetActive(!Save.IsAdFree());
        Text_Last.Text = AttributeTexts.Labelled(Text("key_ad_count"), $"{Save.BattleAd_Get()}");
        SoundManager.Instance?.PlayOnce(Sounds.OpenInBattle);
        show_button(true);
        // Qualities go to the prizes by position: the first three get 1, the next two 3, the last
        // 4. Fewer prizes make fewer fields.
        wheel.SetFields(DrawnWheel.MoneyFields(static stage => stage.AdTurn, qualities: [1, 1, 1, 3, 3, 4]));
    }

    public void Deinit()
    {
        // Otherwise the delay could still call onClickClose after the window has closed.
        closeDelay?.Kill();
        wheel.Stop();
    }

    public void OnLanguageChange()
    {
        Text_Title.Text = Text("GameTurn_AdTitle");
        Text_Turn.Text = Text("event_ad_turntable_turn");
    }

    /// <summary>
    /// Switches the parent of the cancel button, while show_button switches the button itself, so
    /// it is seen only when both are on.
    /// </summary>
    public void show_close(bool isShown) => Button_Cancel.Transform.Parent!.SceneObject.SetActive(isShown);

    public void show_button(bool isShown)
    {
        Button_Ad.Transform.Parent!.SceneObject.SetActive(isShown);
        Button_Cancel.SceneObject.SetActive(isShown);
    }

    protected override void Awake()
    {
        // This wheel has no Chance, so each stop goes to DrawnWheel, which spins again or calls
        // End.
        wheel = new(mTurnCtrl, LuckWheel.Video, End);
        Button_Cancel.onClick = () => onClickClose?.Invoke();
        Button_Ad.SetDepondNet(true);
        Button_Ad.onClick = () =>
        {
            SdkManager.send_event_ad("eTurntable", "CLICK", coins: 0, gems: 0, result: "", reason: "");
            wheel.ShowFilm(() =>
            {
                show_button(false);
                wheel.Spin();
            });
        };
    }

    private void End(TurnTableData field)
    {
        // When no answer came, the field is Empty without a value: coins and gems are both 0, and
        // the window closes without delay. A prize of 20 diamonds is reported as coins 0 and gems
        // 20, and the window waits 1.8 seconds.
        var count = Convert.ToInt32(field.value ?? 0);
        var coins = field.type == Gold ? count : 0;
        var gems = field.type == Diamond ? count : 0;
        SdkManager.send_event_ad("eTurntable", "REWARD", coins, gems, result: "", reason: "");
        closeDelay = Tweens.New().InRealTime().HurriedBy(new()).Wait(field.type == Diamond ? DiamondSeconds : 0).Call(() => onClickClose?.Invoke());
    }
}
