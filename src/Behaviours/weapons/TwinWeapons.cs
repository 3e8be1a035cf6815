using Game.Services;

namespace Game.Battle;

// What the twins of ice and fire do besides shooting, right after each shot.

/// <summary>Marks a free place of the room, where something will burst.</summary>
public abstract class MarkerWeapon(int effectID) : WeaponBase
{
    private const int Filling = 3500160;

    protected override void OnInstall() => OnAttackStartEndAction = () =>
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, 5, 20, out var x, out var z, autoAddRange: true);
        foreach (var effect in (ReadOnlySpan<int>)[effectID, Filling])
            GameLogic.PlayEffect(effect, new(x, 0, z))?.Transform.LocalScale = new(2);
    };
}

public class Weapon6313() : MarkerWeapon(3500158);

public class Weapon6316() : MarkerWeapon(3500159);

/// <summary>Warns everybody, then bursts on its target. The other twin's buff protects from it.</summary>
/// <param name="icon">Shown to the hero until then.</param>
public abstract class ChildBlast(int immuneBuffID, [IdOf("Buff_alone")] int attackBuffID,
    [IdOf("Fx_fx")] int effect, string warning, int icon) : WeaponBase
{
    private const float LongestWarning = 10;

    protected override void OnInit() => bDizzyRemove = true;

    protected override void OnInstall()
    {
        OnAttackStartEndAction = Burst;
        m_Entity.PlayEffect(effect, onLoaded: shown => Shown.Add(shown, LongestWarning));
        TipsUIManager.Instance.ShowTime(LanguageManager.Instance.GetLanguageByTID(warning), 3);
        GameLogic.Self?.OnEquipSkillBuffUpdate?.Invoke(icon, 1, -1, 5);
    }

    private void Burst()
    {
        if (!m_Entity.Exists() || m_Entity.m_HatredTarget is not { } target || !target.Exists() || target.GetIsDead())
            return;
        if (target.HaveBuff(immuneBuffID))
            target.ShowTipsByHpChnager(LanguageManager.Instance.GetLanguageByTID("免疫伤害"));
        else
            GameLogic.SendBuff(target, m_Entity, attackBuffID, 1, 0);
    }
}

public class Weapon6314() : ChildBlast(9039, 9038, 3500161, "冰之子爆炸预警", 5113);

public class Weapon6317() : ChildBlast(9037, 9040, 3500162, "火之子爆炸预警", 5114);

/// <summary>Five places of the room burn. Nobody is hurt there at first.</summary>
public class Weapon6322 : WeaponBase
{
    private const int Places = 5, Effect = 3500165, Burning = 9041;
    private const float HarmlessFor = 2;

    protected override void OnInstall() => OnAttackStartEndAction = () =>
    {
        for (var i = 0; i < Places; i++)
        {
            GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, 5, 30, out var x, out var z, autoAddRange: true);
            if (GameLogic.PlayEffect(Effect, new(x, 0, z))?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is { } area)
                Light(area);
        }
    };

    private void Light(BulletTriggerCtrl area)
    {
        area.Init(m_Entity, 1, 0);
        area.buffid = Burning;
        area.SetArgs(1, Burning);
        area.SetBuffArgs(MathF.Ceiling(m_Entity.m_EntityData.GetAttack(m_Data?.GetBossAttack() ?? 0)));
        area.SetCollider(false);
        area.After(HarmlessFor, () => area.SetCollider(true));
    }
}
