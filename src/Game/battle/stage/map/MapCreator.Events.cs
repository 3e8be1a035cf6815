using Game.App;
using Game.Save;
using Game.Ui;

namespace Game.Battle;

// The kind of the room, and the event that comes when its fight is over.
public sealed partial class MapCreator
{
    /// <summary>The keys of choices that do not change the hero's next type of skill.</summary>
    private const int KeyWithoutSkill = 7, OtherKeyWithoutSkill = 14;

    // Types of rooms in RoomConfig
    private const int SkillChoice = 1;
    private const int GoodsOnly = 2;

    private const string WonRoomKey = "WonRoom", WonBossRoomKey = "WonBossRoom";

    private bool isTowerDestroyed;

    /// <summary>The row of RoomConfig behind the hero's last door, and the row that was drawn from its children; -1 for none.</summary>
    public int mRoomConfigID { get; set; } = -1;

    /// <inheritdoc cref="mRoomConfigID"/>
    public int mRoomChildID { get; set; } = -1;

    public bool MapHaveBoss { get; set; }

    public bool IsBossRoom() => mRoomType == RoomGenerateBase.RoomType.eBoss;

    public bool IsLeaderRoom() => !IsBossRoom() && GameLogic.Release.Entity.HaveBossInRoom();

    /// <summary>
    /// Whether the room has no fight, because nothing was chosen for it or because it was won before the battle was interrupted. Its door
    /// is open or will open soon.
    /// </summary>
    public bool IsOpenDoor() => (mRoomChildID == -1 || WasWon) && roomid != 0 && !Run.isTreasure;

    /// <summary>
    /// Whether an interrupted battle goes on in a room that was won already. Its event and its doors may still have to come.
    /// </summary>
    public bool WasWon => !IsWizardRoom() && !IsHellBoxFighting && WasRoomWon(roomid);

    /// <inheritdoc cref="WasWon"/>
    public bool WasRoomWon(int roomID) => isContinue2 && roomID != 0 && LocalSave.Instance.Notes[WonRoomKey] == roomID;

    /// <summary>Notes that the room is won, so that its fight does not come again after an interruption.</summary>
    public void RecordWin()
    {
        if (Rooms is not { IsEnterWizard: false, IsEnterTreasure: false })
            return;
        LocalSave.Instance.Notes[WonRoomKey] = roomid;
        LocalSave.Instance.Reports.OnRoomWon(roomid);
        if (MapHaveBoss)
            LocalSave.Instance.Notes[WonBossRoomKey] = roomid;
    }

    /// <summary>Forgets the boss of a won room, because his reward has been used.</summary>
    public static void ForgetWonBoss() => LocalSave.Instance.Notes.Forget(WonBossRoomKey);

    public bool IsWizardRoom() => Rooms?.IsEnterWizard == true;

    public bool IsTowerRoom() => bornGoods.Count > 0;

    public bool IsTargetRoom() => targetGoods is not null;

    public bool CanTowerDoor() => !IsTargetRoom() || !isTowerDestroyed;

    public Level_main? GetLevel_main() => levelMain;

    /// <summary>The row of the first room in the stage, which also names the gods of the season.</summary>
    public Level_main? GetLevelmain2() =>
        Tables.Level_main.GetMapChildData(Battle.IsHeroMode(), week_id, Battle.Level_CurrentStage, mapID: 0);

    /// <summary>The window of the battle.</summary>
    public SceneObject? GetBattleTrans() =>
        GameNode.m_InGame?.SceneObject is { } windows ? windows.Find("BattleUI(Clone)") ?? windows.Find("BattleUI") : null;

    /// <summary>Whether no monster is left, and none will come.</summary>
    public bool gotonextdoor_canopen()
    {
        var monstersLeft = Tables.Level_monsterMain.GetRanCount();
        Debug.Log($"isRanMonster:{isRanMonster},entityCount:{entityCount},ranCout:{monstersLeft}");
        return entityCount == 0 && (!isRanMonster || monstersLeft == 0) && !Battle.IsTraining();
    }

    /// <summary>Places the event of the room. False when there is none: then the door may open.</summary>
    public bool TryCreateEvents()
    {
        Debug.Log("TryCreateEvents!");
        if (FindReasonAgainstEvents() is { } reason)
        {
            Debug.Log($"TryCreateEvents: {reason}");
            return false;
        }

        var hero = GameLogic.Self!;
        if (Battle.IsEndlessGame() || Battle.IsImmortalGame())
            Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, body: false, "0");
        Rooms?.AddFirstSkill();
        if (hero.mFirstSkillType > 0)
        {
            PlaceFirstGod(hero);
            Debug.Log("TryCreateEvents: FirstSkillType > 0!");
            return true;
        }

        if (mRoomChildID <= 0)
        {
            Debug.Log("TryCreateEvents: mRoomChildID <= 0!");
            return false;
        }

