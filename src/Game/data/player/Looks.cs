namespace ClientLogic.Data;

/// <summary>How another player looks: what is worn at each of the 32 positions.</summary>
[DataRecord]
public sealed partial class EquipModelList
{
    [Wire] public readonly CArrayEx<EquipModel> Model = new(32);

    public void Init(PlayerEquipBoxAll eqbox)
    {
        for (var i = 0; i < Model.GetSize(); i++)
            Model[i].Init(eqbox.EquipBoxInfo.GetRef((uint)i));
    }

    /// <summary>Whether both look the same.</summary>
    public bool Compare(EquipModelList src) => Model.GetBuf().Zip(src.Model.GetBuf(), (a, b) => a.Info == b.Info).All(same => same);
}

/// <summary>What is worn at one position. A free position takes one byte on the wire.</summary>
[DataRecord]
public sealed partial class EquipModel
{
    private const int EvolveShift = 28;
    private const uint IdMask = (1u << EvolveShift) - 1;

    /// <summary>The item in the low 28 bits, how far it has evolved above them.</summary>
    public uint Info = uint.MaxValue;

    public bool IsValid() => Info != uint.MaxValue;

    public void Init(DItem item)
    {
        if (item.IsValid())
            SetItemID(item.ItemID);
    }

    public void SetItemID(uint item_id) => Info = Info & ~IdMask | item_id & IdMask;

    public void SetEvolve(byte evolve) => Info = Info & IdMask | (uint)evolve << EvolveShift;

    public uint GetItemID() => IsValid() ? Info & IdMask : uint.MaxValue;

    public byte GetEvovle() => IsValid() ? (byte)(Info >> EvolveShift) : byte.MaxValue;

    public void CleanUp() => Info = uint.MaxValue;

    public void CopyFrom(EquipModel src) => Info = src.Info;

    public uint GetPacketSize() => IsValid() ? 5u : 1;

    public void Read(PacketStream stream)
    {
        if ((stream.ReadByte() & 1) != 0)
            stream.Read(ref Info);
    }

    public void Write(PacketStream stream)
    {
        stream.Write(IsValid());
        if (IsValid())
            stream.Write(Info);
    }
}

/// <summary>The two fashions that another player wears.</summary>
[DataRecord]
public sealed partial class ClientFashionInfoList
{
    [Wire] public readonly CArrayEx<ClientFashionInfo> FashionList = new(2);

    /// <summary>Whether both look the same.</summary>
    public bool Compare(ClientFashionInfoList src) => FashionList[0].Compare(src.FashionList[0]) && FashionList[1].Compare(src.FashionList[1]);
}

/// <summary>One of them.</summary>
[DataRecord]
public sealed partial class ClientFashionInfo
{
    [Wire] public int FashionID = -1;
    [Wire] public byte UseEffectIndex = byte.MaxValue;

    public bool Compare(ClientFashionInfo src) => FashionID == src.FashionID && UseEffectIndex == src.UseEffectIndex;
}
