using ClientLogic.Data;
using Game.Battle;
using static TableTool.Goods_goods;
using static Screens.Equipment.AttributeTexts;

namespace Screens.Equipment;

/// <summary>Lists the attributes of a piece of equipment in a column, and reuses the lines for the next piece.</summary>
public sealed class EquipAttributes
{
    private const string PlainView = "UIPanel/MainUI/StarUp/attributecopyitem", StarView = "UIPanel/MainUI/StarUp/StarattributeOne";

    private readonly SceneObject parent;
    private readonly LocalViewObjectPool pool;
    private readonly List<AttributeRow> lines = [];
    private readonly bool isNarrow;

    /// <param name="isNarrow">Whether ranges stand below their values.</param>
    public EquipAttributes(SceneObject parent, bool isNarrow = false)
    {
        this.parent = parent;
        this.isNarrow = isNarrow;
        pool = LocalViewObjectPool.Create(parent);
        pool.CreateCache<EquipInfoAttributeOne>(MakeTemplate(PlainView));
        pool.CreateCache<EquipStarAttributeOne>(MakeTemplate(StarView));
    }

    public void Clear()
    {
        lines.ForEach(static line => line.DestroyEffect());
        lines.Clear();
        pool.Collect<EquipInfoAttributeOne>();
        pool.Collect<EquipStarAttributeOne>();
    }

    /// <summary>Lists the attributes that the piece has by itself, and those that recasts have given it.</summary>
    /// <param name="showsRanges">Whether a piece without attributes shows the ranges of what a recast can give.</param>
    /// <param name="isUpgrade">Whether the extra attributes are listed too, and values are kept within their ranges.</param>
    /// <param name="comparedPiece">A piece to compare with: icons mark which lines are better or worse. Null for none.</param>
    public void ShowPiece(LocalSave.EquipOne equip, DItem? item, bool showsRanges, bool isUpgrade,
        LocalSave.EquipOne? comparedPiece = null)
    {
        var ranges = RangesOf(equip);
        var ownAttributes = AttributesOf(equip, item, isUpgrade);
        var otherAttributes = comparedPiece is { EquipID: > 0, DItemData: var other } ? AttributesOf(comparedPiece, other, isUpgrade) : null;
        var markedKinds = new HashSet<(string, bool)>();
        // Ranges belong to the attributes that were drawn at random, which come after the plain ones.
        var plainCount = PlainCountOf(equip);
        foreach (var (index, attribute) in ownAttributes.Index())
        {
            var isDrawn = index >= plainCount;
            var range = isDrawn ? ranges.GetValueOrDefault(attribute.iconname) : null;
            var value = GetValue(attribute, isUpgrade ? range : null);
            var limits = GetRange(attribute.iconname, range);
            var name = GetAttributeBaseEx(attribute.goodType, attribute.goodDataType);
            AddLine<EquipInfoAttributeOne>(attribute.goodDataType, isDrawn ? Join(name, Note("随机加成")) : name,
                FormatValue(value, limits, MarkOf(attribute, isDrawn)));
        }

        if (ownAttributes.Count == 0 && showsRanges)
            ShowRanges(equip);

        // An attribute with several lines is marked once, beside a number that differs itself: equal ones must not look worse. What only
        // this piece has is better, unless it makes nobody stronger.
        string MarkOf(GoodShowData attribute, bool isDrawn)
        {
            var kind = KindOf(attribute);
            if (otherAttributes is null)
                return "";
            var otherPlainCount = PlainCountOf(comparedPiece!);
            var otherLines = isDrawn ? otherAttributes.Skip(otherPlainCount) : otherAttributes.Take(otherPlainCount);
            var change = SumOf(ownAttributes, kind).CompareTo(SumOf(otherAttributes, kind));
            var isComparable = otherAttributes.Exists(line => KindOf(line) == kind)
                || Tables.EquipAttr_Fight.GetAttrFight(attribute.iconname) > 0;
            var isSeen = NumberOf(attribute).CompareTo(SumOf(otherLines, kind)) == change;
            return isComparable && isSeen && markedKinds.Add(kind) ? GetChangeArrow(change) : "";
        }
    }

