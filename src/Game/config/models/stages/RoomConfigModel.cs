using Game.Battle;
using static TableTool.RoomConfig;

namespace TableTool;

/// <summary>Draws what lies behind a door, and knows the rooms of the gods.</summary>
public sealed class RoomConfigModel(LocalModelManager tables) : LocalModel<RoomConfig, int>(tables)
{
    private const int GodRoom = 1, WizardRoom = 3, SpringRoom = 4;

    private Dictionary<int, RoomConfig?>? gods;

    public RoomConfig? WizardConf => GetAllBeans().FindLast(room => room.roomType == WizardRoom);

    public RoomConfig? SpringConf => GetAllBeans().FindLast(room => room.roomType == SpringRoom);

    /// <summary>The choice from which the last room was drawn.</summary>
    public int NewRoomID { get; private set; }

    /// <summary>What stands behind the doors of the gods: they themselves, and what else they offer.</summary>
    private IEnumerable<ChildData> Choices => GetAllBeans().Where(room => room.roomType == GodRoom).SelectMany(room => room.Children);

    private Dictionary<int, RoomConfig?> Gods => gods ??= Choices.DistinctBy(child => child.ChildKey)
        .ToDictionary(child => child.ChildKey, child => GetBeanById(child.ChildID));

    /// <summary>
    /// Draws a room from a choice, and goes on as long as that is a choice itself. A season allows only some rooms; the chances
    /// of those that it leaves out go to them in equal parts. -1 when nothing is left to draw.
    /// </summary>
    public int GetRandomChildID(int id, IReadOnlyCollection<int> seasonRooms)
    {
        while (true)
        {
            NewRoomID = id;
            if (GetBeanById(id) is not { Children.Count: > 0 } room)
                return id;
            var child = room.HaveChance ? DrawByChance(room, seasonRooms) : PickRandom(RemoveLockID(room.ChildID));
            if (GetBeanById(child) is not { Children.Count: > 0 })
                return child;
            id = child;
        }
    }

    /// <summary>
    /// Draws a god from a choice: any, as long as the hero can follow two more, then one whom he follows or met behind a door.
    /// -1 when there is no such choice.
    /// </summary>
    [ForScripts]
    public int GetRandGodID(int id)
    {
        if (GetBeanById(id) is not { } room)
            return -1;
        var heldGods = Tables.Player.Run?.SkillGodList ?? [];
        if (heldGods.Count >= God_WishModel.MaxSkillGodNum)
            return PickRandom(heldGods);
        if (heldGods.Count == God_WishModel.MaxSkillGodNum - 1 && NextGodList(heldGods) is { Count: > 0 } next)
            return PickRandom([.. heldGods.Union(next)]);
        return PickRandom(room.ChildID);
    }

    /// <summary>The gods behind the doors so far from whom the hero has not learned yet.</summary>
    [ForScripts]
    public List<int> NextGodList(List<int> nowSkillGodList)
    {
        if (Tables.Player.Run is not { } run || Tables.Battle.Hero is null)
            return [];
        var gods = from door in run.m_RoomConfigList.Zip(run.m_RoomChildList, (room, child) => (room, child))
                   where EntityHero.LimitNumSkillType.Contains(GetSkillRoomChildKey(door.room, door.child))
                   select door.child;
        return [.. gods.Except(nowSkillGodList)];
    }

    /// <summary>Whether the season leaves a room out.</summary>
    public bool IsSeaSonLimit(int childID, IReadOnlyCollection<int> seasonRooms) =>
        seasonRooms.Count > 0 && GetBeanById(childID)?.ChildType == 0 && !seasonRooms.Contains(childID);

    /// <summary>Whether the player has reached the journey in which the god Mulch wakes.</summary>
    public bool IsCanLearnMing() =>
        (Tables.Player.RunData?.GetMaxWeeks(Station.Story) ?? 0) >= Tables.Config_config.GetValue<int>(Tuning.MulchJourney) - 1;

    /// <summary>The rooms whose building stands, or that need none.</summary>
    public List<int> RemoveLockID(List<int> childList) =>
        childList.FindAll(id => GetBeanById(id) is not { buildType: { Count: > 0 } buildings }
            || buildings.Exists(type => Tables.Player.GetBuildLevel(type) > 0));

    /// <summary>The number of a room within its choice: the god's number for a god's room; -1 when there is no such room.</summary>
    public int GetChildKey(int id, int childID) => GetBeanById(id)?.Find(childID)?.ChildKey ?? -1;

