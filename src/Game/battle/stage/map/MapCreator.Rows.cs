using ClientLogic.GameCommon;
using Game.Save;
using Game.Services;
using static Game.Battle.RoomGenerateBase;

namespace Game.Battle;

// The row of the room in Level_main, and the names of the rooms behind its doors.
public sealed partial class MapCreator
{
    /// <summary>A room has a boss if its range of maps begins or ends with this one.</summary>
    private const int BossMap = 13001;

    /// <summary>The range of monsters that rooms with traps have.</summary>
    private const int FirstTrapRange = 601, LastTrapRange = 651;

    /// <summary>The music of the drum run, and the only music that it does not replace.</summary>
    private const int DrumMusic = 1010032, KeptMusic = 1010015;

    /// <summary>From this journey of hero mode on, a run draws the style and the music of its rooms.</summary>
    private const int FirstWeekOfDrawnStyles = 5;

    private Level_main? levelMain;

    /// <summary>The row of the last room with random monsters.</summary>
    private Level_main? prevLevelMain;

    /// <summary>The room that the hero has left for a side room; -1 for none.</summary>
    public int lastRoomID { get; set; } = -1;

    /// <summary>Whether the next room keeps the rooms that were drawn for its doors.</summary>
    public bool NotReSetRoom { get; set; }

    /// <summary>Whether the next room keeps the wishes that the gods have offered.</summary>
    public bool NotReSetGodWish { get; set; }

    /// <summary>The door behind which the player has just had another room put; -1 for none.</summary>
    public int m_RefreshIndex { get; set; } = -1;

    /// <summary>How many rooms are behind the open doors; -1 until doors have opened.</summary>
    public int opendoorNum { get; set; } = -1;

    /// <summary>Whether an interrupted battle was taken up in a later room than the first.</summary>
    public bool isContinue { get; set; }

    /// <summary>Whether an interrupted battle was taken up, and the hero is still in that room.</summary>
    public bool isContinue2 { get; set; }

    /// <summary>Whether the room was drawn before an interruption, and has to stay as it was.</summary>
    private bool IsOldRoom => isContinue && isContinue2;

    public int TreasureChildID { get; set; }

    public int WizardChildID { get; set; }

    /// <summary>Forgets the rooms of the last stage.</summary>
    public void ClearLevelData()
    {
        levelMain = null;
        prevLevelMain = null;
        ClearSeasonTypes();
    }

    /// <summary>The row of a room; null if there is none, as in training.</summary>
    public Level_main? GetLevelData(int heroMode, int weekID, int stageID, int childID)
    {
        if (stageID < 1)
            return null;
        Tables.Level_main.RandMapStageTemplate(weekID, stageID);
        return Tables.Level_main.GetMapData(heroMode, weekID, stageID, childID, Tables.Level_main.GetSceneStageTemplateID());
    }

    public RoomType CheckRoomType(int heroMode, int weekID, int stageID, int childID)
    {
        if (GetLevelData(heroMode, weekID, stageID, childID) is not { } row)
        {
            if (stageID >= 1)
                Debug.LogWarning($"Level_main data is null ,StageID:{stageID},ChildID:{childID}");
            return RoomType.eNormal;
        }

        if (row.IsSignRoom)
            return RoomType.eEvent;
        if (row.WizardID >= 1)
        {
            WizardChildID = row.WizardChildID;
            return RoomType.eEvent;
        }

        return row.StartMapID == BossMap || row.EndMapID == BossMap ? RoomType.eBoss : RoomType.eNormal;
    }

    /// <summary>Notes the last row with random monsters. Returns whether the new room has another range of monsters.</summary>
    public bool CheckCanRan(Transfer transfer)
    {
        if (levelMain is { RanEndID: not 0 })
            prevLevelMain = levelMain;
        if (prevLevelMain is null)
            return true;
        if (GetLevelData(transfer.HeroMode, transfer.week_id, transfer.stageid, transfer.roomid) is not { } next)
            return true;
        var hasOtherMonsters = prevLevelMain.RanStartID != next.RanStartID && prevLevelMain.RanEndID != next.RanEndID;
        Debug.Log($"CheckCanRan:{hasOtherMonsters},prev id:{prevLevelMain.ID},now id:{next.ID}");
        return hasOtherMonsters;
    }

