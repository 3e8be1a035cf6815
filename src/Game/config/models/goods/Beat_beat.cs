using Qel.Util;

namespace TableTool;

/// <summary>How many players have come less far. The ids count from 0, the scores rise.</summary>
[TableRow]
public sealed partial class Beat_beat
{
    public int ID = -1;
    public int Score = -1;
    public float Rate;
}

public sealed class Beat_beatModel(LocalModelManager tables) : LocalModel<Beat_beat, int>(tables)
{
    /// <summary>The share of players beaten at a progress, as text: "62.5%".</summary>
    public string GetBeat(int layer)
    {
        if (GetBeatOne(layer, 0, GetAllBeans().Count - 1) is not { } step)
            return $"{MathQel.Clamp((float)layer, 0, 100)}%";
        if (GetBeanById(step.ID - 1) is not { } last || last.Score == step.Score)
            return step.ID == 0 ? "0.1%" : PercentText(step.Rate);
        var progress = (float)(layer - last.Score) / (step.Score - last.Score);
        return PercentText(last.Rate + (step.Rate - last.Rate) * progress);
    }

    /// <summary>The first row from start to end whose Score reaches the score, else the last of them.</summary>
    public Beat_beat? GetBeatOne(long score, int start, int end)
    {
        while (true)
        {
            var middle = start + (end - start) / 2;
            var row = GetBeanById(middle);
            if (row is null || start == end)
                return row;
            if (row.Score < score)
                start = middle + 1;
            else
                end = middle;
        }
    }

    /// <summary>Cuts off after two decimals, so that it never shows more than the true share.</summary>
    private static string PercentText(float share) => $"{Utils.GetFloat2(share * 100)}%";
}
