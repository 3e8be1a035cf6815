using Qel.Util;

namespace Game.Battle;

/// <summary>A pet squirts, or breathes fire when the hero has the skill for that.</summary>
public class Weapon6327 : WeaponBase
{
    private const string SquirtSkill = "SkillAlone9000526", FireSkill = "SkillAlone9000527";

    /// <summary>Lets a fighter squirt or breathe fire now. The pause of the pet begins anew.</summary>
    public static void Squirt(EntityBase entity)
    {
        GameLogic.SetEntityDataArgs("AI1040146_lastUseSkillTime", "lastUseSkillTime", Updater.AliveTime, replace: true);
        var fireEffectID = GetSkillInt(FireSkill, "effectID");
        if (fireEffectID > 0)
        {
            var burnBuffID = GetSkillInt(FireSkill, "buffID");
            StartAttackArea(entity, fireEffectID)?.SetAttackAction(target => GameLogic.SendBuff(target, GameLogic.Self, burnBuffID));
        }
        else
        {
            var squirtEffectID = GetSkillInt(SquirtSkill, "effectID");
            if (squirtEffectID > 0)
                StartAttackArea(entity, squirtEffectID);
        }
    }

    protected override void OnInit() => bDizzyRemove = true;

    protected override void OnStartAttack()
    {
        base.OnStartAttack();
        Squirt(m_Entity);
    }

    /// <summary>Plays an effect whose area hits for the hero. The hero's skill sets the radius.</summary>
    private static BulletTriggerCtrl? StartAttackArea(EntityBase entity, [IdOf("Fx_fx")] int effectID)
    {
        if (GameLogic.PlayEffect(effectID, entity.position) is not { } playedEffect)
            return null;
        playedEffect.Transform.LocalEulerAngles = new(0, entity.m_AttackCtrl?.GetCurrentAngle() ?? 0, 0);
        if (playedEffect.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return null;
        area.Init(GameLogic.Self, skillLevel: 1, skillType: 0);
        area.buffid = GetSkillInt(SquirtSkill, "buffID");
        area.SetArgs(1, area.buffid);
        area.SetColliderRadius(GameLogic.GetEntityDataArgs<float>(SquirtSkill, "range"));
        return area;
    }

    private static int GetSkillInt(string skill, string key) => GameLogic.GetEntityDataArgs<int>(skill, key);
}
