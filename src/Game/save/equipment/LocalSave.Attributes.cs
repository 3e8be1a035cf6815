using Game.Battle;

namespace Game.Save;

/// <summary>Questions about what is worn. <see cref="WornEquipment"/> has the rules.</summary>
public sealed partial class LocalSave
{
    /// <param name="isOther">Set: of the player who is looked at.</param>
    public WornEquipment Wearing(bool isOther = false) => new(this, isOther);

    public Dictionary<int, int> EquipSuitList(SelfAttributeData sheet, bool IsOther) => Wearing(IsOther).Suits;

    public int GetEquipSultNeedNum(int tier, int room) => Wearing().PiecesFor(tier, room);

    public bool IsWearHuaJieSkill(int room) => Wearing().HasEasierSuits(room);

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
            foreach (var gem in EquipData.Gems(item).Select(Upgrades.ColorGem).OfType<Equip_equip>())
                foreach (var skill in gem.AdditionSkillIds)
                {
                    skills.Add(skill);
                    colorGemSkills.TryAdd(skill, gem.StepLevel);
                }
        }

        return skills;
    }

    /// <summary>The room that suits count, for artifacts that complete them only for some rooms; 0 outside of a battle.</summary>
    public int SuitRoom => IsInBattle && BattleIn is { } run ? run.RoomID + (run.Battle_Room_ID < 0 ? 1 : 0) : 0;
}
