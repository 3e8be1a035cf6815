using Game.App;
using Game.Save;

namespace Game.Battle;

/// <summary>Skills of artifacts. How many rooms they last depends on the level of the slot that the artifact is in.</summary>
public abstract partial class EntityBase
{
    private const int AllRooms = -1;

    public Dictionary<int, List<SkillBase>> ArtizanSkillDict { get; } = [];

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
        // Without a slot, the notice lets the screen show all artifacts as they are now.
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
