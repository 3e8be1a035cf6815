using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>A player's character.</summary>
public class ClientPlayer : ClientLogicObj
{
    private const ushort NoWorld = ushort.MaxValue;

    private readonly PDPlayerModelInfo model = new();
    private ushort world = NoWorld;
    private ushort localWorld = NoWorld;

    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_PLAYER;

    public override float GetShape() => 1;

    public PDPlayerModelInfo GetModelInfo() => model;

    public void SetModelInfo(PDPlayerModelInfo src) => model.CopyFrom(src);

    public override ushort GetWorldID() => world;

    public void SetWorldID(ushort world_id) => world = world_id;

    public ushort GetLocalWorldID() => localWorld;

    public void SetLocalWorldID(ushort local_world_id) => localWorld = local_world_id;

    /// <summary>The character plays on another server than its own.</summary>
    public bool IsCrossServer() => world != NoWorld && localWorld != NoWorld && world != localWorld;

    public static EquipModel GetEquipModel(EquipModelList model_list, int equip_slot) => model_list.Model[equip_slot];

    public int GetInitModelID() => -1;

    public void LoadData(PDNewPlayer data)
    {
        SetCharGUID(data.ModelInfo.CharGUID);
        SetModelInfo(data.ModelInfo);
        SetLevel(data.ModelInfo.Level);
    }

    public override void CleanUp()
    {
        base.CleanUp();
        model.CleanUp();
        world = localWorld = NoWorld;
    }

    public override string ToString() => $"{base.ToString()}\r\nworldid:{world}\r\nlocalworldid:{localWorld}\r\n";
}
