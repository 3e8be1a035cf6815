using System.Net.Sockets;
using ClientNet.Network;
using Engine;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>The server's end of one connection. Whatever a client sends, at worst it ends its own connection.</summary>
internal sealed class Connection(GameServer server, IByteLink link) : IDisposable
{
    private const int MaxBodyBytes = 1 << 16;
    private const int MaxUnsentBuffers = (1 << 23) / NetDefine.SOCKET_BUF_SIZE;
    private const int MaxReceivedBuffers = 32;
    private const int MaxRequestsPerSecond = 1000; // raising eight places from the first level to the last takes 800

    /// <summary>
    /// While this many answers wait to be sent, no further request is handled. A client that asks but never reads would fill the memory.
    /// </summary>
    private const int MaxWaitingAnswers = 256;

    /// <summary>How many seconds a client may take to log in, and how many it may be silent.</summary>
    private const double MaxLoginSeconds = 10, MaxSilentSeconds = 60;

    /// <summary>How many seconds one turn of the server can add to a client's silence.</summary>
    private const double MaxTurnSeconds = 1;

    private readonly PacketParser parser = new(server.Packets, MaxBodyBytes);
    private readonly PacketPacker packer = new();
    private readonly SocketBufferQueue unsent = new(NET_IO_TYPE.IO_SEND, MaxUnsentBuffers, 1),
        received = new(NET_IO_TYPE.IO_RECV, MaxReceivedBuffers, 1);
    private readonly Session session = new(server.Packets);
    private readonly long connectedAt = server.Clock.GetTimestamp();
    private long lastTurnAt = server.Clock.GetTimestamp();
    private double silentSeconds;

    /// <summary>A log-in that waits until the server takes the next one.</summary>
    private Packet? login;

    private int requestsThisSecond;
    private uint countedSecond;

    public bool IsOpen { get; private set; } = true;

    /// <summary>Whether the next request can be dealt with in this turn.</summary>
    private bool CanTakeMore => session.EndReason is null && session.OutboxSize < MaxWaitingAnswers;

    /// <summary>Reads and handles the requests of the client.</summary>
    public void Receive()
    {
        // While the machine was asleep the client could send nothing: that time doesn't count.
        silentSeconds += Math.Min(server.Clock.GetElapsedTime(lastTurnAt).TotalSeconds, MaxTurnSeconds);
        lastTurnAt = server.Clock.GetTimestamp();
        try
        {
            HandleRequests();
            ReadArrived();
            if (session.Account is null && server.Clock.GetElapsedTime(connectedAt).TotalSeconds > MaxLoginSeconds)
                session.Close("it does not log in");
            else if (silentSeconds > MaxSilentSeconds)
                session.Close("it says nothing any more");
        }
        catch (SocketException e)
        {
            session.Close(e.Message);
        }
    }

    /// <summary>Ends the connection after its requests could not be stored. The client hears only that, and has to log in again.</summary>
    public void RejectUnstored()
    {
        session.RemoveAnswers(0);
        session.Refuse(RefusalCode.DiskFull);
        session.Close("nothing can be stored");
    }

    /// <summary>Sends the answers to the client.</summary>
    public void Send()
    {
        if (session.Character is { } player)
            TimeOfDay.UpdatePlayer(server, session, player);
        session.Send(packet =>
        {
            var frame = packer.Pack(packet);
            if (unsent.Write(frame) < frame.Length)
                session.Close("the client does not read what it is sent");
        });
        try
        {
            unsent.SendTo(link);
        }
        catch (SocketException e)
        {
            session.Close(e.Message);
        }

        if (session.EndReason is null)
            return;
        Log.Info($"The server ends the connection of {session.Account ?? "a client without an account"}: {session.EndReason}.");
        IsOpen = false;
    }

    public void Dispose()
    {
        server.RemovePlayer(session);
        link.Dispose();
    }

    /// <summary>Reads what has arrived, and handles each request once it is whole.</summary>
    private void ReadArrived()
    {
        while (CanTakeMore && login is null)
        {
            if (received.GetUnReadSize() > 0 && parser.CopyFrom(received))
            {
                HandleRequests();
                continue;
            }

            var count = received.ReceiveFrom(link);
            if (count < 0)
                session.Close("the client has gone");
            if (count <= 0)
                return;
            silentSeconds = 0;
        }
    }

    private void HandleRequests()
    {
        while (CanTakeMore && (login ?? parser.Next()) is { } packet)
        {
            var isLogin = packet.PacketID is (ushort)PE_ACCOUNT_LOGIN_CS or (ushort)PE_ACCOUNT_RE_LOGIN_CS;
            login = isLogin && !server.Accounts.IsReady ? packet : null;
            if (login is not null)
                return;
            if (server.Now != countedSecond)
            {
                countedSecond = server.Now;
                requestsThisSecond = 0;
            }

            requestsThisSecond++;
            if (requestsThisSecond > MaxRequestsPerSecond)
                session.Close($"more than {MaxRequestsPerSecond} requests in a second");
            else
                server.Handle(session, packet);
            packet.QuickDispose();
        }

        if (parser.Fault is { } fault)
            session.Close(fault);
    }
}
