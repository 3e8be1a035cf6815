using ClientLogic.Data;
using ClientNet.Common.Collection;
using ClientNet.Network;
using TableTool;

namespace LocalServer;

/// <summary>A character, with all records that the server keeps of it.</summary>
public sealed class Character
{
    public Character(long id)
    {
        Id = id;
        Parts =
        [
            new("model", Model), new("progress", Progress), new("journey", Journey), new("memory", Memory), new("purse", Purse),
            new("run", Run), new("buildings", Buildings), new("keys", KeyValues), new("settings", Settings),
            new("equipment", Equipment), new("bag", Bag), new("produce", Produce), new("bank", Bank), new("quests", Quests),
            new("achievements", Achievements), new("vip", Vip), new("shop", Shop), new("signs", SignIns), new("welfare", Welfare),
            new("events", Events), new("places", Places), new("plans", Plans), new("heard", Heard),
        ];
    }

    public long Id { get; }

    public string Name => Model.Name.GetString();

    public CharModel Model { get; } = new();

    public Progress Progress { get; } = new();

    public Journey Journey { get; } = new();

    public Memory Memory { get; } = new();

    public DPlayerCurrencyBox Purse { get; } = new();

    public DPlayerGameRunData Run { get; } = new();

    public Buildings Buildings { get; } = new();

    public DPlayerCustomData KeyValues { get; } = new();

    public DPlayerSetting Settings { get; } = new();

    public PlayerEquipBoxAll Equipment { get; } = new();

    public DItemBox Bag { get; } = new(300);

    public DItemBox Produce { get; } = new(100);

    public PlayerBankBoxAll Bank { get; } = new();

    public DPlayerQuestBox Quests { get; } = new();

    public PlayerDBAchieveBox Achievements { get; } = new();

    public PlayerDBVipBox Vip { get; } = new();

    public PlayerDBShopBox Shop { get; } = new();

    public PlayerDBSignData SignIns { get; } = new();

    public PlayerDBWelfare Welfare { get; } = new();

    public EventRuns Events { get; } = new();

    public LastPlaces Places { get; } = new();

    public Plans Plans { get; } = new();

    public Heard Heard { get; } = new();

    internal Part[] Parts { get; }
}

/// <summary>A record of a character. Each is stored by itself, so that a damaged one spoils no other.</summary>
internal sealed class Part(string name, ICustomArray record)
{
    public string Name => name;

    public ICustomArray Record => record;

    /// <summary>The record's bytes as the last accepted request left them.</summary>
    public byte[] Kept { get; set; } = [];

    /// <summary>Whether the record has changed since it was stored.</summary>
    public bool IsChanged { get; set; }
}

/// <summary>What only the server knows of a character.</summary>
[DataRecord]
public sealed partial class Progress
{
    [Wire] public int Level = 1;
    [Wire] public int Exp;
    [Wire] public uint LastSeen; // when the player was here last, give or take some minutes
    [Wire] public uint Day; // the last day that has begun for this character
    [Wire] public int Renames;
    [Wire] public int Finds; // pieces of equipment found in battles
    [Wire] public uint Things; // numbers given to items
    [Wire] public ulong Chance; // state of the character's own random numbers
    [Wire] public uint FirstDay; // day 1 of the player's calendar
    [Wire] public int Leaves; // only in records of an earlier version: now the account has them
    [Wire] public uint LeavesDay; // the day on which leaves came last, in such a record
    [Wire] public readonly CArray<long> Orders = new(4, 0); // the numbers of the last orders that were paid, the newest first
    [Wire] public uint PaidDay; // the last day on which something was bought for leaves
    [Wire] public int GiftCodes; // the gift codes that were used, a bit for each
    [Wire] public int MorningLetters; // how many letters of the first week have come; 0 in records of an earlier version
}

/// <summary>The battle that the player is in, or was in last.</summary>
[DataRecord]
public sealed partial class Journey
{
    [Wire] public bool IsRunning;
    [Wire] public int Seed;
    [Wire] public int Room = -1;
    [Wire] public bool IsOpen; // the room is not won or lost yet
    [Wire] public int Won = -1; // the last room that was won
    [Wire] public bool IsWithoutOfferings; // the hero's monsters leave none
    [Wire] public bool TurnsOfferings; // they heal the hero instead
    [Wire] public int PlayedSeconds = -1; // until the clock was read last; -1 if an earlier version began the battle
    [Wire] public uint ClockReadAt; // 0 while the clock stands
    [Wire] public int PaidCurrency; // what the battle has cost
    [Wire] public int Paid; // 0 when it was free, or is won
}

