using Game.App;
using Game.Save;

namespace Game.Battle;

/// <summary>
/// Skills of artifacts. The player puts each artifact into a slot of the workshop, and the level of that slot says for how many rooms of
/// a run its skills act.
/// </summary>
public abstract partial class EntityBase
{
    /// <summary>Stands in the table for artifacts that act in the whole run.</summary>
    private const int AllRooms = -1;

    /// <summary>The skills of the artifacts that still act, by the slot of their artifact.</summary>
    public Dictionary<int, List<SkillBase>> ArtizanSkillDict { get; } = [];

    /// <summary>Gives the fighter the skills of the artifact in a slot, in place of those that came from this slot before.</summary>
    public void AddArtizanSkillOverLying(IReadOnlyList<int> skillIdList, int skillLevel, int slotIndex, params object[] args)
    {
        var skills = new List<SkillBase>();
        foreach (var id in skillIdList)
            if (NewSkill(id, skillLevel, args) is { } skill)
                skills.Add(skill);
        if (skills.Count == 0)
            return;
        RemoveArtifact(slotIndex);
        ArtizanSkillDict[slotIndex] = skills;
        foreach (var skill in skills)
            stackedSkills.TryAdd(skill.m_Data.SkillID, skill);
    }

    /// <summary>Called when a room is left: removes the artifacts whose rooms are over.</summary>
    public void OnRemoveArtizanSkill(int currentRoomID)
    {
        if (ArtizanSkillDict.Count == 0)
            return;
        var endedSlots = ArtizanSkillDict.Keys.Where(slot => HasArtifactExpired(slot, currentRoomID)).ToList();
        // Even if none has ended, the screen of the battle has to show that each has a room less.
        if (endedSlots.Count == 0)
            Notice.Send(NotifyConst.On_Battle_ShenQi_Update_OnCall);
        foreach (var slot in endedSlots)
        {
            RemoveArtifact(slot);
            Notice.Send(NotifyConst.On_Battle_ShenQi_Update_OnCall, slot);
        }
    }

    private static bool HasArtifactExpired(int slot, int currentRoomID)
    {
        if (LocalSave.Instance.Workshop.SlotAt(slot) is not { } data || !data.IsValid() || data.Slot != slot)
            return false;
        var row = LocalModelManager.Instance.ArtizanLevel.GetBeanById(slot);
        var roomCount = row?.RoomCount(GameLogic.Hold.BattleData.IsHeroMode(), data.TopLevel) ?? 0;
        return roomCount != AllRooms && currentRoomID >= roomCount;
    }

    private void RemoveArtifact(int slot)
    {
        if (!ArtizanSkillDict.Remove(slot, out var skills))
            return;
        foreach (var skill in skills)
        {
            // A skill that stayed there would be uninstalled a second time.
            if (stackedSkills.GetValueOrDefault(skill.m_Data.SkillID) == skill)
                stackedSkills.Remove(skill.m_Data.SkillID);
            skill.Uninstall();
        }
    }
}
