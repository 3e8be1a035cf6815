using ClientLogic.GameCommon;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>What an object of a scene is made from.</summary>
public abstract class SingleLogicData
{
    public abstract void CleanUp();

    public abstract void CopyFrom(SingleLogicData source);
}

public sealed class MonsterInitData : SingleLogicData
{
    public readonly PDNewMonster Data = new();
    public readonly CustomBitArray DependType = new(4);
    public RowData? InstanceConfig, TemplateConfig;
    public string ScriptFile = "";
    public uint LifeTime = uint.MaxValue, MasterID = uint.MaxValue, TopMasterID = uint.MaxValue, SummorID = uint.MaxValue;

    public override void CleanUp()
    {
        Data.CleanUp();
        DependType.CleanUp();
        InstanceConfig = null;
        TemplateConfig = null;
        ScriptFile = "";
        LifeTime = uint.MaxValue;
        MasterID = uint.MaxValue;
        TopMasterID = uint.MaxValue;
        SummorID = uint.MaxValue;
    }

    public override void CopyFrom(SingleLogicData source)
    {
        var from = (MonsterInitData)source;
        Data.CopyFrom(from.Data);
        DependType.CopyFrom(from.DependType);
        InstanceConfig = from.InstanceConfig;
        TemplateConfig = from.TemplateConfig;
        ScriptFile = from.ScriptFile;
        LifeTime = from.LifeTime;
        MasterID = from.MasterID;
        TopMasterID = from.TopMasterID;
        SummorID = from.SummorID;
    }
}

public sealed class SpecialObjInitData : SingleLogicData
{
    public readonly PDNewSpecialObj Data = new();
    public readonly POS Pos = new();
    public readonly CustomBitArray DependType = new(4);
    public RowData? TemplateConfig;
    public string Name = "";
    public int InstanceID = -1, CreateGroupID = -1;
    public uint MasterID = uint.MaxValue, TopMasterID = uint.MaxValue, SourceID = uint.MaxValue, LifeTime = uint.MaxValue;
    public byte SourceType = byte.MaxValue;
    public long SourceKey = -1;
    public float Dir;
    public ushort CampID = ushort.MaxValue;

    public override void CleanUp()
    {
        Data.CleanUp();
        Pos.CleanUp();
        DependType.CleanUp();
        TemplateConfig = null;
        Name = "";
        InstanceID = -1;
        CreateGroupID = -1;
        SourceType = byte.MaxValue;
        SourceKey = -1;
        Dir = 0;
        CampID = ushort.MaxValue;
        MasterID = uint.MaxValue;
        TopMasterID = uint.MaxValue;
        SourceID = uint.MaxValue;
        LifeTime = uint.MaxValue;
    }

    public override void CopyFrom(SingleLogicData source)
    {
        var from = (SpecialObjInitData)source;
        Data.CopyFrom(from.Data);
        Pos.CopyFrom(from.Pos);
        DependType.CopyFrom(from.DependType);
        TemplateConfig = from.TemplateConfig;
        Name = from.Name;
        InstanceID = from.InstanceID;
        CreateGroupID = from.CreateGroupID;
        SourceType = from.SourceType;
        SourceKey = from.SourceKey;
        Dir = from.Dir;
        CampID = from.CampID;
        MasterID = from.MasterID;
        TopMasterID = from.TopMasterID;
        SourceID = from.SourceID;
        LifeTime = from.LifeTime;
    }
}
