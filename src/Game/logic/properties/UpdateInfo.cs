using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>How something changes a value. Rates are in per cent.</summary>
public enum OPT_SIGN : byte
{
    OS_ADD = 0,
    OS_MUL = 1,
    OS_DIV = 2,
    OS_ADD_RATE = 3,
    OS_MUL_RATE = 4,
    OS_FUNC0 = 5,
}

/// <summary>What a change comes from. Changes take effect in this order.</summary>
public enum PROPERTY_UPDATE_SRC_TYPE : byte
{
    PUST_PROPERTY = 0,
    PUST_EQIUP = 1,
    PUST_EFFECT = 2,
    PUST_SKILL = 3,
    PUST_THRONE = 4,
    PUST_FASHION = 5,
    PUST_TITLE = 6,
    PUST_APPEND = 7,
    PUST_NUM = 8,
}

/// <summary>Changes a value in its own way, and returns the new one.</summary>
public delegate long PROP_UPD_FUNC(PropertyLogicBox? dataBox, long currentValue);

/// <summary>One change of a property. A change without an effect marks a free place in the list.</summary>
public readonly record struct UpdateInfo(long Val, PROP_UPD_FUNC? CustomFunction, OPT_SIGN OptSign, byte SrcType, long SrcID, uint SrcObjID)
{
    public static readonly UpdateInfo None = new(0, CustomFunction: null, OPT_SIGN.OS_ADD, byte.MaxValue, -1, uint.MaxValue);

    [ForScripts]
    public bool IsValid() => Val != 0 || CustomFunction is not null;

    [ForScripts]
    public long Calc(PropertyInfo info, PropertyLogicBox? dataBox, long currentValue, long baseValue) => OptSign switch
    {
        OPT_SIGN.OS_ADD => currentValue + Val,
        OPT_SIGN.OS_MUL => currentValue * Val,
        OPT_SIGN.OS_DIV when Val != 0 => currentValue / Val,
        OPT_SIGN.OS_ADD_RATE => currentValue + baseValue * Val / 100,
        OPT_SIGN.OS_MUL_RATE => currentValue * Val / 100,
        OPT_SIGN.OS_FUNC0 when CustomFunction is not null => CustomFunction(dataBox, currentValue),
        _ => currentValue,
    };
}
