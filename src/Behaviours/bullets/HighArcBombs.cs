using System.Numerics;

namespace Game.Battle;

/// <summary>A bomb that flies in a high arc: at first it aims above its destination, as high as the destination is far away.</summary>
public abstract class HighArcBomb : BulletBombDodge
{
    protected override void OnSetEndPos() => offset = new(0, Vector3.Distance(Transform.Position, GetEndPos()), 0);

    /// <summary>Starts the area in the effect of its explosion; null when the effect has none.</summary>
    protected BulletTriggerCtrl? StartArea(SceneObject effect, params object[] args)
    {
        var area = effect.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true);
        area?.Init(m_Entity, mBulletTransmit?.mSkillLevel ?? 1, mBulletTransmit?.mSkillType ?? 0, args);
        return area;
    }
}

public class Bullet1215 : HighArcBomb;

public class Bullet8083 : HighArcBomb;

/// <summary>Goes off as soon as it lands. Its area takes over its arguments.</summary>
public class Bullet8073 : HighArcBomb
{
    private static readonly object[] fullStrength = [1f];

    public Bullet8073() => DelayTime = 0;

    protected override void OnDeadEffect(SceneObject effect)
    {
        if (StartArea(effect, fullStrength) is not { } area)
            return;
        area.SetArgs(ArgList);
        // Who was set on fire burns on when the explosion is over.
        area.SetRemoveBuff(false);
    }
}

/// <summary>A bomb whose explosion takes a part of the hero's health.</summary>
public class Bullet8090 : HighArcBomb
{
    private const string FireSaleSkill = "SkillAlone9900001";

    protected override void OnDeadEffect(SceneObject effect)
    {
        effect.Transform.LocalScale = Vector3.One;
        var hitRatio = GameLogic.GetEntityDataArgs<float>(FireSaleSkill, "fireHitratio");
        if (StartArea(effect, hitRatio) is not { } area)
            return;
        area.SetWeapon(m_Data?.WeaponID ?? 0);
        area.SetEntityBeforehit(-(long)Math.Abs(hitRatio * (GameLogic.Self?.m_EntityData.MaxHP ?? 0)), force: true);
    }
}

/// <summary>From each enemy who comes into its area a drop flies to the hero, and heals him.</summary>
public class Bullet1004702 : HighArcBomb
{
    private const string TakingTurnsSkill = "SkillAlone4100004";
    private const int DropEffect = 10009083;

    protected override void OnDeadEffect(SceneObject effect)
    {
        var hitRatio = GameLogic.GetEntityDataArgs<float>(TakingTurnsSkill, "hitratio");
        if (StartArea(effect, hitRatio) is not { } area)
            return;
        area.SetWeapon(m_Data?.WeaponID ?? 0);
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
        area.SetEnterAction(SendHealingDrop);
    }

    private static void SendHealingDrop(EntityBase entity)
    {
        if (!GameLogic.Self.IsAlive() || GameLogic.PlayEffect(DropEffect, entity.position) is not { } drop)
            return;
        var flight = drop.GetOrAddComponent<AbsorbingItem>();
        flight.OnAbsorbEnd = static () => GameLogic.ModifyAttributes(GameLogic.Self,
            $"HPRecoverFixed% + {GameLogic.GetEntityDataArgs<int>(TakingTurnsSkill, "recover")}", undo: false, force: false);
        flight.StartAbsorb();
    }
}
