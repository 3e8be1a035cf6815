namespace ClientNet.Network;

/// <summary>
/// A connection with a thread of its own, which connects, waits for bytes and hands them on. It calls the methods of a derived class
/// on that thread.
/// </summary>
public partial class CTcpThread : IDisposable
{
    private readonly CTcp tcp = new();

    [ForScripts]
    public bool IsConnect() => tcp.IsConnect();

    public void Dispose()
    {
        tcp.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual int OnReceiveBuf(byte[] received, int size) => size;

    protected virtual void OnSucConnect()
    {
    }

    protected virtual void OnFailedConect()
    {
    }
}
