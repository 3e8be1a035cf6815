namespace Game.Battle;

// Monsters that are awake only at night. Each closes the place where the hero stands with heavy, slow shots, in a way of its own:
// see NightWeapons.cs.

/// <summary>The sexton tolls three times. His second ring closes the gaps of the first.</summary>
public sealed class AI3331()
    : Script(s =>
    [
        s.Wander(900), s.Wait(200), s.Attack(), s.Wait(300), s.AttackAhead(s.Weapon(0, 6402)), s.Wait(300), s.AttackAhead(), s.Wait(900, 1300),
    ]);

/// <summary>The bosun backs away and blows his horn: the fog comes in from the side.</summary>
public sealed class AI3332() : Script(s => [s.Flee(700, 1000), s.Wait(200), s.Attack(), s.Wait(900, 1300)]);

/// <summary>The moonflower stands, and throws its dew high up.</summary>
public sealed class AI3333() : Script(s => [s.Wait(700, 1100), s.IfTarget(s.Attack()), s.Wait(800, 1200)]);

/// <summary>The sleepwalker walks straight to the hero, and snores.</summary>
public sealed class AI3334() : Script(s => [s.WalkToTarget(1500, 2200), s.Wait(300), s.Attack(), s.Wait(700, 1000)]);

/// <summary>The quilt flies up, and sews: the middle, both sides, the middle again.</summary>
public sealed class AI3335() : Script(s => [s.Dash(), s.Wait(300, 500), s.FaceHero(), s.Attack(), s.Wait(500, 800)]);

/// <summary>The coat stand throws hangers, and waits until it has them back.</summary>
public sealed class AI3336() : Script(s => [s.Wander(900), s.Wait(200), s.Attack(), s.Wait(1300, 1700)]);

/// <summary>The marmot plays, and the cave answers: what has flown past the hero comes back.</summary>
public sealed class AI3337() : Script(s => [s.Wander(1200), s.FaceHero(), s.Wait(300), s.Attack(), s.Wait(1600, 2000)]);

/// <summary>The telescope looks for a long time, and then a belt of stars comes down on the hero.</summary>
public sealed class AI3338() : Script(s => [s.Wander(800), s.FaceHero(), s.Wait(500), s.Attack(), s.Wait(1000, 1400)]);