        GameLogic.SetPauseDmg(true);
        Debug.Log($"TryCreateEvents: mRoomConfigID:{mRoomConfigID}");
        var isCreated = TryCreateEvent(hero);
        if (isCreated && levelMain is not null)
            LocalSave.Instance.RoomChance.Event = levelMain.ID;
        Debug.Log($"TryCreateEvents created:{isCreated}");
        return isCreated;
    }

    /// <summary>Removes a used event and all others of its kind.</summary>
    public void TryOtherEvents(SceneObject usedObject)
    {
        var name = usedObject.Name;
        for (var i = mGoodsList.Count - 1; i >= 0; i--)
            if (mGoodsList[i].Exists() && mGoodsList[i].Name == name)
                RemoveGoodsList(mGoodsList[i]);
    }

    /// <summary>Who waits in this room: a god, the trader, the artisan or another; -1 for nobody.</summary>
    public int GetRoomGodType()
    {
        if (mRoomChildID <= 0)
            return -1;
        if (Tables.RoomConfig.GetBeanById(mRoomConfigID) is { roomType: SkillChoice or GoodsOnly } choice)
            return choice.roomType == SkillChoice ? Tables.RoomConfig.GetChildKey(mRoomConfigID, mRoomChildID) : -1;
        if (mRoomType != RoomGenerateBase.RoomType.eEvent)
            return -1;
        return LoadLevelMain() switch
        {
            { ArtisanRoom: 1 } => SkillGiver.Artisan,
            { GodRoom: 1 } => SkillGiver.GodRoom,
            { TraderID: 1 } => SkillGiver.Trader,
            { TurntableRoom: 1 } => SkillGiver.Wheel,
            _ => -1,
        };
    }

    /// <summary>Ends the fight, because the tower has fallen.</summary>
    public void DestoryTower()
    {
        isTowerDestroyed = true;
        Battle.Lose("防守失败，部落已经沦陷");
        Tables.Level_monsterMain.ClearCurrentList();
        GameLogic.Release.Entity.KillAllMonster();
    }

    public void ShowTowerResult(bool success, bool isLastMap)
    {
        if (!IsTowerRoom() || !IsTargetRoom() || (success && isTowerDestroyed))
            return;
        if (!success)
            DestoryTower();
        else if (isLastMap)
            SetDrop(true);
        var result = new ResultProxy.Transfer { bSuccess = success, mDes = success ? "" : "防守失败，部落已经沦陷" };
        Mvc.Patterns.Facade.Instance.RegisterProxy(new ResultProxy(result));
        WindowUI.ShowWindow(WindowID.WindowID_ResultUI);
    }

    public void CloseTowerUI() => Notice.Send(NotifyConst.BATTLE_UI_TOWERHP_UPDATE, 0, "CLOSE");

    /// <summary>Why no event can come; null when one can. Whoever has lost the tower or the race gets none.</summary>
    private string? FindReasonAgainstEvents()
    {
        if (GameLogic.Self is null)
            return "Self is null!";
        if (IsTowerRoom() && isTowerDestroyed)
            return "IsTowerRoom!";
        return IsHuntingRoom() && !CanDrop() ? "IsHuntingRoom!" : null;
    }

    /// <summary>Places the god who gives a hero with an extra skill that one.</summary>
    private void PlaceFirstGod(EntityHero hero)
    {
        if (!Tables.RoomConfig.GetGodSkillIDList().TryGetValue(hero.mFirstSkillType, out var godRoomID)
            || DropGoodsOf(godRoomID) is not (> 0 and var goodsID))
            return;
        hero.NowSkillType = hero.mFirstSkillType;
        CreateGoodExtra(goodsID, width / 2, 2);
    }

    private bool TryCreateEvent(EntityHero hero)
    {
        var goodsID = DropGoodsOf(mRoomChildID);
        switch (Tables.RoomConfig.GetBeanById(mRoomConfigID)?.roomType)
        {
            case GoodsOnly:
                CreateDropGood(goodsID);
                return true;
            case SkillChoice:
                var key = Tables.RoomConfig.GetChildKey(mRoomConfigID, mRoomChildID);
                Debug.Log($"TryCreateEvents: nowSkillType:{key}");
                if (key < 1)
                    return false;
                if (key is not (KeyWithoutSkill or OtherKeyWithoutSkill))
                    hero.NowSkillType = key;
                CreateDropGood(goodsID);
                return true;
        }

        return mRoomType == RoomGenerateBase.RoomType.eEvent && TryCreateEventOfMap(hero, goodsID);
    }

    /// <summary>Places the event that the row of the map names, unless it has been there already.</summary>
    private bool TryCreateEventOfMap(EntityHero hero, [IdOf("Goods_goods")] int goodsID)
    {
        var map = LoadLevelMain();
        Debug.Log($"TryCreateEvents: mRoomType:{mRoomType}");
        if (map is not { } row)
            return false;
        if (LocalSave.Instance.RoomChance.Event == row.ID)
        {
            Debug.Log($"Events created level map id:{row.ID}");
            return false;
        }

        Debug.Log($"mapID:{row.ID},DropID:{row.DropID},WizardID:{row.WizardID},TraderID:{row.TraderID}");
        if (row.ArtisanRoom == 1 || row.GodRoom == 1)
        {
            hero.NowSkillType = row.ArtisanRoom == 1 ? SkillGiver.Artisan : SkillGiver.GodRoom;
            CreateDropGood(goodsID);
            return true;
        }

        if (row.TraderID != 1 && row.TurntableRoom != 1)
            return false;
        CreateGoodExtra(goodsID, width / 2, height / 2);
        return true;
    }

    private static int DropGoodsOf(int roomID) => Math.Max(0, Tables.RoomConfig.GetBeanById(roomID)?.DropGoodID ?? 0);
}
