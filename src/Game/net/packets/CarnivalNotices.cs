/*
 * Carries event news to the client: notices, boss kills, duels, player kills and won items. Single
 * records such as PDKillBossRecordMsg are packets by themselves and also entries of the list
 * packets, so a field added to one changes both uses. CARNIVAL_NODIFY_TYPE gives the room of the
 * lists. Validity checks look at one identifying value or pass the question on to the nested Info.
 */
using ClientLogic.Data;
using static ClientLogic.NetPacket.CARNIVAL_NODIFY_TYPE;

namespace ClientLogic.NetPacket;

/// <summary>How many entries the notices and records of events can hold.</summary>
public static class CARNIVAL_NODIFY_TYPE
{
    public const int NOTIFY_MSG_PARAM = 2;
    public const int NOTIFY_PARAM_LIST = 250;
    /// <summary>
    /// Sizes two lists: the kills inside one NotifyMsgParam and those of packet 821. Changing it
    /// alters both.
    /// </summary>
    public const int NOTIFY_KILL_BOSS_LIST = 50;
    public const int NOTIFY_REWARD_ITEM_MSG_LIST = 50;
    public const int NOTIFY_KILL_BOSS_LAST_DATA = 10;
    /// <summary>
    /// The room of one list, not of the packet: PDGambItemMsgList has four of them, so it holds up
    /// to 4 * 20 = 80 items.
    /// </summary>
    public const int NOTIFY_GAMB_ITEM_NUM = 20;
    public const int NOTIFY_CARNIVAL1v1_RECORD_LIST = 10;
    public const int NOTIFY_CARNIVAL1v1_ALL_RECORD_LIST = 20;
    public const int NOTIFY_KILL_HONOR_NUM = 20;
    public const int NOTIFY_DIE_HONOR_NUM = 20;
    public const int NOTIFY_GAMB_ITEM_OWNER_NUM = 100;
}

/// <summary>Who killed a boss, and when.</summary>
[DataRecord]
public sealed partial class BossKillMsgParam
{
    [Wire] public ulong CharGUID = ulong.MaxValue;
    [Wire] public uint CreateTime = uint.MaxValue;

    /// <summary>
    /// Only CharGUID decides; CreateTime may still have its starting value.
    /// </summary>
    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(CharGUID);
}

/// <summary>What a notice is about.</summary>
[DataRecord]
public sealed partial class NotifyMsgParam
{
    /// <summary>
    /// The default is -1, so an argument of 0 can be told from one that was not set.
    /// </summary>
    [Wire] public readonly CArray<long> ArgList = new(4, defaultVal: -1);
    [Wire] public readonly CustomBitArray ArgInt64 = new(DEFINE.SCRIPT_EVENT_ARG);
    [Wire] public readonly CustomArray<BossKillMsgParam> KillMsgList = new(NOTIFY_KILL_BOSS_LIST);

    public static class DEFINE
    {
        public const int SCRIPT_EVENT_ARG = 8;
    }
}

/// <summary>Packet 807: a notice of an event.</summary>
[PacketBody]
public sealed partial class PDCarnivalNotifyMsg
{
    [Wire] public byte Index = byte.MaxValue;
    /// <summary>
    /// The reference is fixed but the contents are not: whoever keeps Param sees later changes to
    /// this packet's notice.
    /// </summary>
    [Wire] public readonly NotifyMsgParam Param = new();
}

/// <summary>Packet 808: the notices of an event.</summary>
[PacketBody]
public sealed partial class PDCarnivalNotifyMsgList
{
    /// <summary>
    /// Each notice has its own kill list, so the upper bound is 250 * 50 = 12500 kills.
    /// </summary>
    [Wire] public readonly CustomArray<NotifyMsgParam> ParamList = new(NOTIFY_PARAM_LIST);

    /// <summary>
    /// Only forwards to CopyFrom. Scripts use this spelling, so a rename must include them.
    /// </summary>
    [ForScripts]
    public void CopyForm(PDCarnivalNotifyMsgList source) => CopyFrom(source);
}

/// <summary>Packet 820: a boss was killed.</summary>
[DataRecord]
public sealed partial class PDKillBossRecordMsg : IPacket
{
    public const int MAX_ARG_NUM = 2;

    [Wire, Key] public ulong CharGUID = ulong.MaxValue;
    [Wire] public uint CreateTime = uint.MaxValue;
    [Wire] public readonly CustomArrayValue<long> MsgParam = new(MAX_ARG_NUM);

    public uint GetSize() => GetPacketSize();
}

/// <summary>Packet 821: all who killed a boss.</summary>
[PacketBody]
public sealed partial class PDCarnivalNotifyKillBossRecordMsgList
{
    [Wire] public readonly CustomArray<PDKillBossRecordMsg> ParamList = new(NOTIFY_KILL_BOSS_LIST);
}

/// <summary>Packet 822: the last fights against a boss.</summary>
[PacketBody]
public sealed partial class PDCarnivalNotifyKillBossCombatMsgList
{
    public enum MSG_TYPE : byte
    {
        MT_1 = 0,
        MT_2 = 1,
        /// <summary>
        /// The number of kinds, not a kind. A new kind goes before it and raises it.
        /// </summary>
        MT_NUM = 2,
    }

    /// <summary>
    /// Starts at 255, which is no value of MSG_TYPE, so an unset kind is not mistaken for MT_1,
    /// which is 0.
    /// </summary>
    [Wire] public byte MsgType = byte.MaxValue; // a value of MSG_TYPE
    [Wire] public readonly CustomArray<PDKillBossRecordMsg> ParamList = new(NOTIFY_KILL_BOSS_LAST_DATA);
}

