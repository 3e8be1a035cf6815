using ClientLogic.Data;

namespace Game.Save;

/// <summary>The look that a season battle has lent to the hero.</summary>
public sealed partial class LocalSave
{
    /// <summary>-1 for none.</summary>
    public int SaiJiFashionID = -1;

    public int SaiJiFashionLv = 1, SaiJiFashionCharIndex;

    public void CleanSaiJiFashionInfo() => (SaiJiFashionID, SaiJiFashionLv, SaiJiFashionCharIndex) = (-1, 1, 0);

    /// <summary>Chooses what the hero puts on when he gets up again.</summary>
    public void SetSaiJiFashionInfo(int id, int level, int charID) =>
        (SaiJiFashionID, SaiJiFashionLv, SaiJiFashionCharIndex) = (id, level, charID);

    /// <summary>The player's outfits that were not worn in this run.</summary>
    public IReadOnlyList<DGameKeyValue> GetFreshFashions()
    {
        var used = BattleIn?.mUsedFashionIDList ?? [];
        return [.. RunData.FashionBox.FashionList.ToArray()
            .Where(fashion => fashion.Key >= 0 && !used.Contains(fashion.Key)).DistinctBy(static fashion => fashion.Key)];
    }

    public bool IsShowSelectFashion(int needNum) => GetFreshFashions().Count >= Math.Max(1, needNum);
}
