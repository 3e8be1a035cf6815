using System.Numerics;

namespace Screens.Shared;

/// <summary>Rewards side by side. The cells are copies of one that the view hides, and are used again for the next list.</summary>
public sealed class RewardCells(SceneObject parent, RewardZhanShiOne template)
{
    private const int NumberSize = 26, WordsSize = 19;

    private readonly CopiedCells<RewardZhanShiOne> cells = new(template, parent);

    /// <summary>Where the last reward is shown.</summary>
    public Vector3 LastPosition => cells.Shown.Last().Transform.Position;

    /// <param name="areTaken">Whether the rewards have a tick, since the player has them already.</param>
    /// <param name="onTap">What a tap does; null to show the details of the reward.</param>
    /// <param name="writeAmount">Writes the text on a cell; null to write the count.</param>
    /// <param name="isGray">Whether the rewards are grey, since the player can no longer get them.</param>
    /// <param name="areCosts">Whether the player has to pay them, so that a count is red if he has less.</param>
    public void Show(IReadOnlyList<LocalSave.RewardData> rewards, bool areTaken = false, Action? onTap = null,
        Func<LocalSave.RewardData, string>? writeAmount = null, bool isGray = false, bool areCosts = false) =>
        cells.Show(rewards, (cell, reward) =>
        {
            cell.InitData(reward, areTaken);
            cell.SetNumTextSize(writeAmount is null ? NumberSize : WordsSize);
            if (writeAmount is not null)
                cell.SetRewardNumText(writeAmount(reward));
            else if (reward.count == 0)
                cell.SetRewardNumText(""); // what may come is listed without a number
            else if (areCosts)
                cell.SetRewardNumText(Prices.ColorPrice($"{reward.count}", Save.IsCovered(reward)));
            cell.SetRewardIconGray(isGray);
            cell.OnClick = onTap;
        });
}
