namespace Game.Battle;

/// <summary>The icons of skills that the battle shows while they do something.</summary>
public static class SkillIcons
{
    /// <summary>The limit that stands for an icon without a number.</summary>
    private const int NoCount = -1;

    /// <summary>Shows the icon of a skill, with a clock if it is to be seen for some seconds only.</summary>
    public static void ShowSkillIcon(this EntityBase fighter, int skillId, float seconds = 0) =>
        fighter.ShowSkillCount(skillId, 1, NoCount, seconds);

    /// <summary>Shows the icon of a skill with a number, for example how many hits have been counted.</summary>
    /// <param name="seconds">How long the number counts; 0 until it is changed.</param>
    public static void ShowSkillCount(this EntityBase fighter, int skillId, int count, int limit = int.MaxValue, float seconds = 0) =>
        fighter.OnEquipSkillBuffUpdate?.Invoke(skillId, count, limit, seconds);

    public static void HideSkillIcon(this EntityBase fighter, int skillId) => fighter.OnEquipSkillBuffRemove?.Invoke(skillId);
}
