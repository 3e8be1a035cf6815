namespace ClientLogic.Logic;

public sealed partial class ClientSpecialObj
{
    public byte GetStatus() => status;

    public void SetStatus(byte status) => this.status = status;

    public void SetType(byte source) => type = source;

    public RowData? GetConfig() => config;

    public void SetConfig(RowData? conf) => config = conf;

    public ulong GetInteractiveObj() => interactiveObject;

    public void SetInteractiveObj(ulong source) => interactiveObject = source;

    public void SetMasterID(uint master_id) => masterID = master_id;

    public void SetTopMasterID(uint top_master_id) => topMasterID = top_master_id;

    public uint GetLifeTime() => lifeTime;

    public void SetLifeTime(uint life_time) => lifeTime = life_time;
}
