using System.Collections.Frozen;
using static ClientLogic.Data.PropertyType;

namespace ClientLogic.Data;

/// <summary>What a numbered property looks like on the wire.</summary>
/// <param name="Type">The number of the property.</param>
/// <param name="MaxType">The property that caps it, or -1.</param>
/// <param name="TypeSize">The width of its value: 4, 2 or 1 bytes.</param>
/// <param name="PtrOffset">Where it stands when all properties are packed in their order.</param>
/// <param name="Name">The shown name; the key when the property was looked up by its shown name.</param>
public sealed record PropertyInfo(int Type, int MaxType, int TypeSize, int PtrOffset, string Name);

/// <summary>Looks numbered properties up, by number or by one of their two names.</summary>
public static partial class GamePropertyHelper
{
    private static readonly string[] baseNames =
    [
        "最大生命百分比", "最大生命", "物理攻击百分比", "物理防御百分比", "魔法攻击百分比", "魔法防御百分比", "物理攻击", "物理防御", "魔法攻击", "魔法防御", "破甲",
        "穿透", "暴击", "暴击伤害", "暴击抗性", "暴伤减免", "元素伤害", "元素抗性", "火焰伤害", "火焰抗性", "冰霜伤害", "冰霜抗性", "雷电伤害",
        "雷电抗性", "毒素伤害", "毒素抗性", "神圣伤害", "神圣抗性", "减少CD百分比", "增加经验百分比", "暴击减免修正", "暴击伤害减免修正", "伤害修正",
        "受到伤害修正", "受到治疗修正", "眩晕", "眩晕抗性", "冰冻", "冰冻抗性", "减速", "减速抗性", "禁锢", "禁锢抗性", "击退", "击退抗性", "击飞",
        "击飞抗性", "拉拽", "拉拽抗性", "暴击修正", "暴击伤害修正", "技能伤害修正", "技能治疗修正", "能量增加", "能量增加百分比", "行走速度", "速度",
        "模型id", "最大体力", "血库数", "血库最大值", "预留属性3", "预留属性4", "预留属性5", "预留属性6", "预留属性7", "预留属性8",
        "LogicObj基础属性结束", "及时类属性起始定义", "生命", "体力", "及时类属性结束定义", "战斗力", "等级", "职业", "分支", "阵营ID",
        "logicobj详细属性结束",
    ];

    private static readonly string[] playerNames =
    [
        "经验值", "符能", "符文精通", "符文精通等级", "外观精通", "外观精通等级", "登出时间", "改变阵营时间", "总荣誉值", "荣誉等级", "每周荣誉值",
        "VIP等级", "竞技星级", "竞技等级", "竞技经验", "竞技场每日首胜时间", "成就点", "成就等级", "公会职务", "vip钻石累计", "vip经验",
        "金币兑换次数", "金钻兑换次数", "境界等级", "Player详细属性结束",
    ];

    private static readonly PropertyInfo[] baseByInt = Pack(baseNames, BaseSize);
    private static readonly PropertyInfo[] playerByInt =
        Pack(playerNames, index => index == (int)PlayerPropertyType.PLAYER_DETAIL_PROP_END ? 1 : 4);
    private static readonly FrozenDictionary<string, PropertyInfo> baseByName =
        ByName(baseByInt, index => ((PropertyType)index).ToString());
    private static readonly FrozenDictionary<string, PropertyInfo> playerByName =
        ByName(playerByInt, index => index == 0 ? "Exp" : ((PlayerPropertyType)index).ToString());

    public static PropertyInfo? GetBasePropertyInfoByInt(int propName) => baseByInt.ElementAtOrDefault(propName);

    public static PropertyInfo? GetPlayerPropertyInfoByInt(int propName) => playerByInt.ElementAtOrDefault(propName);

    private static int BaseSize(int index) => (PropertyType)index switch
    {
        LEVEL_US or CAMP_TID => 2,
        BASE_PROP_END or REAL_TIME_PROP_BEGIN or REAL_TIME_PROP_END or ROLE_B or BRANCH_B or LOGIC_OBJ_DETAIL_END => 1,
        _ => 4,
    };

    private static PropertyInfo[] Pack(string[] names, Func<int, int> sizeOf)
    {
        var offset = 0;
        var packed = new PropertyInfo[names.Length];
        for (var i = 0; i < names.Length; i++)
        {
            var isHealth = names == baseNames && i == (int)HP;
            packed[i] = new(i, isHealth ? (int)MAX_HP : -1, sizeOf(i), offset, names[i]);
            offset += sizeOf(i);
        }

        return packed;
    }

    private static FrozenDictionary<string, PropertyInfo> ByName(PropertyInfo[] rows, Func<int, string> nameOf) =>
        rows.Select(row => KeyValuePair.Create(nameOf(row.Type), row))
            .Concat(rows.Select(row => KeyValuePair.Create(row.Name, row with { Name = nameOf(row.Type) })))
            .ToFrozenDictionary();
}
