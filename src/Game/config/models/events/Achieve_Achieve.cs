using Game.Services;

namespace TableTool;

/// <summary>An achievement of a chapter.</summary>
[TableRow]
public sealed partial class Achieve_Achieve
{
    public int ID = -1;
    public int Index = -1;
    public int Stage = -1;
    public int GlobalType = -1;
    public int UnlockType = -1;
    public int ShowTypeArgs = -1;
    public int CondType = -1;
    public string[]? CondTypeArgs;
    public string[]? Rewards; // "currency:amount"

    private List<DropData>? rewardList;

    /// <summary>Whether the achievement counts for the whole game, and not only for its chapter.</summary>
    public bool IsGlobal => GlobalType == 1;

    public List<DropData> GetRewards() => rewardList ??= [.. (Rewards ?? []).Select(ReadReward)];

    /// <summary>Reads a reward. Numbers that cannot be read are 0.</summary>
    private DropData ReadReward(string text)
    {
        var parts = text.Split(':');
        if (parts.Length != 2)
            Report("Rewards.Length != 2 !!!");
        return new(PropType.eCurrency, ReadNumber(parts[0], "id"), parts.Length > 1 ? ReadNumber(parts[1], "count") : 0);
    }

    private int ReadNumber(string text, string name)
    {
        if (!int.TryParse(text, out var number))
            Report($"{name} is not a int type!!! ");
        return number;
    }

    private void Report(string fault) => SdkManager.CrashReport("LocalSave_Achieve.Achieve_Achieve", $"achieveid:[{ID}] {fault}");
}

public sealed class Achieve_AchieveModel(LocalModelManager tables) : LocalModel<Achieve_Achieve, int>(tables)
{
    private ILookup<int, Achieve_Achieve>? stages;

    /// <summary>The achievements of a chapter, with or without the global ones.</summary>
    public List<int> GetStageList(int stageID, bool withGlobal)
    {
        stages ??= GetAllBeans().ToLookup(row => row.Stage);
        return [.. stages[stageID].Where(row => withGlobal || !row.IsGlobal).Select(row => row.ID)];
    }

    [ForScripts]
    public int GetStage(int id) => GetBeanById(id)?.Stage ?? 0;

    protected override void OnReload() => stages = null;
}
