using ClientLogic.Data;
using Engine;
using Game.Save;
using Game.Services;
using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>Writes what a piece of equipment gives into a column, line by line. The lines stay for the next piece.</summary>
public sealed class EquipAttributes(SceneObject parent)
{
    private const string Row = "UIPanel/MainUI/StarUp/attributecopyitem";

    private readonly List<EquipInfoAttributeOne> lines = [];

    /// <param name="flashes">The values are new.</param>
    public void Show(LocalSave.EquipOne equip, DItem? item, int star, bool flashes = false)
    {
        var shown = LocalModelManager.Instance.Equip_equip.GetEquipShowAttrs(equip, 1);
        if (item is not null)
            LocalModelManager.Instance.EquipAttr_Fight.GetEquipShowAttr(item, shown, false);
        var stars = LocalModelManager.Instance.EquipStarUp.GetGoodDataList(equip.data?.StarUpID ?? -1, star);
        foreach (var (index, (attribute, isOfStars)) in shown.Select(static one => (one, false)).Concat(stars.Select(static one => (GetGoodShowData(one), true))).Index())
            Write(index, attribute, isOfStars, flashes);
        for (var i = shown.Count + stars.Count; i < lines.Count; i++)
            lines[i].SceneObject.SetActive(false);
    }

    private void Write(int index, GoodShowData shown, bool isOfStars, bool flashes)
    {
        if (index == lines.Count)
            lines.Add(Singletons.Get<Templates>().Make(Row, parent).GetComponent<EquipInfoAttributeOne>()!);
        var line = lines[index];
        line.SceneObject.SetActive(true);
        line.SetAttrName(shown.goodType + (isOfStars ? $" <size=19>{LanguageManager.Instance.GetLanguageByTID("升星加成")}</size>" : ""));
        line.SetValue(LanguageManager.Instance.IsNeedRightToLeft ? shown.value + shown.symbol : shown.symbol + shown.value);
        line.SetIcon(shown.goodDataType);
        line.HideEffect();
        if (flashes)
            line.PlayEffect(-1);
    }
}
