namespace Game.Battle;

// Draws the rooms behind the doors, and chooses the gods whose skills the hero can learn there.
public abstract partial class RoomGenerateBase
{
    /// <summary>How often a room is drawn again, because it is behind another door already.</summary>
    private const int MaxDraws = 10;

    /// <summary>The same for a room that the player pays for: then even an unlikely one is found.</summary>
    private const int MaxPaidDraws = 100;

    /// <summary>The row of RoomConfig for rooms that a pet or a season puts behind a door.</summary>
    protected const int GodRoomRow = 2010;

    /// <summary>Stands in the lists of the run for a door that stays shut.</summary>
    private const int NoRoom = -1;

    private const string LostLuggageSkill = "SkillAlone9002008";
    private const string SpringCleaningSkill = "SkillAlone9900005";

    /// <summary>Draws the rooms behind the doors of the current room.</summary>
    public virtual void ReSetRoomChildDict()
    {
        if (Map.NotReSetRoom)
        {
            Map.NotReSetRoom = false;
            return;
        }

        Run.m_RoomConfigList.Clear();
        Run.m_RoomChildList.Clear();
        Run.mRoomChildDict.Clear();
        if (currentRoomID != maxRoomID || Save.IsGuideGame)
        {
            var doors = Tables.Level_main.GetMapWayNum(Battle.IsHeroMode(), week_id, currentStageID, currentRoomID);
            // With a negative number, each door draws until no other door leads to its room. Otherwise such a door stays shut.
            var drawsPerDoor = doors < 0 ? MaxDraws : 1;
            for (var door = 0; door < Math.Abs(doors); door++)
                if (DrawRoom(door == 0, drawsPerDoor) is { } room)
                    AddDoor(room.Choice, room.Child);
            GetBabySkillRoomOpen();
        }

        Run.Refresh();
    }

    /// <summary>
    /// Draws another room for a door, before the player pays for it. Null when no room is left that no door leads to, or only those of
    /// gods who have taught him everything.
    /// </summary>
    public (int Choice, int Child)? DrawOtherRoom(int door)
    {
        if (door < 0 || door >= Run.m_RoomConfigList.Count || (door == 0 && IsSignRoom()))
            return null;
        return DrawRoom(isFirstDoor: false, MaxPaidDraws) is { Child: > 0 } room && Tables.RoomConfig.CanTeach(room.Child) ? room : null;
    }

    /// <summary>Puts a room behind a door that has led to another one.</summary>
    public void RefreshRoomList(int door, int choice, int child)
    {
        if (door >= Run.m_RoomConfigList.Count)
            return;
        Map.m_RefreshIndex = door;
        SetDoor(door, choice, child);
        Run.Refresh();
    }

    /// <summary>Puts the room of the first pet that has one behind a door, once in a run.</summary>
    public void GetBabySkillRoomOpen()
    {
        if (Run.IsBabyFirstSkill || Run.IsNeedFirstSkill)
            return;
        var petID = FirstPetWith("childid");
        BabayReflashSkillRoomOpen(PetValue(petID, "childid"), PetValue(petID, "roomid"));
    }

    /// <summary>Puts a pet's room behind the first door that leads to a usual room, and notes that the pets have had their turn.</summary>
    /// <param name="childID">The pet's room; 0 when no pet has one.</param>
    /// <param name="roomID">The row of RoomConfig that lists the room; 0 for <see cref="GodRoomRow"/>.</param>
    public void BabayReflashSkillRoomOpen(int childID, int roomID)
    {
        var door = childID == 0 ? -1 : Run.m_RoomChildList.FindIndex(child => Tables.RoomConfig.GetBeanById(child)?.Type is 0 or 1);
        if (door >= 0)
        {
            // If the room is behind another door already, the two rooms change places.
            var otherDoor = Run.m_RoomChildList.IndexOf(childID);
            if (otherDoor >= 0 && otherDoor != door)
                SetDoor(otherDoor, Run.m_RoomConfigList[door], Run.m_RoomChildList[door]);
            if (otherDoor != door)
                SetDoor(door, roomID == 0 ? GodRoomRow : roomID, childID);
        }

        Run.IsBabyFirstSkill = true;
        Run.Refresh();
    }

    /// <summary>The gods that the season allows; an empty list allows all.</summary>
    public int[] SeasonSkillLimitList() => [.. (Map.GetGodTypes() ?? []).Select(static god => god.IntValue).Distinct()];

