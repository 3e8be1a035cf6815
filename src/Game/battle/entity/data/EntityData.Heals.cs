using Game.App;
using Qel.Util;

namespace Game.Battle;

/// <summary>Healing, with what the room, skills and wounds add to it.</summary>
public sealed partial class EntityData
{
    /// <summary>Heals. A twentieth of the health that the fighter came with comes on top.</summary>
    public void Attribute_HP(long value)
    {
        var ofLife = MathQel.CeilToInt(0.05f * attribute.GetHPBase());
        Heal((RoomFactor * value + attribute.HPAdd.Value + ofLife) * SkillFactor * WoundFactor);
    }

    public void Attribute_HPPercent(long value) =>
        Heal((value * attribute.HPValue.Value / 10000f * RoomFactor + attribute.HPAdd.Value) * SkillFactor * WoundFactor);

    public void Attribute_HPBasePercent(long value) =>
        Heal((value * attribute.GetHPBase() / 10000f * RoomFactor + attribute.HPAdd.Value) * SkillFactor);

    public float GetHP2HPAddPercent() => attribute.HP2HPAddPercent.Value * (1 - GetHPPercent());

    public void ExcuteKillAdd() => HealIfAny(attribute.KillVampireResult);

    public void ExcuteHitAdd() => HealIfAny(attribute.HitVampireResult);

    /// <summary>Heals some per cent of the whole life and tells the player; answers by how much.</summary>
    public long HealAloud(float percent)
    {
        var before = CurrentHP;
        ExcuteAttributes($"MaxHPRecoverFixed% + {ValueHelper.ConvertToString(percent)}");
        var change = CurrentHP - before;
        if (change != 0)
            SelfAttributeData.OnAttributeTips("HPRecoverFixed", change);
        return change;
    }

    /// <summary>Takes a price in health and tells the player. Nothing protects from it, and the last of the health stays.</summary>
    public void PayLife(long price)
    {
        var life = Math.Min(price, CurrentHP - 1);
        if (life <= 0)
            return;
        ChangeHP(null, -life);
        SelfAttributeData.OnAttributeTips("HPRecoverFixed", -life);
    }

    private float RoomFactor => 1 + GameConfig.MapGood.GetHPAddPercent;

    private float SkillFactor => 1 + attribute.HPAddPercent.Value;

    private float WoundFactor => 1 + GetHP2HPAddPercent();

    private void OnCritEvent(long value, EntityBase target) => HealIfAny((long)(attribute.CritAddHP.Value * MaxHP));

    /// <summary>A change for the worse never kills.</summary>
    private void Heal(float value) => Heal(value < 0 ? Math.Max((long)value, 1 - CurrentHP) : (long)value);

    private void Heal(long value) => GameLogic.Send_Recover(m_Entity, value, 0);

    private void HealIfAny(long value)
    {
        if (value > 0)
            Heal(value);
    }
}
