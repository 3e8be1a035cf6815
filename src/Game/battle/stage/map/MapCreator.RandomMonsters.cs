using Game.App;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// Random monsters: they come together, one after the other, out of doors, in waves, or for a time.
public sealed partial class MapCreator
{
    private const int BornEffect = 3500127;

    /// <summary>Seconds between the effect and the monster.</summary>
    private const float BornSeconds = 0.5f;

    private bool isFirstCreate = true;
    private bool isTimeOver;

    /// <summary>How many monsters still wait for their effect.</summary>
    private int delayCount;

    /// <summary>Where the effect of a monster is seen, and it not yet.</summary>
    private readonly List<RoomCell> cellsOfComing = [];

    private int totalMonsterNum;

    public int TreasureIdx { get; set; }

    /// <summary>How many monsters are on their way but not made yet. An interrupted battle keeps the number.</summary>
    private static int ScheduledCount
    {
        get => LocalSave.Instance.Notes[ScheduledKey];
        set => LocalSave.Instance.Notes[ScheduledKey] = Math.Max(0, value);
    }

    /// <summary>Whether no monsters come in this room.</summary>
    private bool HasNoMonsters => IsSpecialRoom() || IsOpenDoor();

    /// <summary>Whether a race is still being announced: nobody can be caught before all can.</summary>
    private bool IsRaceAwaited => isFirstCreate && ranMonsterData is not null && IsHuntingRoom();

    /// <summary>Lets the random monsters of the room come; only the first call counts.</summary>
    public void CreateRanMonster()
    {
        Debug.Log("CreateRanMonster");
        if (HasNoMonsters)
        {
            Tables.Level_monsterMain.ClearCurrentList();
            return;
        }

        if (!isFirstCreate || ranMonsterData is not { } row)
            return;
        isFirstCreate = false;
        delayCount = 0;
        cellsOfComing.Clear();
        if (IsTowerRoom())
        {
            Notice.Send(NotifyConst.BATTLE_UI_TOWERHP_UPDATE, totalMonsterNum, "MAX");
            CreateTowerMonster();
        }
        else if (IsTimeRoom())
        {
            // Where only a skill sets a time, the monsters come as ever: one by one they would be easier to beat than without it.
            CreateMonster(row.Count < 1 ? row.MaxCount : row.Count, allAtOnce: !IsTimeRoomForTable(), doorIndex: 0, order: 0);
            CreateTimeMonster();
        }
        else
        {
            CreateMonster(row.Count, allAtOnce: true, doorIndex: 0, order: 0);
            if (IsWaveRoom())
                CreateWaveMonster();
            else
                CreateTreasureMonster();
        }
    }

    /// <summary>Lets the monsters of the room come once more, because training has no end.</summary>
    public void RepeatMonsters()
    {
        if (GameLogic.Release.Entity.GetActiveEntityCount() > 0 || Tables.Level_monsterMain.GetRanCount() > 0)
            return;
        // Some stand on the map itself, such as bosses. The others are drawn.
        foreach (var cell in GetCreatePositionList())
            CreateOneGoods(tiledata![cell.x, cell.y], cell.x, cell.y, isWorld: false, doorIndex: -1);
        if (!isRanMonster)
            return;
        ranMonsterData = null;
        isFirstCreate = true;
        readRanMonsterData();
        CreateRanMonster();
    }

    /// <summary>Lets up to a number of monsters come, all at once or one after the other.</summary>
    public void CreateMonster(int count, bool allAtOnce, int doorIndex, float order)
    {
        Debug.Log($"CreateMonster:count:{count}flag:{allAtOnce}");
        var monsters = Tables.Level_monsterMain;
        var monstersLeft = IsWaveRoom() ? monsters.GetOrderNum(0) : monsters.GetRanCount();
        if (count <= 0 || monstersLeft == 0 || !isRanMonster)
            return;
        var comingCount = Math.Min(Math.Max(monstersLeft - ScheduledCount, 0), count);
        for (var i = 0; i < comingCount; i++)
        {
            delayCount++;
            ScheduledCount++;
            var waitSeconds = IsTowerRoom() ? DelayAtDoor(doorIndex) : DelayInRoom(i);
            SequencePool.Get().Wait(waitSeconds).Call(() => AnnounceMonster(aroundMiddle: allAtOnce, doorIndex));
        }

        float DelayAtDoor(int door)
        {
            var pauseSeconds = allAtOnce ? 0 : monsters.GetDoorMonster(door)?.DelayTime ?? 0;
            return monsters.GetStartTime(bornGoods[door].GoodsID) + pauseSeconds * order;
        }

        float DelayInRoom(int index) => index == 0 || allAtOnce ? 0 : ranMonsterData!.DelayTime * (index + 1f);
    }

    public void CreateTowerMonster()
    {
        if (HasNoMonsters || !IsTowerRoom() || isTowerDestroyed)
            return;
        for (var doorIndex = 0; doorIndex < bornGoods.Count; doorIndex++)
            for (var order = 0; order < Tables.Level_monsterMain.GetOrderNum(doorIndex); order++)
                CreateMonster(count: 1, allAtOnce: order == 0, doorIndex, order);
    }

