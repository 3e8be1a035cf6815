using ClientLogic.Data;
using Game.Services;

namespace Game.Save;

/// <summary>What waits for the player in the defence of the tribe.</summary>
public sealed partial class LocalSave
{
    private const int RankedRows = 100;

    private DPlayerGameGuardTribe Defence => RunData.GuardTribe;

    /// <summary>The renown of the only kind that is shown.</summary>
    private GuardRenownInfo Renown => Defence.RenownLevel.FirstOrNull(static renown => renown.RenownType == 0) ?? new();

    /// <summary>Anything that waits at the lookout.</summary>
    public bool IsHaveBuLuoBuildRed() => GameConfigValue(Tuning.HasNoDefence) != 1 && GetBuildIsOpen(Building.Lookout) && DefenceEdition.Now is { IsOpen: true } defence
        && (IsHaveBuLuoBattleRed(defence) || IsHaveBuLuoSupportRed(defence) || IsHaveBuLuoGongXunRed(defence) || IsHaveBuLuoMingWangRed(defence) || IsHaveBuLuoRankRed(defence));

    /// <summary>A week that the player has not seen yet, or a battle whose thanks he has not taken.</summary>
    public bool IsHaveBuLuoBattleRed(DefenceEdition defence)
    {
        var week = RunData.GetMaxWeeks(defence.Mode);
        return defence.IsFought && (LocalModelManager.Instance.CarnivalWeeks.GetMaxWeeksNum(defence.Mode) != week && CustomData[PlayerSlot.SeenDefenceWeek] < week
            || Defence.GetJoinRewardTimes < Defence.JoinTimes);
    }

    /// <summary>A gift for renown.</summary>
    public bool IsHaveBuLuoMingWangRed(DefenceEdition defence) => IsCarnivalOpen(defence.Event)
        && LocalModelManager.Instance.GuardTribeRenownLevel.GetAllBeans().Exists(row => row.Type == 0 && !Renown.RewardFlag[row.Level] && Renown.CurrentyNum >= row.MaxExp);

    /// <summary>How many gifts for renown are taken.</summary>
    public int GetRenownLevelFlag() => DefenceEdition.RenownOf(LocalModelManager.Instance, Defence);

    /// <summary>The gift for many supplies.</summary>
    public bool IsHaveBuLuoSupportRed(DefenceEdition defence) => defence.IsFought && Defence.LogisticsRewardTime == -1
        && LocalModelManager.Instance.GuardTribeLogistics.GetBeanById(0) is { Times: > 0 and var times } && Defence.LogisticsTimes >= times;

    /// <summary>Enough merit for the box that it opens, as long as there is one.</summary>
    public bool IsHaveBuLuoGongXunRed(DefenceEdition defence) => defence.IsFought
        && LocalModelManager.Instance.FestivalShop.GetAllBeans().Find(offer => offer.ShopType == defence.Supplies) is { } box
        && box.ConsumeSet.Costs() is [{ type: 1 } price, ..] && IsCovered(price) && !box.IsSoldOut(GetFestivalShopBought(box.ID));

    public bool IsHaveBuLuoRankRed(DefenceEdition defence) => IsCarnivalOpen(defence.Event) && HaveRankReward(defence.Rank) && IsHaveReward((byte)defence.Rank);

    /// <summary>Whether the player's place in a list brings something.</summary>
    public bool IsHaveReward(byte mRankType)
    {
        var entries = Rank_lg.GetRank(mRankType)?.RankData.ToArray() ?? [];
        var own = Array.Find(entries.Length > RankedRows ? [entries[RankedRows]] : entries, entry => entry.RankData.UniqueID == CharGUID);
        return own?.GetRanking() is { } place and not 0 and not ushort.MaxValue && LocalModelManager.Instance.Rank_3.GetAllBeans()
            .Exists(row => row.RankType == mRankType && row.MinRanking <= place && place <= row.MaxRanking && row.RewardSet is [_, ..]);
    }

    /// <summary>Tells what the supplies of the player add to a battle.</summary>
    public void PlayBuLuoExtraReward()
    {
        if (DefenceEdition.Now is not { IsOpen: true } defence)
            return;
        var more = Defence.Logistics.ToArray().Select(static supply => LocalModelManager.Instance.GuardTribeLogistics.GetBeanById(supply.LogisticsID)).OfType<GuardTribeLogistics>()
            .SelectMany(row => (defence == DefenceEdition.First ? row.Reward : row.Reward2).Rewards()).Where(static reward => reward.type == (int)PropType.eCurrency);
        foreach (var currency in more.GroupBy(static reward => reward.id))
            GainTips.Money(currency.Key, currency.Sum(static reward => reward.count), isGaming: true);
    }
}
