/*
 * Two bars that are driven from outside through SetProgress, once Awake has looked up their parts
 * by path. Both report a maximum below 1 and keep what they showed before. The key bar also
 * accepts a negative amount, which means debt.
 */
namespace Screens.Home;

/// <summary>Shows the player's keys as a bar. If he owes keys, another bar and another icon show how many.</summary>
public sealed class CurrencyKeyCtrl : Component
{
    private ProgressCtrl? progressBar;
    private ProgressTextCtrl? progressTextCtrl;
    private Image? keyIcon;
    /// <summary>
    /// Begins positive, so a first positive amount leaves the icon that the prefab already has.
    /// </summary>
    private int shownKeys = 1;

    [ForScripts]
    public void SetProgress(int current, int max)
    {
        if (max < 1)
        {
            SdkManager.CrashReport(nameof(CurrencyKeyCtrl), $"SetProgress({current}, {max}) is invalid!");
            return;
        }

        progressTextCtrl?.max = max;
        progressTextCtrl?.current = Math.Max(0, current);
        // With -3 of 20 keys, the text bar stands at 0 but reads 3, and the debt bar fills to 3 /
        // 20 = 0.15. With keys in hand the debt bar is empty.
        if (current < 1)
            progressTextCtrl?.SetText((-current).ToString());
        progressBar?.Value = Math.Max(0, -current) / (float)max;
        // The icon is loaded again only when the sign changes; 0 has no sign of its own, so it
        // always sets the normal key.
        var isSameIcon = current != 0 && Math.Sign(current) == Math.Sign(shownKeys);
        if (isSameIcon)
            return;
        shownKeys = current;
        SpriteManager.GetUICommon(current < 0 ? "Currency_Key2" : "Currency_Key", keyIcon);
    }

    [ForScripts]
    public void SetProgress(string text)
    {
        // The bar shows only numbers.
    }

    protected override void Awake()
    {
        progressBar = SceneObject.Find("fg/ProgressBar")?.GetComponent<ProgressCtrl>();
        progressTextCtrl = SceneObject.Find("fg/ProgressTextBar")?.GetComponent<ProgressTextCtrl>();
        keyIcon = SceneObject.Find("fg/Image/Image")?.GetComponent<Image>();
    }
}

/// <summary>Shows the player's experience as a bar.</summary>
public sealed class CurrencyExpCtrl : Component
{
    private ProgressTextCtrl? progressTextCtrl;

    [ForScripts]
    public void SetProgress(int current, int max)
    {
        if (max < 1)
        {
            SdkManager.CrashReport(nameof(CurrencyExpCtrl), $"SetProgress({current}, {max}) is invalid!");
            return;
        }

        progressTextCtrl?.current = current;
        progressTextCtrl?.max = max;
    }

    protected override void Awake() => progressTextCtrl = SceneObject.Find("fg/ProgressTextBar")?.GetComponent<ProgressTextCtrl>();
}
