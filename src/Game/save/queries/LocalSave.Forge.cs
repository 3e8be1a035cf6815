using ClientLogic.Data;

namespace Game.Save;

/// <summary>The furnaces of the smithy, the free draws of the boxes and the shop that changes its goods.</summary>
public sealed partial class LocalSave
{
    private const byte SpecialShop = 1;

    /// <summary>The furnaces by their places.</summary>
    public readonly Dictionary<int, SmithProcessData> ForgeDataList = [];

    /// <summary>When the normal and the large diamond box were last opened free.</summary>
    public int LotteryType1FreeTime, LotteryType2FreeTime;

    public void InitForgeInfo(CustomArray<SmithProcessData> list)
    {
        ForgeDataList.Clear();
        for (var place = 0; place < list.GetSize(); place++)
            ForgeDataList[place] = list[place];
    }

    /// <summary>What a furnace needs to work; more in later journeys.</summary>
    public List<RewardData> GetForgeNeedMat(int furnace) => SmithCosts(furnace, "MatCondSET", Math.Clamp(RunData.GetMaxWeeks(0), 0, 4));

    /// <summary>What raises a furnace from a level.</summary>
    public List<RewardData> GetSmithStageUpMat(int furnace, int level) => SmithCosts(furnace, "UseMoney", level);

    public void RefreshForgeInfo(SmithProcessData data, int index) => ForgeDataList[index] = data;

    public void InitLotteryTime1(int time) => LotteryType1FreeTime = time;

    public void InitLotteryTime2(int time) => LotteryType2FreeTime = time;

    /// <summary>A player who has never seen its goods gets the first free.</summary>
    public void InitSpecialShopData()
    {
        if (item_lg.GetPlayerDBShopBox().RandShopList.IsEmpty())
            base_lg.Shop_RandShopRefresh(SpecialShop, true, false);
    }

    /// <summary>Whether a free draw is ready.</summary>
    public bool IshaveFreeCount(int type) => false; // LATER: the times between free draws

    private List<RewardData> SmithCosts(int furnace, string column, int key) =>
        GetTableRowData("Smith", furnace)?.GetDBCList(column)?.Where(entry => entry.KeyInt == key).ToArray().Costs() ?? [];
}
