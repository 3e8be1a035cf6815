namespace ClientLogic.Data;

/// <summary>A box of fashions and the two that are worn.</summary>
[DataRecord]
public sealed partial class DFashionBox
{
    [Wire] public readonly CustomArray<FashionInfo> FashionList = new(200, typeof(ushort));
    [Wire] public readonly CArray<int> UseFashionList = new(2, defaultVal: -1);

    private readonly FashionInfo probe = new();
}

/// <summary>One fashion of the box.</summary>
[DataRecord]
public sealed partial class FashionInfo
{
    public const int FASHION_EFFECT_MAX = 3;

    [Wire, Key] public int FashionID = -1;
    [Wire] public uint Timeout = uint.MaxValue; // uint.MaxValue: it never ends
    [Wire] public byte UseEffectIndex = byte.MaxValue;
    [Wire] public readonly CustomBitArray EffectFlag = new(FASHION_EFFECT_MAX); // unlocked
    [Wire] public byte Star;
    [Wire] public int Exp;

    private readonly RowData? row;

    public FashionInfo()
    {
    }

    /// <param name="config">The row of a table that describes the fashion. Without one nothing is known of it.</param>
    public FashionInfo(RowData config) => row = config;
}
