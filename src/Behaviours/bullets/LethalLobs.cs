/*
 * Kills fighters outright in two ways. Bullet1269 does it on touch, through a static Kill that
 * Bullet1270 shares: that one switches off its own hit box and hands Kill to the area in its end
 * effect as the enter action. The remaining types inherit one behaviour or the other unchanged.
 */
namespace Game.Battle;

/// <summary>Follows its target, and kills whoever it touches.</summary>
public class Bullet1269 : BulletParabolaFollow
{
    private EntityBase? chosenTarget;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        chosenTarget = entity;
        if (!entity.IsAlive())
            overDistance();
        base.SetTarget(entity, size);
    }

    /// <summary>Kills a fighter, whatever protects it from hits.</summary>
    internal static void Kill(EntityBase entity, EntityBase? killer)
    {
        // Twice the current health is taken, so 300 health gets a change of -600; the dead are
        // left alone.
        if (!entity.GetIsDead())
            entity.ChangeHPMust(killer, -2 * entity.m_EntityData.CurrentHP);
    }

    protected override void OnDamageBefore(EntityBase entity)
    {
        // Once the chosen target is dead, touching anyone else does nothing.
        if (!chosenTarget.IsAlive())
            return;
        Transform.Position = Transform.Position with { Y = 0 };
        ShowDeadEffect();
        Kill(entity, m_Entity);
    }
}

public class Bullet1271 : Bullet1269;

public class Bullet1273 : Bullet1269;

/// <summary>Hurts nobody on its way, but leaves an area that kills whoever comes into it.</summary>
public class Bullet1270 : BulletParabolaFollow
{
    private float scale;

    public override void OnArgs()
    {
        base.OnArgs();
        scale = GetArgs<float>(0);
    }

    protected override void OnInit()
    {
        base.OnInit();
        // Stands unless OnArgs runs later and replaces it.
        scale = 5;
        BoxEnable(false);
    }

    protected override void OnDeadEffect(SceneObject effect)
    {
        effect.Transform.Position = effect.Transform.Position with { Y = 0 };
        effect.Transform.LocalScale = new(scale);
        if (effect.GetComponent<SkillAloneAttrGoodBase>() is not { } area)
            return;
        // The enter action captures this local, so it keeps naming this shooter even if m_Entity
        // changes later.
        var shooter = m_Entity;
        area.Init(shooter, skillLevel: 1, skillType: 0);
        area.SetEnterAction(entity => Bullet1269.Kill(entity, shooter));
    }
}

public class Bullet1272 : Bullet1270;

public class Bullet1274 : Bullet1270;
