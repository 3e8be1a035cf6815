using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>An item that lies in a server scene.</summary>
public sealed partial class ClientDisplayBox : ClientObj
{
    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_DISPLAY_BOX;

    /// <summary>Does nothing: the server of this game sends no such boxes.</summary>
    public void LoadData(PDNewDisplayBox data)
    {
    }
}
