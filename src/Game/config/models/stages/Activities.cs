using Game.Battle;

namespace TableTool;

/// <summary>A battle that is entered from the activity page: a gold stage, a defence, a challenge.</summary>
[TableRow]
public sealed partial class Stage_Level_activity
{
    /// <summary>Above this the ids are challenges and the like, which have their own page.</summary>
    private const int LastGroupedId = 1999;

    /// <summary>The first challenge has the number after this.</summary>
    public const int BeforeChallenges = 2100;

    /// <summary>The duel with another player.</summary>
    public const int MatchId = 13101;

    public int ID = -1;
    public int Type = -1; // game mode
    public string? Notes;
    public int Difficult = -1;
    public string? StageLevel; // begins the keys of its layers
    public int MaxLayer = -1;
    public string[]? StyleSequence;
    public int LevelCondition = -1; // player level
    public int[]? TimeCondition;
    public int Number = -1;
    public int[]? Power, Price;
    public float GoldRate;
    public int EquipDropID = -1, EquipProb = -1;
    public float IntegralRate;
    public int[]? Reward; // type, id, count
    public string[]? Args;
    public string? StandardRoom; // the chapter whose rooms it has
    public float Integral_Ratio;
    public int ExpBase = -1, ExpAdd = -1;

    /// <summary>Whether it is a step of the ladder, on which the next one opens when this one is won.</summary>
    public bool IsChallenge => ID > LastGroupedId;

    public GameMode GetMode() => (GameMode)Type;
}

public sealed class Stage_Level_activityModel(LocalModelManager tables) : LocalModel<Stage_Level_activity, int>(tables)
{
    private List<ActivityTypeData>? types;

    /// <summary>The difficulties of one kind of activity.</summary>
    /// <param name="index">The place of the kind on the activity page.</param>
    public sealed record ActivityTypeData(int index, int type, List<Stage_Level_activity> Activities)
    {
        public Stage_Level_activity GetData(int difficulty) => Activities[difficulty];

        public int GetCount(int difficulty) => GetData(difficulty).Number;
    }

    /// <summary>The kinds of activities, by type.</summary>
    public List<ActivityTypeData> GetDifficults()
    {
        if (types is not null)
            return types;
        var byType = GetAllBeans().Where(static row => !row.IsChallenge).GroupBy(row => row.Type).OrderBy(type => type.Key);
        types = [.. byType.Select((type, index) => new ActivityTypeData(index, type.Key, [.. type.OrderBy(row => row.ID)]))];
        return types;
    }

    /// <summary>The challenges, whose ids have no gap.</summary>
    public List<Stage_Level_activity> GetChallengeList()
    {
        var challenges = new List<Stage_Level_activity>();
        while (GetBeanById(Stage_Level_activity.BeforeChallenges + 1 + challenges.Count) is { } challenge)
            challenges.Add(challenge);
        return challenges;
    }

    public bool Unlock(Stage_Level_activity activity) => Tables.Player.Level >= activity.LevelCondition;

    protected override void OnReload() => types = null;
}

/// <summary>One layer of an activity.</summary>
[TableRow]
public sealed partial class Stage_Level_activitylevel
{
    public string? RoomID;
    public string? Notes;
    [AttributeTexts] public string[]? Attributes, MapAttributes;
    public int StandardDefence = -1;
    public string[]? RoomIDs, RoomIDs1, RoomIDs2;
    public string[]? Args;
}

public sealed class Stage_Level_activitylevelModel(LocalModelManager tables) : LocalModel<Stage_Level_activitylevel, string>(tables)
{
    private const int MaxLayers = 999;

    private readonly Dictionary<int, int> layerCounts = [];

    /// <summary>The key of a layer, counted from 1.</summary>
    public static string GetID(Stage_Level_activity activity, int layer) => $"{activity.StageLevel}{layer:D3}";

    /// <summary>How many layers an activity has.</summary>
    public int GetMaxLayer(int activityID)
    {
        InitActivityData(activityID);
        return layerCounts.GetValueOrDefault(activityID);
    }

    /// <summary>Counts the layers of an activity, unless they are counted.</summary>
    public void InitActivityData(int activityID)
    {
        if (layerCounts.ContainsKey(activityID) || Tables.Stage_Level_activity.GetBeanById(activityID) is not { } row)
            return;
        var count = 0;
        while (count < MaxLayers && GetBeanById(GetID(row, count + 1)) is not null)
            count++;
        layerCounts[activityID] = count;
    }

    public int GetMaxLayer() => GetMaxLayer(Tables.Battle.ActiveID);

    protected override void OnReload() => layerCounts.Clear();
}
