namespace Screens.Tribe;

/// <summary>Houses that have grown, and are named in a window that is open anyway. Without one, each would open a window of its own.</summary>
public sealed class GrownHouses
{
    private readonly HashSet<int> houses = [];

    /// <summary>Names them with their new levels; empty when there are none.</summary>
    public string Words => houses.Count > 0 ? Text("同时竣工", Amounts.List(houses.Select(NameWithLevel))) : "";

    public bool Contains(int building) => houses.Contains(building);

    /// <summary>Forgets the houses that the window has named the last time it was open.</summary>
    public void Clear() => houses.Clear();

    /// <summary>Takes those that wait to be celebrated.</summary>
    /// <param name="celebrated">A house that the window celebrates already.</param>
    public void Take(int celebrated = -1)
    {
        houses.UnionWith(Celebrations.TakeGrown());
        houses.Remove(celebrated);
    }

    private static string NameWithLevel(int building) => $"{Text($"Tribe_{building}")} {Save.GetBuildData(building).Level}";
}
