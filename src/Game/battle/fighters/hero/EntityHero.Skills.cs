/*
 * Installs the skills that the hero brings into a battle from equipment, artifacts and
 * punishments, and prepares the record of skills for the pets. StartInit runs InitEquipSkills
 * first, because InitSkillList later reads the equipSkills it fills, along with IsCardSkill, to
 * keep owned skills off the turntable. Artifact skills are looked up from the run's saved places
 * and installed after those of the equipment. Punishments come last, and only in the secret realm.
 */
using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.App;
using Game.Save;

namespace Game.Battle;

/// <summary>Skills that the player's equipment, artifacts, pets and the gods' punishments give the hero.</summary>
public partial class EntityHero
{
    /// <summary>The skill that has to be installed before all others.</summary>
    private const int StartingSkill = 1009581;

    /// <summary>
    /// Levels by skill ID; a skill without an entry is installed at level 1.
    /// </summary>
    private Dictionary<int, int> colorGemSkills = [];
    private List<int> equipSkills = [];

    public void InitEquipSkills()
    {
        equipSkills = Save.Equipment().Skills(out colorGemSkills);
        var artifacts = GetArtifactSkills();
        // This one goes in at level 1 whatever colorGemSkills holds for it, and the loop below
        // skips it so that it is not added twice.
        if (equipSkills.Contains(StartingSkill))
            AddSkillOverLying(StartingSkill, skillLevel: 1);
        foreach (var skill in equipSkills)
            if (skill != StartingSkill)
                AddSkillOverLying(skill, colorGemSkills.GetValueOrDefault(skill, 1));
        foreach (var (slot, skills) in artifacts)
            AddArtizanSkillOverLying(skills, skillLevel: 1, slot);
        Notice.Send(NotifyConst.On_Battle_ShenQi_Update_OnCall);
    }

    /// <summary>
    /// Gives a newly made record, not null, when the ID is unknown, so callers must check its
    /// content.
    /// </summary>
    public ArtizanEquipData GetArtizanData(int artizanID)
    {
        foreach (var artifact in Save.RunData.Artizan.Artizan.AsSpan())
            if (artifact.ID == artizanID)
                return artifact;
        return new();
    }

    /// <summary>Does nothing: cards act through the player's attributes.</summary>
    public void InitCards()
    {
    }

    /// <inheritdoc cref="InitCards"/>
    [ForScripts]
    public void InitCard(LocalSave.CardOne card)
    {
    }

    public bool IsCardSkill(int skillId)
    {
        // A card without a row yields null, which equals no skill ID, so it is passed over.
        foreach (var card in Save.Talents.LearntCards())
            if (LocalModelManager.Instance.Skill_slotout.GetBeanById(card.CardID)?.SkillID == skillId)
                return true;
        return false;
    }

    /// <summary>The gods' punishments that the player has accepted for the secret realm.</summary>
    public void InitPunishSkill()
    {
        if (Run.Station != STATION_TYPE.SECRET)
            return;
        foreach (var god in LogicClientConfig.Instance.GetTable("Skill_gods")?.AllData ?? [])
        {
            var punish = GetGameRunPunish(god.GetInt("ID", -1));
            if (punish != 0)
                AddSkillOverLying(god.GetInt("SkillID", -1), RunPrices.PunishmentLevel(god, punish));
        }
    }

    /// <summary>
    /// The last matching entry with a value of 1 or more wins; 0 means no punishment. With values
    /// 2, 0 and 3 for one god, the result is 3.
    /// </summary>
    public int GetGameRunPunish(int id)
    {
        var value = 0;
        foreach (var punish in Save.RunData.SkillGodsList.AsSpan())
            if (punish.Key == id && punish.Value >= 1)
                value = punish.Value;
        return value;
    }

    public void InitBabySkills()
    {
        // Skills that are given once in a run note how much of them is left; below 0 they are used up.
        if (Save.Resumption.CheckOffer())
            Save.BattleIn?.mFilterSkill.RemoveAll(static skill => Save.Notes[$"SkillAlone{skill}"] >= 0);
        else
            Save.BattleIn?.ClearFilterSkill();
        GameLogic.SelfAttribute.InitBabies(isCombat: true);
    }

    /// <summary>The skills of the artifacts in use, by their place.</summary>
    private Dictionary<int, List<int>> GetArtifactSkills()
    {
        var skillsOfSlots = new Dictionary<int, List<int>>();
        foreach (var slot in Save.RunData.Artizan.UseArtizan.AsSpan())
        {
            // The highest ushort marks a place with no artifact. A filled place still counts only
            // if its row says it is open.
            var isEmpty = slot.SlotUseID == ushort.MaxValue;
            if (isEmpty || LocalModelManager.Instance.ArtizanLevel.GetBeanById(slot.Slot) is not { IsOpen: 1 })
                continue;
            var skills = GetSkillsOfArtifact(slot.SlotUseID);
            if (skills.Count > 0)
                skillsOfSlots[slot.Slot] = skills;
        }

        return skillsOfSlots;
    }

    private List<int> GetSkillsOfArtifact(int artizanID)
    {
        var tables = LocalModelManager.Instance;
        var artifact = GetArtizanData(artizanID);
        // An artifact gives skills only if it has an item and its row names a non-empty equipment
        // set; a resting one gives none.
        var isMade = artifact.ItemID != uint.MaxValue && tables.Artizan.GetBeanById(artizanID)?.EquipSet is { Length: > 0 };
        if (!isMade || Save.Workshop.IsResting(artizanID))
            return [];
        var skills = tables.Equip_equip.GetSkills(new() { EquipID = (int)artifact.ItemID });
        // Skills without a table row are dropped and repeated ones kept once, so the list can end
        // up empty and its place is then left out.
        return [.. skills.Where(id => tables.Skill_skill.GetBeanById(id) is not null).Distinct()];
    }
}
