using Game.App;
using Game.Save;
using Game.Services;
using Qel.Util;
using static Game.Battle.RoomGenerateBase;

namespace Game.Battle;

/// <summary>
/// Builds the hero's current room from the tables, and answers all questions about it: what stands where, what kind of room it is, which
/// monsters still come, and what may be dropped. Each battle has its own.
/// </summary>
public sealed partial class MapCreator
{
    /// <summary>The data from which a room is built.</summary>
    public sealed class Transfer
    {
        public RoomControlBase? roomctrl;
        public Room? room;
        public int stageid;
        public int roomid;
        public int week_id;
        public int resourcesid;
        public int tmxid;
        public bool delay; // whether effects show where its monsters will come
        public bool isuseKey; // whether this is the first room of a new run, for which the player has paid
        public bool isInitMap; // whether the run was begun or taken up in this room
        public bool isHunting; // whether the fight runs behind the window of the hunters
        public RoomType roomtype;
        public int HeroMode;

        public override string ToString() => $"RoomID:{roomid}, Res:{resourcesid}, TmxID:{tmxid}, Delay:{delay}, RoomType:{roomtype}";
    }

    /// <summary>Seconds between the effects that announce monsters and the monsters.</summary>
    private const float AnnouncementSeconds = 0.9f;

    private const int AnnouncementEffect = 3100023;
    private const string LastRoomKey = "MapCreateCreateMapRoomID";
    private const string ScheduledKey = "useRanCount";

    public Transfer? mTransfer { get; private set; }

    public int stageid { get; private set; }

    public int roomid { get; private set; }

    public int week_id { get; private set; }

    public int MapID { get; private set; }

    public RoomType mRoomType { get; private set; }

    public RoomControlBase? mRoomCtrl { get; private set; }

    public int RoomID => roomid;

    public int StagetID => stageid;

    /// <summary>Delayed steps that end with the room.</summary>
    public SequencePool SequencePool { get; } = new();

    /// <summary>Called when the hero steps on a pressure button. Towers fire then.</summary>
    public Action? Event_Button1101 { get; set; }

    private static LocalModelManager Tables => LocalModelManager.Instance;

    private static LocalSave.BattleInBase Run => LocalSave.Instance.BattleIn!;

    private static BattleModuleData Battle => GameLogic.Hold.BattleData;

    private static RoomGenerateBase? Rooms => GameLogic.Release.Mode.RoomGenerate;

    /// <summary>Makes a call after some seconds of game time, if the hero is still in this room by then.</summary>
    public Sequence After(float seconds, Action call) => SequencePool.After(seconds, call);

    public void CreateMap(Transfer transfer)
    {
        mTransfer = transfer;
        ResetRoom();
        ReadRoomData(transfer);
        isRanMonster = Battle.IsRanMonster(transfer.HeroMode, week_id, stageid, roomid);
        if (isRanMonster)
            readRanMonsterData();
        else
            Tables.Level_monsterMain.ClearCurrentList();
        Notice.Send(NotifyConst.BATTLE_ROOM_TYPE, mRoomType);
        if (Tables.Room_room.GetBeanById(transfer.resourcesid)?.GoodsOffset is [var x, var y, ..])
            CombineOffset = new(x, y);
        Debug.Log($"stageid:{stageid},roomid:{roomid},mapid:{MapID},width:{width},height:{height},isRanMonster:{isRanMonster},"
            + $"roomType:{mRoomType}");
        AnnounceStart(transfer);
        DrawDarkness();
        Debug.Log($"IsWaveRoom:{IsWaveRoom()},IsTimeRoom:{IsTimeRoom()}");
        if (IsWaveRoom())
        {
            Debug.Log($"MaxWave:{max_wave}");
            waveroom_init();
        }

        InitHeroMode();
        readTile();
        StartHunting();
        Debug.Log($"mTransfer:{transfer.delay}");
        if (transfer.delay)
            AnnounceMonsters();
        else
            CreateAllGoods();
        InitImmortal();
        InitWonderful();
    }

