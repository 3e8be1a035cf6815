namespace TableTool;

/// <summary>Something to achieve in a chapter.</summary>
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

    private List<DropData>? rewardlist;

    /// <summary>Whether it counts for the whole game, not for its chapter only.</summary>
    public bool IsGlobal => GlobalType == 1;

    public List<DropData> GetRewards() => rewardlist ??= [.. (Rewards ?? []).Select(ReadReward)];

    /// <summary>What cannot be read is 0.</summary>
    private DropData ReadReward(string text)
    {
        var parts = text.Split(':');
        var fits = int.TryParse(parts[0], out var id) & int.TryParse(parts.ElementAtOrDefault(1), out var count);
        if (!fits || parts.Length != 2)
            Debug.LogErrorOnce($"The reward '{text}' of achievement {ID} is no currency with an amount.");
        return new(PropType.eCurrency, id, count);
    }
}

public sealed class Achieve_AchieveModel(LocalModelManager tables) : LocalModel<Achieve_Achieve, int>(tables)
{
    private ILookup<int, Achieve_Achieve>? stages;

    /// <summary>The achievements of a chapter, with or without the global ones.</summary>
    public List<int> GetStageList(int stageid, bool haveglobal)
    {
        stages ??= GetAllBeans().ToLookup(row => row.Stage);
        return [.. stages[stageid].Where(row => haveglobal || !row.IsGlobal).Select(row => row.ID)];
    }

    [ForScripts]
    public int GetStage(int id) => GetBeanById(id)?.Stage ?? 0;

    protected override void OnReload() => stages = null;
}
