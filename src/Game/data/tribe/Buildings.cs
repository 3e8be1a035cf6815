namespace ClientLogic.Data;

/// <summary>How much there is of everything in the tribe.</summary>
public static class BUILD_LIST_DEFINE
{
    public const int BUILD_LIST_NUM = 16, BUILD_LIST_VALUE_MAX = 3,
        BUILD_COOKING_OPEN_NUM = 20, BUILD_SMITH_PROCESS_NUM = 10, BUILD_SMITH_MAT_NUM = 3,
        BUILD_SMITH_FORMULA_TOTAL = 100, BUILD_SMITH_FORMULA_SELF = 30, BUILD_SMITH_FORMULA_SELF_CREATE = 30;
}

/// <summary>One building of the tribe.</summary>
[DataRecord]
public sealed partial class BuildListInfo
{
    [Wire, Key] public int BuildType = -1;
    [Wire] public int Level;
    [Wire] public int LevelUpTime; // when the upgrade ends; 0: none runs
    [Wire] public int UpdateTime; // since when it produces
    // Produce to collect, a second produce, a value of the building.
    [Wire] public readonly CustomArrayValue<int> ValueList = new(BUILD_LIST_DEFINE.BUILD_LIST_VALUE_MAX, 0);
}

/// <summary>The kitchen of the tribe.</summary>
[DataRecord]
public sealed partial class DPlayerBuildCookingBox
{
    [Wire] public readonly CustomArray<BuildCookingInfo> CookingList = new(BUILD_LIST_DEFINE.BUILD_COOKING_OPEN_NUM);
    [Wire] public int CookingNum;
}

/// <summary>One dish.</summary>
[DataRecord]
public sealed partial class BuildCookingInfo
{
    [Wire, Key] public int CookingID = -1;
    [Wire] public int UpdateTime; // since when it cooks; 0: it does not
    [Wire] public int HaveNum;
}
