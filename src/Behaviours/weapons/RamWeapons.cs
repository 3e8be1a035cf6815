namespace Game.Battle;

/// <summary>Pushes its target ahead while it dashes, and gives it a buff as long as it does.</summary>
public abstract class RamWeapon([IdOf("Weapon_weapon")] int id, float distance, [IdOf("Buff_alone")] int buff)
    : WarnedDash(id, distance, time: 0.4f)
{
    private const float Near = 1, LetsGo = 0.9f;

    protected override void OnUpdateMove(float currentdis)
    {
        if (buff == 0 || m_Entity.m_HatredTarget is not { } target || !target.Exists())
            return;
        var gap = System.Numerics.Vector3.Distance(m_Entity.position, target.position);
        if (gap < Near)
        {
            var ahead = m_Entity.m_MoveCtrl?.GetForwardDir() ?? default;
            // Walls stop it, or it would stand in them.
            target.SetPositionBy((m_Entity.position + ahead * 2 * gap - target.position) with { Y = 0 });
            GameLogic.SendBuff(target, m_Entity, buff, 1, 0);
        }

        if (percent > LetsGo)
            GameLogic.SendRemoveBuff(target, m_Entity, buff);
    }
}

public class Weapon6010() : RamWeapon(6010, 10, 6006);

public class Weapon6040() : RamWeapon(6040, 15, 6006);

public class Weapon6055() : RamWeapon(6055, 10, 0);
