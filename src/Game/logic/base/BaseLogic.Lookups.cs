using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>Small questions about the player's things.</summary>
public sealed partial class BaseLogic
{
    /// <summary>0 when the building does not stand.</summary>
    public int GetBuildLevel(int build_type) => FindBuilding(build_type)?.Level ?? 0;

    private BuildListInfo? FindBuilding(int build_type)
    {
        foreach (var building in Run.BuildList.AsSpan())
            if (building.BuildType == build_type)
                return building;
        return null;
    }
}
