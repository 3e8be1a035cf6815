using Com.Base;
using Com.Define;
using Com.Delegate;
using Com.Res;
using Engine.Ui;
using Game.App;
using Sdk;

namespace Com.Core.UI;

/// <summary>
/// The first panel that the player sees. It asks the web service for news. The start-up goes on when the panel has faded out.
/// </summary>
public sealed partial class SplashPanel : BaseUI
{
    private const float FadeSeconds = 1;

    [View] public Label mTitle = null!;
    [View] public Label mNotice = null!;
    [View] public Image mLogoImg = null!;
    [View] public CanvasGroup mCanvasGroup = null!;

    [View] private CanvasGroup mContent = null!;

    private CallBack? callBack;
    private float delayTime = 3; // seconds until the panel fades out
    private Sequence? sequence;

    public override void Initialize()
    {
        base.Initialize();
        mTitle.Text = GameConst.ProductName;
        SetRender(true);
        Game.Services.ResourceManager.LoadLogo(mLogoImg);
        // The sky is there from the first frame on: the loading screen behind it has the same one.
        Tweens.New().InRealTime().Change(FadeSeconds, progress => mContent.Alpha = progress);
        OnCallBack();
    }

    public override void SetRender(bool isShow)
    {
        Debug.Log($"isShow:{isShow}");
        base.SetRender(isShow);
    }

    /// <summary>Sets how the start-up goes on when the splash has been shown for some seconds.</summary>
    public void RegisterCallBack(CallBack call, float delay)
    {
        callBack = call;
        delayTime = delay;
        OnCallBack();
    }

    /// <summary>Asks the web service for news. Its answer shortens the splash, and so does a build without a web service.</summary>
    public void SendAllRequest(Action<HTTPJsonData> answered)
    {
        if (AssetsPath.ServerInfoUrl is not { Length: > 0 } url)
        {
            Shorten();
            return;
        }

        Loader.Instance.StartLoad(url, (_, answer) =>
        {
            if (answer.IsTimedOut)
                Debug.LogWarning("Processing the request Timed Out!");
            else if (answer.Error.Length > 0)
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

    /// <summary>Starts the time of the splash from the beginning.</summary>
    public void OnCallBack()
    {
        sequence?.Kill();
        if (GameConfig.CloseSphashPanel)
            Finish("0");
        else
            sequence = Tweens.New().InRealTime().Wait(delayTime)
                .Change(FadeSeconds, progress => mCanvasGroup.Alpha = 1 - progress).Call(() => Finish("1"));
    }

    protected override void OnDestroy()
    {
        sequence?.Kill();
        base.OnDestroy();
    }

    private void Shorten()
    {
        delayTime = GameConfig.CloseSphashPanel ? 0 : 1;
        // An answer that comes while the panel fades would bring it back.
        var isFading = mCanvasGroup.Alpha is > 0 and < 1;
        if (!isFading)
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
