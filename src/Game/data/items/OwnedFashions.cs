namespace ClientLogic.Data;

/// <summary>A box of fashions and the two that are worn.</summary>
[DataRecord]
public sealed partial class DFashionBox
{
    [Wire] public readonly CustomArray<FashionInfo> FashionList = new(200, typeof(ushort));
    [Wire] public readonly CArray<int> UseFashionList = new(2, -1);

    private readonly FashionInfo probe = new();

    /// <summary>A fashion that is not valid when it is not in the box.</summary>
    public FashionInfo FindFashionInfo(int fashion_id)
    {
        probe.FashionID = fashion_id;
        return FashionList.FindItem(probe);
    }

    /// <summary>The place of the fashion in the list, or -1 when it is full.</summary>
    public int AddFashionInfo(FashionInfo src) => FashionList.Add(src);

    public void RemoveFashionInfo(int fashion_id) => FindFashionInfo(fashion_id).CleanUp();
}

/// <summary>One fashion of the box.</summary>
[DataRecord]
public sealed partial class FashionInfo
{
    [Wire, Key] public int FashionID = -1;
    [Wire] public uint Timeout = uint.MaxValue; // invalid: it stays for ever
    [Wire] public byte UseEffectIndex = byte.MaxValue;
    [Wire] public readonly CustomBitArray EffectFlag = new(FASHION_EFFECT_MAX); // unlocked
    [Wire] public byte Star;
    [Wire] public int Exp;

    public const int FASHION_EFFECT_MAX = 3;

    private readonly RowData? row;

    public FashionInfo()
    {
    }

    /// <summary>With the row of a table that describes it. Without one the questions below have no answer.</summary>
    public FashionInfo(RowData config) => row = config;

    public bool IsTimeout(uint cur_time) => Timeout != uint.MaxValue && cur_time >= Timeout;
}
