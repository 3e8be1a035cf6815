using System.Globalization;
using Com.Base;
using Com.Main;
using Engine.Ui;

namespace Com.Core.UI;

/// <summary>
/// Shows the progress of the start-up. An update moves the bar. Without an update the bar fills by itself after the first report of
/// progress.
/// </summary>
public sealed partial class LoadingPanel : BaseUI, IUpdate
{
    /// <summary>The number of frames in which the bar fills by itself.</summary>
    private const float FillFrames = 10;

    [View] public Label m_Progress = null!;
    [View] public RectTransform m_ProgressBar = null!;
    [View] public RectTransform m_Background = null!;
    [View] public SceneObject m_gameLoading = null!;

    [View(Optional = true)] private Image? m_Splash;

    private float value = -1; // below 0 until the bar was drawn for the first time
    private bool isSimulated = true;
    private bool isFilling;
    private Action? progressCallBack;
    private float progressDelayTime;

    public bool IsShow { get; private set; }

    /// <summary>How much of the bar is full, from 0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value == this.value && value < 1)
                return;
            this.value = value;
            m_Progress.Text = (value * 100).ToString("F2", CultureInfo.InvariantCulture) + "%";
            m_ProgressBar.SceneObject.SetActive(value > 0);
            // The bar is at least as long as it is high: its round ends need that room.
            var fullWidth = m_Background.Size.X - m_ProgressBar.AnchoredPosition.X * 2;
            m_ProgressBar.SizeDelta = m_ProgressBar.SizeDelta with { X = Math.Max(fullWidth * value, m_ProgressBar.Size.Y) };
        }
    }

    /// <summary>Shows the empty bar from the beginning, behind the splash.</summary>
    public override void Initialize()
    {
        base.Initialize();
        Value = 0;
    }

    public override void SetRender(bool isShow)
    {
        if (isShow && !IsShow)
            Value = 0;
        if (isShow)
            Game.Services.ResourceManager.LoadPublisherSplash(m_Splash);
        else
            m_Splash?.SceneObject.SetActive(false);
        IsShow = isShow;
        Debug.Log($"isShow:{isShow}");
        base.SetRender(isShow);
    }

    [ForScripts]
    public void Show() => SetRender(true);

    public void Hide() => SetRender(false);

    public void ClosePanel() => Hide();

    public void ShowProgressBar(bool active)
    {
        m_Progress.SceneObject.SetActive(active);
        m_Background.SceneObject.SetActive(active);
    }

    /// <summary>Hides the bar while a film fills the screen.</summary>
    public void ShowGameCG(bool active)
    {
        SetRender(true);
        m_gameLoading.SetActive(!active);
    }

    public void ShowGameLoading() => ShowGameCG(false);

    [ForScripts]
    public void ShowLevelLoading()
    {
        // Rooms have a curtain of their own.
    }

    public void InitData()
    {
    }

    /// <summary>Reports progress, which lets the bar fill by itself. During an update it has no effect.</summary>
    public void UpdateProgress(float current, float next)
    {
        Debug.Log($"UpdateProgress:{current},{next}");
        isFilling |= AppFacade.getInstance().GameMgr is not { startUpdate: true };
    }

    /// <summary>Sets a text about the progress.</summary>
    /// <param name="isSimulated">Whether the bar fills without real progress. When this changes the bar begins at zero.</param>
    /// <param name="overrideValue">Shows the text in place of the percentage.</param>
    public void ShowTips(string tips, bool isSimulated, bool overrideValue = false)
    {
        if (overrideValue)
            m_Progress.Text = tips;
        if (isSimulated == this.isSimulated)
            return;
        this.isSimulated = isSimulated;
        value = 0;
    }

    public void CloseWait(float delay = 0)
    {
        UpdateProgress(Value, 1);
        ClosePanel();
    }

    /// <summary>Sets what is called when the bar has been full for some seconds.</summary>
    public void SetEndCallBack(Action callBack, float delayTime) => (progressCallBack, progressDelayTime) = (callBack, delayTime);

    public void Update()
    {
        if (isFilling && value < 1 && AppFacade.getInstance().GameMgr is not { startUpdate: true })
            Value += 1 / FillFrames;
        if (value < 1 || progressCallBack is not { } next)
            return;
        progressDelayTime -= GameTime.RealDelta;
        if (progressDelayTime > 0)
            return;
        progressCallBack = null;
        next();
    }
}
