using ClientLogic.Logic;
using Game.Save;
using TableTool;
using static ClientLogic.NetPacket.ITEM_NOTICE_TYPE;
using static Game.Save.LocalSave;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Items of the bag that the player can unpack, the boxes that he gets on his way through the chapters, and what he earned while he was
/// away.
/// </summary>
internal static class Treasures
{
    // Values of Equip_equip.PropType.
    private const int BoxType = 5;
    private const int WorkHoursType = 8;
    private const int OutfitType = 9;

    private const int MaxAtOnce = 99;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_USE_ITEM_BOX_DROP_ID, Open);
        on.Command(Command.CMD_HALLGREAT_SECTION_REWARD, OpenChapterBox);
        on.Command(Command.CMD_CLEAR_OFFLINE_TIME, request =>
        {
            request.Player.Memory.Away = 0;
            request.Answer(Result.CMD_UPDATE_OFFLINE_TIME, 0, request.Server.Now);
        });
        on.Command(Command.CMD_GET_OFFLINE_REWARD, TakeOfflineReward);
    }

    /// <summary>What is in a box, if it is one whose content is drawn; else the thing itself.</summary>
    public static IEnumerable<RewardData> Unpack(Request request, RewardData thing) =>
        thing.type == Rewards.Item && request.Server.Rules.Equip_equip.GetBeanById(thing.id) is { PropType: BoxType, Choices.Count: 0 } box
            ? ContentOf(request, box, thing.count).Goods
            : [thing];

    private static void Open(Request request)
    {
        var slot = Array.FindIndex(request.Player.Bag.GetItemList(),
            item => item.IsValid() && item.ItemGUID == (ulong)request.RawArgument(0));
        if (slot < 0 || request.RowOf(request.Player.Bag.GetItem(slot)!) is not { PropType: BoxType or WorkHoursType or OutfitType } row)
            throw new Refusal(RefusalCode.Item, $"item {request.RawArgument(0)} is nothing that the player can unpack");
        var count = request.Argument(1, min: 1, max: Math.Min(MaxAtOnce, request.Player.Bag.GetItem(slot)!.StackCount));
        if (row.PropType == OutfitType)
        {
            Goods.TakeAt(request, slot, 1);
            Fashions.Unpack(request, row.OutfitId);
            return;
        }

        var (rewards, isChoice) = row.PropType == WorkHoursType
            ? (Tribe.ProductionOf(request, row.WorkplaceId, count * row.WorkHours), false)
            : ContentOf(request, row, count);
        Goods.TakeAt(request, slot, count);
        request.GiveForWindow(rewards, isChoice ? INT_NOTICE_NOT_NEED_MERGE : INT_OFFFINE_RWARD);
        request.Answer(Result.CMD_USE_ITEM_BOX_DROP_ID);
        request.Count(QUEST_HOOK_EVENT.QHE_ON_USE_ITEM, count);
    }

    /// <summary>
    /// Finds out what a number of equal boxes give. For some kinds of boxes the player chooses the content, for the others it is random.
    /// </summary>
    private static (List<RewardData> Goods, bool IsChoice) ContentOf(Request request, Equip_equip row, int count)
    {
        var choices = row.Choices;
        var rewards = new List<RewardData>();
        if (choices.Count > 0)
        {
            var choice = choices[request.Argument(2, max: choices.Count - 1)];
            rewards.Add(new(Rewards.Item, choice.Item, checked(count * choice.Count)));
        }
        else
            for (var i = 0; i < count; i++)
                foreach (var drop in row.BoxDropID ?? [])
                    rewards.AddRange(Drops.Open(request, drop.IntValue));
        if (rewards.Count == 0)
            throw new Refusal(RefusalCode.Closed, $"box {row.Id} cannot be opened yet");
        return (rewards, choices.Count > 0);
    }

    /// <summary>Opens the next box on the player's way through the chapters. They can only be opened in their order.</summary>
    private static void OpenChapterBox(Request request)
    {
        var run = request.Player.Run;
        var boxes = request.Server.Rules.Box_ChapterBox;
        var boxNumber = request.Argument(0, min: 1);
        var week = run.GetCurWeeksInfo(Station.Story);
        request.ExpectArgument(1, week.WeeksID);
        var isForVideo = request.FlagArgument(2);
        var journeyBoxes = boxes.GetCurrentList(week.WeeksID);
        var idBeforeFirst = journeyBoxes.FirstOrDefault()?.ID - 1 ?? 0;
        var lastOpened = journeyBoxes.FindLast(box => box.Chapter <= week.GetStageNum)?.ID ?? idBeforeFirst;
        if (boxNumber <= lastOpened)
            throw new Refusal(RefusalCode.Taken, $"box {boxNumber} was opened");
        // The table writes a room as chapter * 100 + room.
        var reachedRoom = week.CurStage * 100 + week.StageNum;
        if (boxNumber != lastOpened + 1 || boxes.GetBeanById(boxNumber) is not { } box || reachedRoom < box.Chapter)
            throw new Refusal(RefusalCode.NotDone, $"the way to box {boxNumber} is not done");
        if (isForVideo)
            request.SpendVideo(VideoFor.ChapterBox);
        request.GiveWithMessage(Rewards.Read(box.Reward.ElementAtOrDefault(week.WeeksID)).ConvertAll(reward => reward.Times(isForVideo ? 2 : 1)));
        week.GetStageNum = box.Chapter;
        request.Answer(Result.CMD_HALLGREAT_SECTION_REWARD, boxNumber, week.WeeksID, week.GetStageNum);
    }

    /// <summary>
    /// Gives what the player earned while he was away: gold for the time, and for each hour something that his last won chapter holds.
    /// </summary>
    private static void TakeOfflineReward(Request request)
    {
        var secondsAway = request.Player.Memory.Away;
        var timesTaken = request.Player.Settings.CustomData[PlayerSlot.TakenFinds];
        var run = request.Player.Run;
        if (secondsAway == 0)
            throw new Refusal(RefusalCode.TooEarly, "the player was not away");
        List<RewardData> rewards =
        [
            new(Rewards.Money, Currency.Gold, Absence.Gold(secondsAway, run)),
            .. Absence.Finds(secondsAway, request.Player.Id, timesTaken, run, request.Server.Rules),
        ];
        request.Player.Memory.Away = 0;
        request.Player.Settings.CustomData[PlayerSlot.TakenFinds] = timesTaken + 1;
        request.Answer(Result.CMD_UPDATE_CUSTOM_DATA, PlayerSlot.TakenFinds, timesTaken + 1, 0);
        request.GiveForWindow(rewards);
        request.Answer(Result.CMD_GET_OFFLINE_REWARD, 0);
    }
}
