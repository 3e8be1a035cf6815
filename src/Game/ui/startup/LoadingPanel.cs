using System.Globalization;
using Com.Base;
using Com.Main;
using Engine.Ui;

namespace Com.Core.UI;

/// <summary>Shows how far the start is. An update moves the bar; without one it fills by itself as soon as anything reports.</summary>
public sealed partial class LoadingPanel : BaseUI, IUpdate
{
    /// <summary>The bar is full after so many steps.</summary>
    private const float TotalProgressTime = 10;

    [View] public Label m_Progress = null!;
    [View] public RectTransform m_ProgressBar = null!;
    [View] public RectTransform m_Background = null!;
    [View] public SceneObject m_gameLoading = null!;

    [View(Optional = true)] private Image? m_Splash;

    private float value = -1;
    private bool simulation = true;
    private bool fills;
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
            // A bar shorter than its round ends would be a dent.
            var full = m_Background.Size.X - m_ProgressBar.AnchoredPosition.X * 2;
            m_ProgressBar.SizeDelta = m_ProgressBar.SizeDelta with { X = Math.Max(full * value, m_ProgressBar.Size.Y) };
        }
    }

    /// <summary>Lays it, empty, behind the splash from the beginning.</summary>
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
            Game.Services.ResourceManager.LoadOwnSplash(m_Splash);
        else
            m_Splash?.SceneObject.SetActive(false);
        IsShow = isShow;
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

    /// <summary>Something goes on. While an update runs, that alone moves the bar.</summary>
    public void UpdateProgress(float current, float next) => fills |= AppFacade.getInstance().GameMgr is not { startUpdate: true };

    /// <summary>Says something in place of the percentage, if it is to be read.</summary>
    public void ShowTips(string tips, bool simulation, bool overrideValue = false)
    {
        if (overrideValue)
            m_Progress.Text = tips;
        if (simulation == this.simulation)
            return;
        this.simulation = simulation;
        value = 0;
    }

    public void CloseWait(float delay = 0)
    {
        UpdateProgress(Value, 1);
        ClosePanel();
    }

    /// <summary>Calls when the bar has been full for that many seconds.</summary>
    public void SetEndCallBack(Action callBack, float delayTime) => (progressCallBack, progressDelayTime) = (callBack, delayTime);

    public void Update()
    {
        if (fills && value < 1 && AppFacade.getInstance().GameMgr is not { startUpdate: true })
            Value += 1 / TotalProgressTime;
        if (value < 1 || progressCallBack is not { } next)
            return;
        progressDelayTime -= GameTime.RealDelta;
        if (progressDelayTime > 0)
            return;
        progressCallBack = null;
        next();
    }
}
