/*
 * Moves health from an enemy to the fighter or a pet's owner with each step, and shows a line
 * between fighter and enemy. ExcuteBuff applies both changes itself instead of calling the base
 * method. The line is kept in lineCtrl from step to step, and is put away when no target is found
 * or the buff ends.
 */
namespace Game.Battle;

/// <summary>Draws health from the nearest enemy, as long as one is near. A pet passes this health on to its owner.</summary>
public class BuffAlone1016 : BuffAloneBase
{
    private const string LinePath = "Effect/Attributes/LifeLine";

    private LifeLineCtrl? lineCtrl;

    protected override void OnStart() => AtEnd(RemoveLine);

    protected override void ExcuteBuff(BuffData data)
    {
        if (GameLogic.FindTarget(m_Entity, data.GetInputParamFloat("range", 0), sameTeam: false) is not { } target)
        {
            RemoveLine();
            return;
        }

        DrawLine(target);
        var healedFighter = m_Entity is EntityBabyBase ? m_Entity.GetParent() : m_Entity;
        var damageRatio = data.GetInputParamFloat("attackratio", 0) / 100;
        var healRatio = data.GetInputParamFloat("hprecoverratio", 0) / 100;
        // Rounding comes before the minus sign, so damage rounds up in size: 15 per cent of an
        // attack of 90 is 13.5 and becomes -14.
        ChangeHealth(target, -MathF.Ceiling(damageRatio * Data.attribute.AttackValue.ValueCount));
        // Healing follows the healed fighter's own base health, not the damage done.
        ChangeHealth(healedFighter, MathF.Ceiling(healRatio * healedFighter.m_EntityData.attribute.GetHPBase()));
    }

    private void ChangeHealth(EntityBase entity, float change) =>
        entity.m_EntityData.ExcuteBuffs(m_Entity, BuffID, buff_data.Attribute ?? "", change, mSkillType);

    private void DrawLine(EntityBase target)
    {
        if (lineCtrl is null)
            GameLogic.EffectGet(LinePath, line =>
            {
                line.Transform.SetParent(GameNode.m_PoolParent);
                lineCtrl = line.GetOrAddComponent<LifeLineCtrl>();
                // Forgets a line that has been put away, so that the next step fetches another.
                lineCtrl.mCacheEvent = () => lineCtrl = null;
            });
        lineCtrl?.UpdateEntity(m_Entity, target);
    }

    private void RemoveLine()
    {
        lineCtrl?.Cache();
        lineCtrl = null;
    }
}
