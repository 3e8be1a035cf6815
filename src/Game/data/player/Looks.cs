namespace ClientLogic.Data;

/// <summary>How another player looks: what is worn at each of the 32 positions.</summary>
[DataRecord, ByValue]
public sealed partial class EquipModelList
{
    [Wire] public readonly CArrayEx<EquipModel> Model = new(32);

    [ForScripts]
    public void Init(PlayerEquipBoxAll box)
    {
        for (var i = 0; i < Model.GetSize(); i++)
            Model[i].Init(box.EquipBoxInfo.GetRef((uint)i));
    }
}

/// <summary>What is worn at one position. A free position takes one byte on the wire.</summary>
[DataRecord, ByValue]
public sealed partial class EquipModel
{
    public const int VAR_Info = 0;
    public const int VAR_NUM = 1;

    /// <summary>The item in the low 28 bits, how far it has evolved above them.</summary>
    public uint Info = uint.MaxValue;

    public readonly CustomBitArray UpdateFlag = new(VAR_NUM);

    public void CleanUp()
    {
        UpdateFlag.CleanUp();
        Info = uint.MaxValue;
    }

    public void CopyFrom(EquipModel source)
    {
        UpdateFlag.CopyFrom(source.UpdateFlag);
        Info = source.Info;
    }

    public void CreateUpdateFlag() => CreateUpdateFlag(EquipModel.Default());

    public void CreateUpdateFlag(EquipModel defaultModel) => UpdateFlag[VAR_Info] = Info != defaultModel.Info;

    public uint GetPacketSize()
    {
        CreateUpdateFlag();
        return UpdateFlag.GetPacketSize() + (UpdateFlag[VAR_Info] ? sizeof(uint) : 0u);
    }

    public void Read(PacketStream stream)
    {
        UpdateFlag.Read(stream);
        if (UpdateFlag[VAR_Info])
            stream.Read(ref Info);
    }

    public void Write(PacketStream stream)
    {
        CreateUpdateFlag();
        UpdateFlag.Write(stream);
        if (UpdateFlag[VAR_Info])
            stream.Write(Info);
    }
}

/// <summary>The two fashions that another player wears.</summary>
[DataRecord, ByValue]
public sealed partial class ClientFashionInfoList
{
    [Wire] public readonly CArrayEx<ClientFashionInfo> FashionList = new(2);
}

/// <summary>A fashion that another player wears.</summary>
[DataRecord, ByValue]
public sealed partial class ClientFashionInfo
{
    [Wire] public int FashionID = -1;
    [Wire] public byte UseEffectIndex = byte.MaxValue;
}
