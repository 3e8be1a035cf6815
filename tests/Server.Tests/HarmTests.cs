using System.Net;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>What must not hurt the server: a machine that stops, and clients that send anything.</summary>
public sealed class HarmTests : ServerTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("server").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_server_that_stops_at_any_point_has_whole_requests_in_its_file()
    {
        var file = Path.Combine(folder, "game.db");
        Serve(file);
        var player = Enter();
        Game.Players[player.Guid].Character!.Purse.SetAmount(2, 10_000);
        for (var i = 0; i < 20; i++)
        {
            // Each changes the name in two places, the purse and a count.
            player.Send<PDClientToWorldClientCS>(PE_CLIENT_TO_WORLD_CLIENT_CS, c =>
            {
                c.Cmd = (int)CMD_RENAME;
                c.StrArg.SetString($"name{i}");
            });
            Run(0.05f);
        }

        Assert.Empty(player.Errors);
        var journal = Read(file + "-wal");
        var states = new HashSet<string>();
        GameRandom.Seed(5);
        for (var i = 0; i < 20; i++)
        {
            var copy = Path.Combine(folder, $"copy{i}.db");
            File.WriteAllBytes(copy, Read(file));
            File.WriteAllBytes(copy + "-wal", journal[..GameRandom.Range(journal.Length / 4, journal.Length)]);
            using var store = new Store(copy);
            if (store.Find<string>("select name from character") is not { } name)
                continue; // it stopped before the player came
            var character = new Characters(store, TimeProvider.System).Find("anna", player.Guid)!;
            Assert.Equal(name, character.Name);
            if (character.Progress.Renames > 0)
                Assert.Equal((10_000 - 100 * (character.Progress.Renames - 1), $"name{character.Progress.Renames - 1}"), (character.Purse.GetAmount(2), name));
            states.Add(name);
        }

        Assert.True(states.Count > 5);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_file_is_set_aside_and_the_state_of_the_last_start_taken(int from)
    {
        var file = Path.Combine(folder, "game.db");
        using (var store = new Store(file))
        {
            var characters = new Characters(store, TimeProvider.System);
            characters.Keep(characters.Create("anna", "first")!);
            characters.Save();
        }

        using (new Store(file))
        {
        }

        var damaged = Read(file);
        damaged.AsSpan(from, 8000).Fill(7);
        File.WriteAllBytes(file, damaged);
        for (var start = 0; start < 2; start++)
            using (var store = new Store(file))
                Assert.Equal("first", store.Find<string>("select name from character"));
        Assert.Equal(damaged, Read(file + ".bad"));
    }

    [Fact]
    public void Where_nothing_can_be_written_the_game_goes_on_with_what_the_file_holds()
    {
        var file = Path.Combine(folder, "game.db");
        using (var store = new Store(file))
            new Characters(store, TimeProvider.System).Create("anna", "first");
        var before = Read(file);
        Directory.CreateDirectory(file + "-wal"); // here the database wants to write
        using (var store = new Store(file))
        {
            Assert.Equal("first", store.Find<string>("select name from character"));
            Assert.NotNull(new Characters(store, TimeProvider.System).Create("anna", "second"));
        }

        Assert.Equal(before, Read(file));
    }

    [Fact]
    public void What_a_full_disk_does_not_take_is_stored_when_there_is_space_again()
    {
        var file = Path.Combine(folder, "game.db");
        using (var store = new Store(file))
        {
            var characters = new Characters(store, TimeProvider.System);
            store.Run($"pragma max_page_count = {store.Find<long>("pragma page_count")}");
            var anna = characters.Create("anna", "anna")!;
            anna.Model.Level = 7;
            characters.Keep(anna);
            characters.Save();
            Assert.Equal(0, store.Find<long>("select count(*) from part"));
            store.Run("pragma max_page_count = 1000000");
            characters.Save();
        }

        using (var store = new Store(file))
            Assert.Equal(7, new Characters(store, TimeProvider.System).Find("anna", 1)!.Model.Level);
    }

    [Fact]
    public void Damaged_frames_end_their_own_connection_only()
    {
        Serve();
        var player = Enter();
        var pool = new PacketPool();
        var packet = pool.NewPacket((ushort)PE_CHAR_LOGIN_CS)!;
        var sound = new PacketPacker().Pack(packet).ToArray();
        byte[][] damaged =
        [
            [.. "$$$"u8, 0, 0, 0, 0xF0, 0xFF, 0, 0],                // an id that is not there
            [.. "$$$"u8, 0, 0xFF, 0xFF, 0x23, 0x20, 0, 0],          // a size beyond all packets
            [.. "$$$"u8, 0, 1, 0, 0x10, 0x20, 0, 0, 7],             // a body that is too short
            [.. "$$$"u8, 0, 4, 0, 0xD0, 0x20, 0, 0, 1, 1, 1, 1],    // a packet that only the server sends
            sound,                                                  // a character before a log-in
            new byte[1 << 17],
        ];
        foreach (var bytes in damaged)
        {
            Said.Clear();
            var link = Singletons.Get<Dialer>().Dial(new IPEndPoint(IPAddress.Loopback, 1));
            link.Write(bytes);
            Run(0.1f);
            Assert.Equal(-1, link.Read(new byte[10]));
            Assert.Single(Said, s => s.StartsWith("The server ends the connection of a client without an account: "));
        }

        player.Send<PDPing>(PE_PING_CG);
        Run(0.1f);
        Assert.Equal((1, true), (player.Pings, player.IsConnected));
    }

    private static byte[] Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
