using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>A facility or a force field of a server scene.</summary>
public sealed partial class ClientSpecialObj : ClientLogicObj
{
    private RowData? config;
    private byte status = byte.MaxValue;
    private byte type = byte.MaxValue;
    private uint masterID = uint.MaxValue;
    private uint topMasterID = uint.MaxValue;
    private ulong interactiveObject = ulong.MaxValue;
    private uint lifeTime;

    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_SPECIAL_OBJ;

    public override float GetShape() => config?.GetFloat("Size", 0) ?? 0;

    /// <summary>The kind of object: 0 for a facility, 2 for a force field.</summary>
    public new byte GetType() => type;

    public override uint GetMasterID() => masterID;

    public override uint GetTopMasterID() => topMasterID;

    /// <summary>Does nothing: the server of this game sends no such objects.</summary>
    public void LoadData(PDNewSpecialObj data)
    {
    }

    public override void CleanUp()
    {
        base.CleanUp();
        config = null;
        status = byte.MaxValue;
        type = byte.MaxValue;
        masterID = uint.MaxValue;
        topMasterID = uint.MaxValue;
        interactiveObject = ulong.MaxValue;
        lifeTime = 0;
    }
}
