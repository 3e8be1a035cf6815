using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>The connection, and what went wrong.</summary>
public partial class GraphicInterface
{
    /// <summary>Called when the connection is open (0) or has failed (1).</summary>
    public virtual void OnConnect(int err) { }
    public virtual void OnDisconnect(int err) { }

    /// <summary>Called with the result of a login, which is 0 for success.</summary>
    public virtual void OnAccountLogin(int err, int isNew) { }
    public virtual void OnServerError(PDError input) { }
    public virtual void OnServerError(int err, string error) { }
    public virtual void OperateNotice(int type, int result) { }
    public virtual void OnResetDaily() { }
    public virtual void OnResetWeek() { }
    public virtual void OnResetMonth() { }
}
