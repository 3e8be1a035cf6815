using Game.App;
using Game.Save;
using Game.Services;
using Qel.Util;
using static Game.Battle.RoomGenerateBase;

namespace Game.Battle;

/// <summary>
/// Builds the room that the hero is in from the tables, and answers what the whole battle asks about it: what stands where, what
/// kind of room it is, who still comes, what may be dropped. There is one for each battle.
/// </summary>
public sealed partial class MapCreator
{
    /// <summary>What a room is built from.</summary>
    public sealed class Transfer
    {
        public RoomControlBase? roomctrl;
        public Room? room;
        public int stageid;
        public int roomid;
        public int week_id;
        public int resourcesid;
        public int tmxid;
        public bool delay; // a wave: its monsters are announced before they come
        public bool isuseKey;
        public bool isInitMap;
        public bool isHunting;
        public RoomType roomtype;
        public int HeroMode;

        public override string ToString() => $"RoomID:{roomid}, Res:{resourcesid}, TmxID:{tmxid}, Delay:{delay}, RoomType:{roomtype}";
    }

    /// <summary>How long the places of a wave's monsters are shown before they come.</summary>
    private const float Announcement = 0.9f;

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

    /// <summary>What waits for its time in this room. The next room starts with none of it.</summary>
    public SequencePool SequencePool { get; } = new();

    /// <summary>Raised when the hero steps on a pressure button: towers fire.</summary>
    public Action? Event_Button1101 { get; set; }

    private static LocalModelManager Tables => LocalModelManager.Instance;

    private static LocalSave.BattleInBase Run => LocalSave.Instance.BattleIn!;

    private static BattleModuleData Battle => GameLogic.Hold.BattleData;

    private static RoomGenerateBase? Rooms => GameLogic.Release.Mode.RoomGenerate;

    /// <summary>Does something after some seconds of game time, if the hero is still in this room by then.</summary>
    public Sequence After(float seconds, Action call) => SequencePool.After(seconds, call);

    public void CreateMap(Transfer t)
    {
        mTransfer = t;
        ResetRoom();
        mRoomCtrl = t.roomctrl;
        week_id = t.week_id;
        stageid = t.stageid;
        roomid = t.roomid;
        MapID = t.tmxid;
        mRoomType = t.roomtype;
        isNewRange = CheckCanRan(t);
        CheckSpecialRoom(updateData: true);
        levelMain = GetLevelData(t.HeroMode, week_id, stageid, roomid);
        if (levelMain is not null)
            GameLogic.Self?.InitSeasonSkill(levelMain.SeasonTID);
        if (mRoomType == RoomType.eInvalid)
            mRoomType = CheckRoomType(t.HeroMode, week_id, stageid, roomid);
        width = Room.GetRoomWidth(MapID);
        height = Room.GetRoomHeight(MapID);
        isRanMonster = Battle.IsRanMonster(t.HeroMode, week_id, stageid, roomid);
        if (isRanMonster)
            readRanMonsterData();
        else
            Tables.Level_monsterMain.ClearCurrentList();
        Notice.Send(NotifyConst.BATTLE_ROOM_TYPE, mRoomType);
        if (Tables.Room_room.GetBeanById(t.resourcesid)?.GoodsOffset is [var x, var y, ..])
            CombineOffset = new(x, y);
        TellStart(t);

        // A room that is built again, after a pause or for its next wave, keeps what chance has made of it.
        if (LocalSave.Instance.Notes[LastRoomKey] != roomid)
        {
            LocalSave.Instance.Notes[LastRoomKey] = roomid;
            NotOnceEvent();
        }

        if (IsWaveRoom())
            waveroom_init();
        InitHeroMode();
        readTile();
        StartHunting();
        if (t.delay)
            AnnounceMonsters();
        else
            CreateAllGoods();
        InitImmortal();
        InitWonderful();
    }

    /// <summary>Ends the battle's last room.</summary>
    public void Deinit()
    {
        ClearRoom();
        GameLogic.Self?.GodList.Clear();
        isRanMonster = false;
        turnTableGold = 100;
        bossLevelGold = 100;
        babyLevelGold = 0;
        ClearGoods();
        waveroom_deinit();
        DestoryRanEffect();
        foreach (var proxy in (ReadOnlySpan<string>)["EventsWizardProxy", "EventSpringProxy"])
            Mvc.Patterns.Facade.Instance.RemoveProxy(proxy);
        LocalSave.Instance.BattleIn?.ClearFilterSkill();
        createMonsterCallBack.Clear();
        createMonsterTime.Clear();
        createCallBackIndex = 0;
        MapHaveBoss = false;
        Tables.Level_monsterMain.ClearCurrentList();
    }

    /// <summary>Forgets the objects that lie ready for the next room.</summary>
    public void ClearGoods() => GameLogic.Release.GoodsCache.Release();

    private void ResetRoom()
    {
        ClearRoom();
        survivalTime = eliteID = drawnRows = 0;
        mGoodsList.Clear();
        LocalSave.Instance.Notes[ScheduledKey] = 0;
        Event_Button1101 = null;
        ranMonsterData = null;
    }

    /// <summary>What the end of a room and the end of the battle have in common.</summary>
    private void ClearRoom()
    {
        canDrop = isFirstCreate = true;
        SetHuntingOpen(true);
        towerDestroy = isTimeOver = isRaceDecided = false;
        TreasureIdx = dropSkillID = entityCount = delayCount = totalMonsterNum = 0;
        GameLogic.Release.GoodsCreate.ClearGoods();
        SequencePool.Clear();
        GameLogic.EffectCache(lightEffect);
        lightEffect = null;
        targetGoods = playerGoods = null;
        bornGoods.Clear();
    }

    /// <summary>Music, and word to the server that the room has begun.</summary>
    private void TellStart(Transfer t)
    {
        if (levelMain is null)
            return;
        SoundManager.Instance?.PlayBackgroundMusic(BackgroundMusicType.eBattle);
        if (Rooms is not { } rooms)
            return;
        var (config, key, god) = rooms.IsEnterWizard
            ? (Tables.RoomConfig.WizardConf?.ID ?? -1, -1, SkillGiver.Wizard)
            : (mRoomConfigID, Tables.RoomConfig.GetChildKey(mRoomConfigID, mRoomChildID), GetRoomGodType());
        LocalSave.Instance.Reports.EnterRoom(t.isuseKey, levelMain.ID,
            lastRoomID >= 1 ? lastRoomID : roomid, stageid, Battle.IsHeroMode(), config, key, 0, god);
    }

    private void AnnounceMonsters()
    {
        foreach (var cell in GetCreatePositionList())
            GameLogic.PlayEffect(AnnouncementEffect, GetWorldPosition(cell));
        SequencePool.Get().Wait(Announcement).Call(CreateAllGoods);
    }
}
