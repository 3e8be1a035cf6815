namespace Screens.Equipment;

public sealed partial class EquipBGCtrl
{
    public void UpdateUpShow(int page)
    {
        if (equipdata is not null)
            ctrl?.UpdateUpShow(page);
    }

    public void DoWear() => ShowAdd(true);

    // Scripts call these, but there is nothing to do: MissAdd hides the question, the piece shows its own stars,
    // and the button follows what is worn.

    public void WearOver()
    {
    }

    public void SetStarShow(bool isShow)
    {
    }

    public void UpdateButtonEnable()
    {
    }
}
