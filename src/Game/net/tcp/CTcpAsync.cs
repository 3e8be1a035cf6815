using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>A connection whose methods never wait. It calls the methods of a derived class on threads of the system.</summary>
public partial class CTcpAsync : IDisposable
{
    private Socket? connection;

    /// <summary>Finds addresses where the system cannot.</summary>
    [ForScripts]
    public Func<string, IPAddress[]?>? GetHostAddress { get; set; }

    public void Quit() => Interlocked.Exchange(ref connection, null)?.Dispose();

    public void Dispose()
    {
        Quit();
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
