/*
 * Answers a spin of the festival wheel: it checks the event, charges the player, draws one or five
 * fields by weight and gives their rewards. Charge runs before the draw and the counters, so a
 * refused spin changes no count in GambBox. The counts stored there decide the limit and the price
 * of later spins.
 */
using ClientLogic.Data;
using TableTool;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The wheel of the blossom festival. The server draws the fields at which it stops.</summary>
internal static class PetalWheel
{
    /// <summary>The ways to spin: once for a video, or once or five times for a price.</summary>
    private const int ForVideo = 0, OneSpin = 1, FiveSpins = 2;

    public static void Register(HandlerTable on) => on.Command(Command.CMD_FESTIVAL_LOTTERY_REWARD, SpinWheel);

    private static void SpinWheel(Request request)
    {
        // A request flagged as a video must also name payment 0, and one without the flag cannot,
        // so payment alone tells the cases apart from here on.
        var payment = request.FlagArgument(1) ? request.ExpectArgument(0, ForVideo) : request.Argument(0, min: OneSpin, max: FiveSpins);
        var record = request.Player.Run.FestivalBox.GambBox;
        var wheel = request.Server.Rules.FestivalLottery.GetAllBeans().Find(static row => row.CarnivalID == GameEvent.PetalWheel);
        if (wheel is null || !request.Player.Events.IsOpen(GameEvent.PetalWheel))
            throw new Refusal(RefusalCode.Closed, "the wheel stands still");
        Charge(request, wheel, record, payment);
        var fields = new long[payment == FiveSpins ? 5 : 1];
        foreach (ref var field in fields.AsSpan())
            field = DrawField(request.Player, wheel);
        record.RollCount += fields.Length;
        record.TotalRollTimes += fields.Length;
        // Only single paid spins count here, and the count feeds PriceAfter and CanSpin the next
        // time.
        if (payment == OneSpin)
            record.DailyDiscTimes++;
        // Fields are looked up one by one, so a field drawn twice gives its reward twice.
        request.GiveForWindow([.. fields.SelectMany(field => wheel.ShowRewardList.EntriesAt((int)field).Rewards())],
            source: Rewards.KeptSecret);
        request.Answer(Result.CMD_FESTIVAL_LOTTERY_REWARD, [payment, 0, record.TotalRollTimes, record.RollCount, fields.Length, .. fields]);
    }

    private static void Charge(Request request, FestivalLottery wheel, FestivalGambBox record, int payment)
    {
        if (payment == ForVideo)
        {
            request.SpendVideo(VideoFor.PetalWheel);
            return;
        }

        var hasSpin = payment == OneSpin ? wheel.CanSpin(record.DailyDiscTimes, record.RollCount) : record.RollCount < wheel.DailyMaxTimes;
        if (!hasSpin)
            throw new Refusal(RefusalCode.SoldOut, $"the wheel was spun {record.RollCount} times today");
        request.Pay((payment == FiveSpins ? wheel.ConsumeSet : wheel.PriceAfter(record.DailyDiscTimes)).Costs());
    }

    /// <summary>
    /// Draws a field with a chance in proportion to its IntValue. With weights 20, 30 and 50, a
    /// draw of 45 leaves 25 after the first field and -5 after the second, so the second one wins.
    /// </summary>
    private static int DrawField(Character player, FestivalLottery wheel)
    {
        var fields = wheel.SingleDrop0 ?? [];
        var draw = player.Draw(1, fields.Sum(static field => field.IntValue));
        foreach (var field in fields)
        {
            draw -= field.IntValue;
            if (draw <= 0)
                return field.KeyInt;
        }

        // Reached only if the weights do not use up the draw, as when the list is empty.
        return 0;
    }
}
