/*
 * Looks up pet rows and turns their attribute texts into GoodData records.
 */
using static TableTool.Goods_goods;

namespace TableTool;

public sealed partial class Character_BabyModel
{
    /// <summary>
    /// An unknown pet hands null to GetGoodDatas, which makes it an empty list; malformed texts are
    /// left out.
    /// </summary>
    public List<GoodData> GetBabyAttributes(int BabyID, int level) => GetGoodDatas(GetBeanById(BabyID)?.GetAttributesByLevel(level));

    public List<Character_Baby> GetCharBabyList() => GetAllBeans();

    /// <summary>Pets give their master nothing by their stars.</summary>
    public List<GoodData> GetPlayerAttributes(int BabyID, int level, int star) => [];
}
