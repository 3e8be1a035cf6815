using System.Numerics;

namespace Game.Battle;

/// <summary>Calls bolts of lightning. Whoever they strike is charged for the next one.</summary>
/// <param name="more">The class under whose name others leave "moreHit", which makes them stronger.</param>
public abstract class ThunderStrikes(string more = "") : SkillAloneBase
{
    private const int Struck = 1009597;

    /// <summary>How hard a bolt hits with that part of the hero's attack.</summary>
    protected long GetFixedDamage(float ratio)
    {
        var damage = GameLogic.GetHeroAttackBase(ratio);
        return GameLogic.GetEntityDataArgs<float>(more, "moreHit") is not 0 and var moreHit ? (long)(damage * (1 + moreHit)) : damage;
    }

    /// <param name="damage">Below 0 to hit as its maker does.</param>
    protected void Strike(int effectid, Vector3 place, long damage, Action? onStruck, params object[] args)
    {
        if (effectid == 0 || GameLogic.PlayEffect(effectid, place) is not { } bolt || bolt.GetComponentInChildren<ThunderHit>(alsoInactive: true) is not { } hits)
            return;
        hits.Init(m_Entity, mSkillLevel, mSkillType, args);
        if (damage >= 0)
            hits.SetBeforeHit(-damage);
        hits.SetOnAttack(static struck => struck.AddElectricExplodeBuff());
        onStruck?.Invoke();
    }

    /// <summary>Others count the strikes.</summary>
    protected static void Tell() => GameLogic.Self?.OnSkillAction?.Invoke(Struck);
}

/// <summary>The fighter's bullets carry thunder.</summary>
public sealed class SkillAlone1000200 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        Hold(() => Data.AddElement(EElementType.eThunder), () => Data.RemoveElement(EElementType.eThunder));
    }
}

/// <summary>Lightning answers whoever hits the fighter.</summary>
public sealed class SkillAlone1000202() : ThunderStrikes("SkillAlone1009596")
{
    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (by, _, _) =>
    {
        if (!by.Exists() || by.GetIsDead() || !CanHit())
            return;
        if (Data.GetThunderFire())
            by.m_EntityData.Modify_ThunderFire(1);
        var ratio = GetHiratio();
        Strike(GetInt("effectid"), by.position, GetFixedDamage(ratio), () => Mark(by), ratio);
        Tell();
    });

    private static void Mark(EntityBase by)
    {
        if (GameLogic.GetEntityDataArgs<int>("SkillAlone1009626", "debuffid") is not 0 and var debuff && !by.HaveBuff(debuff))
            GameLogic.SendBuff(by, GameLogic.Self, debuff, 1, 0);
    }
}

/// <summary>Thunder jumps to more enemies.</summary>
public sealed class SkillAlone1000203 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        Hold(() => Data.mThunderCount = GetCount(), () => Data.mThunderCount = 0);
    }
}

/// <summary>Now and then lightning strikes some who are near.</summary>
public sealed class SkillAlone1000205() : ThunderStrikes("SkillAlone1009598")
{
    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        if (GetFloat("delaytime") is > 0 and var pause)
            Every(pause, OnAttack);
    }

    private void OnAttack()
    {
        if (m_Entity.GetIsDead())
            return;
        var count = GetRatioInt(1, Math.Max(1, GetCount()) + 1) + Math.Max(0, GameLogic.GetEntityDataArgs<int>("SkillAlone1009598", "moreNum"));
        var ratio = GetHiratio();
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(), false).Take(count).ToArray())
            Strike(GetInt("effectid"), enemy.position, GetFixedDamage(ratio), null, ratio);
        Tell();
    }
}

/// <summary>Balls of fire break out of those whom thunder has marked.</summary>
public sealed class SkillAlone1000207 : ThunderStrikes
{
    private const int Burst = 5000004;

    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        On(fighter => ref fighter.OnThunderFire, OnThunderFire);
    }

    private void OnThunderFire(EntityBase target)
    {
        if (!target.Exists())
            return;
        target.m_EntityData.Modify_ThunderFire(-1);
        if (GetRatioFloat(0, 1) >= GetFloat("ratio"))
            return;
        for (var i = 0; i < GetCount(); i++)
            if (GameLogic.PlaceArea<ThunderFireHit>(GetInt("effectid"), target.position + Vector3.UnitY, target, mSkillLevel, mSkillType, GetHiratio(1), GetFloat("speed", 0.05f)) is { } ball)
            {
                ball.SetCheckTeam(false);
                ball.SetFilterSelf(true);
                ball.SetFilterPlayer(true);
                ball.OnOver = () => GameLogic.PlayEffect(GetInt("deadeffectid", Burst), ball.Transform.Position);
                ball.SetOnAttack(static struck => struck.AddElectricExplodeBuff());
            }

        Tell();
    }
}

/// <summary>Every so often a gift that costs something.</summary>
public sealed class SkillAlone1000208 : SkillAloneTime
{
    protected override void OnAttack()
    {
        GameLogic.SendBuff(m_Entity, GetBuffID(), mSkillLevel, 0);
        GameLogic.SendBuff(m_Entity, GetInt("debuffid"), mSkillLevel, GetInt("skilltype", 4));
    }
}

/// <summary>Lightning comes out of dense fog.</summary>
public sealed class SkillAlone1000210() : OwnNumbers(("hitratio", 1f))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Learn();
    }
}
