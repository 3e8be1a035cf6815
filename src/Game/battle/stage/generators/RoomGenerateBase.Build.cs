using Game.App;
using Game.Services;

namespace Game.Battle;

// Builds a room and puts the hero into it.
public abstract partial class RoomGenerateBase
{
    /// <summary>Seconds until a room without monsters opens its doors.</summary>
    private const float SecondsToLookAtRoom = 2, SecondsToLookAtSpecialRoom = 0.5f;

    /// <summary>The group of resources that is loaded when the first room is ready.</summary>
    private const int BattleResources = 3;

    /// <summary>The row of Config_config with the object that a season puts into rooms without a fight.</summary>
    private const int SeasonGoodsRow = 10094;

    /// <summary>Builds the current room or a side room, and puts the hero at the door through which he comes.</summary>
    public void GotoNextDoor(string doorName, bool isWizard, Action? onEnd, bool isTreasure)
    {
        // In a won room that is taken up again, the rewards of a treasure monster are still to come.
        if (isWizard || isTreasure || !Map.WasRoomWon(currentRoomID))
            Run.ForgetTreasure();
        Map.MapHaveBoss = false;
        Run.WizardRoom = isWizard ? Map.WizardChildID : 0;
        var roomID = isWizard ? Run.WizardRoom : currentRoomID;
        if (isTreasure)
            roomID = NoteTreasureRoom() ?? roomID;
        else
            Run.treasureRoomChildID = 0;
        RandomWizardRoom(roomID);
        Run.isTreasure = isTreasure;
        Run.Refresh();
        RandomNextRoom();
        var room = rooms[roomID];
        room.Init();
        room.SetRoomProduceType(Run.Battle_Room_ID);
        if (isWizard)
            GameLogic.Self?.SetPosition(new(0, 0, room.playery));
        else if (roomID > 0)
            SetSelfPosition(doorName, room);
        Debug.Log($"GotoNextDoor:{room.ResourcesID}");
        CreateMapObject(room.ResourcesID, map => OnMapLoaded(map, roomID, room, onEnd));
    }

    /// <summary>
    /// Makes the object of a room from the template of its size, in the style of the stage. If the hero has already left a room of this
    /// kind, its object is used again.
    /// </summary>
    public SceneObject? CreateMapObject(int resourceID, Action<SceneObject> onLoaded)
    {
        var style = SpriteManager.GetStylePrefix();
        var path = $"Game/Map/Map{style}{resourceID:D2}";
        if (builtMaps.TryGetValue(path, out var room))
        {
            ShowMap(room);
            return room;
        }

        Debug.Log($"CreateMapObject:{path}");
        SceneObject? newMap = null;
        Singletons.Get<Templates>().Load(RoomLooks.UseLookTemplate(SpriteManager.GetRoomLook(), resourceID), map =>
        {
            newMap = map;
            builtMaps.TryAdd(path, map);
            ShowMap(map);
        });
        return newMap;

        void ShowMap(SceneObject map)
        {
            map.Name = path;
            GameTools.SetParentNormal(map.Transform, GameNode.m_Room.Transform);
            map.SetActive(true);
            onLoaded(map);
        }
    }

    /// <summary>Empties a room that the hero leaves, and keeps it for another one of its size.</summary>
    public static void CacheMap(SceneObject? map)
    {
        if (!map.Exists())
            return;
        map.GetComponent<RoomControlBase>()?.Clear();
        GameTools.SetParentNormal(map.Transform, GameNode.MapCacheNode);
        map.SetActive(false);
    }

    /// <summary>Puts the arrow of the guide into the room.</summary>
    public void AddGuildToMap(SceneObject arrow) =>
        GameTools.SetParentNormal(arrow.Transform, roomCtrl?.GetGoodsDropParent()?.Transform);

    /// <summary>Puts the hero opposite the door through which he left the last room.</summary>
    public void SetSelfPosition(string doorName, Room room)
    {
        var hero = GameLogic.Self;
        if (Save.Resumption.CheckOffer() || doorName is "" or "door")
            hero?.SetPosition(new(0, 0, room.playery + room.offset));
        else if (doorName == LeftDoor)
            hero?.SetPosition(new(-room.playerx - room.offset, 0, 0));
        else if (doorName == RightDoor)
            hero?.SetPosition(new(room.playerx + room.offset, 0, 0));
    }

    /// <summary>Notes the room in the record of the run, so that an interrupted run goes on in it.</summary>
    public virtual void UpdateBattleIn()
    {
        if (Save.BattleIn is not { } run)
            return;
        run.RoomID = currentRoomID;
        run.RoomBeginTime = (int)TimeAPI.GetTime();
        if (rooms.TryGetValue(currentRoomID, out var room))
        {
            run.TmxID = room.TMXID;
            run.VisitedMaps.Add(room.TMXID);
            run.ResourcesID = room.ResourcesID;
        }

        if (GameLogic.Self?.m_EntityData is { } hero)
        {
            run.exp = hero.GetCurrentExp();
            run.level = hero.GetLevel();
        }

        run.SetHaveBattle(true);
    }

    /// <summary>Puts things and monsters into a room that the hero enters.</summary>
    protected virtual void FillRoom(Room room, int roomID) => Map.CreateMap(new()
    {
        room = room,
        roomctrl = roomCtrl,
        stageid = currentStageID,
        roomid = roomID,
        week_id = week_id,
        resourcesid = room.ResourcesID,
        tmxid = room.TMXID,
        isuseKey = isKeyUsed,
        isInitMap = isInitMap,
        HeroMode = Battle.IsHeroMode(),
    });

