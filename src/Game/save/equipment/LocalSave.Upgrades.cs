using ClientLogic.Data;
using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Whether there is something to do about the equipment: what the marks on its buttons say.</summary>
public sealed partial class LocalSave
{
    private const int StarEssence = 16;

    /// <summary>Journeys by which stages of equipment come before their own.</summary>
    public static int EarlierStages => Math.Max(0, GameConfig.GetValue<int>(Tuning.EarlierStages));

    /// <summary>Experienced players choose by themselves.</summary>
    public bool CanWearBetterEquip() =>
        RunData.GetMaxWeeks(0) < GameConfig.GetValue<int>(Tuning.ExperiencedFrom) - 1 && GetHaveEquips(false).Exists(item => Row(item) is { } row
            && (row.Position != 0 || row.Type == GetWearEquipType(0)) && GetWearEquipFight(row.Position) is > 0 and var worn && worn < item.GetEquipFight());

    /// <summary>Whether the next star can be paid, or behind the last one the next stage. A stage takes no gems along.</summary>
    public bool EquipCanStarUp(EquipOne? equipone)
    {
        if (equipone is not { DItemData: { Star: >= 0 } item, data: { } row } || LocalModelManager.Instance.EquipStarUp.GetBeanById(row.StarUpID) is not { } stars)
            return false;
        if (item.Star < stars.MaxStarNum)
            return stars.StarUpComd.TryGetValue(item.Star, out var essence) && CurrencyData[StarEssence] >= essence;
        return row.StageUpID > 0 && RunData.GetMaxWeeks(0) + EarlierStages >= row.StepLevel && !EquipData.Gems(item).Any() && stars.StageUpComd.TrueForAll(IsCovered);
    }

    public bool IsHaveCanStarUpEquip() => mEquip.GetWearEquips().Exists(item => EquipCanStarUp(GetEquipOneByDitem(item, true)));

    /// <summary>A gem lies in the bag, and a socket is empty.</summary>
    public bool EquipCanWearGem() => GetProps((int)EquipType.eGem, false).Count > 0 && mEquip.GetWearEquips()
        .Exists(item => item.ItemSlots.ItemIDList.GetBuf().Take(item.ItemSlots.OpenSlotNum).Contains(uint.MaxValue));

    /// <param name="type">A kind of gem, or 0 for all.</param>
    public bool IsGemCanCombine(int type)
    {
        var recipes = LocalModelManager.Instance.ItemCompound;
        var forge = GetBuildData(Building.Forge).Level;
        return (type == 0 ? recipes.GetAllGemList() : recipes.GetGemListByType(type)).Exists(recipe => recipe.Type == 0 && forge >= recipe.LockBuildLv
            && recipe.CostGoldDict.All(cost => CurrencyData[cost.Key] >= cost.Value)
            && LocalModelManager.Instance.Equip_equip.GetBeanById(recipe.MaterialID) is not null && Held(recipe.MaterialID) >= recipe.MaterialNum);
    }

    /// <summary>The kinds of coloured gems that the hero wears.</summary>
    public List<int> GetWearColorGemTypeList() =>
        [.. mEquip.GetWearEquips().SelectMany(EquipData.Gems).Select(ColorGem).OfType<Equip_equip>().Select(gem => gem.Type).Distinct()];

    /// <summary>A beginner's battle has to give the first piece of equipment.</summary>
    public bool GetEquipGuide_mustdrop() =>
        GameLogic.Hold.Guide.mEquip.process <= 0 && GetHaveEquips(true).Count <= 1 && GameLogic.Hold.BattleData.GetEquips().Count == 0 && SaveExtra.Get_Equip_Drop();

    internal static Equip_equip? ColorGem(int gem) => LocalModelManager.Instance.Equip_equip.GetBeanById(gem) is { Type: > 3 } row ? row : null;

    private int Held(int item) => GetPropByID(item)?.Count ?? 0;
}
