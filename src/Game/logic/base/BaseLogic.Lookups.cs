using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>Small questions about the player's things.</summary>
public sealed partial class BaseLogic
{
    private readonly Dictionary<int, int> fashionQualities = [];

    /// <summary>0 when the building does not stand.</summary>
    public int GetBuildLevel(int build_type) => FindBuilding(build_type)?.Level ?? 0;

    /// <summary>How good a fashion is: as good as the first item that brings it. -1 when none does.</summary>
    public int GetFashionQuilaty(int FashionID)
    {
        if (fashionQualities.Count == 0)
            foreach (var item in LocalModelManager.Instance.Equip_equip.GetAllBeans().Where(static item => item.Outfit > 0))
                fashionQualities.TryAdd(item.Outfit, item.Quality);
        return fashionQualities.GetValueOrDefault(FashionID, -1);
    }

    private BuildListInfo? FindBuilding(int build_type)
    {
        foreach (var building in Run.BuildList.AsSpan())
            if (building.BuildType == build_type)
                return building;
        return null;
    }
}
