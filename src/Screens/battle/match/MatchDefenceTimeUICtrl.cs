using Game.Net;
using static Game.Net.MatchDefenceTimeSocketCtrl;

namespace Screens.Battle;

/// <summary>Looks for an opponent until one is found, or until the player cancels.</summary>
public sealed partial class MatchDefenceTimeUICtrl : MediatorCtrlBase
{
    [View] private ButtonCtrl Button_Match = null!;
    [View] private Label Text_Match = null!;
    [View] private SceneObject match_obj = null!;

    /// <summary>The client whose news the window listens to while it is open.</summary>
    private MatchDefenceTimeSocketCtrl? watchedClient;

    /// <summary>Leaves the size of the window to the page on which it lies.</summary>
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
        SceneObject.SetActive(activities.GetBeanById(Stage_Level_activity.MatchId) is { } match && activities.Unlock(match));
        watchedClient = Client;
        watchedClient.Changed += OnLanguageChange;
        OnLanguageChange();
    }

    protected override void OnClose() => StopListening();

    /// <summary>Stops listening also when the home screen ends while this page is open.</summary>
    protected override void OnDestroy()
    {
        StopListening();
        base.OnDestroy();
    }

    private void StopListening()
    {
        watchedClient?.Changed -= OnLanguageChange;
        watchedClient = null;
    }

    private void Show(bool isSearching)
    {
        match_obj.SetActive(isSearching);
        Text_Match.Text = Text(isSearching ? "对战_取消匹配" : "对战_匹配");
    }
}