    /// <summary>
    /// Adds a god to those whom the hero follows, unless he follows as many as he can. A god who has taught him everything makes room.
    /// </summary>
    public void AddSkillGodList(int godKey)
    {
        if (!SkillGiver.IsGod(godKey) || !Tables.RoomConfig.GetGodSkillIDList().TryGetValue(godKey, out var godRoomID)
            || Run.SkillGodList.Contains(godRoomID))
            return;
        if (Run.SkillGodList.Count >= GameLogic.MaxSkillGodNum)
        {
            var taughtAll = Run.SkillGodList.FindIndex(static god => !Tables.RoomConfig.CanTeach(god));
            if (taughtAll < 0)
                return;
            Run.SkillGodList.RemoveAt(taughtAll);
        }

        Run.SkillGodList.Add(godRoomID);
        Run.Refresh();
    }

    /// <summary>Chooses the god whose skill comes first, for a hero with an extra skill.</summary>
    public void AddFirstSkill()
    {
        if (!Run.IsNeedFirstSkill || GameLogic.Self is not { } hero)
            return;
        hero.mFirstSkillType = 0;
        if (hero.m_EntityData.attribute.ExtraSkill.Value > 0)
        {
            Run.Battle_FirstSkill_Key = ChooseFirstGod();
            hero.mFirstSkillType = Run.Battle_FirstSkill_Key;
        }

        Run.IsBabyFirstSkill = true;
        Run.IsNeedFirstSkill = false;
        Run.Refresh();
    }

    public int GetBabyFirstSkillType() => PetValue(FirstPetWith("skilltype"), "skilltype");

    public int GetSeasonSkillType() => Map.SeasonSkillType;

    public bool IsNeedBabyFirstSkill() => !Run.IsBabyFirstSkill && !Run.IsNeedFirstSkill && FirstPetWith("childid") != 0;

    /// <summary>Draws the gods whom the hero follows from the start of a season's run, and notes them in its record.</summary>
    public List<int> GetSaiJiExtraGodList()
    {
        var gods = new List<int>();
        var count = ExtraGodCount();
        if (count <= 0 || Tables.RoomConfig.GetBeanById(GodRoomRow) is not { Children.Count: > 0 } choice)
            return gods;
        var petGod = GetBabyFirstSkillType();
        if (petGod > 0 && choice.Children.Find(child => child.ChildKey == petGod) is { } petGodRoom)
        {
            gods.Add(petGod);
            Run.SkillGodList.Add(petGodRoom.ChildID);
            count--;
        }

        var seasonRoomIDs = SeasonSkillLimitList();
        var allowed = choice.Children.FindAll(child => CanLearnFrom(child.ChildKey)
            && (seasonRoomIDs.Length == 0 || seasonRoomIDs.Contains(child.ChildID)));
        for (; count > 0; count--)
        {
            var hasAllGods = Run.SkillGodList.Count >= GameLogic.MaxSkillGodNum;
            var candidates = hasAllGods ? choice.Children.FindAll(child => Run.SkillGodList.Contains(child.ChildID)) : allowed;
            if (candidates.Count == 0)
                break;
            var god = candidates[GameLogic.Random(0, candidates.Count)];
            gods.Add(god.ChildKey);
            if (!Run.SkillGodList.Contains(god.ChildID))
                Run.SkillGodList.Add(god.ChildID);
        }

        return gods;
    }

    /// <summary>Whether a skill of the hero makes him give one away after each room.</summary>
    public bool NeedRemoveSkill() =>
        GameLogic.Self?.CanRemoveSkillList().Count > 0
            && (Save.GetPlayerPrefsBool(LostLuggageSkill, "isHave") || Save.GetPlayerPrefsBool(SpringCleaningSkill, "isHave"));

    /// <summary>Forgets what was chosen for this room, because it has been used.</summary>
    public void CleanRoomSkillData()
    {
        if (GameLogic.Self is { mFirstSkillType: > 0 } hero)
        {
            hero.mFirstSkillType = 0;
            Run.Battle_FirstSkill_Key = -1;
        }

        if (Run.Battle_Room_ID != -1)
            AddEndlessLeftTime();
        Run.Battle_Room_ID = -1;
        Run.Battle_Room_ChildID = -1;
        Run.Refresh();
    }

