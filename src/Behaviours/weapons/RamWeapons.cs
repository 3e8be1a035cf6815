namespace Game.Battle;

/// <summary>Lets the fighter dash, push its target ahead, and give the target a buff meanwhile.</summary>
/// <param name="id">The weapon whose damage a touch deals.</param>
/// <param name="buff">The buff of whoever is pushed; 0 to push nobody.</param>
public abstract class RamWeapon([IdOf("Weapon_weapon")] int id, float distance, [IdOf("Buff_alone")] int buff)
    : WarnedDash(id, distance, dashSeconds: 0.4f)
{
    /// <summary>The part of the dash after which the target is free again.</summary>
    private const float ReleaseFraction = 0.9f;

    private const float PushDistance = 1;

    protected override void OnUpdateMove(float currentDistance)
    {
        if (buff == 0 || m_Entity.m_HatredTarget is not { } target || !target.Exists())
            return;
        var gap = System.Numerics.Vector3.Distance(m_Entity.position, target.position);
        if (gap < PushDistance)
        {
            var ahead = m_Entity.m_MoveCtrl?.GetForwardDir() ?? default;
            // SetPositionBy lets walls stop the target.
            target.SetPositionBy((m_Entity.position + ahead * 2 * gap - target.position) with { Y = 0 });
            GameLogic.SendBuff(target, m_Entity, buff);
        }

        if (percent > ReleaseFraction)
            GameLogic.SendRemoveBuff(target, m_Entity, buff);
    }
}

public class Weapon6010() : RamWeapon(id: 6010, distance: 10, buff: 6006);

public class Weapon6040() : RamWeapon(id: 6040, distance: 15, buff: 6006);

public class Weapon6055() : RamWeapon(id: 6055, distance: 10, buff: 0);
