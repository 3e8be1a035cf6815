using Game.Battle;

namespace TableTool;

public sealed partial class Goods_goods
{
    /// <summary>The change as an attribute text with the amount that the record holds.</summary>
    public static string GoodDataToString(GoodData data) =>
        $"{data.goodType} {(data.value <= 0 ? "-" : "+")} {ValueHelper.ConvertToString(Math.Abs(data.value))}";

    /// <inheritdoc cref="GetAttribute(EntityBase, GoodData)"/>
    public static void GetAttribute(EntityBase entity, string str)
    {
        if (GetGoodData(str) is { } data)
            GetAttribute(entity, data);
    }

    /// <summary>What it does to the fighter that takes it.</summary>
    public List<GoodData> Goods => goods ??= GetGoodDatas(Args);

    /// <summary>Gives a fighter all of <see cref="Goods"/>.</summary>
    public void GetGoods(EntityBase entity) => Goods.ForEach(good => Goods_goods.GetAttribute(entity, good));
}
