namespace Game.Battle;

/// <summary>The hero on a small stage inside a window.</summary>
public sealed class EntityUIHero : EntityHero
{
    private AIBase? aiBase;

    public override void OnInitBefore()
    {
        base.OnInitBefore();
        HPSliderName = "3DHPSlider";
    }

    public override void OnCreateModel()
    {
        base.OnCreateModel();
        aiBase = ScreenAI.Start(this, "AIUIHeroAction");
    }

    /// <summary>Only plays the clip: the death of this hero ends no run.</summary>
    public override void DeadCallBack() => m_AniCtrl?.SendEvent(AnimationCtrlBase.Dead, force: false, playSound: true);

    public override void OnDeInit()
    {
        base.OnDeInit();
        aiBase?.DeInit();
        aiBase = null;
        UnInstallAllSkills(removeBattle: true);
    }
}

/// <summary>A monster on a small stage inside a window. It walks, hurts and dies, but counts for no run.</summary>
public class EntityUIMonsterBase : EntityTouchBase
{
    public override void OnInitBefore()
    {
        base.OnInitBefore();
        HPSliderName = IsElite ? "HPSlider_Elite" : "3DHPSlider_Monster";
    }

    public override void OnInit()
    {
        base.OnInit();
        m_AttackCtrl!.SetRotate(180);
    }

    public override void OnCreateModel() => m_AIBase = ScreenAI.Start(this, "AIUIAction");

    public override void OnChangeHP(EntityBase? entity, long hp, bool isTimeOff)
    {
        if (GetIsDead())
            RemoveMove();
    }

    public override void DeadCallBack()
    {
        if (m_Data?.Divide > 0)
        {
            m_AniCtrl?.DeadDown();
            DeInit();
        }
        else
            base.DeadCallBack();
    }

    public override void HitEntity(EntityBase e)
    {
        if (!GetColliderEnable())
            return;
        var damage = (long)((1 + m_EntityData.attribute.Attack_Value.Value) * -m_EntityData.GetBodyHit());
        var damageKind = m_EntityData.GetDamageType(DamageKind.Body);
        if (m_SoldierData is { } row)
            GameLogic.SendHit_Damage(damageKind, e, this, damage, soundID: row.BodyHitSoundID);
        OnHitEntity(e);
    }
}

/// <summary>Starts the AI of fighters that a window shows.</summary>
internal static class ScreenAI
{
    /// <summary>Starts an AI by name. If there is no such class, AIAction stands in and is told the name.</summary>
    public static AIBase? Start(EntityBase entity, string name)
    {
        var named = AIBase.Create(name);
        var ai = named ?? AIBase.Create("AIAction");
        ai?.SetEntity(entity);
        if (named is null)
            ai?.SetActionInfo(name);
        ai?.Init(ignoreTimeScale: false);
        return ai;
    }
}
