namespace ClientLogic.Data;

/// <summary>One building of the tribe.</summary>
[DataRecord]
public sealed partial class BuildListInfo
{
    [Wire, Key] public int BuildType = -1;
    [Wire] public int Level;
    [Wire] public int LevelUpTime; // when the upgrade ends; 0: none runs
    [Wire] public int UpdateTime; // since when it produces
    // Produce to collect, a second produce, a value of the building.
    [Wire] public readonly CustomArrayValue<int> ValueList = new(3, 0);
}

/// <summary>The kitchen of the tribe.</summary>
[DataRecord]
public sealed partial class DPlayerBuildCookingBox
{
    [Wire] public readonly CustomArray<BuildCookingInfo> CookingList = new(20);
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
