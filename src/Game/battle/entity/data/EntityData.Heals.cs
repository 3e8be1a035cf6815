using Game.App;
using Qel.Util;

namespace Game.Battle;

/// <summary>Healing, with what the room, skills and wounds add to it.</summary>
public sealed partial class EntityData
{
    private float RoomFactor => 1 + GameConfig.MapGood.GetHPAddPercent;

    private float SkillFactor => 1 + attribute.HPAddPercent.Value;

    private float WoundFactor => 1 + GetHP2HPAddPercent();

    /// <summary>Heals by an amount, and by a twentieth of the fighter's basic health.</summary>
    public void Attribute_HP(long value)
    {
        var basicShare = MathQel.CeilToInt(0.05f * attribute.GetHPBase());
        HealOrHurt((RoomFactor * value + attribute.HPAdd.Value + basicShare) * SkillFactor * WoundFactor);
    }

    /// <summary>Heals a part of the full health, in ten-thousandths.</summary>
    public void Attribute_HPPercent(long value) =>
        HealOrHurt((ShareOf(attribute.HPValue.Value, value) * RoomFactor + attribute.HPAdd.Value) * SkillFactor * WoundFactor);

    /// <summary>Heals a part of the basic health, in ten-thousandths. Wounds add nothing to it.</summary>
    public void Attribute_HPBasePercent(long value) =>
        HealOrHurt((ShareOf(attribute.GetHPBase(), value) * RoomFactor + attribute.HPAdd.Value) * SkillFactor);

    public float GetHP2HPAddPercent() => attribute.HP2HPAddPercent.Value * (1 - GetHPPercent());

    public void ExcuteKillAdd() => HealIfPositive(attribute.KillVampireResult);

    public void ExcuteHitAdd() => HealIfPositive(attribute.HitVampireResult);

    /// <summary>Heals a percentage of the full health and shows the player a text. Returns how much was healed.</summary>
    public long HealWithTip(float percent)
    {
        var healthBefore = CurrentHP;
        ExcuteAttributes($"MaxHPRecoverFixed% + {ValueHelper.ConvertToString(percent)}");
        var change = CurrentHP - healthBefore;
        if (change != 0)
            SelfAttributeData.OnAttributeTips("HPRecoverFixed", change);
        return change;
    }

    /// <summary>Takes a price in health and shows the player a text. Nothing protects from it, and one point always stays.</summary>
    public void PayLife(long price)
    {
        var paid = Math.Min(price, CurrentHP - 1);
        if (paid <= 0)
            return;
        ChangeHP(entity: null, -paid);
        SelfAttributeData.OnAttributeTips("HPRecoverFixed", -paid);
    }

    /// <param name="percentage">In ten-thousandths.</param>
    private static float ShareOf(long health, long percentage) => percentage * health / (float)HundredPercent;

    private void OnCritEvent(long value, EntityBase target) => HealIfPositive((long)(attribute.CritAddHP.Value * MaxHP));

    /// <summary>Heals. A value below 0 hurts, and asks for no more than leaves one point.</summary>
    private void HealOrHurt(float value) => Heal(value < 0 ? Math.Max((long)value, 1 - CurrentHP) : (long)value);

    private void Heal(long value) => GameLogic.Send_Recover(m_Entity, value);

    private void HealIfPositive(long value)
    {
        if (value > 0)
            Heal(value);
    }
}
