using Game.Save;
using TableTool;
using static Game.Save.LocalSave;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Boxes that open by the points of an event.</summary>
internal static class PointBoxes
{
    private const int EveLoot = 49, EveLoot2 = 50; // rows of FestivalScore

    /// <summary>Asks for the best box that the player has reached.</summary>
    private const int BestReached = -1;

    public static void Register(HandlerTable on) => on.Command(Command.CMD_FESTIVAL_SCORE_BOX_EXCHANGE, Claim);

    /// <summary>Takes the content of all boxes that a player has reached but not claimed when their event closes.</summary>
    public static List<RewardData> TakeUnclaimed(EventRun run)
    {
        var unclaimed = new List<RewardData>();
        foreach (var row in run.Server.Rules.FestivalScore.GetAllBeans())
        {
            if (ScoreBoxes.Of(row.ID) is not { } boxes)
                continue;
            var lastEvent = boxes.ClaimEvent > 0 ? boxes.ClaimEvent : boxes.EventOf(row);
            if (run.Event != lastEvent)
                continue;
            var reachedBoxes = ReachedBoxes(run.Player, boxes, row);
            // Where boxes are claimed after their event, the player only gets the best one.
            foreach (var box in boxes.ClaimEvent > 0 ? reachedBoxes.TakeLast(1) : reachedBoxes)
                if (!boxes.IsTaken(run.Player.Run, box))
                {
                    unclaimed.AddRange(Open(run.Server, run.Player, boxes, row, box));
                    run.SendResult(Result.CMD_FESTIVAL_SCORE_BOX_EXCHANGE, row.ID, box);
                }
        }

        return unclaimed;
    }

    private static void Claim(Request request)
    {
        var type = request.Argument(0, max: byte.MaxValue);
        var askedBox = request.Argument(1, min: BestReached, max: byte.MaxValue);
        var boxes = ScoreBoxes.Of(type);
        var row = request.Server.Rules.FestivalScore.GetBeanById(type);
        if (boxes is null || row is null || !IsOpen(request.Player, boxes, row))
            throw new Refusal(RefusalCode.Closed, $"points of kind {type} open no box now");
        var reachedBoxes = ReachedBoxes(request.Player, boxes, row);
        var box = boxes.ClaimEvent > 0 ? reachedBoxes.DefaultIfEmpty(BestReached).Last() : askedBox;
        if (!reachedBoxes.Contains(box))
            throw new Refusal(RefusalCode.NotDone, $"box {box} of kind {type} is not reached");
        if (boxes.IsTaken(request.Player.Run, box))
            throw new Refusal(RefusalCode.Taken, $"box {box} of kind {type} was taken");
        request.GiveWithMessage(Open(request.Server, request.Player, boxes, row, box));
        request.Answer(Result.CMD_FESTIVAL_SCORE_BOX_EXCHANGE, type, box);
    }

    /// <summary>Whether boxes can be claimed now: during their event, or after it when there is a single box for all steps.</summary>
    private static bool IsOpen(Character player, ScoreBoxes boxes, FestivalScore row)
    {
        var isRunning = boxes.EventOf(row) < 1 || player.Events.IsOpen(boxes.EventOf(row));
        if (boxes.ClaimEvent <= 0)
            return isRunning;
        return !isRunning && player.Events.IsOpen(boxes.ClaimEvent);
    }

    private static int[] ReachedBoxes(Character player, ScoreBoxes boxes, FestivalScore row)
    {
        var points = boxes.Points?.Invoke(player.Run) ?? player.Purse.GetAmount(boxes.Currency);
        return [.. (row.ScoreRewardList ?? []).Where(step => points >= step.IntValue).Select(static step => step.KeyInt).Order()];
    }

    private static List<RewardData> Open(GameServer server, Character player, ScoreBoxes boxes, FestivalScore row, int box)
    {
        boxes.TakenFlags(player.Run)[boxes.BitOf(box)] = true;
        return row.ID is EveLoot or EveLoot2
            ? row.OtherReward.EntriesAt(box).Rewards()
            : ScoreBoxes.ContentsOf(server.Rules, row, box, player.Events.IsOpen(row.EndCarnivalID));
    }
}
