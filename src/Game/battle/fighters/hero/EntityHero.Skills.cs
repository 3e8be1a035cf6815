using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.App;
using Game.Save;

namespace Game.Battle;

/// <summary>What the player's equipment, artifacts, gems, cards and the gods' punishments bring into the battle.</summary>
public partial class EntityHero
{
    /// <summary>A skill that has to act before all others.</summary>
    private const int FirstOfAll = 1009581;

    private Dictionary<int, int> colorGemSkills = [];
    private List<int> equipskills = [];

    public void InitEquipSkills()
    {
        equipskills = Save.Wearing().Skills(out colorGemSkills);
        var artifacts = ArtifactSkills();
        if (equipskills.Contains(FirstOfAll))
            AddSkillOverLying(FirstOfAll, 1);
        foreach (var skill in equipskills)
            if (skill != FirstOfAll)
                AddSkillOverLying(skill, colorGemSkills.GetValueOrDefault(skill, 1));
        foreach (var (slot, skills) in artifacts)
            AddArtizanSkillOverLying(skills, 1, slot);
        Notice.Send(NotifyConst.On_Battle_ShenQi_Update_OnCall);
    }

    public ArtizanEquipData GetArtizanData(int artizanID)
    {
        foreach (var artifact in Save.RunData.Artizan.Artizan.AsSpan())
            if (artifact.ID == artizanID)
                return artifact;
        return new();
    }

    /// <summary>Cards act through the player's attributes.</summary>
    public void InitCards()
    {
        foreach (var card in Save.Talents.Learnt())
            InitCard(card);
    }

    public void InitCard(LocalSave.CardOne card)
    {
    }

    public bool IsCardSkill(int skillId)
    {
        foreach (var card in Save.Talents.Learnt())
            if (LocalModelManager.Instance.Skill_slotout.GetBeanById(card.CardID)?.SkillID == skillId)
                return true;
        return false;
    }

    /// <summary>In the secret realm the player has taken punishments of the gods upon the hero.</summary>
    public void InitPunishSkill()
    {
        if (Run.Station != STATION_TYPE.SECRET)
            return;
        foreach (var god in LogicClientConfig.Instance.GetTable("Skill_gods")?.AllData ?? [])
        {
            var punish = GetGameRunPunish(god.GetInt("ID", -1));
            if (punish != 0)
                AddSkillOverLying(god.GetInt("SkillID", -1), RunPrices.Punishment(god, punish));
        }
    }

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
        // What works once in a run leaves a note: how much of it is left, and less than 0 when it is used up.
        if (Save.Resumption.IsDue())
            Save.BattleIn?.mFilterSkill.RemoveAll(static skill => Save.Notes[$"SkillAlone{skill}"] >= 0);
        else
            Save.BattleIn?.ClearFilterSkill();
        GameLogic.SelfAttribute.InitBabies(isCombat: true);
    }

    private Dictionary<int, List<int>> ArtifactSkills()
    {
        var tables = LocalModelManager.Instance;
        var found = new Dictionary<int, List<int>>();
        foreach (var slot in Save.RunData.Artizan.UseArtizan.AsSpan())
        {
            if (slot.SlotUseID == ushort.MaxValue || tables.ArtizanLevel.GetBeanById(slot.Slot) is not { IsOpen: 1 })
                continue;
            var artifact = GetArtizanData(slot.SlotUseID);
            if (artifact.ItemID == uint.MaxValue
                || tables.Artizan.GetBeanById(slot.SlotUseID)?.EquipSet is not { Length: > 0 }
                || Save.Workshop.Rests(slot.SlotUseID))
                continue;
            List<int> skills = [.. tables.Equip_equip.GetSkills(new() { EquipID = (int)artifact.ItemID })
                .Where(id => tables.Skill_skill.GetBeanById(id) is not null).Distinct()];
            if (skills.Count > 0)
                found[slot.Slot] = skills;
        }

        return found;
    }
}
