namespace Screens.Shared;

/// <summary>Rewards side by side. The cells are copies of one that the view hides, and are used again for the next list.</summary>
public sealed class RewardCells(SceneObject parent, RewardZhanShiOne template)
{
    private const int NumberSize = 26, WordsSize = 19;

    private readonly CopiedCells<RewardZhanShiOne> cells = new(template, parent);

    /// <param name="areTaken">Whether each has a tick.</param>
    /// <param name="onTap">What a tap does; null to tell more about the reward.</param>
    /// <param name="writeAmount">The number on a cell, where it is not just the amount.</param>
    /// <param name="isGray">Whether they are grey, since they can no longer be had.</param>
    public void Show(IReadOnlyList<LocalSave.RewardData> rewards, bool areTaken = false,
        Action? onTap = null, Func<LocalSave.RewardData, string>? writeAmount = null, bool isGray = false) =>
        cells.Show(rewards, (cell, reward) =>
        {
            cell.InitData(reward, areTaken);
            cell.SetNumTextSize(writeAmount is null ? NumberSize : WordsSize);
            if (writeAmount is not null)
                cell.SetRewardNumText(writeAmount(reward));
            else if (reward.count == 0)
                cell.SetRewardNumText(""); // what may come is listed without a number
            cell.SetRewardIconGray(isGray);
            cell.OnClick = onTap;
        });
}
