using Screens.Shared;

namespace Screens.Tribe;

/// <summary>A small window that lists rewards which the player has got, or can get.</summary>
public abstract partial class RewardListUICtrl(WindowID window) : MediatorCtrlBase
{
    private const int ExperienceType = 3; // a type of rewards
    private const int Columns = 4, MaxLargeCells = 3, MaxNamedCells = 8, NumberSize = 30;
    private const float LargeCellSize = 156, SmallCellSize = 116, MinPadding = 10, Gap = 14, NameHeight = 52;

    /// <summary>What the heading and the button take of the window's height.</summary>
    private const float Borders = 220;

    [View] private ButtonCtrl ShadowCloseBtn = null!, CloseBtn = null!, SureBtn = null!;
    [View] private Label TitleText = null!, SureText = null!;
    [View] private ScrollView mItemScroll = null!;
    [View] private RectTransform Panel = null!;
    [View] protected RewardZhanShiOne RewardCopyItem = null!;

    private float fullHeight;

    /// <summary>The cells of the rewards.</summary>
    protected CopiedCells<RewardZhanShiOne> Cells { get; private set; } = null!;

    protected IReadOnlyList<LocalSave.RewardData> ShownRewards { get; private set; } = [];

    /// <summary>Names take the room of a third row.</summary>
    private bool HasNames => ShownRewards.Count <= MaxNamedCells;

    /// <summary>The ids of the texts of the heading and of the button.</summary>
    protected virtual (string Title, string Sure) Words => ("奖励", "确定");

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
        fullHeight = Panel.Size.Y;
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
            cell.InitData(reward);
            cell.SetNumTextSize(NumberSize);
            cell.ShowsName = HasNames;
        });
        ArrangeCells();
        mItemScroll.VerticalPosition = 1;
    }

    /// <summary>
    /// Puts the rewards into rows, which lie in the middle. If there are only a few, they are larger, and the window is lower, unless a fine
    /// piece is to be shown large.
    /// </summary>
    private void ArrangeCells()
    {
        if (mItemScroll.Content?.SceneObject.GetComponent<GridLayout>() is not { } grid)
            return;
        grid.Columns = Math.Clamp(ShownRewards.Count, 1, Columns);
        grid.CellSize = new(ShownRewards.Count <= MaxLargeCells ? LargeCellSize : SmallCellSize);
        var nameHeight = HasNames ? NameHeight : 0;
        grid.Spacing = new(Gap, Gap + nameHeight);
        var rows = (ShownRewards.Count + Columns - 1) / Columns;
        var rowsHeight = rows * (grid.CellSize.Y + grid.Spacing.Y);
        var needsRoom = ShownRewards.Any(static reward => reward.IsEpicEquipment());
        Panel.Size = Panel.Size with { Y = needsRoom ? fullHeight : Math.Min(fullHeight, Borders + rowsHeight + 2 * MinPadding) };
        var freeHeight = Panel.Size.Y - Borders - rowsHeight;
        grid.Padding = grid.Padding with { Y = Math.Max(MinPadding, freeHeight / 2), W = MinPadding + nameHeight };
    }

    private void CloseWindow() => WindowUI.CloseWindow(window);
}
