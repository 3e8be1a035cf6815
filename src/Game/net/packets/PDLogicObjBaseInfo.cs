/*
 * Holds the state of an object and turns it into bytes and back, with UpdateFlag deciding which
 * fields take part. GetSize, Read, Write and the marking and copying of changes all run through
 * TakeStep, which visits the fields in one fixed order, so reading and writing share one layout.
 * UpdateFlag must be set before GetSize or Write, as a field without its flag is left out.
 */
using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>
/// Packet 523, and part of other packets: the state of an object in a scene of the server. Only the flagged fields are sent.
/// </summary>
[PacketBody]
public sealed partial class PDLogicObjBaseInfo
{
    /// <summary>
    /// TakeStep uses bits 0 to 15, so a further field with its own bit needs a larger array too.
    /// </summary>
    [Wire] public readonly CustomBitArray UpdateFlag = new(16);
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public int MaxHP = 1; // the life in one full bar
    [Wire] public int CurHP; // the life left in the current bar
    [Wire] public int StoreNum; // the full bars behind the current one
    [Wire] public int StoreMaxNum;
    [Wire] public float Dir;
    [Wire] public readonly POS DestPos = new();
    [Wire] public ushort Level;
    [Wire] public ushort Speed;
    [Wire] public int TemplateID = -1;
    [Wire] public int ModelID = -1;
    [Wire] public readonly CustomBitArray BehaviorFlag = new((int)LOGIC_OBJ_BEHAVIOR_STATUS.BEHAVIOR_STATUS_NUM);
    [Wire] public readonly CustomBitArray CombatStatus = new((int)COMBAT_STATUS.CS_NUM);
    [Wire] public byte Branch = byte.MaxValue;
    [Wire] public int Fighting;
    [Wire] public ushort FormID = ushort.MaxValue;

    public uint GetSize() => UpdateFlag.GetPacketSize() + TakeStep(DeltaStep.Size, this);

    public void Read(PacketStream stream)
    {
        // The flags lead the data, since they tell which fields follow.
        UpdateFlag.Read(stream);
        TakeStep(DeltaStep.Read, this, stream);
    }

    public void Write(PacketStream stream)
    {
        UpdateFlag.Write(stream);
        TakeStep(DeltaStep.Write, this, stream);
    }

    public override string ToString() =>
        $"ObjID:{ObjID}\r\nMaxHP:{MaxHP}\r\nCurHP:{CurHP}\r\nStoreNum:{StoreNum}\r\nStoreMaxNum:{StoreMaxNum}\r\nDir:{Dir}\r\n"
        + $"DestPos:{DestPos}\r\nLevel:{Level}\r\nSpeed:{Speed}\r\nTempalteID:{TemplateID}\r\nModelID:{ModelID}\r\n"
        + $"Branch:{Branch}\r\nFighting:{Fighting}\r\nFormID:{FormID}\r\n";

    /// <summary>Takes a step for all flagged fields. The numbers are the bits of the fields in UpdateFlag.</summary>
    private uint TakeStep(DeltaStep step, PDLogicObjBaseInfo other, PacketStream? stream = null)
    {
        // Only Read and Write bring a stream; the other steps work on the records alone.
        var pass = new DeltaPass(step, UpdateFlag, stream);
        pass.Field(0, ref ObjID, other.ObjID);
        pass.Field(1, ref MaxHP, other.MaxHP);
        pass.Field(2, ref CurHP, other.CurHP);
        pass.Field(3, ref StoreNum, other.StoreNum);
        pass.Field(4, ref StoreMaxNum, other.StoreMaxNum);
        pass.Field(5, ref Dir, other.Dir);
        // The three coordinates share bit 6, so a change in X alone sends Y, X and Z, in this
        // order.
        pass.Field(6, ref DestPos.Y, other.DestPos.Y);
        pass.Field(6, ref DestPos.X, other.DestPos.X);
        pass.Field(6, ref DestPos.Z, other.DestPos.Z);
        pass.Field(7, ref Level, other.Level);
        pass.Field(8, ref Speed, other.Speed);
        pass.Field(9, ref TemplateID, other.TemplateID);
        pass.Field(10, ref ModelID, other.ModelID);
        // One bit stands for the whole array: a single changed behavior sends all of them.
        pass.Field(11, BehaviorFlag.GetData(), other.BehaviorFlag.GetData());
        pass.Field(12, CombatStatus.GetData(), other.CombatStatus.GetData());
        pass.Field(13, ref Branch, other.Branch);
        pass.Field(14, ref Fighting, other.Fighting);
        pass.Field(15, ref FormID, other.FormID);
        return pass.Size;
    }

    /// <summary>
    /// Stops at the first flag that is set; an empty list gives true.
    /// </summary>
    private bool HasNoneOf(params ReadOnlySpan<LOGIC_OBJ_BEHAVIOR_STATUS> flags)
    {
        foreach (var flag in flags)
            if (BehaviorFlag[(int)flag])
                return false;
        return true;
    }

    /// <summary>
    /// The enum type of the arguments picks this overload, which looks in CombatStatus instead.
    /// </summary>
    private bool HasNoneOf(params ReadOnlySpan<COMBAT_STATUS> statuses)
    {
        foreach (var status in statuses)
            if (CombatStatus[(int)status])
                return false;
        return true;
    }
}
