using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>Looks up single facts about what the player owns.</summary>
public sealed partial class BaseLogic
{
    private readonly Dictionary<int, int> fashionQualities = [];

    /// <summary>The level of a building; 0 when it does not stand.</summary>
    public int GetBuildLevel(int buildType) => FindBuilding(buildType)?.Level ?? 0;

    /// <summary>The quality of a fashion, which is that of the first item that brings it; -1 when none does.</summary>
    public int GetFashionQuilaty(int fashionID)
    {
        if (fashionQualities.Count == 0)
            foreach (var item in LocalModelManager.Instance.Equip_equip.GetAllBeans().Where(static item => item.OutfitId > 0))
                fashionQualities.TryAdd(item.OutfitId, item.Quality);
        return fashionQualities.GetValueOrDefault(fashionID, -1);
    }

    private BuildListInfo? FindBuilding(int buildType)
    {
        foreach (var building in Run.BuildList.AsSpan())
            if (building.BuildType == buildType)
                return building;
        return null;
    }
}
