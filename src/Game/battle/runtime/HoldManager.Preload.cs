using Game.Save;

namespace Game.Battle;

/// <summary>Fills the battle's pools room by room, so that nothing has to be made in the middle of a fight.</summary>
public sealed partial class HoldManager
{
    private int mPreLoadCount = -1;

    /// <summary>Applies a row of table Preload_load, once a battle and only in rising order.</summary>
    public void PreLoad(int id)
    {
        if (mPreLoadCount >= id || LocalSave.Instance.GetTableRowData("Preload_load", id) is null)
            return;
        mPreLoadCount = id;
        // SOON bullets, goods, atlases
    }
}
