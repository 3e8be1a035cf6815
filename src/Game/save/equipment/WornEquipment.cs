using ClientLogic.Data;
using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Gives the hero the attributes of his equipment, its places, gems, stars and suits. It also serves for another player.</summary>
public sealed partial class WornEquipment(LocalSave save, bool isOther)
{
    /// <summary>The highest tier of a suit.</summary>
    public const int LastSuitTier = 7;

    private const int SlotCount = 8;

    /// <summary>Stands for the level of the player's own place.</summary>
    private const int OwnLevel = -1;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>What is worn, with its places. Of another player it is only what the hero wears, not the pets.</summary>
    private IEnumerable<(int Place, DItem Item)> Items
    {
        get
        {
            var items = isOther ? save.OtherBox.GetItemList().Take(SlotCount) : save.WornItems.GetItemList();
            return items.Index().Where(static piece => piece.Item.IsValid());
        }
    }

    private IEnumerable<(int Place, DItem Item)> Pieces => Items.Where(static piece => LocalSave.Row(piece.Item) is not null);

    /// <summary>The number of the current room; 0 outside of a battle. Some artifacts only complete suits up to a certain room.</summary>
    public int Room
    {
        get
        {
            if (!LocalSave.IsInBattle || save.BattleIn is not { } run)
                return 0;
            return run.Battle_Room_ID < 0 ? run.RoomID + 1 : run.RoomID;
        }
    }

    /// <summary>How many pieces of each suit are worn.</summary>
    public Dictionary<int, int> PiecesBySuit =>
        Pieces.Select(static piece => LocalSave.Row(piece.Item)?.SuitID ?? 0)
            .Where(static suit => suit > 0).CountBy(static suit => suit).ToDictionary();

    public void AddItemAttributes(SelfAttributeData sheet)
    {
        foreach (var (slot, item) in Pieces)
        {
            var piece = isOther
                ? new LocalSave.EquipOne { EquipID = (int)item.ItemID, WearIndex = slot }
                : save.GetEquipOneByDitem(item, isWear: true);
            piece.EquipWear(sheet, item, levelNum: 1);
        }
    }

    /// <summary>Gives what the levels and stars of the places bring, whatever is worn there.</summary>
    public void AddPlaceAttributes(SelfAttributeData sheet)
    {
        for (var slot = 0; slot < SlotCount; slot++)
        {
            var stars = isOther ? save.OtherBox.GetStar(slot) : save.GetEquipStarLevel(slot);
            if (stars > 0)
                foreach (var attribute in Tables.Equip_suit.GetBeanById(slot + 1)?.AttributesAt(stars) ?? [])
                    AddAttribute(sheet, attribute);
            var level = isOther ? save.OtherBox.GetLevel(slot) : OwnLevel;
            if (isOther && level < 1)
                continue;
            foreach (var attribute in Tables.Equip_LevelUp.GetEquipAttributes(slot, isNext: false, level))
                AddAttribute(sheet, attribute);
        }
    }

    public void AddGemAttributes(SelfAttributeData sheet)
    {
        var gemShare = Math.Max(0, sheet.GemEnhancement.Value);
        foreach (var (slot, item) in Pieces.Where(static piece => piece.Place < SlotCount))
        {
            foreach (var gem in LocalSave.EquipData.GemsOf(item))
                if (Upgrades.ColorGem(gem) is { } coloured)
                    foreach (var text in coloured.Attributes ?? [])
                        sheet.attribute.Excute(text);
                else
                    foreach (var attribute in Tables.Gem_gem.GetAttributes(gem, slot))
                        AddAttribute(sheet, attribute, gemShare);
            if (LocalSave.Row(item) is { StarUpID: > 0 } row)
                foreach (var attribute in Tables.EquipStarUp.GetGoodDataList(row.StarUpID, item.Star))
                    AddAttribute(sheet, attribute, sheet.GetUpPercent(slot));
        }
    }

    public void AddSuitAttributes(SelfAttributeData sheet)
    {
        var room = Room;
        foreach (var (suit, pieces) in PiecesBySuit)
            for (var tier = 2; tier <= LastSuitTier && pieces >= PiecesNeeded(tier, room); tier++)
                foreach (var text in Tables.Equip_equipSult.GetBeanById(suit)?.AttributesOf(tier) ?? [])
                    sheet.Excute(text, isAdd: true);
    }

    /// <summary>How many pieces a tier of a suit needs: as many as its number, or fewer with the skill for easier suits.</summary>
    public int PiecesNeeded(int tier, int room) => PiecesNeeded(tier, HasEasierSuits(room));

    private static int PiecesNeeded(int tier, bool areSuitsEasier)
    {
        var skill = GameConfig.GetValue<int>(Tuning.EasierSuitsSkill);
        if (!areSuitsEasier || tier <= 1 || Tables.Skill_skill.GetBeanById(skill) is not { } row)
            return tier;
        var firstEasedTier = row.GetInputParamInt(1, "SultReduce", 2);
        var secondEasedTier = row.GetInputParamInt(1, "SultReduce2", 6);
        var pieces = tier;
        if (firstEasedTier > 1 && tier >= firstEasedTier)
            pieces--;
        if (secondEasedTier > 1 && tier >= secondEasedTier)
            pieces--;
        return Math.Max(1, pieces);
    }

    /// <summary>Whether a worn piece has the skill for easier suits, or an artifact has it that works up to this room.</summary>
    public bool HasEasierSuits(int room)
    {
        var skill = GameConfig.GetValue<int>(Tuning.EasierSuitsSkill);
        var workshop = (isOther ? save.OtherPlayer.RunData : save.RunData).Artizan;
        return skill > 0
            && (ItemIds.Exists(item => HasSkill(item, skill)) || workshop.UseArtizan.AsSpan().ToArray().Any(Helps));

        bool Helps(ArtizanSlotData artifactSlot)
        {
            if (Tables.ArtizanLevel.GetBeanById(artifactSlot.Slot) is not { IsOpen: 1 } row
                || Tables.Artizan.GetBeanById(artifactSlot.SlotUseID) is null)
                return false;
            if (workshop.Artizan.FirstOrNull(artifact => artifact.ID == artifactSlot.SlotUseID) is not { } artifact)
                return false;
            var lastRoom = row.RoomCount(save.IsHeroMode(), artifactSlot.TopLevel) ?? 0;
            return (lastRoom == -1 || lastRoom >= room) && HasSkill((int)artifact.ItemID, skill);
        }
    }

    /// <param name="share">How much more it gives: 0.1 for a tenth.</param>
    private static void AddAttribute(SelfAttributeData sheet, Goods_goods.GoodData attribute, float share = 0)
    {
        attribute.value = MathF.Truncate(attribute.value * (1 + share));
        sheet.attribute.Excute(attribute);
    }
}
