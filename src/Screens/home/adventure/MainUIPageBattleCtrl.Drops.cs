using System.Numerics;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Save;
using Game.Ui;

namespace Screens.Home;

/// <summary>What a chapter can drop: from its boss, from elites and from everything else. Meanwhile the pages stay.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    private const string BackStep = "dropRule";

    [View] private SceneObject mDropRulePart = null!;
    [View] private Label mDropTitleText = null!, mBigRewardTitle = null!, mMiddleRewardTitle = null!, mSmallRewardTitle = null!;
    [View] private ButtonCtrl mRuleCloseBtn = null!;
    [View] private RectTransform mDropBgImgRect = null!, mBigRewardBgImgRect = null!, mBigScrollRect = null!, mMiddleRewardObj = null!, mSmallRewardObj = null!;
    [View] private Transform mBigRewardTran = null!, mMiddleRewardTran = null!, mSmallRewardTran = null!;
    [View] private UIPageScroll mMiddleUIPage = null!, mSmallUIPage = null!;

    private GridLayout mBigRewardGrid => mBigRewardTran.SceneObject.GetComponent<GridLayout>()!;

    private LocalViewObjectPool? mPool;
    private Action? ResCallBack;

    public void OnOpenDropRule(int showType, int stage)
    {
        if (mPool is null)
        {
            ResCallBack = () => OnOpenDropRule(showType, stage);
            return;
        }

        mPool.Collect<PropOneEquip>();
        mDropRulePart.SetActive(true);
        AddEscapeAction(BackStep, ClosePreview);
        var week = LocalSave.Instance.RunData.GetCurWeeks(0);
        var (journey, chapter) = (Texts.GetLanguageByTID("第几周目", week + 1), Texts.GetLanguageByTID("第几章", stage));
        mDropTitleText.Text = Texts.IsNeedRightToLeft ? chapter + GetCommaStr() + journey : journey + GetCommaStr() + chapter;
        Show(0, mSmallRewardTran, mSmallUIPage);
        Show(1, mMiddleRewardTran, mMiddleUIPage);
        if (Show(2, mBigRewardTran, null) is > 0 and var count)
            Arrange(rows: count > mBigRewardGrid.Columns ? 2 : 1);
        SetAnotherScrollRect(false);

        int Show(int type, Transform parent, UIPageScroll? pages)
        {
            var drops = Tables.DropRewardShow.GetConf(showType, week, stage, type)?.Reward1 ?? [];
            foreach (var drop in drops)
                if (mPool.DeQueue<PropOneEquip>() is { } cell)
                {
                    GameTools.SetParentNormal(cell.SceneObject, parent);
                    cell.InitEquip(drop.IntValue, 0);
                }

            pages?.UpdatePages();
            pages?.CurrentPage = 0;
            return drops.Length;
        }
    }

    public string GetCommaStr() => Texts.WordGap;

    /// <summary>Lets the finger turn the pages of the home screen, or not.</summary>
    public void SetAnotherScrollRect(bool value) => mInsideCtrl.anotherScrollRect?.UseDrag = value;

    private void InitPreview()
    {
        mDropRulePart.SetActive(false);
        mRuleCloseBtn.onClick = ClosePreview;
        UIResourceCreator.Instance.GetPropOneEquip(Transform, cell =>
        {
            if (cell is null || !this.Exists())
                return;
            cell.SceneObject.SetActive(false);
            mPool = LocalViewObjectPool.Create(SceneObject);
            mPool.CreateCache<PropOneEquip>(cell.SceneObject);
            ResCallBack?.Invoke();
            ResCallBack = null;
        });
    }

    private void ClosePreview()
    {
        ResCallBack = null;
        mDropRulePart.SetActive(false);
        SetAnotherScrollRect(true);
        RemoveEscapeAction(BackStep);
    }

    private void ShowPreviewTexts()
    {
        mBigRewardTitle.Text = Texts.GetLanguageByTID("Boss掉落展示");
        mMiddleRewardTitle.Text = Texts.GetLanguageByTID("首领掉落展示");
        mSmallRewardTitle.Text = Texts.GetLanguageByTID("掉落展示");
        ZhouMuText.Text = Texts.GetLanguageByTID("周目");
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
