using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>
/// The answers to claims are lost with the connection, or with the whole game. Whoever comes back and claims again has each thing once.
/// </summary>
public sealed class CutOffTests : ServerTest
{
    private const int TakeLevel = 31, QuestBox = 35, Free = 1, Shop = -1, Pack = 1;

    private static readonly (string What, Action<TestPlayer> Claim)[] claims =
    [
        ("a free draw from a chest", static p => p.Ask(CMD_CHARGE_WISHING, 0, 0, 1)),
        ("the box for wishes", static p => p.Ask(CMD_GET_LOTTERY2_EXP_BOX)),
        ("a box of the day's quests", static p => p.Ask(CMD_BUILD_LIST_OPTION, QuestBox, 1)),
        ("a level of the pass", static p => p.Ask(CMD_BUILD_LIST_OPTION, TakeLevel, Free, 0)),
        ("what came with a mail",
            static p => p.Send<PDMailOperate>(PE_MAIL_OPERATE_CS,
                static m => (m.MailID, m.OperateType) = (1, (byte)MAIL_OPERATE_TYPE.MOT_RECEIVE_ITEM))),
        ("the gift of a morning", static p => p.Send<PDCommonCmd>(PE_SEVEN_SIGN_CS)),
        ("diamonds for leaves", static p => Order(p, "1", product: 3, Shop)),
        ("a pack for leaves", static p => Order(p, "2", product: 0, Pack, renewal: 2)),
        ("a pack for nothing", static p => p.Ask(CMD_PAY_GIFT_CHECK, 0, 0, 0, 0)),
        ("a pack for diamonds", static p => p.Ask(CMD_PAY_GIFT_CHECK, 2, 2, 0, 0)),
    ];

    private readonly string folder = Directory.CreateTempSubdirectory("server").FullName;
    private readonly TestPlayer player = new();

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_is_had_once(bool isKilled)
    {
        Begin("whole");
        var before = Wealth();
        foreach (var (what, claim) in claims)
        {
            claim(player);
            Run(0.1f);
            Assert.True(player.Errors.Count == 0 && Wealth() != before, what);
            before = Wealth();
        }

        foreach (var isHandled in (bool[])[false, true])
        {
            Begin($"cut{isHandled}");
            Claim();
            Run(isHandled ? 1 / 60f : 0); // what the server says in this frame would be heard in the next one
            if (isKilled)
                StartAgain($"cut{isHandled}");
            else
                TestClient.GetSingleton().Reconect();
            Run(0.5f);
            Claim();
            Run(0.2f);
            Assert.Equal((isHandled ? claims.Length : 0, before), (player.Errors.Count, Wealth()));
        }
    }

    [Fact]
    public void A_name_is_paid_once_and_kept()
    {
        Begin("name");
        foreach (var name in (string[])["Ann", "Bea ", "Bea"])
        {
            player.Send<PDClientToWorldClientCS>(PE_CLIENT_TO_WORLD_CLIENT_CS, c =>
            {
                c.Cmd = (int)CMD_RENAME;
                c.StrArg.SetString(name);
            });
            Run(0.1f);
        }

        var hero = Game.Players[player.Guid].Character!;
        Assert.Equal((0, 600), (player.Errors.Count, hero.Purse.GetAmount(Currency.Diamonds)));

        // A damaged record of settings is read as an empty one.
        hero.Settings.CleanUp();
        Game.Characters.NoteChanges(hero);
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Assert.Equal(1, player.Settings!.Data.CustomData[PlayerSlot.HasName]);
    }

    /// <summary>Much is given or repaired at each log-in, and only once.</summary>
    [Fact]
    public void Who_comes_back_at_once_has_what_he_had()
    {
        Begin("again");
        var before = PlayerStates.Digest(Game.Players[player.Guid].Character!);
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Assert.Equal(before, PlayerStates.Digest(Game.Players[player.Guid].Character!));
    }

    [Fact]
    public void Who_was_cut_off_was_away_since_then()
    {
        const int hour = 3600;
        var clock = new FrameClock(Start);
        Serve(Path.Combine(folder, "night"), clock: clock);
        Enter(player);
        clock.SkippedTime = TimeSpan.FromHours(1);
        Run(0.1f);
        StartAgain("night", new FrameClock(Start.AddHours(4)));
        Assert.InRange(Game.Players[player.Guid].Character!.Memory.Away, 3 * hour, 3 * hour + 5);
    }

    private static void Order(TestPlayer player, string number, long product, long kind, long renewal =
        0) => player.Send<PDNpcService>(PE_NPC_SERVICE_CS, s =>
    {
        s.ServiceType = 250;
        s.CmdID = 2;
        s.CmdStrArg.SetString(number);
        foreach (var (index, argument) in new[] { product, 0, renewal, 0, kind }.Index())
            s.SetArg_INT64((byte)index, argument);
    });

    private void Claim()
    {
        foreach (var (_, claim) in claims)
            claim(player);
    }

    private void Begin(string name)
    {
        Serve(Path.Combine(folder, name), clock: new StoppedClock(Start));
        Enter(player);
        var character = Game.Players[player.Guid].Character!;
        character.Purse.SetAmount(Currency.Diamonds, 700);
        character.Purse.SetAmount(Currency.ChestPoints, 100);
        character.Quests.DailyExp = 20;
        Game.Characters.NoteChanges(character);
        Run(0.1f);
        player.Errors.Clear();
    }

    /// <summary>The machine has stopped: what was not stored is gone.</summary>
    private void StartAgain(string name, TimeProvider? clock = null)
    {
        foreach (var part in (string[])["", "-wal"])
            File.Copy(Path.Combine(folder, name + part), Path.Combine(folder, name + "again" + part));
        Serve(Path.Combine(folder, name + "again"), clock: clock ?? new StoppedClock(Start));
        Enter(player);
    }

    /// <summary>All that the player has.</summary>
    private string Wealth() => $"{WealthOf(Game.Players[player.Guid].Character!)}; {Game.Store.Find<long>("select leaves from purse")}";
}
