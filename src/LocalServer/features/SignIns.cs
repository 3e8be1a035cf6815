using ClientLogic.NetPacket;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>Calendars with a gift for each day on which the player comes.</summary>
internal static class SignIns
{
    public static void Register(HandlerTable on)
    {
        on.Player<PDCommonCmd>(PE_QUERY_SIGN_CS, (r, _) => Tell(r));
        on.Player<PDCommonCmd>(PE_SEVEN_SIGN_CS, (r, _) =>
        {
            var signs = r.Player.SignIns;
            Sign(r, GameEvent.FirstMornings, signs.SevenSignList, signs.GetNextSevenThiry(), signs.SevenResetTime, "SignReward");
            signs.SevenResetTime = r.Player.Progress.Day;
            Tell(r);
        });
        on.Command(GAME_BUILD_LIST_OPION_LACE_WEDDING_SIGN, r =>
        {
            var signs = r.Player.SignIns;
            Sign(r, GameEvent.Birthday, signs.LaceWeddingSignList, signs.GetLaceWeddingThiry(), signs.LaceWeddingResetTime, "SignReward2");
            signs.LaceWeddingResetTime = r.Player.Progress.Day;
            Tell(r);
        });
    }

    private static void Sign(Request r, [IdOf("EventCalendar")] int eventId, CustomBitArray days, int nextDay, uint lastDay, string column)
    {
        var rewards = Rewards.Read(r.Server.Rules.Store.GetRow("Sign", nextDay + 1)?.GetDBCList(column));
        if (!r.Player.Events.IsOpen(eventId) || nextDay < 0 || rewards.Count == 0)
            throw new Refusal(RefusalCode.Closed, $"there is no day {nextDay + 1} to sign");
        if (lastDay == r.Player.Progress.Day)
            throw new Refusal(RefusalCode.TooEarly, "this day was signed");
        days[nextDay] = true;
        r.Hand(rewards);
    }

    private static void Tell(Request r) => r.Session.Tell<PDSignResult>(PE_SIGN_RESULT_SC, a => a.Data.CopyFrom(r.Player.SignIns));
}
