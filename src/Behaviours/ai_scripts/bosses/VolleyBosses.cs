namespace Game.Battle;

/// <summary>A boss that draws one of its weapons, fires it, rests, and may walk towards the hero.</summary>
/// <param name="walkMs">How long it walks after each attack, in milliseconds; 0 for a boss that stays.</param>
/// <param name="choices">How likely each weapon is, which one stands in for a missing entry of its row, and the rest after it.</param>
public abstract class VolleyBoss(int walkMs, [IdOf("Weapon_weapon")] params (int Weight, int Weapon, int Pause)[] choices) : WordedScript
{
    protected override void OnInit()
    {
        var pick = new ActionChooseRandom { ConditionBase = GetHaveHatred };
        for (var i = 0; i < choices.Length; i++)
        {
            var (weight, weapon, pause) = choices[i];
            var attack = Say.Attack(i == 0 ? Say.Weapon() : Say.Weapon(i - 1, weapon));
            pick.AddAction(weight, Say.Seq([attack, Say.Wait(pause), .. Say.If(walkMs > 0, Say.WalkToTarget(walkMs))]));
        }

        Add(Say.Wait(200, 500), pick);
    }
}

// The first choice is the weapon of the boss's own row.
public sealed class AI5001() : VolleyBoss(1000, (20, 0, 2000), (20, 5002, 2000), (20, 5003, 2500), (20, 5004, 2500));
public sealed class AI5002() : VolleyBoss(0, (20, 0, 1500), (20, 5006, 1500), (20, 5007, 1500));
public sealed class AI5075() : VolleyBoss(1000, (50, 0, 2000), (50, 9004, 2500));
public sealed class AI5030()
    : VolleyBoss(1000, (5, 0, 2000), (5, 5067, 2000), (5, 5068, 2500), (10, 5069, 2500), (30, 8068, 2500), (35, 9001, 2500));
