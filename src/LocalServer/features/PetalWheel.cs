using TableTool;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The wheel of the blossom festival. The server draws the fields at which it stops.</summary>
internal static class PetalWheel
{
    /// <summary>The ways to spin: once for a video, or once or five times for a price.</summary>
    private const int ForVideo = 0, One = 1, Five = 2;

    public static void Register(HandlerTable on) => on.Command(Ask.CMD_FESTIVAL_LOTTERY_REWARD, SpinWheel);

    private static void SpinWheel(Request r)
    {
        var kind = r.Flag(1) ? r.Expect(0, ForVideo) : r.Number(0, min: One, max: Five);
        var table = r.Player.Run.FestivalBox.GambBox;
        var wheel = r.Server.Rules.FestivalLottery.GetAllBeans().Find(static row => row.CarnivalID == GameEvent.PetalWheel);
        if (wheel is null || !r.Player.Events.IsOpen(GameEvent.PetalWheel))
            throw new Refusal(RefusalCode.Closed, "the wheel stands still");
        var hasSpin = kind == One ? wheel.HasSpin(table.DailyDiscTimes, table.RollCount) : table.RollCount < wheel.DailyMaxTimes;
        if (kind == ForVideo)
            r.SpendVideo(VideoFor.PetalWheel);
        else if (!hasSpin)
            throw new Refusal(RefusalCode.SoldOut, $"the wheel was spun {table.RollCount} times today");
        else
            r.Pay((kind == Five ? wheel.ConsumeSet : wheel.PriceAfter(table.DailyDiscTimes)).Costs());

        var fields = new long[kind == Five ? 5 : 1];
        foreach (ref var field in fields.AsSpan())
            field = Spin(r.Player, wheel);
        table.RollCount += fields.Length;
        table.TotalRollTimes += fields.Length;
        if (kind == One)
            table.DailyDiscTimes++;
        r.GiveTogether([.. fields.SelectMany(field => wheel.ShowRewardList.AllAt((int)field).Rewards())]);
        r.Answer(Told.CMD_FESTIVAL_LOTTERY_REWARD, [kind, 0, table.TotalRollTimes, table.RollCount, fields.Length, .. fields]);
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
