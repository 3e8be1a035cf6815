/*
 * Sets up monsters that leave others behind, by passing numbers and step lists to shared base
 * classes. The kinds refer to one another by id alone, so a chain is followed from class to class
 * and ends at one that names no piece or successor. Graves and souls form a loop instead: a
 * monster names both, and its soul names the same grave and that monster again.
 */
namespace Game.Battle;

public sealed class AI3058() : Bouncer(pieceKind: 3059);
public sealed class AI3059() : Bouncer(pieceKind: 3060);
public sealed class AI3060() : Bouncer;
public sealed class AI3089() : Bouncer(pieceKind: 3103);
public sealed class AI3103() : Bouncer;
public sealed class AI5004() : Bouncer(pieceKind: 3008);
/// <summary>
/// The longest chain of pieces: 5014 names 3058, then come 3059 and 3060, which names none.
/// </summary>
public sealed class AI5014() : Bouncer(pieceKind: 3058);

public sealed class AI3051() : Hopper(restMs: 500);
public sealed class AI3061() : Hopper(restMs: 500, openingMs: 1000, successors: [(3062, 3, 0)]);
public sealed class AI3062() : Hopper(restMs: 500, openingMs: 1000);
public sealed class AI3104() : Hopper(restMs: 1000, attacks: false);
/// <summary>
/// Two of 3061 with three of 3062 each make six in the end.
/// </summary>
public sealed class AI5018() : Hopper(restMs: 500, successors: [(3061, 2, 0)]);

// Monsters that leave a grave, and a soul that may bring them back
public sealed class AI3026() : SpecialShooter(minAttackMs: 500, maxAttackMs: 1000, [(3126, 1, 0), (3124, 1, 3)]);
public sealed class AI3136() : SpecialShooter(minAttackMs: 1200, maxAttackMs: 1500, [(3126, 1, 0), (3138, 1, 3)]);
public sealed class AI3137() : SpecialShooter(minAttackMs: 1800, maxAttackMs: 2000, [(3126, 1, 0), (3139, 1, 3)]);
/// <summary>
/// The two waits after the first shot add up to 1200 to 1900 ms.
/// </summary>
public sealed class AI3055() : Script(
    s => [
        s.Wander(1000), s.FaceHero(), s.Approach(8, maxSeconds: 5), s.Attack(s.Weapon(0, 1214)), s.Wait(400), s.Wait(800, 1500),
        s.Approach(8, maxSeconds: 3), s.FaceHero(), s.Attack(s.Weapon(1, 1234)), s.FaceHero(),
        s.Sprint(s.Weapon(), s.Attack()), s.Sprint(s.Weapon(2, 1241), s.Attack(s.Weapon(2, 1241))), s.Wait(500, 1000),
    ],
    successors: [(3128, 1, 0), (3130, 1, 3)]);

/// <summary>
/// The soul kind must be one whose revived kind is this very class, or another monster comes back:
/// 3134 revives 3132, and 3133 passes 3135 for itself.
/// </summary>
public class AI3132(int shotCount = 2, int soulKind = 3134) : Script(
    s =>
    [
        s.Wander(800), s.Wait(600, 1000), s.Approach(6), s.FaceHero(), s.Attack(), s.Wait(600, 1000),
        .. s.Times(shotCount, () => s.Attack(s.Weapon(0, 1220))), s.Wait(600, 1000),
    ],
    successors: [(3125, 1, 0), (soulKind, 1, 3)]);
public sealed class AI3133() : AI3132(shotCount: 3, soulKind: 3135);

// Souls: the kind of their grave, and the monster that comes back
public sealed class AI3123() : RevivingSoul(graveKind: 3125, revivedKind: 3025);
public sealed class AI3124() : RevivingSoul(graveKind: 3126, revivedKind: 3026);
public sealed class AI3129() : RevivingSoul(graveKind: 3127, revivedKind: 3039);
public sealed class AI3130() : RevivingSoul(graveKind: 3128, revivedKind: 3055);
public sealed class AI3134() : RevivingSoul(graveKind: 3125, revivedKind: 3132);
public sealed class AI3135() : RevivingSoul(graveKind: 3125, revivedKind: 3133);
/// <summary>
/// Shares grave 3126 with other souls, so only the revived kind tells them apart.
/// </summary>
public sealed class AI3138() : RevivingSoul(graveKind: 3126, revivedKind: 3136);
public sealed class AI3139() : RevivingSoul(graveKind: 3126, revivedKind: 3137);
public sealed class AI3255() : RevivingSoul(graveKind: 3258, revivedKind: 3240);
public sealed class AI3256() : RevivingSoul(graveKind: 3259, revivedKind: 3243);
public sealed class AI3257() : RevivingSoul(graveKind: 3260, revivedKind: 3244);
