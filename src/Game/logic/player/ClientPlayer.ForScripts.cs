using ClientLogic.Data;

namespace ClientLogic.Logic;

public partial class ClientPlayer
{
    public void SetWorldID(ushort world_id) => world = world_id;

    public ushort GetLocalWorldID() => localWorld;

    public void SetLocalWorldID(ushort local_world_id) => localWorld = local_world_id;

    /// <summary>The character plays on another server than its own.</summary>
    public bool IsCrossServer() => world != NoWorld && localWorld != NoWorld && world != localWorld;

    public static EquipModel GetEquipModel(EquipModelList model_list, int equip_slot) => model_list.Model[equip_slot];

    public int GetInitModelID() => -1;
}