/// <summary>Packet 852: a duel of the player.</summary>
[DataRecord]
public partial class PDCarnival1v1RecordMsg : IPacket
{
    [Wire] public readonly Carnival1v1RecordInfo Info = new();
    /// <summary>
    /// The room is counted in bytes: at three bytes a character, no more than 33 characters fit.
    /// </summary>
    [Wire] public readonly CustomArrayByte SrcName = new(101);
    [Wire] public readonly CustomArrayByte TarName = new(101);

    [ForScripts]
    public bool IsValid() => Info.IsValid();

    public uint GetSize() => GetPacketSize();
}

/// <summary>Packet 853: the duels of the player.</summary>
[PacketBody]
public sealed partial class PDCarnival1v1RecordMsgList
{
    [Wire] public readonly CustomArray<PDCarnival1v1RecordMsg> RecordList = new(NOTIFY_CARNIVAL1v1_RECORD_LIST);
    /// <summary>
    /// Starts at 0, while CreateTime in the boss and item records starts at uint.MaxValue, so one
    /// test for an unset time does not fit both.
    /// </summary>
    [Wire] public uint UpdateTime;
}

/// <summary>Packet 854: a duel of anyone.</summary>
public sealed class PDCarnival1v1AllRecordMsg : PDCarnival1v1RecordMsg;

/// <summary>Packet 855: the duels of everyone.</summary>
[PacketBody]
public sealed partial class PDCarnival1v1AllRecordMsgList
{
    /// <summary>
    /// The entry type adds no fields to PDCarnival1v1RecordMsg; it only gives the same data a type
    /// of its own. Fields added to the base therefore appear in both duel lists.
    /// </summary>
    [Wire] public readonly CustomArray<PDCarnival1v1AllRecordMsg> RecordList = new(NOTIFY_CARNIVAL1v1_ALL_RECORD_LIST);
    [Wire] public uint UpdateTime;
}

/// <summary>Packet 857: the player killed someone.</summary>
[DataRecord]
public partial class PDKillHonorRecordMsg : IPacket
{
    [Wire] public readonly KillHonorRecordInfo Info = new();
    [Wire] public readonly CustomArrayByte SrcName = new(101);
    [Wire] public readonly CustomArrayByte TarName = new(101);

    [ForScripts]
    public bool IsValid() => Info.IsValid();

    public uint GetSize() => GetPacketSize();
}

/// <summary>Packet 859: whom the player killed.</summary>
[PacketBody]
public sealed partial class PDKillHonorRecordMsgList
{
    [Wire] public readonly CustomArray<PDKillHonorRecordMsg> RecordList = new(NOTIFY_KILL_HONOR_NUM);
    [Wire] public uint UpdateTime;
}

/// <summary>Packet 858: someone killed the player.</summary>
public sealed class PDDieHonorRecordMsg : PDKillHonorRecordMsg;

/// <summary>Packet 860: who killed the player.</summary>
[PacketBody]
public sealed partial class PDDieHonorRecordMsgList
{
    /// <summary>
    /// The entries inherit all their fields from PDKillHonorRecordMsg, so a change there reaches
    /// this list too.
    /// </summary>
    [Wire] public readonly CustomArray<PDDieHonorRecordMsg> RecordList = new(NOTIFY_DIE_HONOR_NUM);
    [Wire] public uint UpdateTime;
}

/// <summary>Packet 823: someone won an item.</summary>
[DataRecord]
public sealed partial class PDGambItemMsg : IPacket
{
    [Wire] public ulong CharGUID = ulong.MaxValue;
    [Wire] public byte GambType = byte.MaxValue;
    [Wire] public uint CreateTime = uint.MaxValue;
    [Wire] public uint ItemID = uint.MaxValue;
    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public uint SkillID = uint.MaxValue;
    [Wire] public ulong ItemGUID = ulong.MaxValue;

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(CharGUID);

    /// <summary>
    /// CharName and SkillID are left out: two records that differ only in these count as the same
    /// win.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is PDGambItemMsg other
            && other.CharGUID == CharGUID
            && other.GambType == GambType
            && other.CreateTime == CreateTime
            && other.ItemID == ItemID
            && other.ItemGUID == ItemGUID;

    /// <summary>
    /// Uses two of the five compared fields, so equal records get equal hashes. Wins that differ
    /// only in CreateTime share a hash and are told apart by Equals. Changing either GUID while the
    /// record is in a hash set or is a dictionary key makes it impossible to find there.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(CharGUID, ItemGUID);

    public uint GetSize() => GetPacketSize();
}

/// <summary>Packet 824: who won items, by kind of game.</summary>
[PacketBody]
public sealed partial class PDGambItemMsgList
{
    [Wire] private readonly CustomArray<PDGambItemMsg> first = new(NOTIFY_GAMB_ITEM_NUM);
    [Wire] private readonly CustomArray<PDGambItemMsg> second = new(NOTIFY_GAMB_ITEM_NUM);
    [Wire] private readonly CustomArray<PDGambItemMsg> third = new(NOTIFY_GAMB_ITEM_NUM);
    [Wire] private readonly CustomArray<PDGambItemMsg> fourth = new(NOTIFY_GAMB_ITEM_NUM);

    /// <summary>
    /// Builds a new array on each read, so a loop should keep the result. The lists in it are the
    /// packet's own: changing a list changes the packet, but replacing an array element does not.
    /// Index 0 is first and 3 is fourth.
    /// </summary>
    [ForScripts]
    public CustomArray<PDGambItemMsg>[] ItemList => [first, second, third, fourth];
}
