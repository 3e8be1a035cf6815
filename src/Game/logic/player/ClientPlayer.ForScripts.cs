/*
 * Sets and compares two world ids; IsCrossServer is true only when both are known and differ, so 3
 * and 5 give true, but 3 and NoWorld give false.
 */
using ClientLogic.Data;

namespace ClientLogic.Logic;

public partial class ClientPlayer
{
    public void SetWorldID(ushort world_id) => worldID = world_id;

    public ushort GetLocalWorldID() => localWorldID;

    public void SetLocalWorldID(ushort local_world_id) => localWorldID = local_world_id;

    /// <summary>The character plays on another server than its own.</summary>
    public bool IsCrossServer() => worldID != NoWorld && localWorldID != NoWorld && worldID != localWorldID;

    public static EquipModel GetEquipModel(EquipModelList model_list, int equip_slot) => model_list.Model[equip_slot];

    public int GetInitModelID() => -1;
}
