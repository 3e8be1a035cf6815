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
        on.PacketFromPlayer<PDCommonCmd>(PE_QUERY_SIGN_CS, (request, _) => SendSignIns(request));
        on.PacketFromPlayer<PDCommonCmd>(PE_SEVEN_SIGN_CS, (request, _) =>
        {
            var signs = request.Player.SignIns;
            Sign(request, GameEvent.FirstMornings, signs.SevenSignList, signs.GetNextSevenThiry(), signs.SevenResetTime, "SignReward");
            signs.SevenResetTime = request.Player.Progress.Day;
            SendSignIns(request);
        });
        on.Command(GAME_BUILD_LIST_OPION_LACE_WEDDING_SIGN, request =>
        {
            var signs = request.Player.SignIns;
            Sign(request, GameEvent.Birthday, signs.LaceWeddingSignList,
                signs.GetLaceWeddingThiry(), signs.LaceWeddingResetTime, "SignReward2");
            signs.LaceWeddingResetTime = request.Player.Progress.Day;
            SendSignIns(request);
        });
    }

    private static void Sign(Request request, [IdOf("EventCalendar")] int eventId,
        CustomBitArray days, int nextDay, uint lastDay, string column)
    {
        var rewards = Rewards.Read(request.Server.Rules.Store.GetRow("Sign", nextDay + 1)?.GetDBCList(column));
        if (!request.Player.Events.IsOpen(eventId) || nextDay < 0 || rewards.Count == 0)
            throw new Refusal(RefusalCode.Closed, $"there is no day {nextDay + 1} to sign");
        if (lastDay == request.Player.Progress.Day)
            throw new Refusal(RefusalCode.TooEarly, "this day was signed");
        days[nextDay] = true;
        request.GiveWithMessage(rewards);
    }

    private static void SendSignIns(Request request) =>
        request.Session.SendPacket<PDSignResult>(PE_SIGN_RESULT_SC, answer => answer.Data.CopyFrom(request.Player.SignIns));
}
