using ClientLogic.Data;
using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Whether there is something to do about the equipment: what the marks on its buttons say.</summary>
public sealed class Upgrades(LocalSave save)
{
    /// <summary>Journeys by which stages of equipment come before their own.</summary>
    public static int EarlierStages => Math.Max(0, GameConfig.GetValue<int>(Tuning.EarlierStages));

    /// <summary>Experienced players choose by themselves.</summary>
    public bool HasBetter()
    {
        if (save.RunData.GetMaxWeeks(Station.Story) >= GameConfig.GetValue<int>(Tuning.ExperiencedFrom) - 1)
            return false;
        var worn = save.Wearing();
        return save.GetHaveEquips(false).Exists(IsBetter);

        bool IsBetter(DItem item)
        {
            if (LocalSave.Row(item) is not { } row || row.Position == WornPlace.Weapon && row.Type != worn.WeaponKind)
                return false;
            var power = worn.PowerAt(row.Position);
            return power > 0 && power < item.GetEquipFight();
        }
    }

    /// <summary>Whether the next star can be paid, or behind the last one the next stage. A stage takes no gems along.</summary>
    public bool CanRaise(LocalSave.EquipOne? equipone)
    {
        if (equipone is not { DItemData: { Star: >= 0 } item, data: { } row }
            || LocalModelManager.Instance.EquipStarUp.GetBeanById(row.StarUpID) is not { } stars)
            return false;
        if (item.Star < stars.MaxStarNum)
            return stars.StarUpComd.TryGetValue(item.Star, out var stardust) && save.CurrencyData[Currency.Stardust] >= stardust;
        return row.StageUpID > 0 && save.RunData.GetMaxWeeks(Station.Story) + EarlierStages >= row.StepLevel
            && !LocalSave.EquipData.Gems(item).Any() && stars.StageUpComd.TrueForAll(save.IsCovered);
    }

    public bool HasStar() => save.mEquip.GetWearEquips().Exists(item => CanRaise(save.GetEquipOneByDitem(item, true)));

    /// <summary>A gem lies in the bag, and a socket is empty.</summary>
    public bool HasGem() => save.GetProps((int)EquipType.eGem, false).Count > 0 && save.mEquip.GetWearEquips()
        .Exists(item => item.ItemSlots.ItemIDList.GetBuf().Take(item.ItemSlots.OpenSlotNum).Contains(uint.MaxValue));

    /// <param name="type">A kind of gem, or 0 for all.</param>
    public bool CanCombineGems(int type)
    {
        var table = LocalModelManager.Instance.ItemCompound;
        var recipes = type == 0 ? table.GetAllGemList() : table.GetGemListByType(type);
        var forge = save.GetBuildData(Building.Forge).Level;
        return recipes.Exists(recipe => recipe.Type == 0 && forge >= recipe.LockBuildLv
            && recipe.CostGoldDict.All(cost => save.CurrencyData[cost.Key] >= cost.Value)
            && LocalModelManager.Instance.Equip_equip.GetBeanById(recipe.MaterialID) is not null
            && Held(recipe.MaterialID) >= recipe.MaterialNum);
    }

    /// <summary>The kinds of coloured gems that the hero wears.</summary>
    public List<int> ColouredGems() =>
        [.. save.mEquip.GetWearEquips().SelectMany(LocalSave.EquipData.Gems)
            .Select(ColorGem).OfType<Equip_equip>().Select(gem => gem.Type).Distinct()];

    /// <summary>A beginner's battle has to give the first piece of equipment.</summary>
    public bool MustDropFirst() =>
        GameLogic.Hold.Guide.mEquip.process <= 0 && save.GetHaveEquips(true).Count <= 1
            && GameLogic.Hold.BattleData.GetEquips().Count == 0 && save.SaveExtra.Get_Equip_Drop();

    internal static Equip_equip? ColorGem(int gem) =>
        LocalModelManager.Instance.Equip_equip.GetBeanById(gem) is { Type: > 3 } row ? row : null;

    private int Held(int item) => save.GetPropByID(item)?.Count ?? 0;
}
