namespace Game.Battle;

// Which rooms wait behind the doors, and the gods whose skills the hero gathers there.
public abstract partial class RoomGenerateBase
{
    /// <summary>So often a room is drawn again that stands behind another door.</summary>
    private const int MostDraws = 10;

    /// <summary>The choice to which a room belongs that a pet or a season puts behind a door.</summary>
    protected const int GodChoice = 2010;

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
            // Below 0: each door draws until its room is new. Above: a room that is there already leaves its door shut.
            var doors = Tables.Level_main.GetMapWayNum(Battle.IsHeroMode(), week_id, currentStageID, currentRoomID);
            for (var door = 0; door < Math.Abs(doors); door++)
                if (DrawRoom(door == 0, doors < 0 ? MostDraws : 1) is { } room)
                    AddDoor(room.Choice, room.Child);
            GetBabySkillRoomOpen();
        }

        Run.Refresh();
    }

    /// <summary>Draws the room behind one door again.</summary>
    public void RefreshRoomList(int index)
    {
        if (index < 0 || index >= Run.m_RoomConfigList.Count || (index == 0 && IsSignRoom()))
            return;
        var (choice, child) = DrawAnother(child => child != 0);
        Map.m_RefreshIndex = index;
        SetDoor(index, choice, child);
        GameLogic.Hold.Guide.RemoveLastGuide();
        GameLogic.Hold.Guide.LoadGuideObj();
    }

    /// <summary>The first pet that has a room of its own puts it behind a door, once a run.</summary>
    public void GetBabySkillRoomOpen()
    {
        if (Run.IsBabyFirstSkill || Run.IsNeedFirstSkill)
            return;
        var pet = FirstPet("childid");
        BabayReflashSkillRoomOpen(PetArg(pet, "childid"), PetArg(pet, "roomid"));
    }

    public void BabayReflashSkillRoomOpen(int cid, int rid)
    {
        var door = cid == 0 ? -1 : Run.m_RoomChildList.FindIndex(child => Tables.RoomConfig.GetBeanById(child)?.Type is 0 or 1);
        if (door >= 0)
        {
            // A room that is behind another door already changes places.
            var other = Run.m_RoomChildList.IndexOf(cid);
            if (other >= 0 && other != door)
                SetDoor(other, Run.m_RoomConfigList[door], Run.m_RoomChildList[door]);
            if (other != door)
                SetDoor(door, rid == 0 ? GodChoice : rid, cid);
        }

        Run.IsBabyFirstSkill = true;
        Run.Refresh();
    }

    /// <summary>The gods that the season allows; none means all.</summary>
    public int[] SeasonSkillLimitList() => [.. (Map.GetGodTypes() ?? []).Select(static god => god.IntValue).Distinct()];

    /// <summary>Lets the hero follow a god from now on, unless he follows as many as he can.</summary>
    public void AddSkillGodList(int godKey)
    {
        if (Run.SkillGodList.Count >= GameLogic.MaxSkillGodNum || !SkillGiver.IsGod(godKey)
            || !Tables.RoomConfig.GetGodSkillIDList().TryGetValue(godKey, out var room) || Run.SkillGodList.Contains(room))
            return;
        Run.SkillGodList.Add(room);
        Run.Refresh();
    }

    /// <summary>Chooses whose skill a hero with an extra one is offered first.</summary>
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

    public int GetBabyFirstSkillType() => PetArg(FirstPet("skilltype"), "skilltype");

    public int GetSeasonSkillType() => Map.SeasonSkillType;

    public bool IsNeedBabyFirstSkill() => !Run.IsBabyFirstSkill && !Run.IsNeedFirstSkill && FirstPet("childid") != 0;

    /// <summary>The gods whom the hero follows from the start of a run in a season.</summary>
    public List<int> GetSaiJiExtraGodList()
    {
        var gods = new List<int>();
        var layers = Battle.mModeData?.GetMaxLayer() ?? 0;
        var count = Tables.SaiJiExtraSkill.GetAllBeans()
            .Find(row => row.MinRoomNum <= layers && (row.MaxRoomNum < 0 || layers <= row.MaxRoomNum))?.ExtraNum ?? 0;
        if (count <= 0 || Tables.RoomConfig.GetBeanById(GodChoice) is not { Children.Count: > 0 } choice)
            return gods;
        var pet = GetBabyFirstSkillType();
        if (pet > 0 && choice.Children.Find(child => child.ChildKey == pet) is { } petChild)
        {
            gods.Add(pet);
            Run.SkillGodList.Add(petChild.ChildID);
            count--;
        }

        var limit = SeasonSkillLimitList();
        var allowed = choice.Children.FindAll(child => (child.ChildKey != SkillGiver.Mulch || Tables.RoomConfig.IsCanLearnMing())
            && (limit.Length == 0 || limit.Contains(child.ChildID)));
        for (; count > 0; count--)
        {
            var full = Run.SkillGodList.Count >= GameLogic.MaxSkillGodNum;
            var from = full ? choice.Children.FindAll(child => Run.SkillGodList.Contains(child.ChildID)) : allowed;
            if (from.Count == 0)
                break;
            var god = from[GameLogic.Random(0, from.Count)];
            gods.Add(god.ChildKey);
            if (!Run.SkillGodList.Contains(god.ChildID))
                Run.SkillGodList.Add(god.ChildID);
        }

        return gods;
    }

    /// <summary>Whether a skill of the hero makes him give one away after each room.</summary>
    public bool NeedRemoveSkill() =>
        GameLogic.Self?.CanRemoveSkillList().Count > 0
            && (Save.GetPlayerPrefsBool("SkillAlone9002008", "isHave") || Save.GetPlayerPrefsBool("SkillAlone9900005", "isHave"));

    /// <summary>What was chosen for this room has been used up.</summary>
    public void CleanRoomSkillData()
    {
        if (GameLogic.Self is { mFirstSkillType: > 0 } hero)
        {
            hero.mFirstSkillType = 0;
            Run.Battle_FirstSkill_Key = -1;
        }

        if (Run.Battle_Room_ID != -1)
            AddEndlessLeftTime();
        Run.Battle_Room_ID = Run.Battle_Room_ChildID = -1;
        Run.Refresh();
    }

    /// <summary>A pet's god goes before that of the season, and both before chance.</summary>
    private int ChooseFirstGod()
    {
        var ofPet = Save.SeasonRuns.HasNewSkill ? 0 : GetBabyFirstSkillType();
        if (ofPet >= 1)
            return ofPet;
        return GetSeasonSkillType() >= 1 ? GetSeasonSkillType() : DrawFirstGod();
    }

    /// <summary>A room that stands behind no other door; null when so many draws give none.</summary>
    private (int Choice, int Child)? DrawRoom(bool first, int draws)
    {
        for (; draws > 0; draws--)
        {
            var room = Draw(first);
            if (room.Child >= 0 && !Run.m_RoomChildList.Contains(room.Child))
                return room;
        }

        return null;
    }

    /// <summary>Draws until a room fits and stands behind no other door; the last one is taken as it is.</summary>
    private (int Choice, int Child) DrawAnother(Predicate<int> fits, bool first = false)
    {
        var room = Draw(first);
        for (var draws = 0; draws < MostDraws && (!fits(room.Child) || Run.m_RoomChildList.Contains(room.Child)); draws++)
            room = Draw(first);
        return room;
    }

    /// <summary>Draws what lies behind the doors of a room whose table knows nothing of them: ahead, left, right.</summary>
    protected void RandomDoor(bool ahead, bool left, bool right)
    {
        Run.m_RoomConfigList.Clear();
        Run.m_RoomChildList.Clear();
        Run.mRoomChildDict.Clear();
        foreach (var isOpen in (bool[])[ahead, left, right])
        {
            var (choice, child) = isOpen ? DrawAnother(static child => child != 0, first: Run.m_RoomChildList.Count == 0) : (-1, -1);
            AddDoor(choice, child);
        }

        Run.Refresh();
    }

    private (int Choice, int Child) Draw(bool first)
    {
        var choice = Tables.Level_main.GetRoomConfigID(Battle.IsHeroMode(), week_id, currentStageID, currentRoomID + 1, first);
        var child = Tables.RoomConfig.GetRandomChildID(choice, SeasonSkillLimitList());
        return (Tables.RoomConfig.NewRoomID, child);
    }

    protected static void AddDoor(int choice, int child)
    {
        Run.mRoomChildDict[Run.m_RoomChildList.Count] = child;
        Run.m_RoomConfigList.Add(choice);
        Run.m_RoomChildList.Add(child);
    }

    private static void SetDoor(int door, int choice, int child)
    {
        Run.m_RoomConfigList[door] = choice;
        Run.m_RoomChildList[door] = child;
        Run.mRoomChildDict[door] = child;
    }

    /// <summary>One of the gods behind the doors or of those that the hero follows, when there are enough of them; else any.</summary>
    private static int DrawFirstGod()
    {
        var all = Tables.RoomConfig.GetGodSkillIDList();
        var rooms = Run.SkillGodList.ToList();
        if (rooms.Count < GameLogic.MaxSkillGodNum)
            rooms = [.. Run.m_RoomChildList.Where(all.ContainsValue).Union(Run.SkillGodList)];
        if (rooms.Count >= GameLogic.MaxSkillGodNum)
        {
            var room = rooms[GameLogic.Random(0, rooms.Count)];
            return all.FirstOrDefault(god => god.Value == room).Key;
        }

        var keys = all.Keys.ToList();
        if (keys.Count == 0)
            return 0;
        var key = keys[GameLogic.Random(0, keys.Count)];
        for (var draws = 0; key == SkillGiver.Mulch && !Tables.RoomConfig.IsCanLearnMing() && draws < MostDraws; draws++)
            key = keys[GameLogic.Random(0, keys.Count)];
        return key;
    }

    /// <summary>The first pet whose row has a value under a key; 0 when none has.</summary>
    private static int FirstPet(string key)
    {
        for (var i = 0; i < Save.GetCombatBabyList(false).Count; i++)
        {
            var pet = Save.GetCombatBabyID(i, false);
            if (PetArg(pet, key) != 0)
                return pet;
        }

        return 0;
    }

    private static int PetArg(int pet, string key) => pet <= 0 ? 0 : GameLogic.GetEntityDataArgs<int>(pet.ToString(), key);
}
