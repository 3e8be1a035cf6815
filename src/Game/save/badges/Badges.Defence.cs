using ClientLogic.Data;
using Game.Services;

namespace Game.Save;

/// <summary>What waits for the player in the defence of the tribe.</summary>
public sealed partial class Badges
{
    /// <summary>The number of rows in a rank list. The player's own row follows them.</summary>
    private const int RankedRows = 100;

    private DPlayerGameGuardTribe Defence => save.RunData.GuardTribe;

    /// <summary>The player's renown, of the one kind that the game shows.</summary>
    private GuardRenownInfo Renown =>
        Defence.RenownLevel.FirstOrNull(static renown => renown.RenownType == DefenceEdition.ShownRenown) ?? new();

    /// <summary>Whether anything waits for the player at the lookout.</summary>
    public bool HasDefence() => DefenceNow is { } defence
        && (HasDefenceBattle(defence) || HasSupplyGift(defence) || HasMeritBox(defence) || HasRenownGift(defence) || HasDefenceRank(defence));

    /// <summary>Whether there is a week that the player has not seen yet, or a battle whose reward he has not taken.</summary>
    public bool HasDefenceBattle(DefenceEdition defence)
    {
        var week = save.RunData.GetMaxWeeks(defence.Mode);
        // After the last week the record names one more, which does not exist.
        var isOver = LocalModelManager.Instance.CarnivalWeeks.GetMaxWeeksNum(defence.Mode) == week;
        var isNewWeek = !isOver && save.CustomData[PlayerSlot.SeenDefenceWeek] < week;
        return defence.IsBattleOpen && (isNewWeek || Defence.GetJoinRewardTimes < Defence.JoinTimes);
    }

    /// <summary>Whether the player has the renown for a gift that he has not taken.</summary>
    public bool HasRenownGift(DefenceEdition defence)
    {
        return save.IsCarnivalOpen(defence.Event) && LocalModelManager.Instance.GuardTribeRenownLevel.GetAllBeans().Exists(IsDue);

        bool IsDue(GuardTribeRenownLevel row) =>
            row.Type == DefenceEdition.ShownRenown && !Renown.RewardFlag[row.Level] && Renown.CurrentyNum >= row.MaxExp;
    }

    /// <summary>How many gifts for renown the player has taken.</summary>
    public int RenownGiftCount() => DefenceEdition.RenownGiftCount(LocalModelManager.Instance, Defence);

    /// <summary>Whether the player has brought enough supplies for their gift, and has not taken it.</summary>
    public bool HasSupplyGift(DefenceEdition defence)
    {
        var gift = LocalModelManager.Instance.GuardTribeLogistics.GetBeanById(0);
        if (gift is null || !defence.IsBattleOpen || Defence.LogisticsRewardTime != -1)
            return false;
        var times = defence == DefenceEdition.First ? gift.Times : gift.Times2;
        return times > 0 && Defence.LogisticsTimes >= times;
    }

    /// <summary>Whether the player has the merit for the box that it buys, and the box is not sold out.</summary>
    public bool HasMeritBox(DefenceEdition defence)
    {
        var box = DefenceEdition.OfferOf(defence.SupplyShop);
        if (!defence.IsBattleOpen || box?.ConsumeSet.Costs() is not [{ type: (int)PropType.eCurrency } price, ..])
            return false;
        return save.IsCovered(price) && !box.IsSoldOut(save.GetFestivalShopBought(box.ID));
    }

    public bool HasDefenceRank(DefenceEdition defence) =>
        save.IsCarnivalOpen(defence.Event) && HasRankReward(defence.Rank) && HasPlaceReward((byte)defence.Rank);

    /// <summary>Whether the player's place in a list of ranks brings a reward.</summary>
    public bool HasPlaceReward(byte rankType)
    {
        var entries = save.Rank_lg.GetRank(rankType)?.RankData.AsSpan().ToArray() ?? [];
        if (entries.Length > RankedRows)
            entries = [entries[RankedRows]];
        var ownEntry = Array.Find(entries, entry => entry.RankData.UniqueID == save.CharGUID);
        if (ownEntry?.GetRanking() is not { } rank || !BadgeChecks.IsRanked(rank))
            return false;
        return LocalModelManager.Instance.Rank_3.GetAllBeans()
            .Exists(row => row.RankType == rankType && row.MinRanking <= rank && rank <= row.MaxRanking && row.RewardSet is [_, ..]);
    }

    /// <summary>Shows a tip for each currency that the player's supplies add to a battle.</summary>
    public void ShowSupplyGains()
    {
        if (DefenceEdition.Now is not { IsOpen: true } defence)
            return;
        var supplies = Defence.Logistics.ToArray()
            .Select(static supply => LocalModelManager.Instance.GuardTribeLogistics.GetBeanById(supply.LogisticsID))
            .OfType<GuardTribeLogistics>();
        var money = supplies
            .SelectMany(row => (defence == DefenceEdition.First ? row.Reward : row.Reward2).Rewards())
            .Where(static reward => reward.type == (int)PropType.eCurrency);
        foreach (var currency in money.GroupBy(static reward => reward.id))
            GainTips.ShowCurrency(currency.Key, currency.Sum(static reward => reward.count), alsoInBattle: true);
    }
}
