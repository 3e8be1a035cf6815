using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>Packet 818: an item lies in the scene.</summary>
[PacketBody]
public sealed partial class PDNewDisplayBox
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public readonly POS Pos = new();
    [Wire] public uint ItemID = uint.MaxValue;
    [Wire] public int ItemNum;
}

/// <summary>Packet 819: a small command with up to three arguments.</summary>
[PacketBody]
public sealed partial class PDClientToPlayerCS : ArgumentList
{
    public const int MAX_ARG_NUM = 3;

    [Wire] public byte CmdID; // a value of CMD_ID
    [Wire] public readonly CustomArrayValue<long> Args = new(MAX_ARG_NUM, 0);

    protected override CustomArrayValue<long> Arguments => Args;

    /// <summary>A scratch command: clean it up, fill it and hand it on at once.</summary>
    [ForScripts]
    public static PDClientToPlayerCS GetIns() => Singletons.Get<PDClientToPlayerCS>();

    [ForScripts]
    public bool IsValid() => CmdID != 0;

    public enum CMD_ID
    {
        CMD_INVALID,
        CMD_PICK,
        CMD_GUILD_BOX,
        CMD_RAND_SHOP,
        CMD_REQ_QUEST,
        CMD_DAILY_RANK_REWARD,
        CMD_VEHICLE_USE_RIDE,
        CMD_VEHICLE_LEAVE,
        CMD_WIZARD_LOG,
        CMD_REQUEST_COMBAT_DAMAGE_LIST,
        CMD_FULL_SIGN,
        CMD_FIST_CHARGE_REWARD,
        CMD_PRAISE,
        CMD_GET_WOLRD_ROLL_COUNT,
        CMD_GET_RANK_GUILD_SUBJECT_REWARD,
        CMD_BING_PHONE,
        CMD_RANK_REWARD,
        CMD_DIE_GUILD_HELP,
        CMD_UPDATE_NAME,
    }
}

/// <summary>Packet 829: the player's place in the queue for the server.</summary>
[PacketBody]
public sealed partial class PDLoginLineNo
{
    [Wire] public ushort LineNo;
    [Wire] public uint WaitTime;
}

/// <summary>Packet 838: how full each line of the scene is.</summary>
[PacketBody]
public sealed partial class PDSceneLineNumList
{
    [Wire] public readonly CustomArrayValue<byte> LineNumList = new(50); // values of DEFINE

    public enum DEFINE
    {
        LINE_STATUS_NONE,
        LINE_STATUS_FLUENCY,
        LINE_STATUS_BUSY,
    }
}

/// <summary>Packet 839: asks for the box of all other things.</summary>
public sealed class PDGetOtherBox : PDCommonCmd;

/// <summary>Packet 840: the box of all other things.</summary>
[PacketBody]
public sealed partial class PDGetOtherBoxResult
{
    [Wire] public readonly DPlayerOtherBox OtherBox = new();
}
