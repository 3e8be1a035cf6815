using Game.App;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// Monsters that come at random: together, one after the other, out of doors, in waves, or for a time.
public sealed partial class MapCreator
{
    /// <summary>The light in which a monster appears, and how long it shines before.</summary>
    private const int BornEffect = 3500127;
    private const float BornTime = 0.5f;

    private bool isFirstCreate = true;
    private bool isTimeOver;

    /// <summary>Monsters that wait for their light.</summary>
    private int delayCount;
    private int totalMonsterNum;

    public int TreasureIdx { get; set; }

    /// <summary>Monsters on their way that have no body yet; a battle that is taken up again knows them too.</summary>
    private static int Scheduled
    {
        get => LocalSave.Instance.Notes[ScheduledKey];
        set => LocalSave.Instance.Notes[ScheduledKey] = Math.Max(0, value);
    }

    private bool IsQuiet => IsSpecialRoom() || IsOpenDoor();

    /// <summary>Lets the room's random monsters come, once.</summary>
    public void CreateRanMonster()
    {
        if (IsQuiet)
        {
            Tables.Level_monsterMain.ClearCurrentList();
            return;
        }

        if (!isFirstCreate || ranMonsterData is not { } row)
            return;
        isFirstCreate = false;
        delayCount = 0;
        if (IsTowerRoom())
        {
            Notice.Send(NotifyConst.BATTLE_UI_TOWERHP_UPDATE, totalMonsterNum, "MAX");
            CreateTowerMonster();
        }
        else if (IsTimeRoom())
        {
            CreateMonster(row.Count < 1 ? row.MaxCount : row.Count, false, 0, 0);
            CreateTimeMonster();
        }
        else
        {
            CreateMonster(row.Count, true, 0, 0);
            if (IsWaveRoom())
                CreateWaveMonster();
            else
                CreateTreasureMonster();
        }
    }

    /// <summary>Practice has no end: the room's monsters come once more.</summary>
    public void ComeAgain()
    {
        if (GameLogic.Release.Entity.GetActiveEntityCount() > 0 || Tables.Level_monsterMain.GetRanCount() > 0)
            return;
        ranMonsterData = null;
        isFirstCreate = true;
        readRanMonsterData();
        CreateRanMonster();
    }

    /// <summary>Sends for up to so many monsters: all at once with the flag, else one after the other.</summary>
    public void CreateMonster(int count, bool flag, int idx, float order)
    {
        var monsters = Tables.Level_monsterMain;
        var left = IsWaveRoom() ? monsters.GetOrderNum(0) : monsters.GetRanCount();
        if (count <= 0 || left == 0 || !isRanMonster)
            return;
        var coming = Math.Min(Math.Max(left - Scheduled, 0), count);
        for (var i = 0; i < coming; i++)
        {
            float wait;
            if (IsTowerRoom())
            {
                var pause = flag ? 0 : monsters.GetDoorMonster(idx)?.DelayTime ?? 0;
                wait = monsters.GetStartTime(bornGoods[idx].GoodsID) + pause * order;
            }
            else
                wait = i == 0 || flag ? 0 : ranMonsterData!.DelayTime * (i + 1f);

            delayCount++;
            Scheduled++;
            SequencePool.Get().Wait(wait).Call(() => Announce(flag, idx));
        }
    }

    public void CreateTowerMonster()
    {
        if (IsQuiet || !IsTowerRoom() || towerDestroy)
            return;
        for (var idx = 0; idx < bornGoods.Count; idx++)
            for (var k = 0; k < Tables.Level_monsterMain.GetOrderNum(idx); k++)
                CreateMonster(1, k == 0, idx, k);
    }

