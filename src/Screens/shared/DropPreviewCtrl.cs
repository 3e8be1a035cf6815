using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>What a stage can drop: from its boss, from elites and from everything else.</summary>
public sealed partial class DropPreviewCtrl : Component
{
    private const int Season = 3, Season2 = 4, Defence = 5;
    private const int SmallDrops = 0, MiddleDrops = 1, BossDrops = 2;
    private const float Width = 662.2f, GroupWidth = 626.5f;

    /// <summary>
    /// What the bars above and below take of the screen, how far the sheet begins
    /// above its node, and how far its middle lies below that of the screen.
    /// </summary>
    private const float BarsHeight = 330, TopOffset = 230, MiddleOffset = 22;

    [View] private Label mDropTitleText = null!, mBigRewardTitle = null!, mMiddleRewardTitle = null!, mSmallRewardTitle = null!;
    [View] private ButtonCtrl mRuleCloseBtn = null!;
    [View] private RectTransform Sheet = null!, mDropBgImgRect = null!, mBigRewardBgImgRect = null!,
        mBigScrollRect = null!, mMiddleRewardObj = null!, mSmallRewardObj = null!;
    [View] private Transform mBigRewardTran = null!, mMiddleRewardTran = null!, mSmallRewardTran = null!;
    [View] private UIPageScroll mMiddleUIPage = null!, mSmallUIPage = null!;

    private PropCells smallCells = null!, middleCells = null!, bigCells = null!;

    /// <summary>Called when the player has pressed its button, or the back key.</summary>
    public Action? CloseRequested { get; set; }

    private static LanguageManager Texts => LanguageManager.Instance;

    private GridLayout BigRewardGrid => mBigRewardTran.SceneObject.GetComponent<GridLayout>()!;

    /// <summary>Hidden until something is to be shown.</summary>
    public void Init()
    {
        SceneObject.SetActive(false);
        mRuleCloseBtn.onClick = () => CloseRequested?.Invoke();
        smallCells = new(mSmallRewardTran.SceneObject);
        middleCells = new(mMiddleRewardTran.SceneObject);
        bigCells = new(mBigRewardTran.SceneObject);
    }

    /// <param name="week">The journey, the week of a season or the round of a defence; the player's journey unless set.</param>
    /// <param name="chapter">What the title calls the stage, where each journey counts its chapters anew.</param>
    public void Open(int showType, int stage, int week = -1, int chapter = -1)
    {
        SceneObject.SetActive(true);
        BackKey.Instance.Add(CloseRequested);
        week = week < 0 ? Save.RunData.GetCurWeeks(Station.Story) : week;
        ShowTexts(showType, week, chapter < 0 ? stage : chapter);
        var hasSmall = Show(SmallDrops, mSmallRewardObj, smallCells, mSmallUIPage) >= 0;
        var hasMiddle = Show(MiddleDrops, mMiddleRewardObj, middleCells, mMiddleUIPage) >= 0;
        var bossDrops = Show(BossDrops, mBigRewardBgImgRect, bigCells, null);
        if (bossDrops > 0)
            ArrangeGroups(bossDrops, hasAllGroups: hasSmall && hasMiddle);

        // Shows a group of drops. Answers how many there are; -1 where the table has no such group.
        int Show(int type, RectTransform group, PropCells cells, UIPageScroll? pages)
        {
            var row = Tables.DropRewardShow.GetConf(showType, week, stage, type);
            group.SceneObject.SetActive(row is not null);
            var drops = GetRewardDataList(row?.Reward1 ?? []);
            cells.Show(drops);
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

    /// <summary>A second row for the boss moves everything below it down. Alone, its group takes up to four.</summary>
    private void ArrangeGroups(int count, bool hasAllGroups)
    {
        var grid = BigRewardGrid;
        var needed = (count + grid.Columns - 1) / grid.Columns;
        var rows = hasAllGroups ? Math.Min(needed, 2) : Math.Clamp(needed, 2, 4);
        var height = grid.CellSize.Y * rows + grid.Spacing.Y * (rows - 1) + grid.Padding.Y + grid.Padding.W;
        mBigScrollRect.Size = mBigScrollRect.Size with { Y = height };
        if (!hasAllGroups)
        {
            SetHeights(sheet: height + 290, bossGroup: height + 90);
        }
        else if (rows > 1)
        {
            SetHeights(sheet: 1043, bossGroup: 350);
            mMiddleRewardObj.AnchoredPosition = new(0, -228);
            mSmallRewardObj.AnchoredPosition = new(0, -563);
        }
        else
        {
            SetHeights(sheet: 928, bossGroup: 234);
            mMiddleRewardObj.AnchoredPosition = new(0, -107);
            mSmallRewardObj.AnchoredPosition = new(0, -441);
        }
    }

    private void SetHeights(float sheet, float bossGroup)
    {
        mDropBgImgRect.Size = new(Width, sheet);
        mBigRewardBgImgRect.Size = new(GroupWidth, bossGroup);
        FitSheet(sheet);
    }

    /// <summary>The sheet lies in the middle, and shrinks where the screen is too short for it.</summary>
    private void FitSheet(float height)
    {
        var scale = MathF.Min(1, (((RectTransform)Transform).Size.Y - BarsHeight) / height);
        Sheet.LocalScale = new(scale, scale, 1);
        Sheet.AnchoredPosition = new(0, (height / 2 - TopOffset) * scale - MiddleOffset);
    }
}
