namespace Screens.Shared;

/// <summary>A panel with the boxes that the wishes of an event open.</summary>
public sealed partial class WishBoxes : Component
{
    [View] private Label FestivalBoxTitleText = null!;
    [View] private ButtonCtrl FestivalBoxCloseBtn = null!, RewardShowCloseBtn = null!;
    [View] private SceneObject FestivalBoxParent = null!, RewardBoxTran = null!,
        RewardBoxCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ScrollView RewardShowScroll = null!;

    private RewardTips rewardTips = null!;
    private ScoreBoxStrip strip = null!;
    private Sheet sheet = null!;
    private int boxType;

    /// <param name="type">The kind of points that wishes bring in this event.</param>
    public void Open(int type, [TextId] string title)
    {
        boxType = type;
        FestivalBoxTitleText.Text = Text(title);
        sheet.Open();
        strip.Show(boxType);
    }

    /// <summary>Updates the boxes, after one was claimed or another wish was made.</summary>
    public void Refresh()
    {
        if (sheet.IsOpen)
            strip.Show(boxType);
    }

    public void Close() => sheet.Close();

    protected override void Awake()
    {
        rewardTips = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        strip = new(RewardBoxTran, RewardBoxCopy, mProgress, rewardTips);
        sheet = new(FestivalBoxParent, FestivalBoxCloseBtn) { Closed = rewardTips.Hide };
    }
}