    /// <summary>The god's number of a room, for choices of gods only.</summary>
    public int GetSkillRoomChildKey(int id, int childID) => GetBeanById(id)?.roomType == GodRoom ? GetChildKey(id, childID) : -1;

    public int GetChildID(int id, int childKey) => GetBeanById(id)?.Children.Find(child => child.ChildKey == childKey)?.ChildID ?? -1;

    /// <summary>The room of a god.</summary>
    public RoomConfig? GetRoomConfigByGodType(int godType) => Gods.GetValueOrDefault(godType);

    public string GetRoomIcon(int key) => GetRoomConfigByGodType(key)?.Icon ?? "";

    /// <summary>The rooms of the gods who teach skills, by god.</summary>
    public Dictionary<int, int> GetGodSkillIDList() =>
        Choices.Where(child => child.Type == Child_Type.God_Type).DistinctBy(child => child.ChildKey)
            .ToDictionary(child => child.ChildKey, child => child.ChildID);

    /// <summary>Whether the god of a room has a skill left that the hero can learn. Rooms where nobody teaches always have something.</summary>
    public bool CanTeach(int godRoom) =>
        Tables.Battle.Hero is not { } hero || Choices.FirstOrDefault(child => child.ChildID == godRoom) is not { } god
            || !SkillGiver.Teaches(god.ChildKey) || hero.CanLearnGodSkill(god.ChildKey);

    protected override void OnReload() => gods = null;

    private static int PickRandom(List<int> rooms) => rooms.Count == 0 ? -1 : rooms[GameLogic.Random(0, rooms.Count)];

    private int DrawByChance(RoomConfig room, IReadOnlyCollection<int> seasonRooms)
    {
        var possible = FindPossible(room.Children);
        var candidates = possible.FindAll(child => !IsSeaSonLimit(child.ChildID, seasonRooms));
        var namedBySeason = candidates.Count(child => seasonRooms.Contains(child.ChildID));
        var leftOutChance = possible.Except(candidates).Sum(child => child.ChanceNum);
        var extraChance = namedBySeason == 0 ? 0 : leftOutChance / namedBySeason;
        return DrawChild(candidates, candidates.Sum(child => child.ChanceNum) + extraChance * namedBySeason, extraChance, seasonRooms);
    }

    /// <summary>Draws a room by the chances. Those that the season names get the extra chance on top. -1 when no room is drawn.</summary>
    private static int DrawChild(List<ChildData> children, int chanceSum, int extraChance, IReadOnlyCollection<int> seasonRooms)
    {
        var draw = GameLogic.Random(0, chanceSum);
        foreach (var child in children)
        {
            if (draw < ChanceOf(child))
                return child.ChildID;
            draw -= ChanceOf(child);
        }

        return -1;

        int ChanceOf(ChildData child) => child.ChanceNum + (seasonRooms.Contains(child.ChildID) ? extraChance : 0);
    }

    /// <summary>
    /// Leaves out new gods when the hero follows as many as he can, rooms behind other doors, and gods and offers that have nothing for
    /// him. A god who has taught him everything comes only when there is nobody else, and leaves his place to another.
    /// </summary>
    private List<ChildData> FindPossible(List<ChildData> children)
    {
        var run = Tables.Player.Run;
        var heldGods = run?.SkillGodList.FindAll(CanTeach) ?? [];
        if (run?.mGodWishChildID > 0 && !heldGods.Contains(run.mGodWishChildID))
            heldGods.Add(run.mGodWishChildID);
        var hasAllGods = heldGods.Count >= God_WishModel.MaxSkillGodNum;
        var canSkillRise = Tables.Skill_skill.CanSkillLevelUp();
        var isMulchAwake = IsCanLearnMing();
        var possible = children.FindAll(IsPossible);
        var useful = possible.FindAll(child => CanTeach(child.ChildID));
        return useful.Count > 0 ? useful : possible;

        bool IsPossible(ChildData child)
        {
            var wasVisited = run?.m_RoomChildList.Contains(child.ChildID) == true;
            if (wasVisited || (hasAllGods && IsNewGod(child)))
                return false;
            return child switch
            {
                { Type: Child_Type.Function_Type, ChildKey: SkillGiver.SkillUpgrade } => canSkillRise,
                { Type: Child_Type.God_Type, ChildKey: SkillGiver.Mulch } => isMulchAwake,
                _ => true,
            };
        }

        bool IsNewGod(ChildData child) => child.Type != Child_Type.Function_Type
            && !heldGods.Contains(child.ChildID)
            && GetBeanById(child.ChildID) is not { Children.Count: > 0 };
    }
}
