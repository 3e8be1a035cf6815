using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>What a stage can drop: from its boss, from elites and from everything else.</summary>
public sealed partial class DropPreviewCtrl : Component
{
    private const int Season = 3, Season2 = 4, Defence = 5;
    private const int SmallDrops = 0, MiddleDrops = 1, BossDrops = 2;
    private const float Width = 662.2f, GroupWidth = 626.5f;

    /// <summary>Where the groups stand if the boss's drops fill one row, and if they fill two.</summary>
    private static readonly (float SheetHeight, float BossHeight, float MiddleY, float SmallY)
        oneRowLayout = (928, 234, -107, -441), twoRowLayout = (1043, 350, -228, -563);

    /// <summary>
    /// The height of the bars above and below the sheet, the distance from its node up to its top, and how far its middle lies below the
    /// middle of the screen.
    /// </summary>
    private const float BarsHeight = 330, TopOffset = 230, MiddleOffset = 22;

    /// <summary>How much higher than the boss's drops the sheet is, and the group around them, if other groups are missing.</summary>
    private const float SheetMargin = 290, GroupMargin = 90;

    [View] private Label mDropTitleText = null!, mBigRewardTitle = null!, mMiddleRewardTitle = null!, mSmallRewardTitle = null!;
    [View] private ButtonCtrl mRuleCloseBtn = null!;
    [View] private RectTransform Sheet = null!, mDropBgImgRect = null!, mBigRewardBgImgRect = null!,
        mBigScrollRect = null!, mMiddleRewardObj = null!, mSmallRewardObj = null!;
    [View] private Transform mBigRewardTran = null!, mMiddleRewardTran = null!, mSmallRewardTran = null!;
    [View] private UIPageScroll mMiddleUIPage = null!, mSmallUIPage = null!;

    private PropCells smallCells = null!, middleCells = null!, bigCells = null!;

    /// <summary>Called when the player presses the button that closes the preview, or the back key.</summary>
    public Action? CloseRequested { get; set; }

    private static LanguageManager Texts => LanguageManager.Instance;

    private GridLayout BigRewardGrid => mBigRewardTran.SceneObject.GetComponent<GridLayout>()!;

    /// <summary>Prepares the preview, which stays hidden until it is opened.</summary>
    public void Init()
    {
        SceneObject.SetActive(false);
        mRuleCloseBtn.onClick = () => CloseRequested?.Invoke();
        smallCells = new(mSmallRewardTran.SceneObject);
        middleCells = new(mMiddleRewardTran.SceneObject);
        bigCells = new(mBigRewardTran.SceneObject);
    }

    /// <param name="week">The journey, the week of a season or the round of a defence; -1 for the player's journey.</param>
    /// <param name="chapter">The number of the chapter within its journey, for the title; -1 if it is the same as the stage.</param>
    public void Open(int showType, int stage, int week = -1, int chapter = -1)
    {
        SceneObject.SetActive(true);
        BackKey.Instance.Add(CloseRequested);
        week = week < 0 ? Save.RunData.GetCurWeeks(Station.Story) : week;
        ShowTexts(showType, week, chapter < 0 ? stage : chapter);
        var hasSmall = Show(SmallDrops, mSmallRewardObj, smallCells, mSmallUIPage) >= 0;
        var hasMiddle = Show(MiddleDrops, mMiddleRewardObj, middleCells, mMiddleUIPage) >= 0;
        var bossDrops = Show(BossDrops, mBigRewardBgImgRect, bigCells, pages: null);
        if (bossDrops > 0)
            ArrangeGroups(bossDrops, hasAllGroups: hasSmall && hasMiddle);

        // Shows a group of drops. Returns how many there are, or -1 if the table has no such group.
        int Show(int type, RectTransform group, PropCells cells, UIPageScroll? pages)
        {
            var row = Tables.DropRewardShow.GetConf(showType, week, stage, type);
            group.SceneObject.SetActive(row is not null);
            var drops = GetRewardDataList(row?.Reward1 ?? []);
            cells.Show(drops);
            SpreadEvenly(group.SceneObject.GetComponentInChildren<GridLayout>(alsoInactive: true)!, drops.Count);
            pages?.UpdatePages();
            pages?.CurrentPage = 0;
            return row is null ? -1 : drops.Count;
        }
    }

    public void Close()
    {
        SceneObject.SetActive(false);
        BackKey.Instance.Remove(CloseRequested);
    }

    /// <summary>Makes all rows of a group about equally long. They stand in the middle.</summary>
    private static void SpreadEvenly(GridLayout grid, int count)
    {
        const int MostColumns = 5;
        var rows = Math.Max(1, (count + MostColumns - 1) / MostColumns);
        grid.Columns = (count + rows - 1) / rows;
    }

    private static List<LocalSave.RewardData> GetRewardDataList(DBCKeyValue[] drops) =>
        drops.Select(static drop => new LocalSave.RewardData(drop.KeyInt, drop.IntValue)).BestFirst();

    private void ShowTexts(int showType, int week, int stage)
    {
        var journey = Text("第几周目", week + 1);
        var chapter = Text("第几章", stage);
        mDropTitleText.Text = showType switch
        {
            Season or Season2 => Text($"赛季章节_{stage}名称"),
            Defence => Text($"保卫部落_{week}"),
            _ => Texts.IsNeedRightToLeft ? chapter + Texts.WordGap + journey : journey + Texts.WordGap + chapter,
        };
        mBigRewardTitle.Text = Text(showType switch { Season or Season2 => "赛场掉落展示", Defence => "战场掉落展示", _ => "Boss掉落展示" });
        mMiddleRewardTitle.Text = Text("首领掉落展示");
        mSmallRewardTitle.Text = Text("掉落展示");
    }

    /// <summary>
    /// Makes room for the drops of the boss. A second row of them moves the other groups down. If there are not both other groups, the boss
    /// gets up to four rows.
    /// </summary>
    private void ArrangeGroups(int count, bool hasAllGroups)
    {
        var grid = BigRewardGrid;
        var neededRows = (count + grid.Columns - 1) / grid.Columns;
        var rows = hasAllGroups ? Math.Min(neededRows, 2) : Math.Clamp(neededRows, 2, 4);
        var height = grid.CellSize.Y * rows + grid.Spacing.Y * (rows - 1) + grid.Padding.Y + grid.Padding.W;
        mBigScrollRect.Size = mBigScrollRect.Size with { Y = height };
        if (!hasAllGroups)
        {
            SetHeights(sheet: height + SheetMargin, bossGroup: height + GroupMargin);
            return;
        }

        var layout = rows > 1 ? twoRowLayout : oneRowLayout;
        SetHeights(layout.SheetHeight, layout.BossHeight);
        mMiddleRewardObj.AnchoredPosition = new(0, layout.MiddleY);
        mSmallRewardObj.AnchoredPosition = new(0, layout.SmallY);
    }

    private void SetHeights(float sheet, float bossGroup)
    {
        mDropBgImgRect.Size = new(Width, sheet);
        mBigRewardBgImgRect.Size = new(GroupWidth, bossGroup);
        FitSheet(sheet);
    }

    /// <summary>Puts the sheet in the middle, and shrinks it if the screen is too low for it.</summary>
    private void FitSheet(float height)
    {
        var scale = MathF.Min(1, (((RectTransform)Transform).Size.Y - BarsHeight) / height);
        Sheet.LocalScale = new(scale, scale, 1);
        Sheet.AnchoredPosition = new(0, (height / 2 - TopOffset) * scale - MiddleOffset);
    }
}
