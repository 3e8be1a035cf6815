namespace ClientLogic.Data;

/// <summary>The furnaces of the smithy.</summary>
[DataRecord]
public sealed partial class SmithProcessBox
{
    [Wire] public readonly CustomArray<SmithProcessData> ProcessList = new(BUILD_LIST_DEFINE.BUILD_SMITH_PROCESS_NUM);
}

/// <summary>One furnace and what it forges.</summary>
[DataRecord]
public sealed partial class SmithProcessData
{
    [Wire, Key] public long UID = -1;
    [Wire] public int CreateTime = -1;
    [Wire] public int Duration;
    [Wire] public int ItemID = -1;
    [Wire] public int ItemNum;
    [Wire] public readonly CustomArrayValue<int> SmithMatNum = new(BUILD_LIST_DEFINE.BUILD_SMITH_MAT_NUM, 0);
    [Wire] public byte IsLock; // despite its name, not 0 once the furnace is open

    public void CleanUp()
    {
        CleanUpData();
        IsLock = 0;
    }

    /// <summary>Empties the furnace, which stays open.</summary>
    public void CleanUpData()
    {
        UID = -1;
        CreateTime = -1;
        Duration = 0;
        ItemID = -1;
        ItemNum = 0;
        SmithMatNum.CleanUp();
    }
}

/// <summary>The formulas that players have saved.</summary>
[DataRecord]
public sealed partial class DBSmithFormulaData
{
    [Wire] public readonly CustomArray<SmithInfo> TotalFormulatData = new(BUILD_LIST_DEFINE.BUILD_SMITH_FORMULA_TOTAL);
}

/// <summary>One formula: what to put in, and what comes out.</summary>
[DataRecord]
public sealed partial class SmithInfo
{
    [Wire, Key] public long UID = -1;
    [Wire] public int ItemID = -1;
    [Wire] public int ItemNum;
    [Wire] public readonly CustomArrayValue<int> MatList = new(BUILD_LIST_DEFINE.BUILD_SMITH_MAT_NUM, 0);
    [Wire] public int CreateTime = -1;
    [Wire] public long CharGUID = -1;
    [Wire] public readonly CustomArrayByte CharName = new(101);
}
