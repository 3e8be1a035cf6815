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
        var kind = request.FlagArgument(1) ? request.ExpectArgument(0, ForVideo) : request.Argument(0, min: OneSpin, max: FiveSpins);
        var table = request.Player.Run.FestivalBox.GambBox;
        var wheel = request.Server.Rules.FestivalLottery.GetAllBeans().Find(static row => row.CarnivalID == GameEvent.PetalWheel);
        if (wheel is null || !request.Player.Events.IsOpen(GameEvent.PetalWheel))
            throw new Refusal(RefusalCode.Closed, "the wheel stands still");
        var hasSpin = kind == OneSpin ? wheel.CanSpin(table.DailyDiscTimes, table.RollCount) : table.RollCount < wheel.DailyMaxTimes;
        if (kind == ForVideo)
            request.SpendVideo(VideoFor.PetalWheel);
        else if (!hasSpin)
            throw new Refusal(RefusalCode.SoldOut, $"the wheel was spun {table.RollCount} times today");
        else
            request.Pay((kind == FiveSpins ? wheel.ConsumeSet : wheel.PriceAfter(table.DailyDiscTimes)).Costs());

        var fields = new long[kind == FiveSpins ? 5 : 1];
        foreach (ref var field in fields.AsSpan())
            field = Spin(request.Player, wheel);
        table.RollCount += fields.Length;
        table.TotalRollTimes += fields.Length;
        if (kind == OneSpin)
            table.DailyDiscTimes++;
        request.GiveForWindow([.. fields.SelectMany(field => wheel.ShowRewardList.EntriesAt((int)field).Rewards())]);
        request.Answer(Result.CMD_FESTIVAL_LOTTERY_REWARD, [kind, 0, table.TotalRollTimes, table.RollCount, fields.Length, .. fields]);
    }

    private static int Spin(Character player, FestivalLottery wheel)
    {
        var fields = wheel.SingleDrop0 ?? [];
        var draw = player.Draw(1, fields.Sum(static field => field.IntValue));
        foreach (var field in fields)
        {
            draw -= field.IntValue;
            if (draw <= 0)
                return field.KeyInt;
        }

        return 0;
    }
}
