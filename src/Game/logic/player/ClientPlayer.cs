/*
 * Holds a player's model data and world ids on top of the common object state. LoadData takes
 * guid, model and level from a packet but leaves the world ids alone, and CleanUp empties the
 * model and unsets both ids.
 */
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>A player's character.</summary>
public partial class ClientPlayer : ClientLogicObj
{
    private const ushort NoWorld = ushort.MaxValue;

    private readonly PDPlayerModelInfo model = new();
    private ushort worldID = NoWorld;
    private ushort localWorldID = NoWorld;

    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_PLAYER;

    public override float GetShape() => 1;

    public PDPlayerModelInfo GetModelInfo() => model;

    /// <summary>
    /// Copies into the existing record, so a reference from GetModelInfo stays attached to this
    /// player.
    /// </summary>
    public void SetModelInfo(PDPlayerModelInfo source) => model.CopyFrom(source);

    public override ushort GetWorldID() => worldID;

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
        worldID = NoWorld;
        localWorldID = NoWorld;
    }

    public override string ToString() => $"{base.ToString()}\r\nworldid:{worldID}\r\nlocalworldid:{localWorldID}\r\n";
}
