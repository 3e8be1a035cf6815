namespace Screens.Shared;

/// <summary>The small sign over a chest that shows the time until the next free draw or video.</summary>
public sealed partial class CountDownCtrl : Component
{
    private const float XBesidePicture = 62, XInMiddle = 36;

    [View] private SceneObject child = null!;
    [View(Optional = true)] private Image? AdvImg;
    [View] private Label Text_Time = null!;

    private string shownTime = "";

    /// <param name="isClock">Whether it counts the time to a free draw.</param>
    /// <param name="isVideo">Whether it counts the time to a video.</param>
    public void Show(bool isClock, bool isVideo)
    {
        child.SetActive(isClock);
        AdvImg?.SceneObject.SetActive(isVideo && !isClock);
        PlaceText(isBesidePicture: isClock || isVideo && AdvImg is not null);
    }

    public void SetTextFree() => Text_Time.Text = Text("商店_免费抽取");

    public void SetVideoFree()
    {
        Text_Time.Text = Text("商店_广告抽取");
        PlaceText(isBesidePicture: false);
    }

    public void Refresh(long seconds) => Text_Time.Text = shownTime = Amounts.TimeLeft(seconds);

    /// <param name="percent">How much of the time has passed. It is not shown.</param>
    [ForScripts]
    public void Refresh(long seconds, float percent) => Refresh(seconds);

    /// <summary>The time that was shown last, also while the sign says something else.</summary>
    [ForScripts]
    public string GetTimeString() => shownTime;

    private void PlaceText(bool isBesidePicture)
    {
        Text_Time.Rect.AnchoredPosition = Text_Time.Rect.AnchoredPosition with { X = isBesidePicture ? XBesidePicture : XInMiddle };
        Text_Time.Align = Text_Time.Align with { X = isBesidePicture ? 0 : 0.5f };
    }
}
