using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>A monster of a server scene.</summary>
public sealed partial class ClientMonster : ClientLogicObj
{
    private readonly PDMonsterModelInfo model = new();
    private readonly VehicleData vehicle = new();
    private RowData? config;
    private byte monsterType;
    private uint masterID = uint.MaxValue;
    private uint topMasterID = uint.MaxValue;

    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_MONSTER;

    public override float GetShape() => config?.GetFloat("Shape", 0) ?? 0;

    public PDMonsterModelInfo GetModelInfo() => model;

    public void SetModelInfo(PDMonsterModelInfo info) => model.CopyFrom(info);

    public override uint GetMasterID() => masterID;

    public override uint GetTopMasterID() => topMasterID;

    public override void CleanUp()
    {
        base.CleanUp();
        model.CleanUp();
        vehicle.CleanUp();
        config = null;
        monsterType = 0;
        masterID = uint.MaxValue;
        topMasterID = uint.MaxValue;
    }

    public override string ToString() => $"{base.ToString()}\r\n归属id:{model.OwnerGUID}";
}
