using Com.Base;
using Com.Define;
using Com.Delegate;
using Com.Res;
using Engine.Ui;
using Game.App;
using Sdk;

namespace Com.Core.UI;

/// <summary>The first thing that the player sees. It asks the web service for news and holds the start until it has faded out.</summary>
public sealed partial class SplashPanel : BaseUI
{
    private const float FadeTime = 1;

    [View] public Label mTitle = null!;
    [View] public Label mNotice = null!;
    [View] public Image mLogoImg = null!;
    [View] public CanvasGroup mCanvasGroup = null!;

    private CallBack? callBack;
    private float delayTime = 3;
    private Sequence? sequence;

    public override void Initialize()
    {
        base.Initialize();
        mTitle.Text = GameConst.ProductName;
        SetRender(true);
        Game.Services.ResourceManager.LoadLogo(mLogoImg);
        Tweens.New().RealTime().Change(FadeTime / 2, part => mLogoImg.Color = Color.White.WithAlpha(part));
        OnCallBack();
    }

    /// <summary>Goes on with the start when the splash has been seen for that many seconds.</summary>
    public void RegisterCallBack(CallBack call, float delay)
    {
        callBack = call;
        delayTime = delay;
        OnCallBack();
    }

    /// <summary>Asks for the server's news; the answer shortens the wait. Without a web service there is nothing to wait for.</summary>
    public void SendAllRequest(Action<HTTPJsonData> answered)
    {
        if (AssetsPath.ServerInfoUrl is not { Length: > 0 } url)
        {
            Shorten();
            return;
        }

        Loader.Instance.StartLoad(url, (_, answer) =>
        {
            if (answer.Error.Length > 0)
                Debug.LogWarning("Request Finished with Error! " + answer.Error);
            else if (answer.Text is not ("" or ['{', ..]))
                Debug.LogWarning("Request Finished with data Error! " + answer.Text);
            else if (HTTPJsonData.Read(answer.Text.Length > 0 ? answer.Text : "{}") is { } news)
            {
                answered(news);
                mNotice.Text = news.NetworkLicense;
            }

            Shorten();
        });
    }

    /// <summary>Begins the wait anew.</summary>
    public void OnCallBack()
    {
        sequence?.Kill();
        if (GameConfig.CloseSphashPanel)
            Finish("0");
        else
            sequence = Tweens.New().RealTime().Wait(delayTime)
                .Change(FadeTime, part => mCanvasGroup.Alpha = 1 - part).Call(() => Finish("1"));
    }

    protected override void Start()
    {
        base.Start();
        Transform.SetAsLastSibling();
    }

    protected override void OnDestroy()
    {
        sequence?.Kill();
        base.OnDestroy();
    }

    private void Shorten()
    {
        delayTime = GameConfig.CloseSphashPanel ? 0 : 1;
        OnCallBack();
    }

    private void Finish(string source)
    {
        SetRender(false);
        SdkManager.Instance.GameCall("StartGameStage", ("source", source));
        var next = callBack;
        callBack = null;
        next?.Invoke();
    }
}
