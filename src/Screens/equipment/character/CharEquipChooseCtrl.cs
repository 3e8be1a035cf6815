namespace Screens.Equipment;

/// <summary>Remembers which item the player has chosen on a page.</summary>
[ForScripts]
public sealed class CharEquipChooseCtrl : Component
{
    private string? uniqueID;
    private int wearIndex, index;
    private bool isShown;

    public LocalSave.EquipOne? equipdata { get; private set; }

    public void Init(LocalSave.EquipOne equip)
    {
        isShown &= !string.IsNullOrEmpty(uniqueID) && uniqueID == equip.UniqueID && wearIndex == equip.WearIndex;
        uniqueID = equip.UniqueID;
        equipdata = equip;
        wearIndex = equip.WearIndex;
    }

    public void SetIndex(int index) => this.index = index;

    public int GetIndex() => index;

    public bool GetShow() => isShown;

    // From here on nothing happens: the window that describes an item shows what this component once did. Scripts still call it.
    public void Show(bool isShown)
    {
    }

    public void ChangeShow() => Show(!isShown);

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
