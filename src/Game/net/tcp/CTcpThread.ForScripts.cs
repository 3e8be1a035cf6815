/*
 * Runs the blocking CTcp on a background thread: Run connects, reports the outcome, then receives
 * and hands on bytes until the connection ends.
 */
namespace ClientNet.Network;

public partial class CTcpThread
{
    private const int MostBytes = 4096;

    private readonly byte[] m_RecvBuffer = new byte[2 * MostBytes];

    public void ConnectToServer(string szServerAddr, int nPort, long nRandSeed = 0) =>
        new Thread(() => Run(szServerAddr, nPort, nRandSeed)) { IsBackground = true }.Start();

    /// <summary>Sends on the thread of the caller.</summary>
    public void SendToServer(byte[] szBuf, int nBufSize) => tcp.Send(szBuf, nBufSize);

    public void Quit() => tcp.Close();

    private void Run(string address, int port, long seed)
    {
        tcp.ConnectToServer(address, port, seed);
        if (!IsConnect())
        {
            OnFailedConect();
            return;
        }

        OnSucConnect();
        while (IsConnect())
        {
            var count = tcp.Receive(m_RecvBuffer, MostBytes);
            // Receive gives 0 both after a failure and when the connection has ended; closing the
            // socket in either case ends the loop.
            if (count >= 1)
                OnReceiveBuf(m_RecvBuffer, count);
            else
                tcp.Close();
        }
    }
}
