using ClientLogic.Data;

namespace Game.Save;

/// <summary>The furnaces of the smithy, the free draws of the boxes and the shop that changes its goods.</summary>
public sealed partial class LocalSave
{
    private const byte SpecialShop = 1;

    /// <summary>The furnaces by their places.</summary>
    public readonly Dictionary<int, SmithProcessData> ForgeDataList = [];

    /// <summary>What players put into furnaces, the newest first: all of it, and what the player has kept.</summary>
    public List<SmithInfo> allFormulaList { get; private set; } = [];

    public List<SmithInfo> mFormulaList { get; private set; } = [];

    /// <summary>When the normal and the large diamond box were last opened free.</summary>
    public int LotteryType1FreeTime, LotteryType2FreeTime;

    public void InitForgeInfo(CustomArray<SmithProcessData> list)
    {
        ForgeDataList.Clear();
        for (var place = 0; place < list.GetSize(); place++)
            ForgeDataList[place] = list[place];
    }

    public void InitAllFormulaList(IEnumerable<SmithInfo> first, IEnumerable<SmithInfo> second) => allFormulaList = Newest([.. first, .. second]);

    public void KeepFormula(long number) => InitMyFormulaList([.. mFormulaList, .. allFormulaList.Where(formula => formula.UID == number)]);

    public void DropFormula(long number) => InitMyFormulaList(mFormulaList.Where(formula => formula.UID != number));

    public void InitMyFormulaList(IEnumerable<SmithInfo> own) => mFormulaList = Newest(own);

    /// <summary>What a furnace needs to work; more in later journeys.</summary>
    public List<RewardData> GetForgeNeedMat(int furnace) => Smithy.GetBeanById(furnace)?.MatCondSET.AllAt(Math.Clamp(RunData.GetMaxWeeks(0), 0, 4)).Costs() ?? [];

    /// <summary>What raises a furnace from a level.</summary>
    public List<RewardData> GetSmithStageUpMat(int furnace, int level) => Smithy.GetBeanById(furnace)?.UseMoney.AllAt(level).Costs() ?? [];

    public void RefreshForgeInfo(SmithProcessData data, int index) => ForgeDataList[index] = data;

    public void InitLotteryTime1(int time) => LotteryType1FreeTime = time;

    public void InitLotteryTime2(int time) => LotteryType2FreeTime = time;

    /// <summary>A player who has never seen its goods gets the first free.</summary>
    public void InitSpecialShopData()
    {
        if (item_lg.GetPlayerDBShopBox().RandShopList.IsEmpty())
            RefreshRandShop(SpecialShop, true);
    }

    /// <summary>What the shop has now; an empty record before its first goods.</summary>
    public RandShopInfo GetSpecialShopBox() => item_lg.GetPlayerDBShopBox().FindRandShop(SpecialShop);

    /// <summary>Asks for new goods.</summary>
    public void RefreshRandShop(int shop, bool free) => base_lg.Shop_RandShopRefresh(shop, free, false);

    /// <summary>When a diamond box was last opened free.</summary>
    public int GetLotteryTimeByType(int type) => (TimeBoxType)type switch
    {
        TimeBoxType.BoxChoose_DiamondLarge => LotteryType2FreeTime,
        TimeBoxType.BoxChoose_DiamondNormal => LotteryType1FreeTime,
        _ => 0,
    };

    /// <summary>Minutes from one free draw to the next; null for a box that there is not.</summary>
    public static int? GetLotteryMinutes(int type) => (TimeBoxType)type switch
    {
        TimeBoxType.BoxChoose_DiamondLarge => LocalModelManager.Instance.Box_SilverBox.GetBeanById(1)?.Time,
        TimeBoxType.BoxChoose_DiamondNormal => LocalModelManager.Instance.Box_SilverNormalBox.GetBeanById(1)?.Time,
        _ => null,
    };

    /// <summary>Whether a free draw is ready.</summary>
    public bool IshaveFreeCount(int type) => GetLotteryMinutes(type) is { } minutes && TimeAPI.GetTime() >= GetLotteryTimeByType(type) + minutes * 60L;

    /// <summary>Whether a furnace has done its work.</summary>
    public bool IsForgeCanGet() => OpenFurnaces.Any(static furnace => furnace.UID > 0 && TimeAPI.GetTime() >= furnace.CreateTime + (long)furnace.Duration);

    /// <summary>Whether a furnace is free, and the bag holds what it needs.</summary>
    public bool IcCanForge()
    {
        const int leastTinder = 10;
        return Smithy.GetBeanKeyList()
            .Exists(furnace => ForgeDataList.GetValueOrDefault(furnace) is { IsLock: not 0, UID: < 1 } && GetForgeNeedMat(furnace)
                .TrueForAll(need => (GetPropByID(need.id)?.Count ?? 0) >= (need.id == Fuel.Tinder ? Math.Max(leastTinder, need.count) : need.count)));
    }

    private static List<SmithInfo> Newest(IEnumerable<SmithInfo> formulas) => [.. formulas.DistinctBy(static formula => formula.UID).OrderByDescending(static formula => formula.CreateTime)];

    private static Smith_smithModel Smithy => LocalModelManager.Instance.Smith_smith;

    private IEnumerable<SmithProcessData> OpenFurnaces => Enumerable.Range(0, 10).Select(ForgeDataList.GetValueOrDefault).OfType<SmithProcessData>().Where(static furnace => furnace.IsLock != 0);
}
