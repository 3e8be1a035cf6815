using System.Text.Json;
using Game.App;
using Game.Battle;
using Game.Core;
using LuaInterfaces;

namespace Screens.Systems;

/// <summary>Shows the web page on which players say what they think of the game. The page is told which player it is.</summary>
[Window(WindowID.WindowID_Report, "ReportUIPanel", Layer = eFront, IsPop = false)]
public sealed partial class ReportUICtrl : MediatorCtrlBase
{
    private const string Tag = "WebView";
    private const float ShowSeconds = 0.4f;

    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Shadow = null!;

    private WebView view = null!;

    /// <summary>The address of the page; empty if there is none.</summary>
    public static string url => BaseInterface.GetGameConfig("REPORT_URL");

    public override void OnLanguageChange() => Text_Title.Text = Text("setting_report");

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Button_Shadow.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_Report);
        view = Singletons.Get<WebView>();
        view.OnPageStarted = static address => Log($"OnPageStarted {address}");
        view.OnPageFinished = OnPageFinished;
        view.OnPageErrorReceived = static (code, message) => Log($"OnPageErrorReceived ：errorCode:{code},errorMessage{message}");
        view.OnKeyCodeReceived = static code => Log($"OnKeyCodeReceived keycode:{code}");
        view.OnMessageReceived = OnMessageReceived;
        view.OnShouldClose = () =>
        {
            Log("OnShouldClose");
            view.CleanCache();
            return true;
        };
    }

    /// <summary>Loads the page one frame later, so that it is not loaded if the window closes at once.</summary>
    protected override void OnOpen()
    {
        view.Show(ShowSeconds);
        mSequencePool.Get().InRealTime().Wait(GameTime.RealDelta).Call(() => view.Load(url));
    }

    protected override void OnClose() => view.CleanCache();

    private static void Log(string text) => Debug.Log($" {Tag} : {text}");

    private void OnPageFinished(int status, string address)
    {
        Log($"OnPageFinished statusCode:statusCode:{status},url{address}");
        view.EvaluateJavaScript(WebView.BuildCall("get_player_info", JsonSerializer.Serialize(PlayerInfo.Now)), static result =>
        {
            if (result is null)
                Log("response is null!");
            else
                Log($"EvaluateJavaScript response  identifier    : {result.Identifier}\n"
                    + $"EvaluateJavaScript response  resultCode    : {result.ResultCode}\n"
                    + $"EvaluateJavaScript response  data          : {result.Data}");
        });
    }

    private void OnMessageReceived(WebView.Message message)
    {
        Log($"OnMessageReceived :{message.Raw}");
        if (message.Path != "game")
            return;
        if (!int.TryParse(message.Args.GetValueOrDefault("score"), out var score)
            || !int.TryParse(message.Args.GetValueOrDefault("name"), out var name))
            return;
        Log($"Your final score is: {score}name :{name}");
        if (view.IsActive)
            view.EvaluateJavaScript($"openParamOne({score * 2 + name});",
                static result => Log(result?.ResultCode == "0" ? "Game Started!=========>" : $"Something goes wrong: {result?.Data}"));
    }

    /// <summary>What the page is told about the player, under the names that it expects.</summary>
    private sealed record PlayerInfo(ulong serveruserid, string serveruseridsub,
        string uuid, int platform, int sdklogintype, string sdkloginid, int source)
    {
        public static PlayerInfo Now => new(Save.GetServerUserID(), Save.GetServerUserIDSub(),
            PlatformHelper.GetUUID(), PlatformHelper.GetPlatformID(),
            (int)SdkManager.GetLoginType(), Save.GetUserID(), source: 0);
    }
}

/// <summary>The area in the middle of the screen in which a web page is shown.</summary>
public sealed partial class ReportViewCtrl : Component
{
    [View] private RectTransform mView = null!;

    /// <summary>Sets the size of the area, in units of the screen for which all views are designed.</summary>
    [ForScripts]
    public void Init(float width, float height)
    {
        var screen = GameLogic.ScreenSize;
        mView.Size = new(screen.X * width / GameLogic.DesignWidth, screen.Y * height / GameLogic.DesignHeight);
        mView.AnchoredPosition = (screen - mView.Size) / 2;
    }
}
