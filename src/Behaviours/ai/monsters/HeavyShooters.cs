namespace Game.Battle;

// One for each island: his shots are slow and heavy, and whoever never moves does not get past him. His weapon has the same number, and
// lies in HeavyWeapons.cs.

/// <summary>Walks a little, strikes, and rests. Beside a boss it rests longer: nobody could find a way through the shots of both.</summary>
public abstract class HeavyShooter(int walkMs, int restMs) : Script(s =>
[
    s.Wander(walkMs / 2, walkMs), s.IfTarget(s.Attack(), s.Wait(restMs, restMs + 400)), RestBesideBoss(s, minMs: 2000, maxMs: 3000),
])
{
    public static ActionBase RestBesideBoss(Words s, int minMs, int maxMs) =>
        s.Choose(static _ => GameLogic.Release.Entity.HaveBossInRoom(), s.Wait(minMs, maxMs));
}

public sealed class AI3301() : HeavyShooter(walkMs: 1400, restMs: 500);
public sealed class AI3302() : HeavyShooter(walkMs: 1400, restMs: 650);
public sealed class AI3303() : HeavyShooter(walkMs: 1400, restMs: 600);
public sealed class AI3304() : HeavyShooter(walkMs: 1200, restMs: 500);
public sealed class AI3305() : HeavyShooter(walkMs: 1400, restMs: 600);
public sealed class AI3307() : HeavyShooter(walkMs: 1400, restMs: 500);
public sealed class AI3310() : HeavyShooter(walkMs: 1600, restMs: 850);
public sealed class AI3311() : HeavyShooter(walkMs: 1600, restMs: 850);
public sealed class AI3313() : HeavyShooter(walkMs: 1500, restMs: 850);
public sealed class AI3314() : HeavyShooter(walkMs: 1600, restMs: 1000);
public sealed class AI3315() : HeavyShooter(walkMs: 1400, restMs: 600);
public sealed class AI3316() : HeavyShooter(walkMs: 1400, restMs: 500);
public sealed class AI3317() : HeavyShooter(walkMs: 1200, restMs: 700);
public sealed class AI3318() : HeavyShooter(walkMs: 1400, restMs: 500);

/// <summary>Hangs where it hangs. Beside a boss it strikes a third as often.</summary>
public sealed class AI3306() : Script(s =>
[
    s.Wait(700, 1000), s.IfTarget(s.Attack(), s.Wait(300, 600)),
    HeavyShooter.RestBesideBoss(s, minMs: 5000, maxMs: 6000),
]);

/// <summary>Comes near for her dance, and trips away again.</summary>
public sealed class AI3308() : Script(s =>
[
    s.Approach(6, maxSeconds: 1.5f), s.IfTarget(s.Attack(), s.Wait(600)), s.Flee(600, 1000),
    HeavyShooter.RestBesideBoss(s, minMs: 2000, maxMs: 3000),
]);

/// <summary>Stands still as long as its beam burns.</summary>
public sealed class AI3309() : Script(s =>
[
    s.Wander(600, 1200), s.IfTarget(s.Attack(), s.Wait(4500)), HeavyShooter.RestBesideBoss(s, minMs: 2000, maxMs: 3000),
]);

/// <summary>Keeps away from people.</summary>
public sealed class AI3312() : Script(s =>
[
    s.Flee(800, 1500), s.IfTarget(s.Attack(), s.Wait(1400, 1800)), HeavyShooter.RestBesideBoss(s, minMs: 2000, maxMs: 3000),
]);
