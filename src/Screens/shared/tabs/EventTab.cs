namespace Screens.Shared;

/// <summary>What is written on the page of an event, and until when it lasts.</summary>
/// <param name="Event">The event whose time is counted down.</param>
/// <param name="Title">Text id of the heading; empty where the view or the page writes it.</param>
/// <param name="Slogan">Text id of what the host says.</param>
/// <param name="Rules">Text id of the rules' heading. That of the rules themselves ends in "文字描述".</param>
/// <param name="ClaimsEvent">The event in which rewards can still be claimed afterwards; 0 for none.</param>
/// <param name="Effect">Plays behind the page; 0 for none.</param>
/// <param name="RuleText">Text id of the rules themselves, where it does not follow from their heading.</param>
public sealed record EventPage([IdOf("EventCalendar")] int Event, string Title = "", string Slogan = "", string Rules = "",
    [IdOf("EventCalendar")] int ClaimsEvent = 0, [IdOf("Fx_fx")] int Effect = 0, string RuleText = "")
{
    /// <summary>Text ids around the time that is left, and around that for claims.</summary>
    public string RunningText { get; init; } = "活动剩余时间：%s1";

    /// <inheritdoc cref="RunningText"/>
    public string ClaimingText { get; init; } = "剩余领取时间：%s1";
}

/// <summary>
/// A page of an event's window: its heading, the time that is left, its rules and the light behind it. A page fills itself in
/// <see cref="Refresh"/>, which runs at each opening and whenever the server tells of something that the page listens to.
/// </summary>
public abstract partial class EventTab : MediatorCtrlBase
{
    [View(Optional = true)] private Label? TitleText, DescText, LeftTimeText, RuleTitleText, RuleDescText;
    [View(Optional = true)] private ButtonCtrl? RuleCloseBtn;
    [View(Optional = true)] private SceneObject? RuleTipsParent, mEffectTran;

    /// <summary>Opens the rules.</summary>
    [View(Optional = true)] protected ButtonCtrl? TipsBtn;

    private readonly List<Sheet> sheets = [];
    private readonly EffectLoader light = new();
    private Sheet? ruleSheet;
    private Sequence? clock;
    private string shownPhase = "";

    /// <summary>It is as large as its window leaves it.</summary>
    protected EventTab() => bInitSize = false;

    /// <summary>What the page is about. That may change from one opening to the next.</summary>
    protected abstract EventPage PageInfo { get; }

    /// <summary>Seconds for which the page's event still runs.</summary>
    protected virtual int SecondsLeft => SecondsUntilEnd(PageInfo.Event);

    public override void OnLanguageChange()
    {
        Write(TitleText, PageInfo.Title);
        Write(DescText, PageInfo.Slogan);
        WriteRules();
        InitLeftTime();
    }

    public override void OnHandleNotification(Mvc.Interfaces.INotification notification) => Refresh();

    /// <summary>
    /// Writes the time that is left. The server's clock is asked each time, so a game that slept shows the right time again.
    /// </summary>
    public virtual void InitLeftTime()
    {
        var (words, seconds) = TimeLeft();
        LeftTimeText?.Text = ClockText(words, seconds);
        var isNew = shownPhase.Length > 0 && shownPhase != words;
        shownPhase = words;
        if (isNew)
            Refresh();
    }

    /// <summary>Seconds until an event closes; below 1 when it is over.</summary>
    protected static int SecondsUntilEnd([IdOf("EventCalendar")] int id) => id > 0 ? Save.Events.SecondsLeft((ushort)id) : -1;

    /// <summary>What stands beside the clock of the page.</summary>
    /// <param name="seconds">0 when all is over.</param>
    protected virtual string ClockText([TextId] string words, int seconds) => Text(words, Amounts.TimeLeft(seconds, isShort: true));

    /// <summary>Shows everything that can change.</summary>
    /// <param name="isOpening">Set at the opening, when lists begin at their top.</param>
    protected abstract void Fill(bool isOpening);

    protected void Refresh() => Fill(isOpening: false);

    /// <summary>Closes the window of the page.</summary>
    protected void CloseWindow() => SceneObject.GetComponentInParent<EventHub>()?.CloseWindow();

    /// <summary>A panel over this page, which closes with it.</summary>
    protected Sheet AddSheet(SceneObject panel, ButtonCtrl close)
    {
        var sheet = new Sheet(panel, close);
        sheets.Add(sheet);
        return sheet;
    }

    protected override void OnInit()
    {
        if (RuleTipsParent is null || RuleCloseBtn is null)
            return;
        ruleSheet = AddSheet(RuleTipsParent, RuleCloseBtn);
        ruleSheet.Closed = WriteRules;
        TipsBtn?.onClick = ruleSheet.Open;
    }

    /// <summary>Opens the panel of the rules with another text in it.</summary>
    protected void OpenRules([TextId] string title, [TextId] string words)
    {
        Write(RuleTitleText, title);
        Write(RuleDescText, words);
        ruleSheet?.Open();
    }

    protected override void OnOpen()
    {
        if (PageInfo.Effect > 0)
            light.PlayUIEffect(PageInfo.Effect, (mEffectTran ?? SceneObject).Transform);
        shownPhase = "";
        Fill(isOpening: true);
        clock = Tweens.New().InRealTime().Call(InitLeftTime).Wait(1).Loop();
    }

    protected override void OnClose()
    {
        clock?.Kill();
        light.StopLoad();
        foreach (var sheet in sheets)
            sheet.Close();
    }

    /// <summary>The text id for the clock, and the seconds that it counts.</summary>
    private (string Words, int Seconds) TimeLeft()
    {
        var untilEnd = SecondsLeft;
        if (untilEnd > 0)
            return (PageInfo.RunningText, untilEnd);
        var untilClaimsEnd = SecondsUntilEnd(PageInfo.ClaimsEvent);
        if (untilClaimsEnd > 0)
            return (PageInfo.ClaimingText, untilClaimsEnd);
        return ("活动已结束", 0);
    }

    private void WriteRules()
    {
        RuleTitleText?.Text = Text(LanguageManager.Instance.IshaveStrByID(PageInfo.Rules) ? PageInfo.Rules : "规则");
        var followsHeading = PageInfo.RuleText.Length == 0 && PageInfo.Rules.Length > 0;
        Write(RuleDescText, followsHeading ? PageInfo.Rules + "文字描述" : PageInfo.RuleText);
    }

    private static void Write(Label? label, string id)
    {
        if (id.Length > 0)
            label?.Text = Text(id);
    }
}
