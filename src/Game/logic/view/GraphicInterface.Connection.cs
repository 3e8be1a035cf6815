using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>The connection, and what went wrong.</summary>
public partial class GraphicInterface
{
    /// <summary>0: connected; 1: it cannot be.</summary>
    public virtual void OnConnect(int err) { }
    public virtual void OnDisconnect(int err) { }

    /// <summary>0: the account is in.</summary>
    public virtual void OnAccountLogin(int err, int isNew) { }
    public virtual void OnServerError(PDError input) { }
    public virtual void OnServerError(int err, string errStr) { }
    public virtual void OperateNotice(int type, int result) { }
    public virtual void OnResetDaily() { }
    public virtual void OnResetWeek() { }
    public virtual void OnResetMonth() { }
}
