using ClientLogic.Data;
using ClientNet.Common.Collection;
using TableTool;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>
/// Turns the currencies and items of an event into gold when it is over, since they have no use then. The gold comes by letter.
/// </summary>
internal static class Leftovers
{
    /// <summary>Takes the leftovers of an event from the player, and sends him gold for them.</summary>
    /// <param name="unclaimed">Rewards that the player has not claimed in time. Leftovers among them are also turned into gold.</param>
    /// <returns>The other rewards.</returns>
    public static List<RewardData> SwapForGold(EventRun run, List<RewardData> unclaimed)
    {
        var prices = (run.Server.Rules.EventCalendar.GetBeanById(run.Event)?.Leftovers).Costs();
        var gold = prices.Count > 0 ? SwapLetters(run, prices) : 0;
        foreach (var (type, id, price) in prices)
        {
            gold += price * (unclaimed.Where(IsLeftover).Sum(static reward => reward.count) + TakeOwned(run, type, id)
                + TakeFromRoom(run.Player, type, id));
            unclaimed.RemoveAll(IsLeftover);

            bool IsLeftover(RewardData reward) => (reward.type, reward.id) == (type, id);
        }

        if (gold > 0)
            Letters.SendLeftoverGold(run, gold);
        return unclaimed;
    }

    /// <summary>
    /// Replaces leftovers in letters that the player has not opened by gold. He could use them in the next run of the event.
    /// </summary>
    /// <returns>The gold for which the letters had no room.</returns>
    private static int SwapLetters(EventRun run, List<RewardData> prices)
    {
        var unplacedGold = 0;
        var hasChanged = false;
        foreach (var mail in run.Server.Post.MailsOf(run.Player.Id).Where(static mail => !mail.IsTaken))
        {
            var gold = 0;
            foreach (var (type, id, price) in prices)
                gold += price * TakeFromMail(mail, type, id);
            if (gold <= 0)
                continue;
            var freeSlot = Array.FindIndex(mail.MoneyValue.GetBuf(), static amount => amount <= 0);
            if (freeSlot >= 0)
            {
                mail.MoneyType[freeSlot] = Currency.Gold;
                mail.MoneyValue[freeSlot] = gold;
            }
            else
                unplacedGold += gold;

            run.Server.Post.Update(mail);
            hasChanged = true;
        }

        if (hasChanged && run.Session is { } session)
            Mails.SendAll(run.Server, session, run.Player);
        return unplacedGold;
    }

    /// <summary>Takes all leftovers of one kind out of a mail.</summary>
    /// <returns>How many there were.</returns>
    private static int TakeFromMail(DMailInfo mail, int type, int id)
    {
        var count = 0;
        if (type == Rewards.Item)
        {
            var oldItems = new CustomArray<MailItemInfo>(mail.MailItemList.GetMaxNum());
            oldItems.CopyFrom(mail.MailItemList);
            mail.MailItemList.CleanUp();
            foreach (var mailItem in oldItems.AsSpan())
                if (mailItem.Item.ItemID == id)
                    count += mailItem.Item.StackCount;
                else
                    mail.MailItemList.Add(mailItem);
            return count;
        }

        for (var i = 0; i < mail.MoneyType.GetSize(); i++)
            if (mail.MoneyType[i] == id && mail.MoneyValue[i] > 0)
            {
                count += mail.MoneyValue[i];
                mail.MoneyValue[i] = 0;
            }
        return count;
    }

    /// <summary>Takes leftovers out of the rewards of a room that the player is just fighting for.</summary>
    private static int TakeFromRoom(Character player, int type, int id)
    {
        if (player.Run.PreRewardData.FirstOrNull(find => (find.DataType, find.Key) == (type, id)) is not { } find)
            return 0;
        var count = find.Value;
        find.Value = 0;
        return count;
    }

    private static int TakeOwned(EventRun run, int type, int id)
    {
        if (type == Rewards.Item)
            return Goods.TakeAll(run.Player, run.Session, id);
        var amount = run.Player.Purse.GetAmount(id);
        if (amount < 1)
            return 0;
        run.Player.Purse.SetAmount(id, 0);
        run.SendResult(CMD_UPDATE_MONEY, id, 0, 0);
        return amount;
    }
}
