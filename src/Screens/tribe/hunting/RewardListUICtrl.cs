using System.Numerics;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>A small window that lists rewards which the player has got, or can get.</summary>
public abstract partial class RewardListUICtrl(WindowID window) : MediatorCtrlBase
{
    private const int ExperienceType = 3; // a type of rewards
    private const int UsualColumns = 4, MaxColumns = 5, MaxLargeCells = 3, NumberSize = 30;
    private const float LargeCellSize = 156, SmallCellSize = 116, MinPadding = 10, Gap = 14, NameHeight = 52;

    private const float UsualWidth = 620, MaxWidth = 704;

    /// <summary>How many rows the window has room for. Others are scrolled to.</summary>
    private const int MaxRows = 4;

    /// <summary>What the heading and the button take of the window's height, and how high it is at least for a fine piece that is shown large.</summary>
    private const float BordersHeight = 220, ShowpieceHeight = 640;

    [View] private ButtonCtrl ShadowCloseBtn = null!, CloseBtn = null!, SureBtn = null!;
    [View] private Label TitleText = null!, SureText = null!;
    [View] private RectTransform Sheet = null!;
    [View] protected ScrollView mItemScroll = null!;
    [View] private PassingBar PassingBar = null!;
    [View] protected RewardZhanShiOne RewardCopyItem = null!;

    /// <summary>The cells of the rewards.</summary>
    protected CopiedCells<RewardZhanShiOne> Cells { get; private set; } = null!;

    protected IReadOnlyList<LocalSave.RewardData> ShownRewards { get; private set; } = [];

    /// <summary>The ids of the texts of the heading and of the button.</summary>
    protected virtual (string Title, string Sure) Words => ("奖励", "确定");

    /// <summary>Whether the player has got the rewards already, so that the window only tells of them.</summary>
    protected virtual bool OnlyTells => true;

    public override void OnLanguageChange()
    {
        TitleText.Text = ShowLieRewardProxy.Arguments?.Title ?? Text(Words.Title);
        SureText.Text = Text(Words.Sure);
    }

    /// <summary>Turns experience into a currency, since only currencies and items have an icon.</summary>
    protected static LocalSave.RewardData WithCurrencyIcon(LocalSave.RewardData reward) =>
        reward.type == ExperienceType ? new((int)PropType.eCurrency, Currency.Experience, reward.count) : reward;

    protected override void OnInit()
    {
        Cells = new(RewardCopyItem, mItemScroll.Content!.SceneObject);
        ClosePanelAction = CloseBtn.onClick = ShadowCloseBtn.onClick = CloseWindow;
        SureBtn.onClick = () =>
        {
            OnConfirmed();
            CloseWindow();
        };
    }

    protected override void OnClose() => Mvc.Patterns.Facade.Instance.RemoveProxy(ShowLieRewardProxy.NAME);

    protected virtual void OnConfirmed()
    {
    }

    protected void Show(IEnumerable<LocalSave.RewardData> rewards)
    {
        ShownRewards = [.. rewards.Select(WithCurrencyIcon)];
        Cells.Show(ShownRewards, (cell, reward) =>
        {
            cell.Transform.LocalScale = Vector3.One; // it may have been closed while it grew
            cell.InitData(reward);
            cell.SetNumTextSize(NumberSize);
        });
        ArrangeCells();
        mItemScroll.VerticalPosition = 1;
        if (OnlyTells)
            PassingBar.RunFor(ShownRewards);
        else
            PassingBar.Stop();
    }

    /// <summary>
    /// Puts the rewards into rows, which lie in the middle. If there are only a few, they are larger. If there are many, the window is wider.
    /// </summary>
    private void ArrangeCells()
    {
        if (mItemScroll.Content?.SceneObject.GetComponent<GridLayout>() is not { } grid)
            return;
        var isWide = ShownRewards.Count > UsualColumns * MaxRows;
        var columns = isWide ? MaxColumns : UsualColumns;
        grid.Columns = Math.Clamp(ShownRewards.Count, 1, columns);
        grid.CellSize = new(ShownRewards.Count <= MaxLargeCells ? LargeCellSize : SmallCellSize);
        grid.Spacing = new(Gap, Gap + NameHeight);
        var rows = (ShownRewards.Count + columns - 1) / columns;
        var rowHeight = grid.CellSize.Y + grid.Spacing.Y;
        var height = BordersHeight + 2 * MinPadding + Math.Min(rows, MaxRows) * rowHeight;
        var hasShowpiece = ShownRewards.Any(static reward => reward.IsTreasure());
        Sheet.SizeDelta = new(isWide ? MaxWidth : UsualWidth, hasShowpiece ? Math.Max(height, ShowpieceHeight) : height);
        var freeHeight = Sheet.SizeDelta.Y - BordersHeight - rows * rowHeight;
        grid.Padding = grid.Padding with { Y = Math.Max(MinPadding, freeHeight / 2), W = MinPadding + NameHeight };
    }

    private void CloseWindow() => WindowUI.CloseWindow(window);
}
