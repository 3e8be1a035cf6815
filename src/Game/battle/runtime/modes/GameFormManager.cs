using Game.Save;

namespace Game.Battle;

/// <summary>
/// Draws what rooms offer: skills of angels and demons, the turntable, greedy skills. What was taken does not come again in the
/// same battle, even if the battle was interrupted.
/// </summary>
public sealed class GameFormManager
{
    public const string AngelSkill = nameof(AngelSkill);
    public const string DemonSkill = nameof(DemonSkill);
    public const string GameTurntable = nameof(GameTurntable);
    public const string GreedySkillBig = nameof(GreedySkillBig);
    public const string GreedySkillSmall = nameof(GreedySkillSmall);
    public const string LevelDropIn = nameof(LevelDropIn);

    // Types of greedy skills. All others are small ones.
    private const int BigGreedType = 0;
    private const int UnusedGreedType = 2;

    private readonly Dictionary<string, List<WeightData>> lists = [];

    public GameFormManager() => Init();

    private static RunNotes Notes => LocalSave.Instance.Notes;

    /// <param name="SkillID">The skill that the entry gives to the hero; below 1 for none.</param>
    public readonly record struct WeightData(int EventID, int Weight, [IdOf("Skill_skill")] int SkillID = -1);

    public void Init()
    {
        ReadList(AngelSkill, "Room_eventangelskill", "EventID");
        ReadList(DemonSkill, "Room_eventdemontext2skill", "EventID");
        ReadList(GameTurntable, "Room_eventgameturn", "EventID");
        ReadList(GreedySkillBig, "Skill_greedyskill", "SkillID", static type => type == BigGreedType);
        ReadList(GreedySkillSmall, "Skill_greedyskill", "SkillID", static type => type is not (BigGreedType or UnusedGreedType));
        ReadList(LevelDropIn, "Skill_dropin", "ID");
    }

    public void InitData()
    {
    }

    public static int GetSum(List<WeightData> list)
    {
        var sum = 0;
        foreach (var entry in list)
            sum += entry.Weight;
        return sum;
    }

    /// <summary>Draws an entry of a list; 0 when nothing is left. Skills that would not help the hero do not come.</summary>
    /// <param name="excludedSkill">A skill that the hero is offered elsewhere at the same time.</param>
    public int GetRandomID(string name, [IdOf("Skill_skill")] int excludedSkill = 0)
    {
        var candidates = lists[name].FindAll(entry => Notes[TakenKey(name, entry.EventID)] <= 0 && IsOfUse(entry.SkillID));
        return candidates.Count > 0 ? candidates[Math.Max(0, DrawIndex(candidates))].EventID : 0;

        bool IsOfUse([IdOf("Skill_skill")] int skill) => skill < 1 || (skill != excludedSkill && GameLogic.Self?.CanGain(skill) != false);
    }

    public void RemoveID(string name, int eventID)
    {
        Notes[TakenKey(name, eventID)] = 1;
        var list = lists[name];
        var index = list.FindIndex(entry => entry.EventID == eventID);
        if (index >= 0)
            list.RemoveAt(index);
    }

    /// <summary>Draws several different skills. They can come again later.</summary>
    [ForScripts]
    public List<int> GetGreedySkill(string name, int count)
    {
        var remaining = new List<WeightData>(lists[name]);
        var drawn = new List<int>();
        while (drawn.Count < count)
        {
            var index = DrawIndex(remaining);
            if (index < 0)
                break;
            drawn.Add(remaining[index].EventID);
            remaining.RemoveAt(index);
        }

        return drawn;
    }

    /// <summary>Fills all lists again for the next battle.</summary>
    public void Release() => Init();

    private static string TakenKey(string name, int eventID) => $"{name}Taken{eventID}";

    /// <summary>Draws an index by weight; -1 when the list is empty.</summary>
    private static int DrawIndex(List<WeightData> list)
    {
        var draw = GameRandom.Range(0, GetSum(list));
        for (var i = 0; i < list.Count; i++)
        {
            draw -= list[i].Weight;
            if (draw < 0)
                return i;
        }

        return -1;
    }

    private void ReadList(string name, string table, string idColumn, Predicate<int>? isWantedType = null)
    {
        var list = lists[name] = [];
        foreach (var row in LocalModelManager.Instance.Store.GetTable(table)?.AllData ?? [])
            if (isWantedType is null || isWantedType(row.GetInt("Type", -1)))
                list.Add(new(row.GetInt(idColumn, -1), row.GetInt("Weight", -1), row.GetInt("GetID", -1)));
    }
}
