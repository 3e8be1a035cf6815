namespace TableTool;

/// <summary>A dark room: how many lamps lie in it, and how long they burn. Times are seconds.</summary>
[TableRow]
public sealed partial class LightRoom
{
    public int ID = -1;
    public int NUM1 = -1, NUM2 = -1, NUM3 = -1; // lamps that also strike, lamps, small lamps
    public int RANDOM = -1; // 1: more of them come
    public bool MORE; // again and again
    public float STIME, CDTIME; // until the first comes, and between them
    public float DTIME; // how long it stays
    public float CD1, CD2, CD3; // until one burns again
    public float HP1; // what the first kind strikes, in per cent of life
}

/// <summary>A page of the books that a season hides in its rooms.</summary>
[TableRow]
public sealed partial class Collection
{
    public int ID = -1;
    public int GroupID = -1; // the book, named by a quest
    public int Index = -1; // the page's bit in the quest
    [TextId] public string? Chapter, Page; // both make its name
    public int Rate = -1; // chance of a room, of 10,000
    public float Time = -1; // seconds until the book is gone, while somebody is left to fight
}

/// <summary>What a shadow chest holds.</summary>
[TableRow]
public sealed partial class HellTreasure
{
    public int ID = -1;
    [Rewards] public DBCKeyValue[]? PlayReward1; // for each per cent of the time that is left; the last one is promised
    [Rewards] public DBCKeyValue[]? PlayReward2, PlayReward3; // one for the quick, and one more
}

/// <summary>The monsters that run with a treasure, and what it is.</summary>
[TableRow]
public sealed partial class ChaseAndRun
{
    public int ID = -1;
    [IdOf("LevelMonsterMain")] public int MID = -1;
    [IdOf("Goods_goods")] public int GoodsID = -1; // what the right one leaves
    [Rewards] public DBCKeyValue[]? Reward; // for each that falls
    [Rewards] public DBCKeyValue[]? RoomReward; // in the room of the treasure: from the first part of its keeper's life to the last
}

/// <summary>A rival in the races of a season.</summary>
[TableRow]
public sealed partial class KillCompetition
{
    public int ID = -1;
    [IdOf("LevelMonsterMain")] public int MID = -1; // its first monster is the rival
    public float NUM; // share of monsters that come for him
}

/// <summary>A hole from which monsters step out where the chief's hut is defended.</summary>
[TableRow]
public sealed partial class TowerDefenceDoor
{
    public int ID = -1;
    public int DoorID = -1; // cell of the map
    [IdOf("LevelMonsterMain")] public int MID = -1;
    public int STime = -1; // seconds before the first
}
