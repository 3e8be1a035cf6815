/*
 * Lets scripts handle Msg as a string; Index -1 means invalid.
 */
namespace ClientLogic.NetPacket;

public partial class PDChat
{
    public string GetMsg() => Msg.GetString();

    public void SetMsg(string msg) => Msg.SetString(msg);

    public bool IsValid() => Index != -1;
}
