using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 761: asks for all mails.</summary>
[PacketBody]
public sealed partial class PDMailQuery;

/// <summary>Packet 762: mails, or a change to one.</summary>
[PacketBody]
public sealed partial class PDMailList
{
    [Wire] public byte Opt; // a value of OPT_LIST
    [Wire] public long MailID = -1;
    [Wire] public readonly CustomArray<DMailInfo> MailList = new(20);

    public enum OPT_LIST
    {
        OPT_INVALID = 0,
        OPT_NEW_MAIL = 1,
        OPT_UPDATE_MAIL_FLAG = 2,
        OPT_RECV_ATTACHMENT = 3,
        OPT_DEL_MAIL = 4,

        /// <summary>All mails follow, in parts.</summary>
        INS_START = 10,
        INS_RECEIVE = 11,
        INS_COMPLETE = 12,
    }
}

/// <summary>Packet 764: reads, deletes or empties a mail.</summary>
[PacketBody]
public partial class PDMailOperate
{
    [Wire] public long MailID = -1;
    [Wire] public byte OperateType = byte.MaxValue; // a value of MAIL_OPERATE_TYPE

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(MailID) && ValueHelper.IS_VALID(OperateType);
}

/// <summary>Packet 765: reads, deletes or empties a mail of the game server.</summary>
public sealed class PDMailOperate2 : PDMailOperate;

/// <summary>An item to send along.</summary>
[DataRecord]
public sealed partial class PDMailItemInfo
{
    [Wire, Key] public ulong ItemGUID = ulong.MaxValue;
}

/// <summary>Packet 763: writes a mail.</summary>
[PacketBody]
public sealed partial class PDMailSend
{
    [Wire] public long SenderID = -1;
    [Wire] public long ReceiverID = -1;
    [Wire] public ushort TemplateID = ushort.MaxValue;
    [Wire] public readonly FixedString<byte> Title = new(33);
    [Wire] public readonly FixedString<ushort> MailMsg = new(513);
    [Wire] public readonly CustomArray<PDMailItemInfo> MailItemList = new(5);

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(ReceiverID);
}

/// <summary>What the player does with a mail.</summary>
public enum MAIL_OPERATE_TYPE
{
    MOT_NOTHING,
    MOT_READ,
    MOT_DELETE,
    MOT_RECEIVE_ITEM,
    MOT_DELELTE_REAL,
}
