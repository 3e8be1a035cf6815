using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public sealed partial class ClientMonster
{
    public byte GetMonsterType() => monsterType;

    public void SetMonsterType(byte type) => monsterType = type;

    public RowData? GetConfig() => config;

    public void SetConfig(RowData? row) => config = row;

    public void SetMasterID(uint master_id) => masterID = master_id;

    public void SetTopMasterID(uint top_master_id) => topMasterID = top_master_id;

    public CustomBitArray GetNpcServiceFlag() => model.NpcServiceFlag;

    public void SetNpcServiceFlag(CustomBitArray source) => model.NpcServiceFlag.CopyFrom(source);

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
        monsterType = data.MonsterType;
        masterID = data.MasterID;
        topMasterID = data.TopMasterID;
        SetPos(data.Pos, force: true);
        SetNpcServiceFlag(data.NpcServiceFlag);
        SetOwnerGUID(data.OwnerGUID);
        SetVehicleUseObjID(data.VehicleOwnerID);
        config = row;
        SetOrgName(data.Name.GetString() is { Length: > 0 } name ? name : row.GetString("Name") ?? "");
        SetName(GetOrgName());
    }

    private static RowData? Row(string table, int id) => LogicClientConfig.Instance.GetRow(table, id);
}
