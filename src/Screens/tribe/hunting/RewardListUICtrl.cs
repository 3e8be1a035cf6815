using System.Numerics;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>A small window that lists rewards which the player has got, or can get.</summary>
public abstract partial class RewardListUICtrl(WindowID window) : MediatorCtrlBase
{
    private const int ExperienceType = 3; // a type of rewards
    private const int NumberSize = 30, MaxLargeCells = 3, NamedColumns = 4;
    private const float LargeCellSize = 156, NamedCellSize = 116, MinPadding = 10, Gap = 14, NameHeight = 52;

    /// <summary>Of more rewards than these only the first are large and have names. The others are small, so that all are seen at once.</summary>
    private const int MaxNamedCells = 8;

    private const int SmallNumberSize = 24, MaxSmallColumns = 6;
    private const float SmallCellSize = 80;

    /// <summary>How high the list can be. What lies below is scrolled to.</summary>
    private const float MaxListHeight = 730;

    /// <summary>What the heading and the button take of the window's height, and how high it is at least for a fine piece that is shown large.</summary>
    private const float BordersHeight = 220, ShowpieceHeight = 640;

    [View] private ButtonCtrl ShadowCloseBtn = null!, CloseBtn = null!, SureBtn = null!;
    [View] private Label TitleText = null!, SureText = null!;
    [View] private RectTransform Sheet = null!;
    [View] protected ScrollView mItemScroll = null!;
    [View] protected RewardZhanShiOne RewardCopyItem = null!;

    /// <summary>The cells of the rewards.</summary>
    protected CopiedCells<RewardZhanShiOne> Cells { get; private set; } = null!;

    protected IReadOnlyList<LocalSave.RewardData> ShownRewards { get; private set; } = [];

    /// <summary>How high the heading lies above the middle of the screen.</summary>
    protected float SheetTop => Sheet.AnchoredPosition.Y + Sheet.SizeDelta.Y / 2;

    /// <summary>The ids of the texts of the heading and of the button.</summary>
    protected virtual (string Title, string Sure) Words => ("奖励", "确定");

    public override void OnLanguageChange()
    {
        TitleText.Text = Text(Words.Title);
        SureText.Text = Text(Words.Sure);
    }

    /// <summary>Turns experience into a currency, since only currencies and items have an icon.</summary>
    protected static LocalSave.RewardData WithCurrencyIcon(LocalSave.RewardData reward) =>
        reward.type == ExperienceType ? new((int)PropType.eCurrency, Currency.Experience, reward.count) : reward;

    /// <summary>Whether a reward is worth a look of its own before it takes its place in the list.</summary>
    protected virtual bool IsShownLarge(LocalSave.RewardData reward) => reward.IsTreasure();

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
        if (ShownRewards.Count > MaxNamedCells)
            foreach (var cell in Cells.Shown.Skip(MaxLargeCells))
            {
                cell.SetName("");
                cell.SetNumTextSize(SmallNumberSize);
            }

        ArrangeCells();
        mItemScroll.VerticalPosition = 1;
    }

    /// <summary>Puts the rewards into rows, which lie in the middle.</summary>
    private void ArrangeCells()
    {
        if (mItemScroll.Content?.SceneObject.GetComponent<GridLayout>() is not { } grid)
            return;
        var listHeight = ShownRewards.Count > MaxNamedCells ? ArrangeHeap(grid) : ArrangeNamed(grid);
        var height = BordersHeight + 2 * MinPadding + Math.Min(listHeight, MaxListHeight);
        var hasShowpiece = ShownRewards.Any(IsShownLarge);
        Sheet.SizeDelta = Sheet.SizeDelta with { Y = hasShowpiece ? Math.Max(height, ShowpieceHeight) : height };
        var freeHeight = Sheet.SizeDelta.Y - BordersHeight - listHeight;
        grid.Padding = grid.Padding with { Y = Math.Max(MinPadding, freeHeight / 2) };
    }

    /// <summary>Gives each reward a cell with its name, in rows that are equally long. If there are only a few, they are larger.</summary>
    /// <returns>The height of the list.</returns>
    private float ArrangeNamed(GridLayout grid)
    {
        grid.Head = default;
        var rows = Math.Max(1, (ShownRewards.Count + NamedColumns - 1) / NamedColumns);
        grid.Columns = Math.Max(1, (ShownRewards.Count + rows - 1) / rows);
        grid.CellSize = new(ShownRewards.Count <= MaxLargeCells ? LargeCellSize : NamedCellSize);
        var columnGap = grid.Columns <= MaxLargeCells ? LargeCellSize - grid.CellSize.X + Gap : Gap;
        grid.Spacing = new(columnGap, Gap + NameHeight);
        grid.Padding = grid.Padding with { W = MinPadding + NameHeight };
        return rows * (grid.CellSize.Y + grid.Spacing.Y);
    }

    /// <summary>Puts the best rewards above the others, which share as few rows as they can, all equally long.</summary>
    /// <inheritdoc cref="ArrangeNamed"/>
    private float ArrangeHeap(GridLayout grid)
    {
        var smallCells = ShownRewards.Count - MaxLargeCells;
        var rows = (smallCells + MaxSmallColumns - 1) / MaxSmallColumns;
        grid.Head = new(MaxLargeCells, new(LargeCellSize), new(Gap, Gap + NameHeight));
        grid.Columns = (smallCells + rows - 1) / rows;
        grid.CellSize = new(SmallCellSize);
        grid.Spacing = new(Gap);
        grid.Padding = grid.Padding with { W = MinPadding };
        return LargeCellSize + Gap + NameHeight + rows * (SmallCellSize + Gap);
    }

    private void CloseWindow() => WindowUI.CloseWindow(window);
}
