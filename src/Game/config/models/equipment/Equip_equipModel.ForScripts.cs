using Game.Save;
using static TableTool.Goods_goods;

namespace TableTool;

public sealed partial class Equip_equipModel
{
    /// <summary>The items of a quality that are no stacks; null when there are none.</summary>
    public List<int>? GetQuality(int quality)
    {
        qualities ??= GetAllBeans().Where(bean => bean.Overlying == 0).ToLookup(bean => bean.Quality, bean => bean.Id);
        return qualities.Contains(quality) ? [.. qualities[quality]] : null;
    }

    /// <summary>Any item of a quality; 0 when there is none.</summary>
    public int RandomByQuality(int quality) => PickRandom(GetQuality(quality) ?? []);

    /// <summary>The attributes that count only while fighting.</summary>
    public List<GoodData> GetEquipAttributes2(LocalSave.EquipOne? equipment, bool isNext) => GetGoodDatas(FindRow(equipment)?.Attributes2);

    /// <summary>What the next level adds to each attribute.</summary>
    public List<string> GetEquipAttributesNext(LocalSave.EquipOne? equipment)
    {
        var row = FindRow(equipment);
        return [.. GetEquipAttributes(equipment, isNext: false)
            .Select((data, i) => $"+ {row!.AttributesUp?.ElementAtOrDefault(i) ?? 0}{(data.percent ? "%" : "")}")];
    }

    public List<int> GetAdditionSkills_ui(LocalSave.EquipOne? equipment) => GetSkills(equipment);

    public List<int> GetListByPosition(int position) => [.. GetAllBeans().Where(bean => bean.Position == position).Select(bean => bean.Id)];

    public int GetAttributeAllCount(int equipid) =>
        GetBeanById(equipid) is { } row ? (row.Attributes?.Length ?? 0) + (row.Skills?.Length ?? 0) : 0;
}
