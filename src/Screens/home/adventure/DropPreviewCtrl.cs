using System.Numerics;

namespace Screens.Home;

/// <summary>What a chapter can drop: from its boss, from elites and from everything else.</summary>
public sealed partial class DropPreviewCtrl : Component
{
    [View] private Label mDropTitleText = null!, mBigRewardTitle = null!, mMiddleRewardTitle = null!, mSmallRewardTitle = null!;
    [View] private ButtonCtrl mRuleCloseBtn = null!;
    [View] private RectTransform mDropBgImgRect = null!, mBigRewardBgImgRect = null!, mBigScrollRect = null!, mMiddleRewardObj = null!, mSmallRewardObj = null!;
    [View] private Transform mBigRewardTran = null!, mMiddleRewardTran = null!, mSmallRewardTran = null!;
    [View] private UIPageScroll mMiddleUIPage = null!, mSmallUIPage = null!;

    private PropCells small = null!, middle = null!, big = null!;

    /// <summary>The player has pressed its button.</summary>
    public Action? CloseClick { get; set; }

    private static LanguageManager Texts => LanguageManager.Instance;

    private GridLayout mBigRewardGrid => mBigRewardTran.SceneObject.GetComponent<GridLayout>()!;

    /// <summary>Hidden until something is to be shown.</summary>
    public void Init()
    {
        SceneObject.SetActive(false);
        mRuleCloseBtn.onClick = () => CloseClick?.Invoke();
        (small, middle, big) = (new(mSmallRewardTran.SceneObject), new(mMiddleRewardTran.SceneObject), new(mBigRewardTran.SceneObject));
    }

    public void Open(int showType, int stage)
    {
        SceneObject.SetActive(true);
        var week = LocalSave.Instance.RunData.GetCurWeeks(0);
        ShowTexts(week, stage);
        Show(0, small, mSmallUIPage);
        Show(1, middle, mMiddleUIPage);
        if (Show(2, big, null) is > 0 and var count)
            Arrange(rows: count > mBigRewardGrid.Columns ? 2 : 1);

        int Show(int type, PropCells cells, UIPageScroll? pages)
        {
            var drops = LocalModelManager.Instance.DropRewardShow.GetConf(showType, week, stage, type)?.Reward1 ?? [];
            cells.Show(Array.ConvertAll(drops, static drop => new LocalSave.RewardData(id: drop.IntValue)));
            pages?.UpdatePages();
            pages?.CurrentPage = 0;
            return drops.Length;
        }
    }

    public void Close() => SceneObject.SetActive(false);

    private void ShowTexts(int week, int stage)
    {
        var (journey, chapter) = (Text("第几周目", week + 1), Text("第几章", stage));
        mDropTitleText.Text = Texts.IsNeedRightToLeft ? chapter + Texts.WordGap + journey : journey + Texts.WordGap + chapter;
        mBigRewardTitle.Text = Text("Boss掉落展示");
        mMiddleRewardTitle.Text = Text("首领掉落展示");
        mSmallRewardTitle.Text = Text("掉落展示");
    }

    /// <summary>A second row for the boss moves everything below it down.</summary>
    private void Arrange(int rows)
    {
        var isTall = rows > 1;
        mDropBgImgRect.Size = new(662.2f, isTall ? 1043 : 928);
        mBigRewardBgImgRect.Size = new(626.5f, isTall ? 350 : 234);
        mMiddleRewardObj.AnchoredPosition = new(0, isTall ? -228 : -107);
        mSmallRewardObj.AnchoredPosition = new(0, isTall ? -563 : -441);
        var grid = mBigRewardGrid;
        mBigScrollRect.Size = new Vector2(mBigScrollRect.Size.X, grid.CellSize.Y * rows + grid.Spacing.Y * (rows - 1) + grid.Padding.Y + grid.Padding.W);
    }
}
