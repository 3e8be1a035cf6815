using System.Net.Sockets;
using ClientNet.Network;
using Engine;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>The server's end of one connection. Whatever a client sends, the worst that comes of it is the end of this one.</summary>
internal sealed class Connection(GameServer server, IByteLink link) : IDisposable
{
    private const int LargestBody = 1 << 16;
    private const int MostUnsent = (1 << 23) / NetDefine.SOCKET_BUF_SIZE;
    private const int MostReceived = 32;
    private const int MostRequests = 1000; // in a second; whoever raises eight places from the first level to the last asks 800 times

    /// <summary>
    /// When so many wait to be sent, the next request waits, too: a client that asks and never reads would fill the memory.
    /// </summary>
    private const int MostAnswers = 256;

    /// <summary>How long a client may take to log in, be silent, and keep the server busy, in seconds.</summary>
    private const double LongestLogin = 10, LongestSilence = 60, LongestTurn = 1;

    private readonly PacketParser parser = new(server.Packets, LargestBody);
    private readonly PacketPacker packer = new();
    private readonly SocketBufferQueue unsent = new(NET_IO_TYPE.IO_SEND, MostUnsent, 1),
        received = new(NET_IO_TYPE.IO_RECV, MostReceived, 1);
    private readonly Session session = new(server.Packets);
    private readonly long began = server.Clock.GetTimestamp();
    private long turn = server.Clock.GetTimestamp();
    private double silence;
    private Packet? login; // waits for its turn

    /// <summary>How many requests this second has brought.</summary>
    private int requests;
    private uint second;

    public bool IsOpen { get; private set; } = true;

    /// <summary>Whether the next request can be dealt with in this turn.</summary>
    private bool TakesMore => session.End is null && session.OutboxSize < MostAnswers;

    /// <summary>Does what the client has asked for.</summary>
    public void Receive()
    {
        // While the machine was asleep nobody could speak.
        silence += Math.Min(server.Clock.GetElapsedTime(turn).TotalSeconds, LongestTurn);
        turn = server.Clock.GetTimestamp();
        try
        {
            Handle();
            while (TakesMore && login is null)
            {
                if (received.GetUnReadSize() > 0 && parser.CopyFrom(received))
                {
                    Handle();
                    continue;
                }

                var count = received.ReceiveFrom(link);
                if (count == 0)
                    break;
                if (count < 0)
                {
                    session.Close("the client has gone");
                    return;
                }

                silence = 0;
            }

            if (session.Account is null && server.Clock.GetElapsedTime(began).TotalSeconds > LongestLogin)
                session.Close("it does not log in");
            else if (silence > LongestSilence)
                session.Close("it says nothing any more");
        }
        catch (SocketException e)
        {
            session.Close(e.Message);
        }
    }

    /// <summary>Gives a request up: the client hears no more than that, and has to come again.</summary>
    public void TakeBack()
    {
        session.Forget(0);
        session.Refuse(RefusalCode.DiskFull);
        session.Close("nothing can be stored");
    }

    /// <summary>Tells the client what came of it.</summary>
    public void Send()
    {
        if (session.Character is { } player)
            TimeOfDay.Pass(server, session, player);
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

        if (session.End is null)
            return;
        Log.Info($"The server ends the connection of {session.Account ?? "a client without an account"}: {session.End}.");
        IsOpen = false;
    }

    public void Dispose()
    {
        server.Leave(session);
        link.Dispose();
    }

    private void Handle()
    {
        while (TakesMore && (login ?? parser.Next()) is { } packet)
        {
            var isLogin = packet.PacketID is (ushort)PE_ACCOUNT_LOGIN_CS or (ushort)PE_ACCOUNT_RE_LOGIN_CS;
            login = isLogin && !server.Accounts.IsReady ? packet : null;
            if (login is not null)
                return;
            if (server.Now != second)
            {
                second = server.Now;
                requests = 0;
            }

            requests++;
            if (requests > MostRequests)
                session.Close($"more than {MostRequests} requests in a second");
            else
                server.Handle(session, packet);
            packet.QuickDispose();
        }

        if (parser.Fault is { } fault)
            session.Close(fault);
    }
}