/// <summary>What the server keeps in mind from one request to the next.</summary>
[DataRecord]
public sealed partial class Memory
{
    [Wire] public int Video = -1; // what the player watches a video for now; -1 for nothing
    [Wire] public int SeenVideo = -1; // the video that he has seen and not been paid for
    [Wire] public uint Revived; // when the hero last got up again
    [Wire] public int OfferRoom = -1; // the room whose trader has shown his goods
    [Wire] public readonly CustomArrayValue<int> Offers = new(6); // the goods of that trader
    [Wire] public int GiftRoom = -1; // the room whose god had nothing left but a gift
    [Wire] public int SpringRoom = -1; // the room whose springs the hero has used
    [Wire] public int Springs; // how often he has used them
    [Wire] public int WheelRoom = -1; // the room whose wheel was turned
    [Wire] public int Luck = -1; // where the wheel of the run has stopped
    [Wire] public bool HasMetMaster; // whether the hero has met the master in this run
    [Wire] public int Scene = -1; // the row of the current room in the table of rooms
    [Wire] public int BargainRoom = -1; // the room where a statue or a toll was paid
    [Wire] public int Activity = -1; // the treasure stage that was played last
    [Wire] public int ActivityLayer = -1; // the layer that was reached there
    [Wire] public readonly CArray<int> ActivityTries = new(8, 0); // the tries of today, for each kind of treasure stage
    [Wire] public int Challenges; // how many challenges are won
    [Wire] public readonly CustomArrayValue<int> Feats = new(160); // the feats that were rewarded
    [Wire] public long Away; // seconds for which the player has not been rewarded
    [Wire] public int Baked; // what was baked in the bake-off
    [Wire] public uint Harvested; // when the basket of the harvest was emptied last; 0 before it hangs
    [Wire] public int RunGold; // found in the run, without what skills added; 0 once a video has paid half of it again
    [Wire] public int MasterGift; // the place of the bonus that the master gave; -1 for all that he had
    [Wire] public int SeenFor; // what the last video was seen for, in the client's numbers
    [Wire] public bool IsReminded; // whether a later log-in has reminded the client of that video
    [Wire] public int TurnRoom = -1; // the room whose wheel has paid offerings
    [Wire] public int Turns; // how often it has paid
    [Wire] public int DreamSeconds; // how long the last dream took that was deep enough
    [Wire] public int RunThreads; // threads of destiny that talents gave for this run, and that are not used
    [Wire] public int SeasonFalls; // how often a week of the present season was lost on its first island
    [Wire] public int WheelFields; // where the wheel of that room has stopped, a bit for each field
    [Wire] public bool HasPairedTalents; // whether each two points of a talent of earlier versions have become one
}

/// <summary>
/// Counts the packets that the server has handled for the player. When he enters the world, the client is told the number, and sends all
/// later packets again.
/// </summary>
[DataRecord]
public sealed partial class Heard
{
    [Wire] public int Packets; // also those that were refused
}

/// <summary>The events that are open for the player, by their numbers.</summary>
[DataRecord]
public sealed partial class EventRuns
{
    [Wire] public readonly CArray<uint> Opened = new(160, 0); // when each event opened; 0 for a closed one

    public bool IsOpen([IdOf("EventCalendar")] int id) => Opened[id] > 0;
}

/// <summary>The player's place when each ranking ended last, and whether he has claimed its reward.</summary>
[DataRecord]
public sealed partial class LastPlaces
{
    [Wire] public readonly CArrayEx<PDRankRewardInfo> Lists = new(32);
    [Wire] public readonly CArray<int> Scores = new(32, -1); // his score at the end; -1 while the ranking is still open
}

/// <summary>The recipes that have worked in the player's furnaces, and the recipes that he has kept.</summary>
[DataRecord]
public sealed partial class Plans
{
    [Wire] public readonly CustomArray<SmithInfo> Made = new(BUILD_LIST_DEFINE.BUILD_SMITH_FORMULA_SELF_CREATE);
    [Wire] public readonly CustomArray<SmithInfo> Kept = new(BUILD_LIST_DEFINE.BUILD_SMITH_FORMULA_SELF);
}

/// <summary>The buildings of the tribe, which the client gets beside the run record.</summary>
[DataRecord]
public sealed partial class Buildings
{
    [Wire] public readonly CustomArray<BuildListInfo> List = new(16);

    public int LevelOf(int building)
    {
        foreach (var built in List.AsSpan())
            if (built.BuildType == building)
                return built.Level;
        return 0;
    }
}
