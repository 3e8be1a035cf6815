namespace TableTool;

/// <summary>A dark room: the lamps that lie in it, and those that wander through it. Times are in seconds.</summary>
[TableRow]
public sealed partial class LightRoom
{
    public int ID = -1;
    public int NUM1 = -1, NUM2 = -1, NUM3 = -1; // how many lamps of each kind lie there; the first kind also hurts monsters
    public int RANDOM = -1; // 1: wandering lamps come too
    public bool MORE; // whether new ones keep coming; else the same lamp moves on
    public float STIME, CDTIME; // until the first wandering lamp comes, and between two of them
    public float DTIME; // how long a wandering lamp stays in one place
    public float CD1, CD2, CD3; // until a used lamp of each kind burns again
    public float HP1; // the life that monsters lose by the first kind, in per cent
}

/// <summary>A page of the books that a season hides in its rooms.</summary>
[TableRow]
public sealed partial class Collection
{
    public int ID = -1;
    public int GroupID = -1; // the book; quests ask for it by this number
    public int Index = -1; // the page's bit in the record of the quest
    [TextId] public string? Chapter, Page; // both make its name
    public int Rate = -1; // chance of a room, of 10,000
    public float Time = -1; // seconds until the book is gone; they run only while there are monsters
}

/// <summary>What a shadow chest holds.</summary>
[TableRow]
public sealed partial class HellTreasure
{
    public int ID = -1;
    [Rewards] public DBCKeyValue[]? PlayReward1; // the hero gets one of them: the more time he has left, the later in the list
    [Rewards] public DBCKeyValue[]? PlayReward2, PlayReward3; // extra rewards, the first of them for a quick hero
}

/// <summary>Monsters that run away with a treasure, and what the player gets for them.</summary>
[TableRow]
public sealed partial class ChaseAndRun
{
    public int ID = -1;
    [IdOf("LevelMonsterMain")] public int MID = -1;
    [IdOf("Goods_goods")] public int GoodsID = -1; // what the monster with the treasure drops
    [Rewards] public DBCKeyValue[]? Reward; // one for each monster that falls
    [Rewards] public DBCKeyValue[]? RoomReward; // in the treasure room: one for each part of its keeper's life that the hero takes
}

/// <summary>A rival in the races of a season.</summary>
[TableRow]
public sealed partial class KillCompetition
{
    public int ID = -1;
    [IdOf("LevelMonsterMain")] public int MID = -1; // the entry whose first monster is the rival
    public float NUM; // the share by which the room has more monsters
}

/// <summary>A hole from which monsters step out where the chief's hut is defended.</summary>
[TableRow]
public sealed partial class TowerDefenceDoor
{
    public int ID = -1;
    public int DoorID = -1; // its cell on the map
    [IdOf("LevelMonsterMain")] public int MID = -1;
    public int STime = -1; // seconds until the first monster comes
}
