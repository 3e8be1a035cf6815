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
}
