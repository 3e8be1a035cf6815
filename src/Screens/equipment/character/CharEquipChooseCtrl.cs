namespace Screens.Equipment;

/// <summary>Remembers which item the player has chosen on a page.</summary>
[ForScripts]
public sealed class CharEquipChooseCtrl : Component
{
    private string? uniqueid;
    private int wearindex, mIndex;
    private bool bShow;

    public LocalSave.EquipOne? equipdata { get; private set; }

    public void Init(LocalSave.EquipOne equip)
    {
        bShow &= !string.IsNullOrEmpty(uniqueid) && uniqueid == equip.UniqueID && wearindex == equip.WearIndex;
        (uniqueid, equipdata, wearindex) = (equip.UniqueID, equip, equip.WearIndex);
    }

    public void SetIndex(int index) => mIndex = index;

    public int GetIndex() => mIndex;

    public bool GetShow() => bShow;

    // The information window has taken over what the chooser itself once showed.
    public void Show(bool show)
    {
    }

    public void ChangeShow() => Show(!bShow);

    public void Miss()
    {
    }

    public void UpdateNet()
    {
    }

    public void OnLanguageChange()
    {
    }
}

/// <summary>The player's bag on the page of his hero.</summary>
public sealed class CharUIScrollInfinity : InfinityBase<EquipOneCtrl>;
