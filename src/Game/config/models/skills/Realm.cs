namespace TableTool;

/// <summary>A dream of the secret realm, with the steps of the gods' punishment that belong to it.</summary>
[TableRow]
public sealed partial class Gods_Punish
{
    public int ID = -1;
    public int StartPunish = -1, Punish = -1; // the first and the last step
    [IdOf("Stage_Level_stagechapter")] public int StageID = -1;
}

/// <summary>What a step of the gods' punishment brings in the secret realm.</summary>
[TableRow]
public sealed partial class Gods_PunishReward
{
    public int ID = -1; // step
    [Rewards] public DBCKeyValue[]? Reward;
    public int SpringFactor = -1; // what springs give there, in per cent
}

public sealed class Gods_PunishRewardModel(LocalModelManager tables) : LocalModel<Gods_PunishReward, int>(tables)
{
    /// <summary>How many steps the record of taken rewards has room for.</summary>
    private const int MaxSteps = 256;

    /// <summary>The step whose reward is next, from 1; the first one again when all are taken.</summary>
    public int NextRewardStep(CustomBitArray takenSteps)
    {
        var steps = Enumerable.Range(0, Math.Min(Count, MaxSteps));
        return steps.FirstOrDefault(step => !takenSteps[step]) + 1;
    }

    /// <summary>How much springs give in per cent: in the secret realm more with each step of the punishment.</summary>
    public int GetSpringFactor(int mode, int step) =>
        mode == Station.Realm && step > 0 && GetBeanById(step) is { SpringFactor: > 0 } row ? row.SpringFactor : 100;
}