    public void CreateTreasureMonster()
    {
        if (IsQuiet || IsTowerRoom() || !IsTreasureRoom())
            return;
        TreasureIdx = 0;
        for (var left = Tables.Level_monsterMain.GetTreasureMList().Count; left > 0; left--)
        {
            var id = Tables.Level_monsterMain.GetTreasureMID();
            if (id > 0)
            {
                var cell = GetRanPos(false);
                CreateBornEffect(cell);
                CreateOneGoods(id, cell.x, cell.y, false, TreasureIdx);
            }

            TreasureIdx++;
        }
    }

    /// <summary>Takes over which treasure monster this run meets, as the server has said.</summary>
    public void UpdateTreasureMonster(int treasureID)
    {
        if (treasureID == -1 || IsOpenDoor())
            return;
        Tables.Level_monsterMain.UpdateTreasureMonster(treasureID);
        Run.SetTreasureMonsterMaxhp();
        CreateTreasureMonster();
    }

    /// <summary>A monster has died: others take its place, as many as the room holds.</summary>
    public void TryAutoCreateMonster()
    {
        if (IsQuiet)
            return;
        CreateTreasureMonster();
        var alive = GameLogic.Release.Entity.GetActiveEntityCount();
        var isCleared = alive == 0 && Tables.Level_monsterMain.GetRanCount() == 0;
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
                send_ui(survivalTime, true, false);
        }

        if (!IsTowerRoom() && !IsTargetRoom())
            CreateMonster(row.MaxCount - alive - delayCount, false, 0, 0);
    }

    /// <summary>Stops everybody but the hero and his companions; nobody comes any more.</summary>
    public void StopMonstrMove()
    {
        SequencePool.Clear();
        Scheduled = 0;
        delayCount = 0;
        send_ui(0, false, false);
        foreach (var entity in GameLogic.Release.Entity.m_EntityAllList.Values.ToList())
            if (entity.Exists() && entity != GameLogic.Self && !entity.IsBaby)
                Stop(entity);
        HellBox?.FinishFight();
    }

    public void CreateBornEffect(RoomCell pos) =>
        GameLogic.PlayEffect(BornEffect, GetWorldPosition(pos), null, true, static o => o.GetComponent<AutoDespawn>()?.SetDespawnTime(1));

    /// <summary>The cells in which the map itself puts a monster.</summary>
    public List<RoomCell> GetCreatePositionList()
    {
        var cells = new List<RoomCell>();
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                if (IsMonster(tiledata![x, y]))
                    cells.Add(new(x, y));
        return cells;
    }

    /// <summary>Lights up the place of the next monster, and then brings it.</summary>
    private void Announce(bool aroundMiddle, int idx)
    {
        delayCount--;
        if (isTimeOver)
            return;
        var cell = IsTowerRoom() ? GetBornPos(idx) : GetRanPos(aroundMiddle);
        if (Tables.Level_monsterMain.GetRanCount() == 0)
            return;
        CreateBornEffect(cell);
        ShowDoorTip(idx);
        SequencePool.Get().Wait(BornTime).Call(() =>
        {
            var id = IsTowerRoom() ? Tables.Level_monsterMain.GetOrderID(idx) : Tables.Level_monsterMain.GetRanID();
            Scheduled--;
            if (id == 0 || isTimeOver)
                return;
            CreateOneGoods(id, cell.x, cell.y, false, idx);
            CountAtTower();
        });
    }

    private static void Stop(EntityBase entity)
    {
        if (entity is not EntityPartBodyBase body)
            entity.StopMove();
        else if (!GameLogic.IsSameTeam(body, GameLogic.Self))
            GameLogic.Release.Entity.RemovePartBody(body, false);
    }

    private void ShowDoorTip(int idx)
    {
        if (IsTowerRoom() && Tables.Level_monsterMain.GetDoorMonster(idx) is { Tips: 1 } door)
            TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID($"DoorTips{door.ID}"));
    }

    private void CountAtTower()
    {
        if (IsTowerRoom())
            Notice.Send(NotifyConst.BATTLE_UI_TOWERHP_UPDATE, 1, "NUM");
    }
}
