/*
 * Builds the action lists of wandering monsters. OnInit queues one walking leg and then what the
 * subclass adds in AddThen, here an attack and perhaps a pause. The numbered classes differ just
 * in the times they pass down.
 */
namespace Game.Battle;

/// <summary>Wanders some milliseconds, then does something, again and again.</summary>
public abstract class WanderThen(int wander, int longest = -1) : AIBase
{
    protected override void OnInit()
    {
        AddAction(new AIMove1002(m_Entity, wander, longest, 0));
        AddThen();
    }

    protected abstract void AddThen();

    [IdOf("Weapon_weapon")] protected int Weapon => m_Entity.m_Data?.WeaponID ?? 0;
}

/// <summary>Wanders, shoots, and rests between two times.</summary>
public abstract class WanderShoot(int wander, int rest = 0, int longestRest = -1, int pause = 0) : WanderThen(wander)
{
    protected override void AddThen()
    {
        // Rest 0, as in AI3034, takes the plain attack, and longestRest goes unused.
        AddAction(rest == 0 ? GetActionAttack("", Weapon) : GetActionAttackWait(Weapon, rest, longestRest));
        if (pause > 0)
            AddAction(GetActionWait("", pause));
    }
}

/// <summary>
/// Queues a walk of 2000, an attack with a wait from 500 to 1000, and a wait of 400.
/// </summary>
public class AI3007() : WanderShoot(2000, 500, 1000, pause: 400);
public class AI3021() : WanderShoot(2000, 600, 1000);
public class AI3031() : WanderShoot(2000, 1500);
public class AI3034() : WanderShoot(2000);
public class AI3036() : WanderShoot(2000);
public class AI3040() : WanderShoot(2000);
public class AI3042() : WanderShoot(2000);
