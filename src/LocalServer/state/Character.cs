using ClientLogic.Data;
using ClientNet.Common.Collection;
using ClientNet.Network;
using TableTool;

namespace LocalServer;

/// <summary>A character with all that the server keeps of it, in the records that the client reads.</summary>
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

/// <summary>A record of a character. Each is kept by itself, so that one whose form has changed spoils no other.</summary>
internal sealed class Part(string name, ICustomArray record)
{
    public string Name => name;

    public ICustomArray Record => record;

    /// <summary>The character's bytes as the last accepted request left them.</summary>
    public byte[] Kept { get; set; } = [];

    /// <summary>Whether the file still has an older copy of the character.</summary>
    public bool IsNew { get; set; }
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
    [Wire] public int Leaves; // of an earlier version: the account has them now
    [Wire] public uint LeavesDay; // when the last of these came
    [Wire] public readonly CArray<long> Orders = new(4, 0); // the last ones that were paid
    [Wire] public uint PaidDay; // the last day on which something was bought for leaves
    [Wire] public int GiftCodes; // those that were used, a bit each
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
}

/// <summary>What the server keeps in mind from one request to the next.</summary>
[DataRecord]
public sealed partial class Memory
{
    [Wire] public int Video = -1; // the one that the player watches
    [Wire] public int SeenVideo = -1; // the one that he has seen and not been paid for
    [Wire] public uint Revived; // when the hero last got up again
    [Wire] public int OfferRoom = -1; // the room whose trader has shown his goods
    [Wire] public readonly CustomArrayValue<int> Offers = new(6); // these
    [Wire] public int GiftRoom = -1; // the room whose god had nothing left but a gift
    [Wire] public int SpringRoom = -1; // the room of whose springs the hero has drunk
    [Wire] public int Springs; // so often
    [Wire] public int WheelRoom = -1; // the room whose wheel was turned
    [Wire] public int Luck = -1; // what the wheel of the run stopped at
    [Wire] public bool HasMetMaster; // in this run
    [Wire] public int Scene = -1; // the row of the room
    [Wire] public int BargainRoom = -1; // where a statue or a toll was paid
    [Wire] public int Activity = -1; // the treasure stage that was played last
    [Wire] public int ActivityLayer = -1; // how far
    [Wire] public readonly CArray<int> ActivityTries = new(8, 0); // today, of each kind
    [Wire] public int Challenges; // so many are won
    [Wire] public readonly CustomArrayValue<int> Feats = new(160); // those that were paid for
    [Wire] public long Away; // seconds for which the player has not been rewarded
    [Wire] public int Baked; // in the bake-off
    [Wire] public uint Harvested; // when the basket of the harvest was emptied last; 0 before it hangs
    [Wire] public int RunGold; // found in the run, without what skills added; 0 once a video has paid half of it again
    [Wire] public int MasterGift; // the place of the bonus that the master gave; -1 for all that he had
    [Wire] public int SeenFor; // what the video was seen for, as the client numbers it
    [Wire] public bool IsReminded; // of that video, by a later log-in
    [Wire] public int TurnRoom = -1; // the room whose wheel has paid offerings
    [Wire] public int Turns; // so often
    [Wire] public int DreamSeconds; // how long the last dream took that was deep enough
}

/// <summary>
/// How much the server has heard of the player. He is told so when he enters the world, and says again what lies behind it.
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
    [Wire] public readonly CArray<uint> Opened = new(160, 0); // when; 0 for one that is closed

    public bool IsOpen([IdOf("EventCalendar")] int id) => Opened[id] > 0;
}

/// <summary>Where the player stood when each list of the best ended last, and whether he has claimed what that brings.</summary>
[DataRecord]
public sealed partial class LastPlaces
{
    [Wire] public readonly CArrayEx<PDRankRewardInfo> Lists = new(32);
    [Wire] public readonly CArray<int> Scores = new(32, -1); // what he had then; -1 as long as a list goes on
}

/// <summary>What has worked in the player's furnaces, and what he has kept of others and of his own.</summary>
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
