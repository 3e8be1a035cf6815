using System.Reflection;
using ClientNet.Common.Collection;
using Server.Tests;

namespace Logic.Tests;

/// <summary>After each command the game holds what its server holds.</summary>
public sealed class AgreementTests : LogicTest
{
    private static readonly DateTimeOffset start = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    /// <summary>These the game has asked for by itself: what a video brings, the gift of a new note, and new goods at the log-in.</summary>
    private static readonly string[] askedByItself = ["81 1 0 ", "81 1 1 ", "81 1 2 ", "81 1 3 ", "81 1 13 ", "53; 55 ", "35 17 _ 1 1 0"];

    /// <summary>The lists that are settled when an event ends.</summary>
    private static readonly byte[] rankings = [RankList.Kites, RankList.Season, RankList.Opening, RankList.Defence];

    private InnerServer inner = null!;

    private static RankLogic Ranks => Client.GetLogicBox().GetLogic<RankLogic>();

    private Character OnServer => inner.Game.Players[Player.GetCharGUID()].Character!;

    public override void Dispose()
    {
        inner.Dispose();
        base.Dispose();
    }

    /// <summary>Everything has been counted, and days, weeks and events begin anew.</summary>
    [Fact]
    public void Client_and_server_forget_the_same_as_the_days_pass()
    {
        const int days = 32;
        // The client begins the daily tasks of this pass once more, a moment before it hears that the pass has ended.
        const string ended = "day 18: run.FestivalBox.FestivalPassportHotSpotBox.HotSpotList";
        var clock = new FrameClock(start);
        var faults = new List<string>();
        Serve(clock);
        Enter();
        for (var day = 1; day <= days; day++)
        {
            foreach (var record in (ReadOnlySpan<object>)[OnServer.Run, OnServer.Vip, OnServer.SignIns])
                Count(record);
            inner.Game.Characters.NoteChanges(OnServer);
            Client.Reconect();
            Pass(0.5f);
            foreach (var list in rankings)
                Ranks.RankReward_Request(list);
            Pass(0.1f);
            faults.AddRange(Twins.Differences(OnServer).Select(name => $"day {day}, at first: {name}"));
            clock.SkippedTime = TimeSpan.FromDays(day);
            Pass(0.1f);
            faults.AddRange(Twins.Differences(OnServer).Select(name => $"day {day + 1}: {name}"));
            faults.AddRange(rankings
                .SelectMany(list => Twins.Differences($"place in list {list}", OnServer.Places.Lists[list], Ranks.GetRankReward(list)!.RewardData[0]))
                .Select(name => $"day {day + 1}: {name}"));
        }

        Assert.Equal([ended], faults);
    }

