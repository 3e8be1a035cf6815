namespace ClientLogic.NetPacket;

/// <summary>Packet 524, and part of other packets: who a player is. Only the flagged fields are sent.</summary>
[PacketBody]
public sealed partial class PDPlayerModelInfo
{
    [Wire] public readonly CustomBitArray UpdateFlag = new(5);
    [Wire] public long CharGUID = -1;
    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public byte AccountAuth;
    [Wire] public int Level;
    [Wire] public int Exp;

    public uint GetSize() => UpdateFlag.GetPacketSize() + TakeStep(DeltaStep.Size, this);

    public void Read(PacketStream stream)
    {
        UpdateFlag.Read(stream);
        TakeStep(DeltaStep.Read, this, stream);
    }

    public void Write(PacketStream stream)
    {
        UpdateFlag.Write(stream);
        TakeStep(DeltaStep.Write, this, stream);
    }

    /// <summary>Takes a step for all flagged fields. The numbers are the bits of the fields in UpdateFlag.</summary>
    private uint TakeStep(DeltaStep step, PDPlayerModelInfo other, PacketStream? stream = null)
    {
        var pass = new DeltaPass(step, UpdateFlag, stream);
        pass.Field(0, ref CharGUID, other.CharGUID);
        pass.Field(1, CharName.GetBuf(), other.CharName.GetBuf());
        pass.Field(2, ref AccountAuth, other.AccountAuth);
        pass.Field(3, ref Level, other.Level);
        pass.Field(4, ref Exp, other.Exp);
        return pass.Size;
    }
}
