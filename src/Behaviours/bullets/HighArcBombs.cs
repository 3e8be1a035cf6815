using System.Numerics;

namespace Game.Battle;

/// <summary>A bomb in a high arc: it aims above its end at first, by as much as it is away from it.</summary>
public abstract class HighArcBomb : BulletBombDodge
{
    protected override void OnSetEndPos() => offset = new(0, Vector3.Distance(Transform.Position, GetEndPos()), 0);

    /// <summary>The area that it leaves, if its end has one.</summary>
    protected BulletTriggerCtrl? Leave(SceneObject effectGo, params object[] args)
    {
        var area = effectGo.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true);
        area?.Init(m_Entity, mBulletTransmit?.mSkillLevel ?? 1, mBulletTransmit?.mSkillType ?? 0, args);
        return area;
    }
}

public class Bullet1215 : HighArcBomb;

public class Bullet8083 : HighArcBomb;

/// <summary>Goes off as soon as it lands. Its area takes over its arguments.</summary>
public class Bullet8073 : HighArcBomb
{
    private static readonly object[] full = [1f];

    public Bullet8073() => DelayTime = 0;

    protected override void OnDeadEffect(SceneObject effectGo) => Leave(effectGo, full)?.SetArgs(ArgList);
}

/// <summary>Its explosion takes a part of the hero's health.</summary>
public class Bullet8090 : HighArcBomb
{
    protected override void OnDeadEffect(SceneObject effectGo)
    {
        effectGo.Transform.LocalScale = Vector3.One;
        var part = GameLogic.GetEntityDataArgs<float>("SkillAlone9900001", "fireHitratio");
        if (Leave(effectGo, part) is not { } area)
            return;
        area.SetWeapon(m_Data?.WeaponID ?? 0);
        area.SetEntityBeforehit(-(long)Math.Abs(part * (GameLogic.Self?.m_EntityData.MaxHP ?? 0)), true);
    }
}

/// <summary>A drop flies to the hero from each enemy who comes into its area, and heals him.</summary>
public class Bullet1004702 : HighArcBomb
{
    private const string Skill = "SkillAlone4100004";
    private const int Drop = 10009083;

    protected override void OnDeadEffect(SceneObject effectGo)
    {
        var hit = GameLogic.GetEntityDataArgs<float>(Skill, "hitratio");
        if (Leave(effectGo, hit) is not { } area)
            return;
        area.SetWeapon(m_Data?.WeaponID ?? 0);
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hit), true);
        area.SetEnterAction(Heal);
    }

    private static void Heal(EntityBase entity)
    {
        if (!IsAlive(GameLogic.Self) || GameLogic.PlayEffect(Drop, entity.position) is not { } drop)
            return;
        var flight = drop.GetOrAddComponent<AbsorbingItem>();
        flight.OnAbsorbEnd = static () => GameLogic.ModifyAttributes(GameLogic.Self,
            $"HPRecoverFixed% + {GameLogic.GetEntityDataArgs<int>(Skill, "recover")}", false, false);
        flight.StartAbsorb();
    }
}