    /// <summary>Whether the room has something other than a fight.</summary>
    /// <param name="updateData">Whether to note the answer in the record of the run.</param>
    public bool CheckSpecialRoom(bool updateData)
    {
        if (IsOldRoom)
            return IsSpecialRoom();
        var isSpecial = Tables.RoomConfig.GetBeanById(mRoomChildID) is { } room && HasNoFight(room.Type);
        if (updateData)
        {
            Run.bIsSpecial = isSpecial;
            Run.Refresh();
        }

        return isSpecial;
    }

    public bool IsSpecialRoom() => LocalSave.Instance.BattleIn?.bIsSpecial == true;

    /// <summary>Whether the room has traps instead of elites.</summary>
    public bool IsTrapMap() => LoadLevelMain() is { RanStartID: >= FirstTrapRange, RanEndID: < LastTrapRange };

    public Sound_sound? GetRoomSound()
    {
        if (levelMain is null)
            return null;
        var save = LocalSave.Instance;
        var mode = Battle.IsHeroMode();
        var soundID = levelMain.MusicSoundID;
        var drawsStyle = Battle.Station == STATION_TYPE.SECRET
            || (Battle.Station == STATION_TYPE.ELITE && save.RunData.GetCurWeeks(mode) >= FirstWeekOfDrawnStyles);
        if (drawsStyle)
        {
            if (save.GetRndStylePrefix() is { Length: > 0 } style)
            {
                var drawnSoundID = save.GetRndStyleSound();
                soundID = drawnSoundID != 0 ? drawnSoundID : MusicOf(style);
            }
        }
        else if (Battle.IsEndlessGame() && save.IsCarnivalOpen(GameEvent.DrumRun) && soundID != KeptMusic)
            soundID = DrumMusic;

        return Tables.Sound_sound.GetBeanById(soundID);
    }

    /// <summary>The name of the room behind a door: 0 the middle one, 1 the left, 2 the right.</summary>
    public string GetRoomName(int index) =>
        RoomBehindDoor(index) is { } room ? LanguageManager.Instance.GetLanguageByTID(room.Name ?? "") : "";

    public string GetRoomIcon(int index) => RoomBehindDoor(index)?.Icon ?? "";

    public string GetRoomBgIcon(int index) => RoomBehindDoor(index) is { } room ? GetBgIconByType(room.Type) : "";

    public string GetBgIconByType(int type)
    {
        if (type < 0)
            return "";
        var pictureNumber = HasNoFight(type) ? 1 : type + 1;
        return $"DiTu_YuanPan_0{pictureNumber}";
    }

    /// <summary>Whether a type in RoomConfig stands for rooms without a fight.</summary>
    private static bool HasNoFight(int type) => type is 3 or 4;

    private Level_main? LoadLevelMain() => levelMain ??= Tables.Level_main.GetMapData(
        LocalSave.Instance.IsHeroMode(), week_id, stageid, roomid, Tables.Level_main.GetSceneStageTemplateID());

    /// <summary>The music for a style of rooms that was drawn.</summary>
    private static int MusicOf(string style) => style switch
    {
        "0001" => 1010012,
        "0101" => 1010019,
        "0201" => 1010004,
        "0301" => 1010007,
        "0401" => 1010006,
        "0501" => 1010005,
        "0502" => 1010010,
        "0801" => 1010011,
        "0901" => 1010021,
        "0902" => 1010022,
        "0903" => 1010023,
        "0904" => 1010024,
        "1101" => 1010027,
        "1201" => 1010014,
        "1301" => 1010028,
        _ => 0,
    };

    /// <summary>The room that the sign of a door shows. A skill can hide the rooms: then all signs show the wizard.</summary>
    private static RoomConfig? RoomBehindDoor(int index)
    {
        if (!Run.mRoomChildDict.TryGetValue(index, out var room))
            return null;
        var isHidden = GameLogic.Self?.m_EntityData.GetIsHideGodDoor() == true;
        return isHidden ? Tables.RoomConfig.WizardConf : Tables.RoomConfig.GetBeanById(room);
    }
}
