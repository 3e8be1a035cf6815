using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>An item that lies in a server scene.</summary>
public sealed partial class ClientDisplayBox : ClientObj
{
    public override OBJ_TYPE GetObjType() => OBJ_TYPE.OBJ_DISPLAY_BOX;

    // No packet brings such a box, so it holds nothing.

    /// <inheritdoc cref="ClientSpecialObj.LoadData"/>
    public void LoadData(PDNewDisplayBox data)
    {
    }
}
