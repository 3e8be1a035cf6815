using Qel.Util;

namespace Game.Battle;

/// <summary>A companion breathes fire, or squirts, as the hero's skills say.</summary>
public class Weapon6327 : WeaponBase
{
    private const string Squirt = "SkillAlone9000526", Fire = "SkillAlone9000527";

    protected override void OnInit() => bDizzyRemove = true;

    protected override void OnInstall() => OnAttackStartEndAction = () => Breathe(m_Entity);

    /// <summary>Lets somebody do it now; the companion's own pause begins anew.</summary>
    public static void Breathe(EntityBase entity)
    {
        GameLogic.SetEntityDataArgs("AI1040146_lastUseSkillTime", "lastUseSkillTime", Updater.AliveTime, true);
        var fire = Number(Fire, "effectID");
        if (fire > 0)
        {
            var burning = Number(Fire, "buffID");
            Show(entity, fire)?.SetAttackAction(target => GameLogic.SendBuff(target, GameLogic.Self, burning, 1, 0));
        }
        else
        {
            var squirt = Number(Squirt, "effectID");
            if (squirt > 0)
                Show(entity, squirt);
        }
    }

    /// <summary>The area hits for the hero, as far as its skill reaches.</summary>
    private static BulletTriggerCtrl? Show(EntityBase entity, [IdOf("Fx_fx")] int effect)
    {
        if (GameLogic.PlayEffect(effect, entity.position) is not { } shown)
            return null;
        shown.Transform.LocalEulerAngles = new(0, entity.m_AttackCtrl?.GetCurrentAngle() ?? 0, 0);
        if (shown.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return null;
        area.Init(GameLogic.Self, 1, 0);
        area.buffid = Number(Squirt, "buffID");
        area.SetArgs(1, area.buffid);
        area.SetColliderRadius(GameLogic.GetEntityDataArgs<float>(Squirt, "range"));
        return area;
    }

    private static int Number(string skill, string key) => GameLogic.GetEntityDataArgs<int>(skill, key);
}
