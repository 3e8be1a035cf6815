using ClientLogic.Data;
using ClientLogic.Logic;
using TableTool;
using static LocalServer.Pieces;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Upgrades of equipment. The places where it is worn have levels and stars, and the pieces themselves have stars and stages.
/// </summary>
internal static class Upgrades
{
    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_EQUIP_SLOT_UP_LEVELUP, RaiseSlot);
        on.Command(Command.CMD_EQUIP_SLOT_UP_STAR, FeedSlot);
        on.Command(Command.CMD_EQUIP_STAR_UP, AddStar);
        on.Command(Command.CMD_EQUIP_STAGE_UP, RaiseStage);

        // The client sends a number too, but only the server's own count is valid.
        on.Command(Command.CMD_UPDATE_EQUIP_BOX_EXP, request =>
        {
            var slot = request.Argument(0, max: PlaceCount - 1);
            request.Answer(Result.CMD_UPDATE_EQUIP_BOX_EXP, slot, request.Player.Equipment.EquipBoxInfo.GetExp(slot));
        });
    }

    /// <summary>Computes what the stars of a piece have cost. The player gets it back when the piece loses them.</summary>
    public static int StardustIn(Request request, DItem item) => request.Server.Rules.EquipStarUp.StardustIn(item);

    private static void RaiseSlot(Request request)
    {
        var slot = request.Argument(0, max: PlaceCount - 1);
        var box = request.Player.Equipment.EquipBoxInfo;
        var level = box.GetLevel(slot);
        var wornRow = WornAt(request, slot);
        request.ExpectArgument(1, Bag);
        if (level >= wornRow.MaxLevel || request.Server.Rules.Equip_Upgrade.GetBeanById(level) is not { } cost)
            throw new Refusal(RefusalCode.Highest, $"place {slot} cannot rise from level {level}");
        if (request.Item(1).ItemID != wornRow.UpgradeNeed)
            throw new Refusal(RefusalCode.Item, $"slot {request.RawArgument(2)} does not hold {wornRow.UpgradeNeed}");
        Goods.Take(request, wornRow.UpgradeNeed, cost.UpMaterials);
        request.Pay(Currency.Gold, cost.UpCoins);
        box.SetLevel(slot, level + 1);
        request.Answer(Result.CMD_EQUIP_SLOT_UP_LEVELUP, slot, level + 1);
        request.Count(QUEST_HOOK_EVENT.QHE_EQUIP_SLOT_LEVELUP);
    }

    /// <summary>
    /// Turns a piece into experience for the place where it would be worn. Enough experience gives a star, and the rest counts for the next
    /// one.
    /// </summary>
    private static void FeedSlot(Request request)
    {
        var slot = request.Argument(0, max: PlaceCount - 1);
        var box = request.Player.Equipment.EquipBoxInfo;
        var maxStars = request.Server.Rules.Equip_suit.GetBeanById(slot + 1)?.MaxLevel ?? 0;
        WornAt(request, slot);
        request.ExpectArgument(1, Bag);
        var food = request.Item(1);
        if (request.RowOf(food) is not { IsEquipment: true, ExpNum: > 0 } row || row.Position != slot)
            throw new Refusal(RefusalCode.Item, $"item {food.ItemID} is no experience for place {slot}");
        food.CheckCanUseUp();
        if (box.GetStar(slot) >= maxStars)
            throw new Refusal(RefusalCode.Highest, $"place {slot} has all its {maxStars} stars");
        Goods.TakeAt(request, (int)request.RawArgument(2), 1);

        var stars = box.GetStar(slot);
        var exp = box.GetExp(slot) + row.ExpNum;
        while (stars < maxStars && request.Server.Rules.Equip_Upgrade.GetBeanById(stars) is { StarUpExp: > 0 } nextStar
            && exp >= nextStar.StarUpExp)
        {
            stars++;
            exp -= nextStar.StarUpExp;
        }

        var newStars = stars - box.GetStar(slot);
        box.SetStar(slot, stars);
        box.SetExp(slot, exp);
        request.Answer(Result.CMD_EQUIP_SLOT_UP_STAR, slot, exp, stars);
        if (newStars > 0)
            request.Count(Deed.Star, newStars);
    }

    private static void AddStar(Request request)
    {
        var item = request.Item();
        if (StarRowOf(request, item) is not { } stars || item.Star >= stars.MaxStarNum)
            throw new Refusal(RefusalCode.Highest, $"{item.ItemID} takes no star after {item.Star}");
        if (stars.NextStarPrice(item) is { } price)
            request.Pay(Currency.Stardust, price);
        item.Exp = 0;
        item.Star++;
        request.Answer(Result.CMD_EQUIP_STAR_UP, request.RawArgument(0), request.RawArgument(1), item.Exp, item.Star);
    }

    /// <summary>
    /// Turns a piece into the next one of its series. The stardust of its stars goes into new ones as far as it lasts, so that it never
    /// becomes weaker, and the player gets the rest back. The piece loses its sockets, unless the player pays to keep them.
    /// </summary>
    private static void RaiseStage(Request request)
    {
        var item = request.Item();
        var row = request.RowOf(item);
        var maxStage = request.Player.Run.GetMaxWeeks(Station.Story) + Math.Max(0, request.Server.Constant(Tuning.JourneysAhead));
        var hasNextStage = row.StageUpID > 0 && row.StepLevel <= maxStage;
        if (!hasNextStage || item.HasGems() || StarRowOf(request, item) is not { } stars || item.Star < stars.MaxStarNum)
            throw new Refusal(RefusalCode.Item, $"{item.ItemID} cannot take the next stage");
        request.Pay(stars.StageUpComd);
        if (request.FlagArgument(2))
            item.ItemSlots.OpenSlotNum = 0; // SlotNum stays: who has failed often is luckier next time
        else
            request.Pay(stars.PayProtectSlot.Costs());
        var stardust = StardustIn(request, item);
        item.Exp = 0;
        request.ChangeKind(item, row.StageUpID);
        item.Star = StarRowOf(request, item)?.StarsFor(stardust) ?? 0;
        request.Credit(Currency.Stardust, stardust - StardustIn(request, item), Rewards.ShownAsMessage);
        Goods.SendSlot(request, (int)request.RawArgument(0), (int)request.RawArgument(1), item);
        request.Answer(Result.CMD_EQUIP_STAGE_UP, request.RawArgument(0), request.RawArgument(1));
    }

    private static Equip_equip WornAt(Request request, int slot)
    {
        var item = request.Player.Equipment.EquipBoxInfo.GetItem(slot);
        if (item?.IsValid() != true)
            throw new Refusal(RefusalCode.Item, $"nothing is worn at place {slot}");
        return request.RowOf(item);
    }

    private static EquipStarUp? StarRowOf(Request request, DItem item) =>
        request.Server.Rules.EquipStarUp.RowOf(item);
}