    public void ShowRanges(LocalSave.EquipOne equip)
    {
        foreach (var (attribute, range) in RangesOf(equip))
            if (GetRange(attribute, range) is { Length: > 0 } text)
                Add(attribute, Text(attribute), text);
    }

    /// <param name="showsNothingYet">Whether a piece without stars has the lines of the first one too, with a gain of 0.</param>
    public void ShowStars(LocalSave.EquipOne equip, int star, bool showsNothingYet = false)
    {
        var starUpId = equip.data?.StarUpID ?? -1;
        var gains = star == 0 && showsNothingYet
            ? Tables.EquipStarUp.GetGoodDataList(starUpId, 1).ConvertAll(static gain => new GoodData(gain.goodType, 0, gain.percent))
            : Tables.EquipStarUp.GetGoodDataList(starUpId, star);
        foreach (var attribute in gains.Select(GetGoodShowData))
        {
            var name = Join(GetAttributeBaseEx(attribute.goodType, attribute.goodDataType), Note("升星加成"));
            AddLine<EquipStarAttributeOne>(attribute.goodDataType, name, GetValue(attribute));
        }
    }

    /// <summary>Puts a value, its range and the mark of a change together.</summary>
    public string FormatValue(string value, string range, string mark) =>
        isNarrow && range.Length > 0 ? $"{Join(value, mark)}\n{range}" : Join(Join(value, range), mark);

    public EquipInfoAttributeOne Add(string attribute, string name, string value) =>
        AddLine<EquipInfoAttributeOne>(attribute, GetAttributeBaseEx(name, attribute), value);

    /// <summary>Plays an effect on all lines, or only on those about stars.</summary>
    public void Flash(bool onlyStars)
    {
        foreach (var line in lines)
            if (line is EquipStarAttributeOne ofStars)
                ofStars.PlayEffect();
            else if (!onlyStars)
                ((EquipInfoAttributeOne)line).PlayEffect(-1);
    }

    public static Dictionary<string, int[]?> RangesOf(LocalSave.EquipOne equip) =>
        equip.data is { } row ? Tables.Equip_equip.GetRandomAttribute(row) : [];

    private static List<GoodShowData> AttributesOf(LocalSave.EquipOne equip, DItem? item, bool withExtras)
    {
        var attributes = Tables.Equip_equip.GetEquipShowAttrs(equip, level: 1);
        if (item is not null)
            Tables.EquipAttr_Fight.GetEquipShowAttr(item, attributes, excludeExtProp: !withExtras);
        return attributes;
    }

    private static int PlainCountOf(LocalSave.EquipOne equip) => Tables.Equip_equip.GetEquipShowAttrs(equip, level: 1).Count;

    private static (string Attribute, bool IsPercent) KindOf(GoodShowData attribute) =>
        (attribute.goodDataType, attribute.value.EndsWith('%'));

    private static float SumOf(IEnumerable<GoodShowData> attributes, (string, bool) kind) =>
        attributes.Where(attribute => KindOf(attribute) == kind).Sum(NumberOf);

    private static float NumberOf(GoodShowData attribute) =>
        ValueHelper.ConvertFloat(attribute.value.TrimEnd('%'), out var value) ? value : 0;

    /// <summary>Says where an attribute comes from. In a narrow list, a note beside the name would be torn apart.</summary>
    private string Note([TextId] string text) => $"{(isNarrow ? '\n' : ' ')}<size=19>{Text(text)}</size>";

    private T AddLine<T>(string attribute, string name, string value) where T : AttributeRow
    {
        var line = pool.DeQueue<T>()!;
        GameTools.SetParentNormal(line.SceneObject, parent);
        line.SetAttrName(name, isNarrow);
        line.SetValue(value);
        line.SetIcon(attribute);
        lines.Add(line);
        return line;
    }

    private SceneObject MakeTemplate(string path) => Singletons.Get<Templates>().Make(path, pool.SceneObject);
}
