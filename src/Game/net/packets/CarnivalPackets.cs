using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>A request about events without further data.</summary>
[PacketBody]
public sealed partial class PDCarnivalCmd;

/// <summary>Packet 844: asks for the festival.</summary>
public sealed class PDGetFestivalBox : PDCommonCmd;

/// <summary>Packet 845: the player's festival.</summary>
[PacketBody]
public sealed partial class PDGetFestivalBoxResult
{
    [Wire] public readonly DFestivalBox FestivalBox = new();
}

/// <summary>Asks for a list of events.</summary>
[PacketBody]
public sealed partial class PDCarnivalQuery
{
    [Wire] public byte QueryType = byte.MaxValue; // a value of CARNIVAL_QUERY_TYPE
}

/// <summary>Packet 753: the player's events.</summary>
[PacketBody]
public sealed partial class PDCarnivalResult
{
    [Wire] public readonly DCarnivalBox CarnivalList = new();
}

/// <summary>Packet 757: something that the player has missed can be fetched now.</summary>
[PacketBody]
public sealed partial class PDRetrieveUpdate
{
    [Wire] public readonly RetrieveInfo Info = new();
}

/// <summary>Packet 754: how busy the player was.</summary>
[PacketBody]
public sealed partial class PDCarnivalLivenessUpdate
{
    [Wire] public int CarnivalLiveness;
}

/// <summary>Packet 755: which rewards for being busy are taken.</summary>
[PacketBody]
public sealed partial class PDCarnivalLivenessRewardFlagUpdate
{
    [Wire] public readonly CustomBitArray LivenessReward = new(10);
}

/// <summary>A list of events.</summary>
[PacketBody]
public sealed partial class PDCarnivalList
{
    [Wire] public byte ListType = byte.MaxValue; // a value of CARNIAL_LIST_TYPE
    [Wire] public readonly CustomArrayValue<ulong> CarnivalList = new(128);
}

/// <summary>Packet 756: the player does something with an event.</summary>
[PacketBody]
public sealed partial class PDCarnivalOpr
{
    [Wire] public ulong OprID = ulong.MaxValue;
    [Wire] public byte OprType = byte.MaxValue; // a value of CARNIVAL_OPR_TYPE
}

/// <summary>One of the player's events has changed.</summary>
[PacketBody]
public sealed partial class PDCarnivalUpdate
{
    [Wire] public readonly CarnivalInfo UpdateInfo = new();
}

/// <summary>Packet 766: an event starts, changes or ends.</summary>
[PacketBody]
public sealed partial class PDCarnivalStatus
{
    [Wire] public readonly CarnivalStatus OldStatus = new(); // without a key: it was not running
    [Wire] public readonly CarnivalStatus NewStatus = new(); // without a key: it has ended
}

/// <summary>Packet 767: the state of all events, each at its own place.</summary>
[PacketBody]
public sealed partial class PDCarnivalStatusList
{
    [Wire] public readonly CustomArray<CarnivalStatus> StatusList = new(128, typeof(ushort));
}

/// <summary>Packet 768: how far the player is in an event.</summary>
[PacketBody]
public sealed partial class PDCarnivalPlayerStatus
{
    [Wire] public ushort CarnivalID = ushort.MaxValue;
    [Wire] public readonly CarnivalInfo Data = new();
    [Wire] public readonly CarnivalThing ThingInfo = new();
}

/// <summary>Packet 846: a quest of an event has moved on.</summary>
[PacketBody]
public sealed partial class PDHotSpotUpdate
{
    [Wire] public byte HotSpotType; // a value of DEFINE
    [Wire] public readonly FestivalHotSpot HotSpot = new();

    /// <summary>Which list of the run data holds the quest.</summary>
    public enum DEFINE
    {
        HOT_SPOT_UPDATE_TYPE_0, // the festival
        HOT_SPOT_UPDATE_TYPE_1, // the small festival
        HOT_SPOT_UPDATE_TYPE_2, // the first activity
        HOT_SPOT_UPDATE_TYPE_3, // quests for what is used up
        HOT_SPOT_UPDATE_TYPE_4, // the passport of the festival
        HOT_SPOT_UPDATE_TYPE_5, // the second festival
        HOT_SPOT_UPDATE_TYPE_6, // the second activity
        HOT_SPOT_UPDATE_TYPE_7, // leaves the first activity
        HOT_SPOT_UPDATE_TYPE_8, // leaves the second activity
        HOT_SPOT_UPDATE_TYPE_9, // none
        HOT_SPOT_UPDATE_TYPE_10, // the passport with its quests
    }
}

/// <summary>Packet 891: a quest of the pets has moved on.</summary>
[PacketBody]
public sealed partial class PDHotSpotUpdateEx
{
    [Wire] public byte HotSpotType;
    [Wire] public readonly FestivalHotSpotEx HotSpot = new();

    public enum DEFINE
    {
        HOT_SPOT_UPDATE_TYPE_0, // the bonds of the pets
    }
}

/// <summary>The lists of events that can be asked for.</summary>
public enum CARNIVAL_QUERY_TYPE
{
    CQT_OWNER_LIST,
    CQT_CAN_JOIN_LIST,
}

/// <summary>Which events a list holds.</summary>
public enum CARNIAL_LIST_TYPE
{
    CLT_SHOW,
    CLT_NEW,
    CLT_OVERDUE,
}

/// <summary>What the player does with an event.</summary>
public enum CARNIVAL_OPR_TYPE
{
    COT_BEGIN = 1,
    COT_JOIN = 1,
    COT_REWARD = 2,
    COT_END = 3,
}
