using Screens.Shared;

namespace Screens.Tribe;

/// <summary>A small window that lists rewards which the player has got, or can get.</summary>
public abstract partial class RewardListUICtrl(WindowID window) : MediatorCtrlBase
{
    private const int ExperienceType = 3; // a type of rewards
    private const int Columns = 4, MaxLargeCells = 3, NumberSize = 30;
    private const float LargeCellSize = 156, SmallCellSize = 116, MinPadding = 10, Gap = 14, NameHeight = 52;

    /// <summary>How high the window is, with the room for two rows, and how many more it can have. Others are scrolled to.</summary>
    private const float LeastHeight = 640, LeastRows = 2, MaxMoreRows = 2;

    [View] private ButtonCtrl ShadowCloseBtn = null!, CloseBtn = null!, SureBtn = null!;
    [View] private Label TitleText = null!, SureText = null!;
    [View] private RectTransform Sheet = null!;
    [View] private ScrollView mItemScroll = null!;
    [View] protected RewardZhanShiOne RewardCopyItem = null!;

    /// <summary>The cells of the rewards.</summary>
    protected CopiedCells<RewardZhanShiOne> Cells { get; private set; } = null!;

    protected IReadOnlyList<LocalSave.RewardData> ShownRewards { get; private set; } = [];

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
        });
        ArrangeCells();
        mItemScroll.VerticalPosition = 1;
    }

    /// <summary>Puts the rewards into rows, which lie in the middle. If there are only a few, they are larger.</summary>
    private void ArrangeCells()
    {
        if (mItemScroll.Content?.SceneObject.GetComponent<GridLayout>() is not { } grid)
            return;
        grid.Columns = Math.Clamp(ShownRewards.Count, 1, Columns);
        grid.CellSize = new(ShownRewards.Count <= MaxLargeCells ? LargeCellSize : SmallCellSize);
        grid.Spacing = new(Gap, Gap + NameHeight);
        var rows = (ShownRewards.Count + Columns - 1) / Columns;
        var moreRows = Math.Clamp(rows - LeastRows, 0, MaxMoreRows);
        Sheet.SizeDelta = Sheet.SizeDelta with { Y = LeastHeight + moreRows * (SmallCellSize + grid.Spacing.Y) };
        var freeHeight = mItemScroll.Rect.Rect.Size.Y - rows * (grid.CellSize.Y + grid.Spacing.Y);
        grid.Padding = grid.Padding with { Y = Math.Max(MinPadding, freeHeight / 2), W = MinPadding + NameHeight };
    }

    private void CloseWindow() => WindowUI.CloseWindow(window);
}
