using System.Numerics;

namespace Screens.Equipment;

/// <summary>Methods that several pages share for the places where the hero wears his equipment.</summary>
internal static class WornPlaces
{
    private const float FlightSeconds = 0.3f;

    /// <summary>Shows in each place the piece that is worn there.</summary>
    public static void ShowWorn(this List<EquipBGCtrl> slots)
    {
        Save.Equip_SetRefresh();
        foreach (var slot in slots)
            slot.Init(null);
        foreach (var worn in Save.mEquip.GetWearEquips().Select(static item => Save.GetEquipOneByDitem(item, isWear: true)))
            slots.Find(slot => slot.index == worn.WearIndex)?.Init(worn);
    }

    /// <summary>Raises places in their order, as far as gold and materials last.</summary>
    /// <param name="raisedPlaces">Is cleared, and gets the places that are raised.</param>
    public static void RaiseAll(this IEnumerable<EquipBGCtrl> slots, List<int> raisedPlaces)
    {
        raisedPlaces.Clear();
        var gold = (long)Save.CurrencyData[Currency.Gold];
        var usedMaterials = new Dictionary<int, int>();
        foreach (var slot in slots)
        {
            if (slot.equipdata is not { } worn)
                continue;
            for (var levelsLeft = CharUICtrl.GetCanUpgradeNum(worn, ref gold, usedMaterials); levelsLeft > 0; levelsLeft--)
                CharUICtrl.RaisePlace(worn, raisedPlaces);
        }
    }

    /// <summary>Takes the chosen item off if it is worn, else puts it on.</summary>
    public static void WearOrTakeOff(EquipOneCtrl? chosen, Action wear, Action takeOff)
    {
        if (chosen?.equipdata is { } equip)
            (equip.IsWear ? takeOff : wear)();
    }

    /// <summary>Whether the bag has room for a piece that is taken off. If not, a tip says so.</summary>
    public static bool CheckBagRoom()
    {
        if (Save.mEquip.equipbag_box.GetIdleNum() != 0)
            return true;
        TipsUIManager.Instance.ShowByTID("背包已满");
        return false;
    }

    /// <summary>Lets a piece fly to its place, and puts it on.</summary>
    /// <param name="flight">The steps that the flight belongs to.</param>
    /// <param name="flying">The cell that shows the piece during the flight.</param>
    public static Sequence Wear(this Sequence flight, EquipOneCtrl flying, LocalSave.EquipOne equip,
        Vector3 from, EquipBGCtrl slot, float size) => flight.Change(FlightSeconds, progress =>
    {
        flying.Transform.Position = Vector3.Lerp(from, slot.Transform.Position, progress);
        flying.Transform.LocalScale = new(size * (1 + 0.1f * progress));
    }).Call(() =>
    {
        slot.Init(equip);
        Save.EquipWear(equip, slot.index);
    });
}

/// <summary>Lights up places that were raised.</summary>
internal sealed class LevelEffects
{
    private const int RaisedEffect = 10008006;

    private readonly Dictionary<int, EffectLoader> loaders = [];

    public void Play(int index, Transform? parent)
    {
        if (!loaders.TryGetValue(index, out var effect))
        {
            effect = new();
            loaders[index] = effect;
        }

        effect.PlayUIEffect(RaisedEffect, parent);
    }

    public void Stop()
    {
        foreach (var effect in loaders.Values)
            effect.StopLoad();
    }
}
