using ClientLogic.Data;
using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>What equipment, places, gems, stars and suits give to the hero, or to another player who is looked at.</summary>
public sealed partial class LocalSave
{
    private const int EquipPlaces = 8;
    private const int EasierSuits = 10069; // names the skill by which a suit needs fewer pieces

    public void Equip_Attribute2(SelfAttributeData sheet, bool IsOther)
    {
        foreach (var (place, item) in Pieces(IsOther))
            (IsOther ? new() { EquipID = (int)item.ItemID, WearIndex = place } : GetEquipOneByDitem(item, true)).EquipWear(sheet, item, 1);
    }

    public void EquipLevelWear(SelfAttributeData sheet, bool IsOther)
    {
        for (var place = 0; place < EquipPlaces; place++)
        {
            var stars = IsOther ? OtherBox.GetStar(place) : GetEquipStarLevel(place);
            if (stars > 0)
                foreach (var good in LocalModelManager.Instance.Equip_suit.GetBeanById(place + 1)?.At(stars) ?? [])
                    Give(sheet, good);
            // One's own level is looked up for whoever names none.
            if (IsOther && OtherBox.GetLevel(place) < 1)
                continue;
            foreach (var good in LocalModelManager.Instance.Equip_LevelUp.GetEquipAttributes(place, false, IsOther ? OtherBox.GetLevel(place) : -1))
                Give(sheet, good);
        }
    }

    public void EquipSuitWear(SelfAttributeData sheet, bool IsOther)
    {
        var gemShare = Math.Max(0, sheet.GemEnhancement.Value);
        foreach (var (place, item) in Pieces(IsOther).Where(piece => piece.Place < EquipPlaces))
        {
            foreach (var gem in EquipData.Gems(item))
                if (ColorGem(gem) is { } coloured)
                    foreach (var text in coloured.Attributes ?? [])
                        sheet.attribute.Excute(text);
                else
                    foreach (var good in LocalModelManager.Instance.Gem_gem.GetAttributes(gem, place))
                        Give(sheet, good, gemShare);
            if (Row(item) is { StarUpID: > 0 and var stars })
                foreach (var good in LocalModelManager.Instance.EquipStarUp.GetGoodDataList(stars, item.Star))
                    Give(sheet, good, sheet.GetUpPercent(place));
        }
    }

    /// <summary>How many pieces of each suit are worn.</summary>
    public Dictionary<int, int> EquipSuitList(SelfAttributeData sheet, bool IsOther) =>
        Pieces(IsOther).Select(piece => Row(piece.Item)?.SuitID ?? 0).Where(suit => suit > 0).CountBy(suit => suit).ToDictionary();

    public void EquipSuit_Attribute(SelfAttributeData sheet, bool IsOther)
    {
        var room = SuitRoom;
        foreach (var (suit, pieces) in EquipSuitList(sheet, IsOther))
            for (var tier = 2; tier <= 7 && pieces >= GetEquipSultNeedNum(tier, room); tier++)
                foreach (var text in LocalModelManager.Instance.Equip_equipSult.GetBeanById(suit)?.AttributesOf(tier) ?? [])
                    sheet.Excute(text, true);
    }

    /// <summary>How many pieces a tier of a suit needs: as many as its number, or fewer with a certain skill.</summary>
    public int GetEquipSultNeedNum(int tier, int room)
    {
        var skill = GameConfig.GetValue<int>(EasierSuits);
        if (skill <= 0 || tier <= 1 || SkillRow(skill) is not { } row || !IsWearHuaJieSkill(room))
            return tier;
        var first = row.GetInputParamInt(1, "SultReduce", 2);
        var second = row.GetInputParamInt(1, "SultReduce2", 6);
        return Math.Max(1, tier - (first > 1 && tier >= first ? 1 : 0) - (second > 1 && tier >= second ? 1 : 0));
    }

    /// <summary>Whether that skill is worn, or an artifact has it that works up to this room.</summary>
    public bool IsWearHuaJieSkill(int room)
    {
        var skill = GameConfig.GetValue<int>(EasierSuits);
        return skill > 0 && (mEquip.GetWearEquips().Exists(item => IsEquipHaveAdditionSkill((int)item.ItemID, skill)) || RunData.Artizan.UseArtizan.AsSpan().ToArray().Any(Helps));

        bool Helps(ArtizanSlotData used) => LocalModelManager.Instance.ArtizanLevel.GetBeanById(used.Slot) is { IsOpen: 1 } row
            && LocalModelManager.Instance.Artizan.GetBeanById(used.SlotUseID) is not null && GetArtizanData(used.SlotUseID) is { } artifact && artifact.ID == used.SlotUseID
            && (row.Rooms(isHeroMode, used.TopLevel) ?? 0) is var last && (last == -1 || last >= room)
            && IsEquipHaveAdditionSkill((int)artifact.ItemID, skill);
    }

    public bool IsEquipHaveAdditionSkill(int EquipID, int AdditionSkillID) =>
        AdditionSkillID > 0 && LocalModelManager.Instance.Equip_equip.GetBeanById(EquipID)?.AdditionSkillIds.Contains(AdditionSkillID) == true;

    /// <summary>The skills of the worn equipment and of its coloured gems, and the levels of the latter.</summary>
    public List<int> Equip_GetSkills(out Dictionary<int, int> colorGemSkills)
    {
        var skills = new List<int>();
        colorGemSkills = [];
        foreach (var item in mEquip.GetWearEquips())
        {
            skills.AddRange(Row(item)?.AdditionSkillIds ?? []);
            foreach (var gem in EquipData.Gems(item).Select(ColorGem).OfType<Equip_equip>())
                foreach (var skill in gem.AdditionSkillIds)
                {
                    skills.Add(skill);
                    colorGemSkills.TryAdd(skill, gem.StepLevel);
                }
        }

        return skills;
    }

    /// <summary>Pets give nothing by their places.</summary>
    public void BabySoltWear(SelfAttributeData sheet, bool IsOther)
    {
    }

    /// <summary>The room that suits count, for artifacts that complete them only for some rooms; 0 outside of a battle.</summary>
    public int SuitRoom => IsInBattle && mBattleIn is { } run ? run.RoomID + (run.Battle_Room_ID < 0 ? 1 : 0) : 0;

    private static void Give(SelfAttributeData sheet, Goods_goods.GoodData good, float share = 0)
    {
        good.value = MathF.Truncate(good.value * (1 + share));
        sheet.attribute.Excute(good);
    }

    /// <summary>The worn pieces with their places; of another player only those that the hero wears.</summary>
    private IEnumerable<(int Place, DItem Item)> Pieces(bool isOther) =>
        (isOther ? OtherBox.GetItemList().Take(EquipPlaces) : Worn.GetItemList()).Index().Where(piece => Row(piece.Item) is not null);
}
