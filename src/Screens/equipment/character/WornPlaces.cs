using System.Numerics;

namespace Screens.Equipment;

/// <summary>What all pages do with the places where the hero wears his pieces.</summary>
internal static class WornPlaces
{
    private const float Flight = 0.3f;

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>Shows in each place what is worn there.</summary>
    public static void ShowWorn(this List<EquipBGCtrl> places)
    {
        Save.Equip_SetRefresh();
        foreach (var place in places)
            place.Init(null);
        foreach (var worn in Save.mEquip.GetWearEquips().Select(static item => Save.GetEquipOneByDitem(item, true)))
            places.Find(place => place.index == worn.WearIndex)?.Init(worn);
    }

    /// <summary>Raises them as far as gold and materials reach, the first ones first.</summary>
    /// <param name="raised">Notes which.</param>
    public static void Raise(this IEnumerable<EquipBGCtrl> places, List<int> raised)
    {
        raised.Clear();
        var (gold, taken) = ((long)Save.CurrencyData[Currency.Gold], new Dictionary<int, int>());
        foreach (var place in places)
            for (var left = place.equipdata is { } worn ? CharUICtrl.GetCanUpgradeNum(worn, ref gold, taken) : 0; left > 0; left--)
                CharUICtrl.RaisePlace(place.equipdata!, raised);
    }

    /// <summary>A piece flies to its place and is worn there.</summary>
    /// <param name="flight">Ends with its page, or goes on without it.</param>
    /// <param name="flying">The cell that shows it meanwhile.</param>
    public static Sequence Wear(this Sequence flight, EquipOneCtrl flying, LocalSave.EquipOne equip, Vector3 from, EquipBGCtrl place, float size) => flight.Change(Flight, part =>
    {
        flying.Transform.Position = Vector3.Lerp(from, place.Transform.Position, part);
        flying.Transform.LocalScale = new(size * (1 + 0.1f * part));
    }).Call(() =>
    {
        place.Init(equip);
        Save.EquipWear(equip, place.index);
    });
}
