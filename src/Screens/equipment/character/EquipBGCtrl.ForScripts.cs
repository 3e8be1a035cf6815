namespace Screens.Equipment;

public sealed partial class EquipBGCtrl
{
    public void UpdateUpShow(int page)
    {
        if (equipdata is not null)
            ctrl?.UpdateUpShow(page);
    }

    public void DoWear() => ShowAdd(true);

    // Whoever stops asking calls MissAdd; stars stand on the piece itself, and the button follows what is worn.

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