    /// <summary>Notes the treasure room in the record of the run, and returns its number; null when there is none.</summary>
    private static int? NoteTreasureRoom()
    {
        var treasureRoomID = Map.GetTreasureRoomChildID();
        if (treasureRoomID > 0)
            Run.treasureRoomChildID = treasureRoomID;
        if (Run.treasureRoomChildID <= 0)
            return null;
        Map.lastRoomID = Run.lastRoomID;
        return Run.treasureRoomChildID;
    }

    private void OnMapLoaded(SceneObject map, int roomID, Room room, Action? onEnd)
    {
        currentMap = map;
        roomCtrl = map.GetComponent<RoomControlBase>() ?? map.AddComponent<RoomControl>();
        PlaceMap(map, room);
        GameLogic.Release.Mode.SetGoodsParent(roomCtrl.GetGoodsDropParent());
        GameLogic.Release.Bullet.BulletCleanUp();
        if (!Map.NotReSetGodWish)
            Run.mWizardRoomID = Run.mSpringRoomID = -1;
        FillRoom(room, roomID);
        // The server tells only once which figures are in a room, so the record of the run brings them back.
        if (Map.isContinue2 && !IsEnterTreasure && !IsEnterWizard)
            Map.RestoreRoomObjects();
        roomCtrl.Init(new RoomControlBase.Mode_LevelData(room, rooms.GetValueOrDefault(roomID + 1)));
        GameLogic.Self?.SetAbsorb(false);
        mSequencePool.After(Map.IsSpecialRoom() ? SecondsToLookAtSpecialRoom : SecondsToLookAtRoom, OpenRoomWithoutFight);
        if (currentRoomID > 0)
            AnnounceRoom(room);
        Notice.Send(NotifyConst.BATTLE_ON_MAPLOADED);
        StartEndlessTime();
        DrawNextRooms();
        onEnd?.Invoke();
        Com.Main.AppFacade.getInstance().CacheMgr?.CacheResBack(BattleResources);
        OnEnterDoorAfter();
        UpdateBattleIn();
    }

    private static void PlaceMap(SceneObject map, Room room)
    {
        map.Name += $"_{room.RoomID}_{room.ResourcesID}_{room.TMXID}_w{room.RoomWidth}_h{room.RoomHeight}";
        map.Transform.LocalPosition = default;
        map.Transform.LocalScale = new(1, 1, Engine.Models.Room.CellDepth);
    }

    private static void AnnounceRoom(Room room)
    {
        const long UsualDefence = 100;
        var mode = Battle.mModeData;
        GameConfig.MapGood.Init(mode?.GetMapAttributes() ?? [], mode?.GetMapStandardDefence() ?? UsualDefence);
        if (room.IsBossRoom)
            GameLogic.Self?.OnInBossRoom?.Invoke();
        GameLogic.Release.Mode.GotoNextRoom(room);
        GameLogic.Self?.OnGotoNextRoom();
        GameLogic.Release.MapEffect.Clear();
        CameraControlM.Instance.ResetCameraPosition();
        GameLogic.Hold.PreLoad(room.RoomID);
    }

    private void DrawNextRooms()
    {
        if (!Map.NotReSetGodWish)
        {
            Run.mGodWishDict.Clear();
            Run.mGodWishChildID = -1;
            Save.OfferedSkills.ForgetSkills();
            Save.OfferedSkills.ForgetGods();
        }

        Map.NotReSetGodWish = false;
        ReSetRoomChildDict();
        Run.Refresh();
        if (GameLogic.Self is not { } hero)
            return;
        hero.CanRefrsehRoom = true;
        hero.OnRemoveArtizanSkill(currentRoomID - 1);
    }

    /// <summary>Lets a room without monsters go on to its event, or open its doors.</summary>
    private void OpenRoomWithoutFight()
    {
        // The battle may have ended, or another room may have begun.
        if (GameLogic.Self is not { } hero || GameLogic.Release.Mode.RoomGenerate != this
            || !Map.gotonextdoor_canopen() || !gotonextdoor_canopen())
            return;
        hero.SetAbsorb(true);
        if (doorIsOpen)
            return;
        if (Map.WasWon && !WereDoorsOpen)
        {
            // The game was closed between the last kill and the doors.
            OnCreateEventOnCall = OnRoomCleared;
            if (!Map.TryStartHellBox())
                OnRoomCleared();
            return;
        }

        doorIsOpen = true;
        var goodsID = Tables.Config_config.GetValue<int>(SeasonGoodsRow);
        if (goodsID > 0 && Run.SaiJiExtraGodList.Count > 0)
            Map.CreateGoodExtra(goodsID, x: 8, y: 4);
        else if (IsEnterWizard)
            MeetWizard(hero);
        else
            OnCheckCreateEvents();
    }

    private void MeetWizard(EntityHero hero)
    {
        CreateWizardProxy();
        if (TryResumeAfterEvent())
            return;
        hero.NowSkillType = SkillGiver.Wizard;
        Map.CreateWizardDrop(Tables.RoomConfig.WizardConf?.DropGoodID ?? 0, isRandom: false, isCreate: true);
    }
}
