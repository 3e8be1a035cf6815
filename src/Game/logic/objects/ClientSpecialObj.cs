using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>A facility or a force field of a server scene.</summary>
public sealed class ClientSpecialObj : ClientLogicObj
{
    private RowData? config;
    private byte status = byte.MaxValue;
    private byte type = byte.MaxValue;
    private uint masterID = uint.MaxValue;
    private uint topMasterID = uint.MaxValue;
    private ulong interactiveObj = ulong.MaxValue;
    private uint lifeTime;

    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_SPECIAL_OBJ;

    public override float GetShape() => config?.GetFloat("Size", 0) ?? 0;

    public byte GetStatus() => status;

    public void SetStatus(byte status) => this.status = status;

    /// <summary>0 a facility, 2 a force field.</summary>
    public new byte GetType() => type;

    public void SetType(byte src) => type = src;

    public RowData? GetConfig() => config;

    public void SetConfig(RowData? conf) => config = conf;

    public ulong GetInteractiveObj() => interactiveObj;

    public void SetInteractiveObj(ulong src) => interactiveObj = src;

    public override uint GetMasterID() => masterID;

    public void SetMasterID(uint master_id) => masterID = master_id;

    public override uint GetTopMasterID() => topMasterID;

    public void SetTopMasterID(uint top_master_id) => topMasterID = top_master_id;

    public uint GetLifeTime() => lifeTime;

    public void SetLifeTime(uint life_time) => lifeTime = life_time;

    /// <summary>Nothing says yet how the server describes such a thing, so it stays empty and is not shown.</summary>
    public void LoadData(PDNewSpecialObj data)
    {
    }

    public override void CleanUp()
    {
        base.CleanUp();
        config = null;
        status = type = byte.MaxValue;
        masterID = topMasterID = uint.MaxValue;
        interactiveObj = ulong.MaxValue;
        lifeTime = 0;
    }
}
