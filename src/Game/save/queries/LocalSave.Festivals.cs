namespace Game.Save;

/// <summary>Festivals put currencies of their own in the place of others.</summary>
public sealed partial class LocalSave
{
    private const int KiteFestival = 19, DrumFestival = 50;

    /// <summary>Both great festivals count the same three goods, which look different in the second one.</summary>
    public int GetFestivalCurrencyType(int CurrencyType) => CurrencyType is >= 20 and <= 22 && !IsCarnivalOpen(KiteFestival) && IsCarnivalOpen(DrumFestival) ? CurrencyType + 17 : CurrencyType;
}
