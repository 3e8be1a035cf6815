/*
 * Tests the client's connection against a ServerSide that reads and writes packets on the other
 * end of a byte link. HeartBeat drives the client: it sends what was queued and handles what
 * arrived, so the tests call it between asking and hearing. Probe records the answers that reach a
 * module, View the result of connecting, and reasons the cause of each disconnect. The last
 * connection test repeats the path over real sockets, and the final test checks the clock.
 */
using System.Net;
using System.Net.Sockets;
using ClientLogic;
using ClientLogic.Logic;

namespace Net.Tests;

/// <summary>The client against a small server that is made of the same parts.</summary>
public sealed class ConnectionTests : IDisposable
{
    // Packets that the game's own modules leave alone.
    private const GAME_PACKET_LIST Answer = GAME_PACKET_LIST.PE_CHARGE_RESULT_SC;
    private const GAME_PACKET_LIST Failure = GAME_PACKET_LIST.PE_ENTER_SCENE_COMPLETE_SC;

    private readonly ServerSide server;
    private readonly Probe probe = new();
    private readonly List<int> reasons = [];
    private readonly LogicClient client;

    public ConnectionTests()
    {
        // One above Error keeps the expected failures of these tests off the console.
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        server = new();
        client = LogicClient.GetSingleton();
        // The probe is registered before Init and before any connection, so it is there for the
        // first answer.
        client.GetLogicBox().RegisterLogic(probe);
        client.Init(new View(probe.Heard));
        client.GetNetHandler().Event_Disconnect += (_, _, args) =>
        {
            ((NetEventArgs)args!).DisconnectPakcetEvent_GetArgs(out var reason, out _);
            reasons.Add(reason);
            return 0;
        };
    }

    /// <summary>
    /// The client, the log and the dialer are singletons, and without the reset the next test would
    /// inherit them.
    /// </summary>
    public void Dispose() => Singletons.Reset();

    private sealed class Probe : ClientLogicBase
    {
        public List<string> Heard { get; } = [];

        public void Ask(int result)
        {
            var packet = PacketPool.GetSingleton().NewPacket((ushort)GAME_PACKET_LIST.PE_PING_CG)!;
            ((PDPing)packet.Data).Result = result;
            SendPacket(packet);
        }

        protected override void RegisterPacketEventList()
        {
            RegisterPacketEvent<PDChargeResult>(Answer, body => Heard.Add($"answer {body.Result}"));
            // Throws on purpose, to show what a failing handler does to the packets behind it.
            RegisterPacketEvent<PDEnterSceneComplete>(Failure, _ => throw new InvalidOperationException("a handler fails"));
        }
    }

    private sealed class View(List<string> heard) : GraphicInterface
    {
        public override void OnConnect(int err) => heard.Add($"connect {err == 0}");
    }

    /// <summary>Once it is broken, only what was on its way still comes.</summary>
    private sealed class BreakingLink(IByteLink link) : IByteLink
    {
        public bool IsBroken { get; set; }

        public bool? IsOpen => link.IsOpen;

        /// <summary>
        /// Reads first and throws only when nothing is left, so bytes that came before the break
        /// are still delivered.
        /// </summary>
        public int Read(Span<byte> to) =>
            link.Read(to) is var count && count == 0 && IsBroken ? throw new SocketException((int)SocketError.ConnectionReset) : count;

        public int Write(ReadOnlySpan<byte> from) => link.Write(from);

        public void Dispose() => link.Dispose();
    }

    private void Connect()
    {
        Start(1);
        client.HeartBeat();
        // Reading the registration here also removes it, so a test finds just its own packets
        // afterwards.
        Assert.IsType<PDClientRegister>(Assert.Single(server.Hear()));
    }

    private void Start(int port) => client.Start("127.0.0.1", port, "someone", "secret", 0, 0, 0);

    [Fact]
    public void A_packet_goes_out_at_the_end_of_the_frame_and_its_answer_reaches_the_module()
    {
        Connect();
        probe.Ask(7);
        // Ask puts the packet in a queue, and nothing leaves before the next HeartBeat.
        Assert.Empty(server.Hear());
        client.HeartBeat();
        Assert.Equal(7, ((PDPing)Assert.Single(server.Hear())).Result);

        server.Say<PDChargeResult>(Answer, b => b.Result = 7);
        client.HeartBeat();
        Assert.Equal(["connect True", "answer 7"], probe.Heard);
    }

