using ClientLogic.GameCommon;

namespace Game.Save;

/// <summary>The player's outfits: whether there is something to do about them.</summary>
public sealed partial class LocalSave
{
    /// <summary>Whether an outfit can be raised or promoted, or the player has never worn one.</summary>
    public bool HaveFashionRed()
    {
        if (!Village.HasHeroRoad())
            return false;
        var box = RunData.FashionBox;
        return CustomData[(int)CUSTOM_DATA_LIST_DEFINE.IsWearFashion] != 1 || box.FashionList.ToArray().Where(static fashion => fashion is { Key: > 0, Value: > 0 })
            .DistinctBy(static fashion => fashion.Key)
            .Any(fashion => LocalModelManager.Instance.Fashion_fashion.GetBeanById(fashion.Key) is { } row
                && (InitFashionLevelUpRed(row.LevelUpConsume, fashion.Value, GetLevel()) || GetFashionStage(fashion.Key) == 0 && InitFashionQualityUpRed(row.ComsumeLevelUp, fashion.Key)));
    }

    /// <summary>An outfit never gets above the level of its owner.</summary>
    public bool InitFashionLevelUpRed(Dictionary<int, List<RewardData>> costs, int level, int playerLevel) =>
        level < playerLevel && costs.TryGetValue(level, out var next) && next.TrueForAll(IsCovered);

    public bool InitFashionQualityUpRed(Dictionary<int, List<RewardData>> costs, int fashion) => costs.TryGetValue(0, out var promotion) && promotion.TrueForAll(IsCovered);

    /// <summary>The stage to which an outfit was promoted; 0 for one that was not.</summary>
    public int GetFashionStage(int fashion) =>
        RunData.FashionBox.FashionChildInfoList.ToArray().FirstOrDefault(child => child.FashionID == fashion && child.Quality > 0)?.Quality ?? 0;
}