    /// <summary>Nothing stands at its beginning any more.</summary>
    private static void Count(object record)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            switch (field.GetValue(record))
            {
                case byte and not byte.MaxValue: field.SetValue(record, (byte)3); break;
                case int and not -1 when !field.Name.EndsWith("Weeks") && !field.Name.EndsWith("Time"): field.SetValue(record, 3); break;
                case float: field.SetValue(record, 3f); break;
                case CustomBitArray bits: bits.CleanUp(255); break;
                case CArray<int> values: values.CleanUp(3); break;
                case DWeeksInfo or CarnivalKey or DGodMusic: break;
                case CustomArrayValue<byte> values:
                    values.CleanUp(3);
                    values.SetSize(values.GetMaxNum());
                    break;
                case { } list when list.GetType() is { IsGenericType: true } type
                    && type.GetGenericTypeDefinition() == typeof(CustomArray<>):
                    Array.ForEach((object[])type.GetMethod("ToArray")!.Invoke(list, null)!, Count);
                    break;
                case { } inside when inside.GetType().GetMethod("Write", [typeof(PacketStream)]) is not null
                    && !inside.GetType().IsGenericType: Count(inside); break;
            }
    }

    private void Serve(TimeProvider clock) =>
        inner = new InnerServer(ServerOptions.OfThisGame() with { Clock = clock, Seed = 1 });

    private static void Enter()
    {
        Client.Init(new global::Client.LogicGraphicInterface());
        LuaInterfaces.AccountInterface.RegAccountLogin("Anna", "secret", false);
        Connect();
        Pass(1);
    }

    [Fact]
    public void Client_and_server_hold_the_same_whether_a_command_is_done_or_refused()
    {
        Serve(new StoppedClock(start));
        inner.Game.Rules.Store.Write(SmallRules.Tables);
        LogicClientConfig.Instance.Write(SmallRules.Tables);
        Enter();
        var faults = new List<string>();
        foreach (var (_, has, asks, times, costs, _) in PlayerCommands.All)
        {
            var steps = PlayerCommands.ReadSteps(asks);
            List<(string Name, int Count)> owned = [.. PlayerCommands.ReadGoods(has), .. PlayerCommands.ReadGoods(costs)];
            if (owned.Exists(PlayerStates.IsClosedEvent))
                continue; // a log-in opens it again
            Begin(owned, steps);
            faults.AddRange(Ask(steps[^1], isRefused: times == "never" || askedByItself.Any(asks.Contains)));
            if (times == "never")
                continue;
            if (times is "once" or "due")
                faults.AddRange(Ask(steps[^1], isRefused: true).Select(fault => $"twice {fault}"));
            foreach (var tooLittle in PlayerCommands.ReadTooLittle(has, costs).Where(static has => !has.Exists(PlayerStates.IsClosedEvent)))
            {
                Begin(tooLittle, steps);
                faults.AddRange(Ask(steps[^1], isRefused: true).Select(fault => $"with {string.Join(", ", tooLittle)} only: {fault}"));
            }
        }

        Assert.Equal("", string.Join("\n", faults));
    }

    /// <summary>What the stall sells for leaves changes with the events. Each of them is open on one of these days.</summary>
    [Fact]
    public void Client_and_server_hold_the_same_whatever_is_bought_for_leaves()
    {
        const int month = 28, stallGoods = 2, forLeaves = 0, product = -1, offer = 0, outfit = 2;
        var clock = new FrameClock(start);
        Serve(clock);
        Enter();
        var rules = inner.Game.Rules;
        // Each order names a product, its choice, a pack's edition, an offer, and which of these is meant.
        List<string> orders =
        [
            .. rules.Shop_Shop.GetAllBeans().Where(static row => row.ShopType == stallGoods).Select(static row => $"{row.ID} 0 -1 -1 {product}"),
            .. rules.PreciseGift.GetAllBeans().Where(static row => row.PayType == forLeaves).Select(static row => $"-1 0 -1 {row.GiftID} {offer}"),
            .. rules.Fashion_fashion.GetAllBeans().Select(static row => $"{row.ID} 0 -1 -1 {outfit}"),
        ];
        var faults = new List<string>();
        var orderNumber = 0;
        for (var day = 0; day < month; day += 3)
        {
            clock.SkippedTime = TimeSpan.FromDays(day);
            Pass(0.1f);
            inner.Game.Store.Run("update purse set leaves = 1000000");
            ComeBack();
            var known = Twins.Differences(OnServer).ToHashSet();
            foreach (var order in orders)
            {
                Send($"611 250 2 {order} {++orderNumber}");
                faults.AddRange(Twins.Differences(OnServer).Where(known.Add).Select(name => $"day {day + 1}, {order}: {name}"));
            }
        }

        Assert.Equal("", string.Join("\n", faults));
    }

    private void Begin(List<(string Name, int Count)> has, string[] steps)
    {
        PlayerStates.Give(OnServer, [(nameof(GameEvent.Defence), 1), .. has], // else the log-in begins it anew
            (uint)(start.ToUnixTimeSeconds() / 86400));
        var offerings = OnServer.Purse.GetAmount(Currency.Offerings);
        ComeBack();
        foreach (var step in steps[..^1])
            Send(step);
        if (offerings == OnServer.Purse.GetAmount(Currency.Offerings))
            return;
        OnServer.Purse.SetAmount(Currency.Offerings, offerings); // he finds them on the way
        ComeBack();
    }

    private void ComeBack()
    {
        inner.Game.Characters.NoteChanges(OnServer);
        Client.Reconect();
        Pass(0.5f);
    }

    private static void Send(string step)
    {
        Client.SendPacket(PlayerCommands.Read(step));
        Pass(0.1f);
    }

    /// <summary>What is wrong afterwards. A refusal is told to the player.</summary>
    private IEnumerable<string> Ask(string step, bool isRefused)
    {
        Said.Clear();
        Send(step);
        if (Said.Exists(line => line.StartsWith("The server refuses a request")) != isRefused)
            yield return $"{step}: {(isRefused ? "no reason" : "refused")}";
        // Only the server needs to know how much of each a mixture had: it writes the plan.
        foreach (var furnace in OnServer.Run.ProcessBox.ProcessList.AsSpan().ToArray())
            furnace.SmithMatNum.CleanUp();
        foreach (var name in Twins.Differences(OnServer))
            if (name != "run.RunIsElite") // the game takes it from the button of the battle, which nobody has pressed here
                yield return $"{step}: {name}";
    }
}
