namespace Screens.Home;

/// <summary>Keys as a bar. What is missing below zero shows on a bar of its own, with another icon.</summary>
public sealed class CurrencyKeyCtrl : Component
{
    private ProgressCtrl? mProgressCtrl;
    private ProgressTextCtrl? mProgressTextCtrl;
    private Image? Image_Key;
    private int mBeforeKey = 1;

    [ForScripts]
    public void SetProgress(int current, int max)
    {
        if (max < 1)
        {
            SdkManager.CrashReport(nameof(CurrencyKeyCtrl), $"SetProgress({current}, {max}) is invalid!");
            return;
        }

        mProgressTextCtrl?.max = max;
        mProgressTextCtrl?.current = Math.Max(0, current);
        if (current < 1)
            mProgressTextCtrl?.SetText((-current).ToString());
        mProgressCtrl?.Value = Math.Max(0, -current) / (float)max;
        if ((long)current * mBeforeKey >= 1)
            return;
        mBeforeKey = current;
        SpriteManager.GetUICommon(current < 0 ? "Currency_Key2" : "Currency_Key", Image_Key);
    }

    [ForScripts]
    public void SetProgress(string text)
    {
        // It shows keys, no words.
    }

    protected override void Awake()
    {
        mProgressCtrl = SceneObject.Find("fg/ProgressBar")?.GetComponent<ProgressCtrl>();
        mProgressTextCtrl = SceneObject.Find("fg/ProgressTextBar")?.GetComponent<ProgressTextCtrl>();
        Image_Key = SceneObject.Find("fg/Image/Image")?.GetComponent<Image>();
    }
}

/// <summary>Experience as a bar.</summary>
public sealed class CurrencyExpCtrl : Component
{
    private ProgressTextCtrl? mProgressTextCtrl;

    [ForScripts]
    public void SetProgress(int current, int max)
    {
        if (max < 1)
        {
            SdkManager.CrashReport(nameof(CurrencyExpCtrl), $"SetProgress({current}, {max}) is invalid!");
            return;
        }

        mProgressTextCtrl?.current = current;
        mProgressTextCtrl?.max = max;
    }

    protected override void Awake() => mProgressTextCtrl = SceneObject.Find("fg/ProgressTextBar")?.GetComponent<ProgressTextCtrl>();
}