    [Fact]
    public void The_key_is_answered_in_the_clear_and_masks_all_that_follows()
    {
        Connect();
        server.Say<PDEncDDataSC>(GAME_PACKET_LIST.PE_NENC_KEY_SC, b => b.EncKey.Add(0x5A));
        client.HeartBeat();
        // The server's parser has no key yet, so it can read this answer only because it is not
        // masked.
        Assert.Equal(0x5A, ((PDEncDDataSC)Assert.Single(server.Hear())).EncKey[0]);

        // From here the server must use the same key to understand the client.
        server.Parser.Key = [0x5A];
        probe.Ask(7);
        client.HeartBeat();
        Assert.Equal(7, ((PDPing)Assert.Single(server.Hear())).Result);

        // The next connection begins without it.
        server.Parser.CleanUp();
        client.Reconect();
        client.HeartBeat();
        Assert.Single(server.Hear());
        probe.Ask(8);
        client.HeartBeat();
        Assert.Equal(8, ((PDPing)Assert.Single(server.Hear())).Result);
        Assert.Equal([(int)SOCKET_CLOSE_REASON.SCR_CLIENT_CONNECT_RESET], reasons);
    }

    [Fact]
    public void Nonsense_from_the_server_ends_the_connection_once_with_a_reason()
    {
        var log = new List<string>();
        Singletons.Get<LogBook>().Written += (_, line) => log.Add(line);
        Connect();
        server.Link.Write("$$$.............."u8);
        client.HeartBeat();
        // The second beat shows that the failure is not reported again.
        client.HeartBeat();

        Assert.Equal([(int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP], reasons);
        Assert.Equal(["connect True", "connect False"], probe.Heard);
        Assert.Contains("The game server sends nonsense: there is no packet 738", log);
        // The server's end reads -1 for a closed link, while 0 would mean that nothing has come
        // yet.
        Assert.Equal(-1, server.Link.Read(new byte[1]));
    }

    [Fact]
    public void Whoever_connects_anew_after_nonsense_keeps_the_new_connection()
    {
        Connect();
        client.GetNetHandler().Event_ConnectFail += (_, _, _) =>
        {
            // Connects from inside the failure event, while the old connection is still being
            // ended. The rest of that work must not close the new one.
            client.Reconect();
            return 0;
        };
        server.Link.Write("$$$.............."u8);
        client.HeartBeat();
        client.HeartBeat();
        Assert.True(client.GetNetHandler().SocketConnected());
        Assert.Equal([(int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP], reasons);
    }

    [Fact]
    public void Noise_in_which_no_packet_begins_ends_the_connection_and_blames_none()
    {
        Connect();
        var blamed = 0;
        client.GetNetHandler().Event_ConnectFail += (_, _, _) => blamed++;
        // 110 pieces of a hundredth each come to more than the largest packet, and no packet has
        // begun by then. The reason is a failed input, and no connect failure is raised.
        var noise = new byte[NetDefine.MAX_PACKET_SIZE / 100];
        for (var i = 0; i < 110; i++)
        {
            server.Link.Write(noise);
            client.HeartBeat();
        }

        Assert.Equal([(int)SOCKET_CLOSE_REASON.SCR_SOCKET_PROC_INPUT_FAIL], reasons);
        Assert.Equal(0, blamed);
    }

    [Fact]
    public void A_server_that_closes_or_does_not_read_ends_the_connection()
    {
        Connect();
        server.Link.Dispose();
        // The closed link is noticed at the beat, which gives the first reason.
        client.HeartBeat();
        Connect();
        // The server reads nothing and no beat runs, so the packets pile up until sending fails,
        // which gives the second reason.
        for (var i = 0; i < 200_000; i++)
            probe.Ask(i);

        Assert.Equal([(int)SOCKET_CLOSE_REASON.SCR_CLIENT_NOTIFY_DISCONNECT,
            (int)SOCKET_CLOSE_REASON.SCR_CLIENT_SOCKET_SEND_FAIL2], reasons);
        // The connection is already gone, so stopping adds no third reason.
        client.Stop((int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP_INITIATIVE);
        Assert.Equal(2, reasons.Count);
    }

    [Fact]
    public void What_the_server_said_before_the_connection_broke_is_heard()
    {
        var dialer = Singletons.Get<Dialer>();
        var link = default(BreakingLink);
        // The old dial function is kept first, because the new one calls it and would otherwise
        // call itself.
        var dial = dialer.Dial;
        dialer.Dial = address => link = new(dial(address));
        Connect();
        server.Say<PDChargeResult>(Answer, b => b.Result = 7);
        // The answer is already on its way when the link breaks. One beat must deliver it and then
        // report the disconnect once.
        link!.IsBroken = true;
        client.HeartBeat();
        Assert.Equal("answer 7", probe.Heard[^1]);
        Assert.Single(reasons);
    }

    [Fact]
    public void A_handler_that_fails_loses_no_other_packet()
    {
        Connect();
        server.Say<IPacket>(Failure);
        server.Say<IPacket>(Answer);
        // The exception leaves HeartBeat, but the packet behind the failing one stays queued and
        // arrives with the next beat.
        Assert.Throws<InvalidOperationException>(client.HeartBeat);
        client.HeartBeat();
        Assert.Equal("answer 0", probe.Heard[^1]);
    }

    [Fact]
    public void Of_two_modules_for_one_packet_the_first_gets_it()
    {
        var second = new Probe();
        client.GetLogicBox().RegisterLogic(second);
        Connect();
        // The packet is sent without a value, so the answer reads 0. The second probe is
        // registered for it as well and hears nothing.
        server.Say<IPacket>(Answer);
        client.HeartBeat();
        Assert.Equal("answer 0", probe.Heard[^1]);
        Assert.Empty(second.Heard);
    }

    [Fact]
    public async Task The_same_goes_over_the_network()
    {
        // Port 0 lets the system choose a free port, which Start then reads from the listener.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        Singletons.Get<Dialer>().Dial = address => new TcpLink(address);
        Start(((IPEndPoint)listener.LocalEndpoint).Port);
        server.Link = new TcpLink(await listener.AcceptSocketAsync(TestContext.Current.CancellationToken));
        Until(() => server.Hear().Count == 1);

        probe.Ask(7);
        var heard = new List<IPacket>();
        // Hear empties what it returns, so the packets are kept in a variable for use after the
        // wait.
        Until(() => (heard = server.Hear()).Count == 1);
        server.Say<PDChargeResult>(Answer, b => b.Result = ((PDPing)heard[0]).Result);
        Until(() => probe.Heard.Count == 2);
        server.Link.Dispose();
        Until(() => reasons.Count == 1);

        // With the listener gone, connecting again must fail and give the second reason.
        listener.Stop();
        client.Reconect();
        Until(() => reasons.Count == 2);
        Assert.Equal([(int)SOCKET_CLOSE_REASON.SCR_CLIENT_NOTIFY_DISCONNECT,
            (int)SOCKET_CLOSE_REASON.SCR_CLIENT_SOCKET_CONNECT_FAIL], reasons);

        // Network data arrives at no fixed time, so this beats the client until the condition
        // holds and fails after ten seconds.
        void Until(Func<bool> done) => Assert.True(SpinWait.SpinUntil(() =>
        {
            client.HeartBeat();
            return done();
        }, 10_000));
    }

    [Fact]
    public void The_server_tells_the_time()
    {
        Assert.Equal(0u, TimeAPI.GetTime());
        TimeAPI.Reset(1_700_000_000, 28_800);
        // 150 frames make 2500 ticks, or 2.5 seconds, and the time in whole seconds moves on by 2.
        for (var i = 0; i < 150; i++)
            Singletons.Get<GameLoop>().RunFrame();
        Assert.Equal((1_700_000_002u, 2500u), (TimeAPI.GetTime(), TimeAPI.GetTick()));
        // The local time 100 lies before the offset of 28,800, and the result stops at 0 instead
        // of wrapping around. Day 2 after 1 January 1970 is a Saturday in week 0, and day 3, the
        // Sunday, is in week 1.
        Assert.Equal((0u, 28_800u, 0u, 1u),
            (TimeAPI.LocalToUTC(100), TimeAPI.UTCToLocal(0), TimeAPI.GetWeek(2 * 86400, 0), TimeAPI.GetWeek(3 * 86400, 0)));
    }
}
