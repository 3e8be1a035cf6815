using System.Net;
using Game.Core;
using Microsoft.Data.Sqlite;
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
                Assert.Equal((10_000 - 100 * (character.Progress.Renames - 1), $"name{character.Progress.Renames - 1}"),
                    (character.Purse.GetAmount(2), name));
            states.Add(name);
        }

        Assert.True(states.Count > 5);
    }

    [Theory]
    [InlineData("game.db")]
    [InlineData("game.db-wal")]
    [InlineData("game.db.good")]
    [InlineData("game.db.good-wal")]
    public void Whatever_happens_to_one_file_of_a_stopped_server_the_latest_state_is_there(string name)
    {
        Serve(Path.Combine(folder, "game.db"));
        var player = Enter();
        player.Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
        player.Ask(CMD_GAME_OPTION, 0, 0, 1, 1, 0, 0, 0, 1 | 1 << 16);
        player.Ask(CMD_GAME_OPTION, 1, 1L << 32, 1, 0, 0, 0, 0, 0);
        Run(0.1f);
        var gold = Game.Players[player.Guid].Character!.Purse.GetAmount(3);
        Assert.True(gold > 100);
        var files = Directory.GetFiles(folder).ToDictionary(static file => Path.GetFileName(file), Read);
        GameRandom.Seed(5);
        List<Func<byte[], byte[]?>> damages =
        [
            _ => null, _ => [], b => b[..(b.Length / 2)], b => b[..^1], b => new byte[b.Length],
            b => [.. b.Select(static _ => (byte)GameRandom.Range(0, 256))],
        ];
        for (var i = 0; i < 14; i++)
            damages.Add(static b =>
            {
                var flipped = b.ToArray();
                flipped[GameRandom.Range(0, b.Length)] ^= (byte)(1 << GameRandom.Range(0, 8));
                return flipped;
            });

        for (var i = 0; i < damages.Count; i++)
        {
            var stoppedFolder = Directory.CreateDirectory(Path.Combine(folder, $"stopped{i}")).FullName;
            foreach (var (file, bytes) in files)
                if ((file == name ? damages[i](bytes) : bytes) is { } left)
                    File.WriteAllBytes(Path.Combine(stoppedFolder, file), left);
            // The second start shows that the first has left two whole files.
            for (var start = 0; start < 2; start++)
                using (var store = new Store(Path.Combine(stoppedFolder, "game.db")))
                    Assert.Equal((i, gold),
                        (i, new Characters(store, TimeProvider.System).Find("anna", player.Guid)?.Purse.GetAmount(3) ?? 0));
        }
    }

    [Fact]
    public void Whatever_happens_to_both_files_the_next_game_is_stored()
    {
        var file = Path.Combine(folder, "game.db");
        using (var store = new Store(file))
            new Characters(store, TimeProvider.System).Create("anna", "anna");
        var main = Read(file);
        var copy = Read(file + ".good");
        Func<byte[], byte[]?>[] damages =
        [
            static b => b, static _ => null, static _ => [], static b => b[..^1],
            static b => b[..4096], static b => b[..100], static b => new byte[b.Length],
            static b => [.. b.Select(static (value, i) => i is >= 4096 and < 8192 ? (byte)(value ^ 0x55) : value)],
        ];
        foreach (var (i, j) in damages.SelectMany((_, i) => damages.Select((_, j) => (i, j))))
        {
            foreach (var old in Directory.GetFiles(folder))
                File.Delete(old);
            if (damages[i](main) is { } left)
                File.WriteAllBytes(file, left);
            if (damages[j](copy) is { } leftCopy)
                File.WriteAllBytes(file + ".good", leftCopy);
            using (var store = new Store(file))
            {
                Assert.Equal((i, j, i * j == 0 ? "anna" : null),
                    (i, j, i * j == 0 ? store.Find<string>("select name from character") : null));
                Assert.NotNull(new Characters(store, TimeProvider.System).Create("ben", "ben"));
            }

            using (var store = new Store(file))
                Assert.Equal((i, j, "ben", false),
                    (i, j, store.Find<string>("select name from character where account = 'ben'"), store.IsTemporary));
        }
    }

    [Theory]
    [InlineData("name = 'model'", 500)]
    [InlineData("character > 0", 100)]
    public void Who_has_lost_records_enters_with_what_is_left(string lost, int gold)
    {
        var file = Path.Combine(folder, "game.db");
        Serve(file);
        var player = Enter();
        var character = Game.Players[player.Guid].Character!;
        character.Purse.SetAmount(3, 500);
        Game.Characters.NoteChanges(character);
        var name = character.Name;
        Serve();
        using (var store = new Store(file))
            store.Run($"delete from part where {lost}");
        Serve(file);
        Enter(player);
        Assert.Equal((name, gold), (Game.Players[player.Guid].Character!.Name, Game.Players[player.Guid].Character!.Purse.GetAmount(3)));
    }

    [Fact]
    public void A_file_of_an_earlier_version_is_taken_over()
    {
        var file = Path.Combine(folder, "game.db");
        byte[] older;
        using (var store = new Store(file))
        {
            var characters = new Characters(store, TimeProvider.System);
            var anna = characters.Create("anna", "anna")!;
            anna.Model.Level = 7;
            anna.Journey.Won = 3;
            anna.Memory.Away = 5;
            characters.NoteChanges(anna);
            characters.Save();
            // It had no digests, and a record had four fields less.
            older = store.Find<byte[]>("select data from part where name = 'memory'")![..^20];
        }

        using (var old = new SqliteConnection($"Data Source={Path.Combine(folder, "old.db")};Pooling=false"))
        {
            old.Open();
            var command = old.CreateCommand();
            command.CommandText = $"""
                attach '{file}' as new;
                {string.Join('\n', new[] { "opened(time)", "account(name, salt, hash)", "character(id, account, name)", "part(character, name, data)", "mail(id, character, data)", "unreadable_part(character, name, data, time)" }
                    .Select(static t => $"create table {t}; insert into {t} select {t[(t.IndexOf('(') + 1)..^1]} from new.{t[..t.IndexOf('(')]};"))}
                update part set data = x'{Convert.ToHexString(older)}' where name = 'memory';
                """;
            command.ExecuteNonQuery();
        }

        using (var store = new Store(Path.Combine(folder, "old.db")))
        {
            var anna = new Characters(store, TimeProvider.System).Find("anna", 1)!;
            Assert.Equal((7, 3, -1, 0L), (anna.Model.Level, anna.Journey.Won, anna.Memory.Video, anna.Memory.Away));
        }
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
    public void What_a_full_disk_does_not_take_has_not_happened()
    {
        Serve(Path.Combine(folder, "game.db"));
        var player = Enter();
        var mail = Game.Post.Send(player.Guid, "Hello", "Welcome back", new Game.Save.LocalSave.RewardData(1, 3, 500));
        Run(0.1f);
        var gold = Game.Players[player.Guid].Character!.Purse.GetAmount(3);
        Singletons.Get<DiskSteps>().BeforeChange = static () => throw new SqliteException("The disk is full.", 13);
        player.Send<PDMailOperate>(PE_MAIL_OPERATE_CS,
            m => (m.MailID, m.OperateType) = (mail.MailID, (byte)MAIL_OPERATE_TYPE.MOT_RECEIVE_ITEM));
        Run(0.1f);
        Assert.Equal([101], player.Errors);
        Assert.False(player.IsConnected);

        Singletons.Get<DiskSteps>().BeforeChange = null;
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Assert.Equal(gold, player.World!.CurrencyBox.GetAmount(3));
        for (var i = 0; i < 2; i++)
            player.Send<PDMailOperate>(PE_MAIL_OPERATE_CS,
                m => (m.MailID, m.OperateType) = (mail.MailID, (byte)MAIL_OPERATE_TYPE.MOT_RECEIVE_ITEM));
        Run(0.1f);
        Assert.Equal(gold + 500, Game.Players[player.Guid].Character!.Purse.GetAmount(3));
    }

    [Fact]
    public void Connections_that_only_wait_are_few_and_do_not_stay()
    {
        Serve();
        var player = Enter();
        IByteLink Connect() => Singletons.Get<Dialer>().Dial(new IPEndPoint(IPAddress.Loopback, 1));
        var links = Enumerable.Range(0, 400).Select(_ => Connect()).ToArray();
        Run(1);
        Assert.Equal(49, links.Count(static link => link.Read(new byte[10]) == 0));
        for (var i = 0; i < 10; i++)
        {
            player.Send<PDPing>(PE_PING_CG);
            Run(1);
        }

        Assert.DoesNotContain(links, static link => link.Read(new byte[10]) == 0);
        Assert.True(player.IsConnected);
        Run(61);
        Assert.False(player.IsConnected);
    }

    [Fact]
    public void A_machine_that_was_asleep_finds_its_players_where_they_were()
    {
        var clock = new SleepyClock();
        Serve(clock: clock);
        var player = Enter();
        clock.Slept = TimeSpan.FromHours(8).Ticks;
        Run(1);
        Assert.True(player.IsConnected);
    }

    [Fact]
    public void Nobody_deletes_the_hero_of_another_or_one_who_plays()
    {
        Serve();
        var player = Enter();
        var other = Game.Characters.Create("berta", "Berta")!;
        foreach (var id in (long[])[other.Id, player.Guid])
            player.Send<PDCharLogin>(PE_DELETE_CHAR_CS, ask => ask.CharGUID = id);
        Run(0.1f);
        Assert.Equal(2, player.Errors.Count);
        Assert.NotNull(Game.Characters.Find("berta", other.Id));
        Assert.NotNull(Game.Characters.Find("anna", player.Guid));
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

    [Fact]
    public void Who_asks_for_too_much_at_once_gets_it_bit_by_bit()
    {
        Serve();
        var player = Enter();
        player.Heard.Clear();
        const int asked = 400;
        for (var i = 0; i < asked; i++)
            player.Send<PDCharLogin>(PE_CHAR_LOGIN_CS, login => login.CharGUID = player.Guid);
        var most = 0;
        var heard = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            Run(1 / 60f);
            most = Math.Max(most, player.Heard.Count - heard);
            heard = player.Heard.Count;
        }

        Assert.Equal(asked, player.Heard.Count(static id => id == PE_NEW_PLAYER_SC));
        Assert.InRange(most, 1, 400);
    }

    private sealed class SleepyClock : TimeProvider
    {
        public long Slept { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => (long)(GameTime.RealNow * TimeSpan.TicksPerSecond) + Slept;
    }

    private static byte[] Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
