using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The content of an announcement. All texts are complete, except for the last one, which is a text id.</summary>
/// <param name="Event">The event whose dates are shown.</param>
/// <param name="EndsTextId">The text id before the time that is left of the event; empty to leave this time out.</param>
/// <param name="Sound">The sound that plays when the window opens.</param>
/// <param name="LightEffect">The effect over its picture.</param>
public sealed record SeasonNews(string Title, string HeadingText, string TipsTitle, string Tips, string ButtonText,
    [IdOf("EventCalendar")] int Event, [IdOf("Sound_sound")] int Sound, string EndsTextId = "", [IdOf("Fx_fx")] int LightEffect = 10008537);

/// <summary>An announcement with a button that opens the season's hub. For some announcements, closing them does so as well.</summary>
public abstract partial class SeasonNotice(WindowID window, SeasonEdition season) : MediatorCtrlBase
{
    private const int TorchLight = 10008536, LeftLight = 10008540, RightLight = 10008541;

    [View] private Label TitleText = null!, NoticeText = null!, TimeText = null!,
        TipsTitLeText = null!, TipsDescText = null!, EnterBtnText = null!;
    [View] private Transform BgEffectTran = null!, EffectTran2 = null!, EffectTran3 = null!;
    [View] private List<Transform> HuoBaEffectTranList = [];

    private readonly Lights lights = new();

    [View] protected ButtonCtrl EnterBtn = null!;

    [View] protected ButtonCtrl CloseBtn = null!;

    protected SeasonEdition Season { get; set; } = season;

    protected abstract SeasonNews News { get; }

    /// <summary>Whether the season's hub also opens when the player closes the announcement.</summary>
    protected virtual bool OpensHubOnClose => true;

    public override void OnLanguageChange()
    {
        TitleText.Text = News.Title;
        NoticeText.Text = News.HeadingText;
        TipsTitLeText.Text = News.TipsTitle;
        EnterBtnText.Text = News.ButtonText;
        ShowTime();
    }

    /// <summary>The text about the time of the event: its dates, or how long it still lasts.</summary>
    /// <param name="secondsLeft">Seconds until the event closes.</param>
    protected virtual string TimeTextFor(int secondsLeft) => Save.Events.DateText(News.Event);

    protected override void OnInit()
    {
        EnterBtn.onClick = () =>
        {
            if (!OpensHubOnClose)
                SoundManager.Instance?.PlayUI(Sounds.EnterSeason);
            Enter();
        };
        ClosePanelAction = CloseBtn.onClick = OpensHubOnClose ? Enter : () => WindowUI.CloseWindow(window);
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(News.Sound);
        lights.Play(News.LightEffect, BgEffectTran);
        foreach (var torch in HuoBaEffectTranList)
            lights.Play(TorchLight, torch);
        lights.Play(LeftLight, EffectTran2);
        lights.Play(RightLight, EffectTran3);
        mSequencePool.EachSecond(ShowTime);
    }

    protected override void OnClose() => lights.StopAll();

    protected void Enter()
    {
        WindowUI.CloseWindow(window);
        WindowUI.ShowWindow(Season.HubWindow);
    }

    /// <summary>Shows what depends on the time. Called when the window opens, and each second from then on.</summary>
    protected virtual void ShowTime()
    {
        var secondsLeft = Save.Events.SecondsLeft((ushort)News.Event);
        TimeText.Text = TimeTextFor(secondsLeft);
        TimeText.Transform.Parent!.SceneObject.SetActive(TimeText.Text.Length > 0);
        TipsDescText.Text = News.EndsTextId.Length == 0 || secondsLeft <= 0
            ? News.Tips
            : $"{News.Tips}\n\n{Text(News.EndsTextId)}{Amounts.TimeLeft(secondsLeft, isShort: true)}";
    }
}
