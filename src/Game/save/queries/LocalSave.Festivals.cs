namespace Game.Save;

/// <summary>Festivals put currencies of their own in the place of others.</summary>
public sealed partial class LocalSave
{
    // LATER: the currencies of the running festival
    public int GetFestivalCurrencyType(int currency) => currency;
}
