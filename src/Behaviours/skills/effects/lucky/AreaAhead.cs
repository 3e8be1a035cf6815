/*
 * Supplies the odds, spot and rotation of an area that LuckyArea places when an attack is
 * answered; subclasses that override Prepare must call the base to keep the rotation.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Some attacks leave an area ahead of the fighter, which lies as the fighter looks.</summary>
public abstract class AreaAhead([IdOf("Fx_fx")] int effectId, [IdOf("Buff_alone")] int buff)
    : LuckyArea(When.Attack, effectId, buff, pause: 15)
{
    protected override bool IsChanceInclusive => true;

    /// <summary>
    /// The strength is in per cent: 50 becomes 0.5.
    /// </summary>
    protected override (float Chance, float Strength) ChanceAndStrength => RolledChanceAndStrength(GetFloat("ratio", 50), GetHiratio(50));

    /// <summary>
    /// Without a move control the direction is zero, so the area lies at the fighter's own
    /// position.
    /// </summary>
    protected override Vector3? PositionFor(EntityBase? target) =>
        m_Entity.position + (m_Entity.m_MoveCtrl?.GetForwardDir() ?? default) * GetFloat("dis", 1.5f);

    protected override void Prepare(BulletTriggerCtrl area) =>
        area.Transform.LocalRotation = m_Entity.m_Body?.Transform.LocalRotation ?? Quaternion.Identity;
}