    /// <summary>Draws the rooms behind the given doors, for modes whose tables have none.</summary>
    protected void RandomDoor(bool ahead, bool left, bool right)
    {
        Run.m_RoomConfigList.Clear();
        Run.m_RoomChildList.Clear();
        Run.mRoomChildDict.Clear();
        foreach (var isOpen in (bool[])[ahead, left, right])
        {
            if (!isOpen)
            {
                AddDoor(NoRoom, NoRoom);
                continue;
            }

            var (choice, child) = DrawRoom(isFirstDoor: Run.m_RoomChildList.Count == 0, MaxDraws) ?? default;
            AddDoor(choice, child);
        }

        Run.Refresh();
    }

    protected static void AddDoor(int choice, int child)
    {
        Run.mRoomChildDict[Run.m_RoomChildList.Count] = child;
        Run.m_RoomConfigList.Add(choice);
        Run.m_RoomChildList.Add(child);
    }

    private static bool CanLearnFrom(int god) => god != SkillGiver.Mulch || Tables.RoomConfig.IsCanLearnMing();

    /// <summary>How many gods the season gives at the start, by the number of rooms in the stage.</summary>
    private static int ExtraGodCount()
    {
        var roomCount = Battle.mModeData?.GetMaxLayer() ?? 0;
        var rows = Tables.SaiJiExtraSkill.GetAllBeans();
        return rows.Find(row => row.MinRoomNum <= roomCount && (row.MaxRoomNum < 0 || roomCount <= row.MaxRoomNum))?.ExtraNum ?? 0;
    }

    /// <summary>The god of a pet, else that of the season, else a random one.</summary>
    private int ChooseFirstGod()
    {
        var petGod = Save.SeasonRuns.HasNewSkill ? 0 : GetBabyFirstSkillType();
        if (petGod >= 1)
            return petGod;
        return GetSeasonSkillType() >= 1 ? GetSeasonSkillType() : DrawFirstGod();
    }

    /// <summary>Draws a room that is behind no other door; null when the given number of draws finds none.</summary>
    private (int Choice, int Child)? DrawRoom(bool isFirstDoor, int draws)
    {
        for (; draws > 0; draws--)
        {
            var room = DrawOnce(isFirstDoor);
            if (room.Child >= 0 && !Run.m_RoomChildList.Contains(room.Child))
                return room;
        }

        return null;
    }

    private (int Choice, int Child) DrawOnce(bool isFirstDoor)
    {
        var choice = Tables.Level_main.GetRoomConfigID(Battle.IsHeroMode(), week_id, currentStageID, currentRoomID + 1, isFirstDoor);
        var child = Tables.RoomConfig.GetRandomChildID(choice, SeasonSkillLimitList());
        return (Tables.RoomConfig.NewRoomID, child);
    }

    private static void SetDoor(int door, int choice, int child)
    {
        Run.m_RoomConfigList[door] = choice;
        Run.m_RoomChildList[door] = child;
        Run.mRoomChildDict[door] = child;
    }

    /// <summary>Draws a god from those behind the doors and those whom the hero follows, or from all if these are too few.</summary>
    private static int DrawFirstGod()
    {
        var allGodRooms = Tables.RoomConfig.GetGodSkillIDList();
        var godRoomIDs = Run.SkillGodList.ToList();
        if (godRoomIDs.Count < GameLogic.MaxSkillGodNum)
            godRoomIDs = [.. Run.m_RoomChildList.Where(allGodRooms.ContainsValue).Union(Run.SkillGodList)];
        if (godRoomIDs.Count >= GameLogic.MaxSkillGodNum)
        {
            var godRoomID = godRoomIDs[GameLogic.Random(0, godRoomIDs.Count)];
            return allGodRooms.FirstOrDefault(god => god.Value == godRoomID).Key;
        }

        var gods = allGodRooms.Keys.ToList();
        if (gods.Count == 0)
            return 0;
        var drawnGod = gods[GameLogic.Random(0, gods.Count)];
        for (var draws = 0; drawnGod == SkillGiver.Mulch && !Tables.RoomConfig.IsCanLearnMing() && draws < MaxDraws; draws++)
            drawnGod = gods[GameLogic.Random(0, gods.Count)];
        return drawnGod;
    }

    /// <summary>The id of the first pet whose skills have set a value under this key; 0 when none has.</summary>
    private static int FirstPetWith(string key)
    {
        for (var i = 0; i < Save.GetCombatBabyList(isOther: false).Count; i++)
        {
            var petID = Save.GetCombatBabyID(i, isOther: false);
            if (PetValue(petID, key) != 0)
                return petID;
        }

        return 0;
    }

    private static int PetValue(int petID, string key) => petID <= 0 ? 0 : GameLogic.GetEntityDataArgs<int>(petID.ToString(), key);
}
