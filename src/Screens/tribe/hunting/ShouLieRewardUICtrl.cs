using Screens.Rewards;

namespace Screens.Tribe;

/// <summary>Lists what the hunters have brought, what lies ready at the hunting ground, or what a place in a ranking brings.</summary>
[Window(WindowID.WindowID_ShouLieReward, "MainUI/Tribe/ShouLieReward", State = WindowState.Anywhere)]
public sealed class ShouLieRewardUICtrl() : RewardListUICtrl(WindowID.WindowID_ShouLieReward)
{
    private const int ExperienceType = 3; // a type of rewards
    private const int FindsNotice = 0; // a kind of notices

    private bool isQuickHunt, isRankReward;

    protected override (string Title, string Sure) Words
    {
        get
        {
            if (isRankReward)
                return base.Words;
            if (!isQuickHunt)
                return ("狩猎收获", "收获");
            return (ShowLieRewardProxy.Arguments?.IsHarvest == true ? "狩猎收获" : "快速狩猎", "确定");
        }
    }

    protected override void OnOpen()
    {
        Singletons.Get<CurrencyFlights>().LandListed(); // icons would fly over the finds
        var given = ShowLieRewardProxy.Arguments;
        isRankReward = given is { RankReward: true, RewardDataList.Count: > 0 };
        isQuickHunt = given?.IsQuick == true;
        if (isQuickHunt && !isRankReward)
            SoundManager.Instance?.PlayUI(Sounds.Claim);
        if (isRankReward)
            Show(given!.RewardDataList);
        else
            Show(isQuickHunt ? BroughtRewards() : StoredRewards());
        if (isQuickHunt && !isRankReward)
            mSequencePool.Get().InRealTime().PopIn(Cells.Shown.Select(static cell => cell.Transform));
    }

    protected override void OnClose()
    {
        base.OnClose();
        Save.item_lg.GetNoticeItem(FindsNotice).ClientItemList.Clear();
    }

    protected override void OnConfirmed()
    {
        if (isQuickHunt || isRankReward)
            return;
        SoundManager.Instance?.PlayOnce(Sounds.Fly);
        Save.base_lg.Player_BuildListGetReward(Building.HuntingGround);
    }

    /// <summary>What the hunters have brought.</summary>
    private static IEnumerable<LocalSave.RewardData> BroughtRewards()
    {
        var finds = Save.item_lg.GetNoticeItem(FindsNotice).ClientItemList
            .Where(static find => find.ItemNum > 0 && (find.ItemID != uint.MaxValue || find.DataType == ExperienceType));
        return finds.Select(static find => new LocalSave.RewardData(find.DataType, (int)find.ItemID, (int)find.ItemNum));
    }

    /// <summary>What lies ready at the hunting ground.</summary>
    private static IEnumerable<LocalSave.RewardData> StoredRewards()
    {
        var store = Save.GetBuildData(Building.HuntingGround).ValueList;
        if (store[0] > 0)
            yield return new(ExperienceType, 0, store[0]);
        if (store[1] > 0)
            yield return new((int)PropType.eCurrency, Currency.Gold, store[1]);
        foreach (var item in Save.mEquip.GetProduceEquipList())
            yield return LocalSave.RewardData.OfItem((int)item.ItemID, Save.mEquip.BuildProduce_box.GetItemCount(item.ItemID));
    }
}
