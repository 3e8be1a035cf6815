using ClientLogic.Data;

namespace Game.Save;

/// <summary>The outfit that the hero wears for the rest of a season battle.</summary>
public sealed partial class LocalSave
{
    /// <summary>The outfit's id; -1 for none.</summary>
    public int SaiJiFashionID = -1;

    public int SaiJiFashionLv = 1, SaiJiFashionCharIndex;

    public void CleanSaiJiFashionInfo() => SetSaiJiFashionInfo(id: -1, level: 1, charID: 0);

    /// <summary>Chooses the outfit that the hero wears after his revival.</summary>
    public void SetSaiJiFashionInfo(int id, int level, int charID)
    {
        SaiJiFashionID = id;
        SaiJiFashionLv = level;
        SaiJiFashionCharIndex = charID;
    }

    /// <summary>The player's outfits that were not worn in this run.</summary>
    public IReadOnlyList<DGameKeyValue> GetUnwornFashions()
    {
        var used = BattleIn?.mUsedFashionIDList ?? [];
        return [.. RunData.FashionBox.FashionList.ToArray()
            .Where(fashion => fashion.Key >= 0 && !used.Contains(fashion.Key)).DistinctBy(static fashion => fashion.Key)];
    }

    public bool IsShowSelectFashion(int needNum) => GetUnwornFashions().Count >= Math.Max(1, needNum);
}
