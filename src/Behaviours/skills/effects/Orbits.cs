namespace Game.Battle;

// Skills with objects that circle the fighter, and hit the enemies that they touch

/// <summary>A ball of an element, on a ring with the others of its kind.</summary>
public class SkillAlone1016()
    : OrbitingObject(static (fighter, orbiter) => fighter.AddNewRotateAttribute(orbiter),
        static (fighter, orbiter) => fighter.RemoveRotateAttribute(orbiter));

/// <summary>A blade, on a ring of its own.</summary>
public sealed class SkillAlone1073()
    : OrbitingObject(static (fighter, orbiter) => fighter.AddNewRotateSword(orbiter),
        static (fighter, orbiter) => fighter.RemoveRotateSword(orbiter));

/// <summary>
/// Keeps an object on one of the fighter's rings. The skill's row says which object, how hard it hits, and which buff it gives.
/// </summary>
/// <param name="addToRing">Puts the object on the ring.</param>
/// <param name="removeFromRing">Takes the object off the ring.</param>
public abstract class OrbitingObject(Action<EntityBase, SceneObject> addToRing, Action<EntityBase, SceneObject> removeFromRing)
    : SkillAloneBase
{
    protected virtual string Template => $"Game/SkillPrefab/SkillAlone{(m_SkillData.Args is [var name, ..] ? name : "")}";

    /// <summary>The part of the fighter's attack with which the object hits.</summary>
    protected virtual float HitRatio => GetArgNumber(1);

    protected virtual int Buff => (int)GetArgNumber(2);

    /// <summary>Called when the object has begun to circle, with its parts that hit.</summary>
    protected virtual void OnBeginCircling(SkillAloneAttrGoodBase[] hittingParts)
    {
    }

    protected override void OnInstall() => EffectGet(Template, orbiter =>
    {
        var parts = SkillAloneAttrGoodBase.Add(m_Entity, orbiter, gotoRoomDeInit: false, mSkillLevel, mSkillType, HitRatio, Buff);
        addToRing(m_Entity, orbiter);
        OnBeginCircling(parts ?? []);
        AtEnd(() =>
        {
            SkillAloneAttrGoodBase.Remove(orbiter);
            removeFromRing(m_Entity, orbiter);
            GameLogic.EffectCache(orbiter);
        });
    });
}

/// <summary>A shield that circles the fighter, and lets the fighter's own bullets through.</summary>
public sealed class SkillAlone1015 : SkillAloneBase
{
    protected override void OnInstall() => EffectGet(GetStr("respath", "Game/SkillPrefab/SkillAlone1015"), shield =>
    {
        var shieldParts = new List<EntityParentBase>();
        shield.GetComponentsInChildren(shieldParts, alsoInactive: true);
        foreach (var part in shieldParts)
            part.SetEntityParent(m_Entity);
        m_Entity.AddNewRotateShield(shield);
        AtEnd(() =>
        {
            m_Entity.RemoveRotateShield(shield);
            GameLogic.EffectCache(shield);
        });
    });
}

/// <summary>Hits with the owner's attack, and gives a buff.</summary>
public class SkillAlone1016GoodCtrl01 : SkillAloneAttrGoodBase
{
    [IdOf("Buff_alone")] protected int Buff => GetArgs(1, 0);

    protected virtual int BuffLevel => mSkillLevel;

    protected override void TriggerEnter(EntityBase entity)
    {
        if (!m_Entity.Exists() || m_Entity.m_EntityData is not { } owner)
            return;
        Hit(entity, owner.GetAttack(0));
        GameLogic.SendBuff(entity, m_Entity, Buff, BuffLevel);
        OnHit(entity);
        entity.PlayHittedSound();
    }

    /// <summary>Called when the object has hit somebody.</summary>
    protected virtual void OnHit(EntityBase entity)
    {
    }

    protected void Hit(EntityBase entity, long attack) =>
        GameLogic.SendHit_Skill(entity, m_Entity, -(long)(GetArgs(0, 0f) * attack), soundID: 0, mSkillType);
}

public class SkillAlone1016GoodCtrl02 : SkillAlone1016GoodCtrl01;

/// <summary>Gives its buff at the level of the owner's poison, and tells the skill that made the object of each hit.</summary>
public class SkillAlone1016GoodCtrl03 : SkillAlone1016GoodCtrl01
{
    private const int NightSporesSkill = 1000800;

    protected override int BuffLevel => m_Entity!.GetSkillLevel(NightSporesSkill, 1);

    protected override void OnHit(EntityBase entity) => OnAttackAction?.Invoke(entity);
}

/// <summary>Hits with the owner's base attack. The buff gets the same ratio.</summary>
public class SkillAlone1016GoodCtrl04 : SkillAlone1016GoodCtrl01
{
    protected override void TriggerEnter(EntityBase entity)
    {
        if (!m_Entity.Exists() || m_Entity.m_EntityData is not { } owner)
            return;
        GameLogic.SendBuff(entity, m_Entity, Buff, mSkillLevel, mSkillLevel, GetArgs(0, 0f));
        Hit(entity, owner.GetAttackBase());
    }
}
