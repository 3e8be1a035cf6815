using ClientLogic.Data;
using static Game.Save.LocalSave;

namespace Game.Save;

// What is worn in each place, and the skills that it gives.
public sealed partial class WornEquipment
{
    private DItemBox Box => isOther ? save.OtherBox : save.WornItems;

    /// <summary>The model of the hero's weapon; 0 without one.</summary>
    [IdOf("Weapon_weapon")] public int WeaponModel => Row(Box.GetItem(WornPlace.Weapon))?.EquiModelID ?? 0;

    /// <summary>The kind of the hero's weapon; 0 without one.</summary>
    [IdOf("Config_config")] public int WeaponKind => Row(Box.GetItem(WornPlace.Weapon))?.Type ?? 0;

    public List<int> ItemIds => [.. Items.Select(static piece => (int)piece.Item.ItemID)];

    /// <summary>The sum of the levels of all places in which something is worn. A place begins at level 1.</summary>
    public int TotalLevel => Items.Sum(piece => Box.GetLevel(piece.Place) + 1);

    /// <summary>The item in a place; an empty one for an empty place.</summary>
    public EquipOne ItemAt(int slot) => save.GetEquipOneByDitem(Box.GetItem(slot), isWear: true);

    /// <summary>
    /// How strong the worn pieces, their suits and the levels of their places make the hero, in the measure by which pieces are compared.
    /// </summary>
    public int Strength => Pieces.Sum(piece => PowerAt(piece.Place) + PowerOfLevel(piece.Place)) + PowerOfSuits;

    public int PowerAt(int slot) => Box.GetItem(slot) is { } item && item.IsValid() ? PowerOf(item) : 0;

    /// <summary>How strong a piece is with its gems: they stay in it when the hero takes it off.</summary>
    public static int PowerOf(DItem piece)
    {
        var place = Row(piece)?.Position ?? -1;
        return piece.GetEquipFight() + EquipData.GemsOf(piece).Sum(gem => WorthOf(Upgrades.ColorGem(gem) is { } coloured
            ? Goods_goods.GetGoodDatas(coloured.Attributes)
            : Tables.Gem_gem.GetAttributes(gem, place)));
    }

    /// <summary>The rows of what is worn.</summary>
    /// <param name="triedPiece">Replaces what is worn in its place; null for none.</param>
    public IEnumerable<Equip_equip> RowsWith(Equip_equip? triedPiece)
    {
        var worn = ItemIds.Select(Tables.Equip_equip.GetBeanById).OfType<Equip_equip>();
        return triedPiece is null ? worn : worn.Where(other => other.Position != triedPiece.Position).Append(triedPiece);
    }

    /// <summary>The part of the hero's strength that comes from the level of a place.</summary>
    private int PowerOfLevel(int slot) => WorthOf(Tables.Equip_LevelUp.GetBeanById(slot)?.AttributesAt(Box.GetLevel(slot)) ?? []);

    private int PowerOfSuits
    {
        get
        {
            var areSuitsEasier = HasEasierSuits(room: 0);
            var power = 0;
            foreach (var (suit, count) in PiecesBySuit)
                if (Tables.Equip_equipSult.GetBeanById(suit) is { } row)
                    foreach (var tier in row.Tiers.Where(tier => count >= PiecesNeeded(tier, areSuitsEasier)))
                        power += WorthOf(Goods_goods.GetGoodDatas(row.AttributesOf(tier)));
            return power;
        }
    }

    private static int WorthOf(IEnumerable<Goods_goods.GoodData> attributes) => (int)attributes
        .Sum(static attribute => Tables.EquipAttr_Fight.GetAttrFight(attribute.goodType) * attribute.value / (attribute.percent ? 100 : 1));

    public bool IsFree(int slot) => slot >= 0 && Box.GetItem(slot)?.IsValid() != true;

    /// <summary>The skills of the worn equipment and of its coloured gems.</summary>
    /// <param name="colorGemSkills">The skills of the coloured gems, with the levels of those gems.</param>
    public List<int> Skills(out Dictionary<int, int> colorGemSkills)
    {
        var skills = new List<int>();
        colorGemSkills = [];
        foreach (var (_, item) in Items)
        {
            skills.AddRange(Row(item)?.AdditionSkillIds ?? []);
            foreach (var gem in EquipData.GemsOf(item).Select(Upgrades.ColorGem).OfType<Equip_equip>())
                foreach (var skill in gem.AdditionSkillIds)
                {
                    skills.Add(skill);
                    colorGemSkills.TryAdd(skill, gem.StepLevel);
                }
        }

        return skills;
    }

    public static bool HasSkill(int equipID, int skillID) =>
        skillID > 0 && Tables.Equip_equip.GetBeanById(equipID)?.AdditionSkillIds.Contains(skillID) == true;

    /// <summary>Which pieces of suits some items are, each once: the place in the high byte, the suit in the low one.</summary>
    public static List<short> SuitPlaces(IEnumerable<int>? items) =>
    [
        .. (from id in items ?? []
            let row = Tables.Equip_equip.GetBeanById(id)
            where row is { SuitID: not -1 }
            select (short)((byte)row.Position << 8 | (byte)row.SuitID)).Distinct(),
    ];
}
