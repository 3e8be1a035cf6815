namespace Game.Save;

/// <summary>Offers for money. None is made yet, and what would wake one up does nothing.</summary>
public sealed partial class LocalSave
{
    // LATER: which paid features the server shows, packs and their times, and offers that answer to what the player does

    /// <summary>Whether anything is sold for money.</summary>
    public bool IsShowCharge() => false;

    public void PreciseGiftActive(string condition, int value)
    {
    }

    public void ActivePreciseGift()
    {
    }

    public void ActiveWeekDieGift(int station_type, int die_count, int week)
    {
    }

    public void AwakeLimitGiftBuild(int BuildType, int BuildLevel)
    {
    }

    public void AwakeLimitGiftEquip(int EquipID)
    {
    }

    public void AwakeLimitGiftArtizan(int SlotIndex, int SlotLevel)
    {
    }

    public void CleanBuLuoGift()
    {
    }
}