    public void CreateTreasureMonster()
    {
        if (HasNoMonsters || IsTowerRoom() || !IsTreasureRoom() || IsRaceAwaited)
            return;
        TreasureIdx = 0;
        for (var monstersLeft = Tables.Level_monsterMain.GetTreasureMList().Count; monstersLeft > 0; monstersLeft--)
        {
            var id = Tables.Level_monsterMain.GetTreasureMID();
            if (id > 0)
            {
                var cell = GetRanPos(aroundMiddle: false);
                CreateBornEffect(cell);
                CreateOneGoods(id, cell.x, cell.y, isWorld: false, TreasureIdx);
            }

            TreasureIdx++;
        }
    }

    /// <summary>Lets the treasure monster come that the server has chosen for this run.</summary>
    public void UpdateTreasureMonster(int treasureID)
    {
        if (treasureID == -1 || IsOpenDoor())
            return;
        Tables.Level_monsterMain.UpdateTreasureMonster(treasureID);
        Run.SetTreasureMonsterMaxhp();
        CreateTreasureMonster();
    }

    /// <summary>Called when a monster has died. Others take its place, as many as the room allows.</summary>
    public void TryAutoCreateMonster()
    {
        if (HasNoMonsters)
            return;
        CreateTreasureMonster();
        var aliveCount = GameLogic.Release.Entity.GetActiveEntityCount();
        var isCleared = aliveCount == 0 && Tables.Level_monsterMain.GetRanCount() == 0;
        if (!isRanMonster || ranMonsterData is not { } row)
        {
            if (isCleared && (IsBossRoom() || IsLeaderRoom()))
                AbsorbRecoverHP();
            return;
        }

        if (isCleared)
        {
            AbsorbRecoverHP();
            if (IsTimeRoom())
                send_ui(survivalSeconds, isTimeMode: true, showUI: false);
        }

        if (!IsTowerRoom() && !IsTargetRoom())
            CreateMonster(row.MaxCount - aliveCount - delayCount, allAtOnce: false, doorIndex: 0, order: 0);
    }

    /// <summary>Stops all fighters but the hero's side. No more monsters come.</summary>
    public void StopMonstrMove()
    {
        SequencePool.Clear();
        ScheduledCount = 0;
        delayCount = 0;
        send_ui(0, isTimeMode: false, showUI: false);
        foreach (var entity in GameLogic.Release.Entity.m_EntityAllList.Values.ToList())
            if (entity.Exists() && entity != GameLogic.Self && !entity.IsBaby)
                StopFighter(entity);
        HellBox?.FinishFight();
    }

    public void CreateBornEffect(RoomCell cell) =>
        GameLogic.PlayEffect(BornEffect, GetWorldPosition(cell), effectGo: null,
            playSound: true, static effect => effect.GetComponent<AutoDespawn>()?.SetDespawnTime(1));

    /// <summary>The cells that have a monster on the map.</summary>
    public List<RoomCell> GetCreatePositionList()
    {
        var cells = new List<RoomCell>();
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                if (IsMonster(tiledata![x, y]))
                    cells.Add(new(x, y));
        return cells;
    }

    /// <summary>Shows the effect where the next monster will appear, and then creates it.</summary>
    private void AnnounceMonster(bool aroundMiddle, int doorIndex)
    {
        delayCount--;
        if (isTimeOver)
            return;
        var cell = IsTowerRoom() ? GetBornPos(doorIndex) : GetRanPos(aroundMiddle);
        if (Tables.Level_monsterMain.GetRanCount() == 0)
            return;
        CreateBornEffect(cell);
        ShowDoorTip(doorIndex);
        cellsOfComing.Add(cell);
        SequencePool.Get().Wait(BornSeconds).Call(() =>
        {
            cellsOfComing.Remove(cell);
            var id = IsTowerRoom() ? Tables.Level_monsterMain.GetOrderID(doorIndex) : Tables.Level_monsterMain.GetRanID();
            ScheduledCount--;
            if (id == 0 || isTimeOver)
                return;
            CreateOneGoods(id, cell.x, cell.y, isWorld: false, doorIndex);
            CountTowerMonster();
        });
    }

    private static void StopFighter(EntityBase entity)
    {
        if (entity is not EntityPartBodyBase body)
            entity.StopMove();
        else if (!GameLogic.IsSameTeam(body, GameLogic.Self))
            GameLogic.Release.Entity.RemovePartBody(body, goesToNextRoom: false);
    }

    private void ShowDoorTip(int doorIndex)
    {
        if (IsTowerRoom() && Tables.Level_monsterMain.GetDoorMonster(doorIndex) is { Tips: 1 } door)
            TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID($"DoorTips{door.ID}"));
    }

    private void CountTowerMonster()
    {
        if (IsTowerRoom())
            Notice.Send(NotifyConst.BATTLE_UI_TOWERHP_UPDATE, 1, "NUM");
    }
}
