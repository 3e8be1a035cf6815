using Game.Ui;

namespace Game.Save;

/// <summary>Records, boxes, cards and marks by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>What the back key does, the newest first. Windows add how they close, and take it back when they have.</summary>
    public IReadOnlyList<Action> EscapeActionList => BackKey.Instance.Steps;

    public void RemoveEscapeActionByIndex(int index) => BackKey.Instance.RemoveAt(index);

    /// <summary>The offers that were bought, by the keys of their goods.</summary>
    public Dictionary<int, int> GetBuyShopIDList() => item_lg.GetPlayerDBShopBox().ItemList.ToArray()
        .Where(static bought => bought.ShopRandKey >= 0).DistinctBy(static bought => bought.ShopRandKey)
        .ToDictionary(static bought => bought.ShopRandKey, static bought => (int)bought.ShopID);

    /// <summary>Whether a furnace is free.</summary>
    public bool HaveForgeSolt() => Furnaces.OpenFurnaces.Any(static furnace => furnace.UID < 1);

    /// <summary>The pages of a book.</summary>
    public static List<int> GetCollectIDList(int GroupID) =>
        [.. LocalModelManager.Instance.Collection.GetAllBeans().Where(page => page.GroupID == GroupID).Select(static page => page.ID)];

    /// <summary>A rank to come back to.</summary>
    public int m_Rank_idx { get; private set; }

    public void SetMRankIdx(int index) => m_Rank_idx = index;

    public void GetOfflineReward()
    {
        // The reward comes with the answer to the request.
    }

    public int Achieve_get_finish_count(int stage) =>
        LocalModelManager.Instance.Achieve_Achieve.GetStageList(stage, withGlobal: true).Count(Achieve_IsFinish);

    public CardOne? GetCardBySortID(int id) => Talents.LearntCards().Find(card => card.SortID == id);

    public int GetCardsCount() => Talents.CardsByGroup().Count;

    public bool Card_GetAllMax() => Talents.CardsByGroup().Values.All(card => card.IsMaxLevel);

    public int Card_GetRandomGold() => mFakeCardCost.GetCost();

    public int[]? Card_GetLevelGold(int level) => FakeCardCost.GetLevelCost(level);

    public int Card_GetNeedLevel() => mFakeCardCost.GetNeedLevel();

    public int Card_GetRandomCount() => mFakeCardCost.count;

    public void Card_Refresh()
    {
    }

    public void DropCard_Init(int allcount) => mBoxDropCard.InitCount(allcount);

    public DropData? GetDropCardRandom() => mBoxDropCard.GetRandom();

    public DropData? Card_GetRandomOnly() => mBoxDropCard.GetRandom();

    public void GetCardSucceed() => mBoxDropCard.GetSucceed();

    public DropData? GetDropEquipRandom() => mBoxDropEquip.GetRandom();

    public bool GetQuickComplete(int type) => GetPlayerPrefsBool("quick_complete", $"{type}");

    public int GetLastLevel(int type) => GetPlayerPrefs("last_level", $"{type}");

    public void SetLastLevel(int type, int value) => SetPlayerPrefs("last_level", $"{type}", value);

    public bool GetNewFunUnlock(int type) => GetBuildData(type).Level > 0;

    /// <summary>The day of the card that is next, counted from 0; one more while today's reward waits.</summary>
    public int GetNextCardDay(int type)
    {
        var next = Cards.FindCard(type)?.GetNextMonthCardDay(type) ?? -1;
        return next >= 0 && next < Cards.DaysOf(type) && PaidCards.IsRewardDue(Cards.FindCard(type)!) ? next + 1 : next;
    }

    /// <summary>Seconds to the next day.</summary>
    public uint GetNextCardTime(int type) => (uint)TimeAPI.SecondsUntilMidnight();

    public int GetNormalStageNum() => HuntRules.ChapterOf(LocalModelManager.Instance, RunData);

    public int StageDiscount_GetLastID() => mStageDiscount?.Get_LastID() ?? 100;

    public long GetTimeBoxTime(TimeBoxType type) => mTimeBox.GetTime(type);

    public void UsserInfo_SetTimeBoxCount(TimeBoxType type, int count) => mTimeBox.SetCount(type, count);

    public bool IsBoxOpenFree(TimeBoxType type) => mTimeBox.IsBoxOpenFree(type);

    public List<DropData> GetDropTimeBoxRandom() =>
        LocalModelManager.Instance.Box_TimeBox.GetBeanById(Progress.Chapter()) is { } row
            ? LocalModelManager.Instance.Drop_Drop.GetDropList(row.DropId)
            : [];

    public void Modify_DiamondExtraCount(int type, int count)
    {
        if (IsNormalBox(type) && count > 0 && userInfo.DiamondNormalExtraCount == 0)
            mGuideData.check_diamondbox_first_open();
        base_lg.UpdateMoney(IsNormalBox(type) ? Currency.SmallDraws : Currency.GreatDraws, count);
        SetDiamondExtraCount(type, count + (IsNormalBox(type) ? userInfo.DiamondNormalExtraCount : userInfo.DiamondLargeExtraCount));
    }

    public ShopLocal mShop => mSaveData.mShopLocal;

    public DropCard mBoxDropCard => mSaveData.mDropCard;

    public PurchaseData mPurchase => mSaveData.mPurchase;

    /// <summary>Begins anew with each start of the game.</summary>
    public BoxDropEquip mBoxDropEquip { get; } = new();

    /// <inheritdoc cref="EnergyTag.Show(SceneObject, SceneObject, DBCKeyValue, Action{SceneObject}, int, float)"/>
    public void CreateEnergyItem(SceneObject? EnergyItem, SceneObject? Parent,
        DBCKeyValue? DataInfo, Action<SceneObject>? CallBack, int LayerNum, float PanelPosZ) =>
        EnergyTag.Show(EnergyItem, Parent, DataInfo, CallBack, LayerNum, PanelPosZ);

    public void RefreshEnergyItem(SceneObject EnergyItem, SceneObject Parent, DBCKeyValue DataInfo, int LayerNum, float PanelPosZ) =>
        EnergyTag.Write(EnergyItem, Parent, DataInfo, LayerNum, PanelPosZ);
}
