using ClientLogic.Data;
using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>An attribute that an item can have: how much it is worth, and how it looks.</summary>
[TableRow]
public sealed partial class EquipAttr_Fight
{
    public int ID = -1;
    public string? Attribute; // "%": the item holds hundredths; "$": ten-thousandths
    public string? Name;
    public int Fight = -1; // combat value of one unit
    public int TypeNum = -1;
    public string? AttrColor, AttrColor2;
}

public sealed class EquipAttr_FightModel(LocalModelManager tables) : LocalModel<EquipAttr_Fight, int>(tables)
{
    /// <summary>The first icon of the attributes in the common atlas.</summary>
    private const int FirstIcon = 49;

    private const string White = "FFFFFF";

    private Dictionary<string, EquipAttr_Fight>? byName;

    /// <summary>The number of the attribute's icon, or -1.</summary>
    public int GetAttrTypeNum(string attribute) => Find(WithoutPrefix(attribute)) is { TypeNum: not -1 } row ? row.TypeNum + FirstIcon : -1;

    public string GetAttrColor(string attribute) => Find(WithoutPrefix(attribute))?.AttrColor ?? White;

    public int GetAttrFight(string attribute) => Find(attribute)?.Fight ?? 0;

    /// <summary>Adds the attributes that an item has rolled.</summary>
    public void GetEquipAttributes(DItem? item, List<GoodData>? showList, bool excludeExtProp, EquipBonus? bonus = null)
    {
        if (item is null || showList is null)
            return;
        AddAttributes(item.CommonProp.IDList, item.CommonProp.ValList, showList, bonus);
        if (!excludeExtProp)
            AddAttributes(item.ExtProp.IDList, item.ExtProp.ValList, showList, bonus);
    }

    /// <summary>Adds the attributes that an item has rolled, in the form that the player reads.</summary>
    public void GetEquipShowAttr(DItem? item, List<GoodShowData> showList, bool excludeExtProp)
    {
        var attributes = new List<GoodData>();
        GetEquipAttributes(item, attributes, excludeExtProp);
        showList.AddRange(attributes.Select(GetGoodShowData));
    }

    /// <summary>A rolled property as a change of an attribute; null when the property is unknown.</summary>
    public GoodData? EquipPropCalc(byte id, int value, EquipBonus? bonus = null)
    {
        if (GetBeanById(id) is not { Attribute: { } name })
            return null;
        var amount = (float)AmountOf(name, value) * (1 + (bonus?.RatioFor(id) ?? 0));
        return GetGoodData($"{name} + {ValueHelper.ConvertToString(amount)}");
    }

    /// <summary>The combat value of rolled properties. The first empty place ends the list.</summary>
    public int WorthOf(CArray<byte> ids, CArray<int> values)
    {
        var sum = 0;
        for (var i = 0; i < ids.GetSize() && ids[i] != byte.MaxValue; i++)
            if (GetBeanById(ids[i]) is { Attribute: { } name } attribute)
                sum += (int)(float)(AmountOf(name, values[i]) * attribute.Fight); // rounded as a float before it is cut off
        return sum;
    }

    protected override void OnReload() => byName = null;

    /// <summary>The name of an attribute without the prefix of its text id, as in "Attr_Attack%".</summary>
    private static string WithoutPrefix(string name) => name.Split('_') is ["Attr", var plain] ? plain : name;

    /// <summary>The amount of an attribute. Items keep percentages as whole numbers, and finer ones with two more digits.</summary>
    private static double AmountOf(string attribute, int value)
    {
        if (attribute.Contains('$'))
            return value / 100 / 100.0; // the last two digits do not count
        return attribute.Contains('%') ? value / 100.0 : value;
    }

    private EquipAttr_Fight? Find(string name)
    {
        byName ??= GetAllBeans().Where(row => row.Attribute is not null).DistinctBy(row => row.Attribute)
            .ToDictionary(row => row.Attribute!);
        return byName.GetValueOrDefault(name);
    }

    private void AddAttributes(CArray<byte> ids, CArray<int> values, List<GoodData> list, EquipBonus? bonus)
    {
        for (var i = 0; i < ids.GetSize() && ids[i] != byte.MaxValue; i++)
            if (EquipPropCalc(ids[i], values[i], bonus) is { } data)
                list.Add(data);
    }
}

/// <summary>By how much the hero's own attributes raise those of the equipment; 0.2 is a fifth.</summary>
public sealed record EquipBonus(float Attack, float HPMax, float BulletReduce, float BodyHittedReduce)
{
    /// <param name="property">A row of EquipAttr_Fight.</param>
    public float RatioFor(byte property) => property switch
    {
        0 => Attack,
        2 => HPMax,
        8 => BulletReduce,
        10 => BodyHittedReduce,
        _ => 0,
    };
}