    /// <summary>Ends the battle's last room.</summary>
    public void Deinit()
    {
        ResetRoomState();
        GameLogic.Self?.GodList.Clear();
        isRanMonster = false;
        turnTableGold = UsualGoldPercent;
        bossLevelGold = UsualGoldPercent;
        babyLevelGold = 0;
        ClearGoods();
        waveroom_deinit();
        DestoryRanEffect();
        Mvc.Patterns.Facade.Instance.RemoveProxy("EventsWizardProxy");
        Mvc.Patterns.Facade.Instance.RemoveProxy("EventSpringProxy");
        LocalSave.Instance.BattleIn?.ClearFilterSkill();
        createMonsterCallBack.Clear();
        createCallBackIndex = 0;
        MapHaveBoss = false;
        Tables.Level_monsterMain.ClearCurrentList();
    }

    /// <summary>Empties the pool of things for the next rooms.</summary>
    public void ClearGoods() => GameLogic.Release.GoodsCache.Release();

    /// <summary>Reads the row, the type and the size of the room.</summary>
    private void ReadRoomData(Transfer transfer)
    {
        mRoomCtrl = transfer.roomctrl;
        week_id = transfer.week_id;
        stageid = transfer.stageid;
        roomid = transfer.roomid;
        MapID = transfer.tmxid;
        mRoomType = transfer.roomtype;
        isNewRange = CheckCanRan(transfer);
        CheckSpecialRoom(updateData: true);
        levelMain = GetLevelData(transfer.HeroMode, week_id, stageid, roomid);
        if (levelMain is not null)
            GameLogic.Self?.InitSeasonSkill(levelMain.SeasonTID);
        if (mRoomType == RoomType.eInvalid)
            mRoomType = CheckRoomType(transfer.HeroMode, week_id, stageid, roomid);
        width = Room.GetRoomWidth(MapID);
        height = Room.GetRoomHeight(MapID);
    }

    /// <summary>
    /// Draws whether the room is dark. A room that is built again, for its next wave or after an interruption, stays as it was.
    /// </summary>
    private void DrawDarkness()
    {
        if (LocalSave.Instance.Notes[LastRoomKey] == roomid)
            return;
        LocalSave.Instance.Notes[LastRoomKey] = roomid;
        NotOnceEvent();
    }

    private void ResetRoom()
    {
        ResetRoomState();
        survivalSeconds = 0;
        eliteID = 0;
        drawnRows = 0;
        mGoodsList.Clear();
        LocalSave.Instance.Notes[ScheduledKey] = 0;
        Event_Button1101 = null;
        ranMonsterData = null;
    }

    /// <summary>Resets what belongs to one room. Called for the next room and at the end of the battle.</summary>
    private void ResetRoomState()
    {
        canDrop = true;
        isFirstCreate = true;
        isTowerDestroyed = false;
        isTimeOver = false;
        isRaceDecided = false;
        SetHuntingOpen(true);
        TreasureIdx = 0;
        dropSkillID = 0;
        entityCount = 0;
        delayCount = 0;
        totalMonsterNum = 0;
        GameLogic.Release.GoodsCreate.ClearGoods();
        SequencePool.Clear();
        GameLogic.EffectCache(lightEffect);
        lightEffect = null;
        targetGoods = null;
        playerGoods = null;
        bornGoods.Clear();
    }

    /// <summary>Starts the music, and tells the server that the room has begun.</summary>
    private void AnnounceStart(Transfer transfer)
    {
        if (levelMain is null)
            return;
        Debug.Log($"StageID:{stageid},sceneID:{levelMain.ID}");
        SoundManager.Instance?.PlayBackgroundMusic(BackgroundMusicType.eBattle);
        if (Rooms is not { } rooms)
            return;
        var roomConfigID = Tables.RoomConfig.WizardConf?.ID ?? -1;
        var childKey = -1;
        var skillGiver = SkillGiver.Wizard;
        if (!rooms.IsEnterWizard)
        {
            roomConfigID = mRoomConfigID;
            childKey = Tables.RoomConfig.GetChildKey(mRoomConfigID, mRoomChildID);
            skillGiver = GetRoomGodType();
        }

        LocalSave.Instance.Reports.ReportRoom(transfer.isuseKey, levelMain.ID,
            lastRoomID >= 1 ? lastRoomID : roomid, stageid, Battle.IsHeroMode(), roomConfigID, childKey, skills: 0, skillGiver);
    }

    private void AnnounceMonsters()
    {
        foreach (var cell in GetCreatePositionList())
            GameLogic.PlayEffect(AnnouncementEffect, GetWorldPosition(cell));
        SequencePool.Get().Wait(AnnouncementSeconds).Call(CreateAllGoods);
    }
}
