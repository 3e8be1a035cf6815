namespace Game.Battle;

/// <summary>A boss that draws one of its weapons, fires it, rests, and may walk towards the hero.</summary>
/// <param name="walkMs">How long it walks after each attack, in milliseconds; 0 for a boss that stays.</param>
/// <param name="choices">
/// For each weapon: how likely it is, the weapon to take if the boss's row names none there, and the rest after the attack in
/// milliseconds.
/// </param>
public abstract class VolleyBoss(int walkMs, [IdOf("Weapon_weapon")] params (int Weight, int Weapon, int RestMs)[] choices) : WordedScript
{
    protected override void OnInit()
    {
        var pick = new ActionChooseRandom { ConditionBase = GetHaveHatred };
        for (var i = 0; i < choices.Length; i++)
        {
            var (weight, defaultWeapon, restMs) = choices[i];
            var weapon = i == 0 ? Say.Weapon() : Say.Weapon(i - 1, defaultWeapon);
            pick.AddAction(weight, Say.Seq([Say.Attack(weapon), Say.Wait(restMs), .. Say.If(walkMs > 0, Say.WalkToTarget(walkMs))]));
        }

        Add(Say.Wait(200, 500), pick);
    }
}

// The first choice is always the main weapon of the boss's row, so its own number is 0.
public sealed class AI5001() : VolleyBoss(walkMs: 1000, (20, 0, 2000), (20, 5002, 2000), (20, 5003, 2500), (20, 5004, 2500));
public sealed class AI5002() : VolleyBoss(walkMs: 0, (20, 0, 1500), (20, 5006, 1500), (20, 5007, 1500));
public sealed class AI5075() : VolleyBoss(walkMs: 1000, (50, 0, 2000), (50, 9004, 2500));
public sealed class AI5030()
    : VolleyBoss(walkMs: 1000, (5, 0, 2000), (5, 5067, 2000), (5, 5068, 2500), (10, 5069, 2500), (30, 8068, 2500), (35, 9001, 2500));
