using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>What the village writes by itself.</summary>
internal static class Letters
{
    private const int MostThings = 5, MostMoney = 10, PaidGifts = 8;
    private const byte Paid = 2;

    private static readonly RewardData[] welcome = [new(Rewards.Money, Currency.Diamonds, 50), new(Rewards.Money, Currency.SmallDraws, 1)];

    /// <summary>
    /// The neighbours write on mornings of the first week that have nothing else new: the day, and what comes with the letter.
    /// </summary>
    private static readonly (uint Day, RewardData Gift)[] mornings =
    [
        (2, new(Rewards.Money, Currency.Gold, 300)),
        (3, new(Rewards.Money, Currency.Stamina, 5)),
        (4, new(Rewards.Money, Currency.Diamonds, 20)),
        (6, new(Rewards.Money, Currency.SmallDraws, 1)),
        (7, new(Rewards.Money, Currency.Diamonds, 30)),
    ];

    public static void Welcome(GameServer server, Character player) => Send(server, player, null, "mail_welcome", welcome);

    /// <param name="last">The day on which the player was here before. Letters since then have waited.</param>
    public static void SayGoodMorning(GameServer server, Character player, Session? session, uint last)
    {
        foreach (var (day, gift) in mornings)
        {
            var morning = player.Progress.FirstDay + day - 1;
            if (morning > last && morning <= player.Progress.Day)
                Send(server, player, session, $"mail_day{day}", [gift]);
        }
    }

    /// <summary>Sends home what was reached and not taken in time.</summary>
    public static void SendRest(GameServer server, Character player, Session? session, IEnumerable<RewardData> rest) =>
        Send(server, player, session, "mail_rest", [.. rest.Merged()]);

    /// <summary>Sends by mail what the bag had no room for.</summary>
    public static void SendAfter(Request r, IEnumerable<RewardData> things) =>
        Send(r.Server, r.Player, r.Session, "mail_full", [.. things]);

    /// <summary>The goods of an event were worth so much when it was over.</summary>
    public static void SwapLeftovers(EventRun run, int gold) =>
        Send(run.Server, run.Player, run.Session, "mail_leftovers", [new(Rewards.Money, Currency.Gold, gold)]);

    public static void ThankHero(Request r, IEnumerable<RewardData> gifts) => Send(r.Server, r.Player, r.Session, "mail_road", [.. gifts]);

    /// <summary>All islands are won: the letter tells what is left.</summary>
    public static void CheerLastIsland(Request r) =>
        Send(r.Server, r.Player, r.Session, "mail_islands", [new(Rewards.Money, Currency.Diamonds, 100)]);

    /// <summary>The first purchase of a day brings the gift of that day.</summary>
    public static void SendPaidGift(Request r)
    {
        if (r.Player.Progress.PaidDay == r.Player.Progress.Day)
            return;
        r.Player.Progress.PaidDay = r.Player.Progress.Day;
        var day = (int)((r.Server.Now - r.Server.OpenTime) / TimeOfDay.Day);
        Send(r.Server, r.Player, r.Session, "mail_paid", [.. r.Server.Rules.Charge_First.GetGifts(day % PaidGifts + 1)], Paid);
    }

    /// <param name="cause">What the client does when the goods are taken; all ones for nothing.</param>
    private static void Send(GameServer server, Character player, Session? session,
        string text, RewardData[] goods, byte cause = byte.MaxValue)
    {
        var things = goods.Where(static reward => reward.type != Rewards.Money).Chunk(MostThings).ToList();
        var money = goods.Where(static reward => reward.type == Rewards.Money).Chunk(MostMoney).ToList();
        for (var i = 0; i < Math.Max(things.Count, money.Count); i++)
        {
            var mail = server.Post.Send(player.Id, text, text + "_text",
                [.. things.ElementAtOrDefault(i) ?? [], .. money.ElementAtOrDefault(i) ?? []]);
            mail.OperateType = cause;
            server.Post.Keep(mail);
            session?.Tell<PDMailList>(PE_MAIL_LIST_SC, a =>
            {
                a.Opt = (byte)PDMailList.OPT_LIST.OPT_NEW_MAIL;
                a.MailID = mail.MailID;
                a.MailList.Add(mail);
            });
        }
    }
}
