namespace Game.Save;

/// <summary>The look that a season battle has lent to the hero.</summary>
public sealed partial class LocalSave
{
    /// <summary>-1 for none.</summary>
    public int SaiJiFashionID = -1;

    public int SaiJiFashionLv = 1, SaiJiFashionCharIndex;

    public void CleanSaiJiFashionInfo() => (SaiJiFashionID, SaiJiFashionLv, SaiJiFashionCharIndex) = (-1, 1, 0);

    // LATER: the choice between the looks that a season still allows
    public bool IsShowSelectFashion(int NeedNum) => false;
}
