using Game.Services;

namespace Game.Battle;

/// <summary>What the player sees of a skill.</summary>
public abstract partial class SkillAloneBase
{
    private static readonly Color gold = new(0xFF, 0xBA, 0x00);

    /// <summary>Says above the hero what a pet has done for him.</summary>
    protected static void TellHero([TextId] string tid, params ReadOnlySpan<object?> args) =>
        GameLogic.AppendTextChange(LanguageManager.Instance.GetLanguageByTID(tid, args), gold, HitType.SkillTips, 1);

    /// <summary>A number at the skill's icon, and how far it can go.</summary>
    /// <param name="seconds">How long it holds; 0 for as long as it is not changed.</param>
    protected void ShowCount(int count, int most = int.MaxValue, float seconds = 0) =>
        m_Entity.OnEquipSkillBuffUpdate?.Invoke(m_SkillData.SkillID, count, most, seconds);

    protected void HideCount() => m_Entity.OnEquipSkillBuffRemove?.Invoke(m_SkillData.SkillID);
}
