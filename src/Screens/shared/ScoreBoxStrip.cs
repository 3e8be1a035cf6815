using System.Numerics;
using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>
/// A row of boxes over a bar of points. A press claims a box for which the player has enough points; otherwise it shows what is in the box.
/// The view has a hidden box to copy, whose nodes are found by their names.
/// </summary>
/// <param name="rewardTips">Shows what is in a box.</param>
/// <param name="pointsText">The text id for the points on the bar; empty to write only the numbers.</param>
public sealed class ScoreBoxStrip(SceneObject parent, SceneObject template,
    ProgressTextCtrl bar, RewardTips rewardTips, string pointsText = "")
{
    private readonly List<(SceneObject Box, EffectLoader Light)> boxes = [];

    /// <summary>Called with the claimed rewards, and the box from which they come.</summary>
    public Action<List<LocalSave.RewardData>, Transform>? Claimed { get; set; }

    /// <summary>The position of the tip about a box, relative to the box.</summary>
    public Vector2 TipOffset { get; set; } = new(-8, 230);

    public void Show(int type)
    {
        template.SetActive(false);
        if (ScoreBoxes.Of(type) is not { } kind || Tables.FestivalScore.GetBeanById(type) is not { } row)
            return;
        var steps = row.ScoreRewardList ?? [];
        while (boxes.Count < steps.Length)
            boxes.Add((template.Copy(parent), new()));
        foreach (var (index, box) in boxes.Index())
        {
            box.Box.SetActive(index < steps.Length);
            if (index < steps.Length)
                Fill(box.Box, box.Light, kind, row, steps[index]);
        }

        var points = Save.Events.PointsOf(kind);
        var shownPoints = Math.Min(points, row.ScoreMax);
        bar.Value = steps.Length > 0 ? ScoreBoxes.FilledPart(steps, points) : shownPoints / (float)row.ScoreMax;
        var pointsOfMax = $"{shownPoints}/{row.ScoreMax}";
        bar.SetText(pointsText.Length > 0 ? Text(pointsText, pointsOfMax) : pointsOfMax);
    }

    private void Fill(SceneObject box, EffectLoader light, ScoreBoxes kind, FestivalScore row, DBCKeyValue step)
    {
        var canTake = Save.Events.CanTake(kind, step);
        if (row.RewardBoxIcon.EntryAt(step.KeyInt)?.StrValue is { } sprite)
            foreach (var name in (ReadOnlySpan<string>)["Box", "box01"])
                if (box.FindDeep(name)?.GetComponent<Image>() is { } picture)
                    SpriteManager.GetMain(sprite, picture);
        box.FindDeep("Text")?.GetComponent<Label>()?.Text = step.IntValue.ToString();
        box.FindDeep("Get")?.SetActive(kind.IsTaken(Save.RunData, step.KeyInt));
        box.FindDeep("RedNode")?.GetComponent<RedNodeCtrl>()?.ShowWarning(canTake);
        if (canTake && row.RewardBoxEffect.EntryAt(step.KeyInt) is { IntValue: var effect })
            light.PlayUIEffect(effect, box.FindDeep("Light")?.Transform, playSound: false);
        else
            light.StopLoad();
        box.GetComponent<Button>()?.Click = () =>
        {
            // The event may have ended by now.
            if (!Save.Events.CanTake(kind, step))
            {
                ShowContents(box, row, step.KeyInt);
                return;
            }

            Claimed?.Invoke(Contents(row, step.KeyInt), box.Transform);
            Save.base_lg.FestivalLottery_BoxExchange(kind.Type, step.KeyInt);
        };
    }

    private static List<LocalSave.RewardData> Contents(FestivalScore row, int step) =>
        ScoreBoxes.ContentsOf(Tables, row, step, Save.IsCarnivalOpen(row.EndCarnivalID));

    private void ShowContents(SceneObject box, FestivalScore row, int step) =>
        rewardTips.Show(Contents(row, step), box.Transform, TipOffset);
}
