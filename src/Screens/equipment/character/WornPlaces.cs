using System.Numerics;

namespace Screens.Equipment;

/// <summary>What all pages do with the places where the hero wears his pieces.</summary>
internal static class WornPlaces
{
    private const float FlightSeconds = 0.3f;

    /// <summary>Shows in each place what is worn there.</summary>
    public static void ShowWorn(this List<EquipBGCtrl> slots)
    {
        Save.Equip_SetRefresh();
        foreach (var slot in slots)
            slot.Init(null);
        foreach (var worn in Save.mEquip.GetWearEquips().Select(static item => Save.GetEquipOneByDitem(item, true)))
            slots.Find(slot => slot.index == worn.WearIndex)?.Init(worn);
    }

    /// <summary>Raises them as far as gold and materials reach, the first ones first.</summary>
    /// <param name="raised">Becomes the list of places that rise.</param>
    public static void Raise(this IEnumerable<EquipBGCtrl> slots, List<int> raised)
    {
        raised.Clear();
        var gold = (long)Save.CurrencyData[Currency.Gold];
        var taken = new Dictionary<int, int>();
        foreach (var slot in slots)
        {
            if (slot.equipdata is not { } worn)
                continue;
            for (var left = CharUICtrl.GetCanUpgradeNum(worn, ref gold, taken); left > 0; left--)
                CharUICtrl.RaisePlace(worn, raised);
        }
    }

    /// <summary>Takes off what is worn, and wears what is not.</summary>
    public static void WearOrTakeOff(EquipOneCtrl? chosen, Action wear, Action takeOff)
    {
        if (chosen?.equipdata is { } equip)
            (equip.IsWear ? takeOff : wear)();
    }

    /// <summary>Whether the bag can take a piece back; the player reads it when it cannot.</summary>
    public static bool HasBagRoom()
    {
        if (Save.mEquip.equipbag_box.GetIdleNum() != 0)
            return true;
        TipsUIManager.Instance.ShowByTID("背包已满");
        return false;
    }

    /// <summary>A piece flies to its place and is worn there.</summary>
    /// <param name="flight">The steps of a page, which end with it, or those that go on without it.</param>
    /// <param name="flying">The cell that shows it meanwhile.</param>
    public static Sequence Wear(this Sequence flight, EquipOneCtrl flying, LocalSave.EquipOne equip,
        Vector3 from, EquipBGCtrl slot, float size) => flight.Change(FlightSeconds, part =>
    {
        flying.Transform.Position = Vector3.Lerp(from, slot.Transform.Position, part);
        flying.Transform.LocalScale = new(size * (1 + 0.1f * part));
    }).Call(() =>
    {
        slot.Init(equip);
        Save.EquipWear(equip, slot.index);
    });
}

/// <summary>Lights up the places that have risen.</summary>
internal sealed class LevelEffects
{
    private const int Effect = 10008006;

    private readonly Dictionary<int, EffectLoader> loaders = [];

    public void Play(int index, Transform? parent)
    {
        if (!loaders.TryGetValue(index, out var effect))
            loaders[index] = effect = new();
        effect.PlayUIEffect(Effect, parent);
    }

    public void Stop()
    {
        foreach (var effect in loaders.Values)
            effect.StopLoad();
    }
}
