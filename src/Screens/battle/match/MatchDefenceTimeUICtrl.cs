using Game.Net;
using static Game.Net.MatchDefenceTimeSocketCtrl;

namespace Screens.Battle;

/// <summary>Looks for an opponent, until one is found or the player has enough of it.</summary>
public sealed partial class MatchDefenceTimeUICtrl : MediatorCtrlBase
{
    [View] private ButtonCtrl Button_Match = null!;
    [View] private Label Text_Match = null!;
    [View] private SceneObject match_obj = null!;

    /// <summary>The client whose news the window listens to while it is open.</summary>
    private MatchDefenceTimeSocketCtrl? heard;

    /// <summary>The window has its size from the page on which it lies.</summary>
    public MatchDefenceTimeUICtrl() => bInitSize = false;

    private static MatchDefenceTimeSocketCtrl Client => MatchDefenceTimeSocketCtrl.Instance;

    public override void OnLanguageChange() => Show(Client.State != ConnectState.eClose);

    protected override void OnInit() => Button_Match.onClick = static () =>
    {
        if (Client.State == ConnectState.eClose)
            Client.Connect();
        else if (Client.IsConnected)
            Client.Close();
    };

    protected override void OnOpen()
    {
        var activities = Tables.Stage_Level_activity;
        SceneObject.SetActive(activities.GetBeanById(Stage_Level_activity.Match) is { } match && activities.Unlock(match));
        heard = Client;
        heard.Changed += OnLanguageChange;
        OnLanguageChange();
    }

    protected override void OnClose() => StopListening();

    /// <summary>The home screen may go while this page is open.</summary>
    protected override void OnDestroy()
    {
        StopListening();
        base.OnDestroy();
    }

    private void StopListening()
    {
        heard?.Changed -= OnLanguageChange;
        heard = null;
    }

    private void Show(bool isLooking)
    {
        match_obj.SetActive(isLooking);
        Text_Match.Text = Text(isLooking ? "对战_取消匹配" : "对战_匹配");
    }
}
