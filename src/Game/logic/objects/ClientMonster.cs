using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>A monster of a server scene.</summary>
public sealed class ClientMonster : ClientLogicObj
{
    private readonly PDMonsterModelInfo model = new();
    private readonly VehicleData vehicle = new();
    private RowData? config;
    private byte monsterType;
    private uint masterID = uint.MaxValue;
    private uint topMasterID = uint.MaxValue;

    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_MONSTER;

    public override float GetShape() => config?.GetFloat("Shape", 0) ?? 0;

    public byte GetMonsterType() => monsterType;

    public void SetMonsterType(byte type) => monsterType = type;

    public RowData? GetConfig() => config;

    public void SetConfig(RowData? row) => config = row;

    public PDMonsterModelInfo GetModelInfo() => model;

    public void SetModelInfo(PDMonsterModelInfo info) => model.CopyFrom(info);

    public override uint GetMasterID() => masterID;

    public void SetMasterID(uint master_id) => masterID = master_id;

    public override uint GetTopMasterID() => topMasterID;

    public void SetTopMasterID(uint top_master_id) => topMasterID = top_master_id;

    public CustomBitArray GetNpcServiceFlag() => model.NpcServiceFlag;

    public void SetNpcServiceFlag(CustomBitArray src) => model.NpcServiceFlag.CopyFrom(src);

    public void SetOwnerGUID(ulong owner_guid) => model.OwnerGUID = owner_guid;

    public VehicleData GetVehicleData() => vehicle;

    public void SetVehicleUseObjID(uint obj_id) => vehicle.UseObjID = obj_id;

    public int GetNpcFuncGroupID() => config?.GetInt("NPCFuncGroupID", -1) ?? -1;

    /// <summary>A monster without a row in the tables stays as it was.</summary>
    public void LoadData(PDNewMonster data)
    {
        var template = data.BaseInfo.TemplateID;
        if ((Row("Monster", template) ?? Row("Robot", template)) is not { } row)
        {
            Debug.LogWarning($"模板没有找到,template_id:{template}");
            return;
        }

        LoadBaseInfo(data.BaseInfo);
        (monsterType, masterID, topMasterID) = (data.MonsterType, data.MasterID, data.TopMasterID);
        SetPos(data.Pos, force: true);
        SetNpcServiceFlag(data.NpcServiceFlag);
        SetOwnerGUID(data.OwnerGUID);
        SetVehicleUseObjID(data.VehicleOwnerID);
        config = row;
        SetOrgName(data.Name.GetString() is { Length: > 0 } name ? name : row.GetString("Name") ?? "");
        SetName(GetOrgName());
    }

    public override void CleanUp()
    {
        base.CleanUp();
        model.CleanUp();
        vehicle.CleanUp();
        config = null;
        monsterType = 0;
        masterID = topMasterID = uint.MaxValue;
    }

    public override string ToString() => $"{base.ToString()}\r\n归属id:{model.OwnerGUID}";

    private static RowData? Row(string table, int id) => LogicClientConfig.Instance.GetRow(table, id);
}
