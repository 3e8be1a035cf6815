/*
 * Defines monsters by handing the base class a function that builds their list of steps, so that
 * most bodies are empty. Steps stand in the order in which they are to run; Seq groups several
 * into one choice of a Pick, and IfTarget ties several to having a target. Moves are given as
 * functions of the monster, because an argument to a base constructor cannot reach m_Entity. The
 * classes at the end inherit a whole script, so a change to a class that is not sealed also
 * changes its heirs.
 */
namespace Game.Battle;

// Monsters whose scripts are lists of steps.
public sealed class AI3009()
    : Script(s =>
    [
        s.Wait(800, 1600), s.Leap(8), s.Wait(600, 1000), s.Wander(1000), s.FaceHero(), s.Attack(), s.FaceHero(),
        s.Attack(s.Weapon(0, 1239)), s.Wait(1000, 1600),
    ]);
public sealed class AI3010() : Script(s => [s.Move(m => new AIMove1007(m))]);
/// <summary>
/// StopMoving comes first, so that the monster stands through the 1100 ms before it blinks away.
/// AI3023 follows the same steps with other times.
/// </summary>
public sealed class AI3014()
    : Script(s =>
    [
        s.StopMoving(), s.Wait(1100), s.Blink(600), s.Hunt(600, 1500), s.Move(m => new AIMove1014(m, chargeMs: 400)), s.Wait(400),
    ]);
/// <summary>
/// The numbers weigh the choices against each other and need not add up to 100: 10 against 20 makes
/// the move one pick in three, the attack two in three.
/// </summary>
public sealed class AI3015()
    : Script(s => [s.Pick((10, s.Seq(s.Move(m => new AIMove1015(m)), s.Wait(300, 600))), (20, s.Seq(s.Attack(), s.Wait(600, 1000))))]);
public sealed class AI3016() : Script(_ => []);
/// <summary>
/// With a single choice the weight of 10 decides nothing. StopAttack has to come before the walk,
/// as it ends what SpecialAttack began 1000 to 1500 ms earlier.
/// </summary>
public sealed class AI3017()
    : Script(s => [s.Pick((10,
        s.Seq(s.SpecialAttack(), s.Wait(1000, 1500), s.StopAttack(), s.WalkToTarget(500, 1500), s.Wait(200, 400))))]);
/// <summary>
/// Slam is static because the base constructor's arguments cannot use instance methods. At 10
/// against 30, one pick in four is a slam.
/// </summary>
public class AI3022() : Script(s => [s.Pick((10, s.Seq(s.Wait(500, 1000), s.Move(Slam), s.Wait(400, 800))), (30, s.Wander(800)))])
{
    /// <summary>The same slam, but it also slows everybody who stands there afterwards.</summary>
    internal static AIMove1046 SlamAndSlow(EntityBase monster)
    {
        // Slam has already called InitData here, so the end effect is added to a move whose height
        // and time are set. AI3204 uses this variant, AI3022 and its heir AI3122 the plain one.
        var slam = Slam(monster);
        slam.SetEndEffectData();
        return slam;
    }

    private static AIMove1046 Slam(EntityBase monster)
    {
        // Both kinds of slam get their numbers here, so a change to the height or the seconds
        // reaches AI3204 as well. A new move is made on each call, so monsters share none.
        var slam = new AIMove1046(monster);
        slam.InitData(height: 30, seconds: 6);
        return slam;
    }
}

/// <summary>
/// Differs from AI3014 in a hunt of at most 1000 ms instead of 1500, and a charge of 600 ms instead
/// of 400.
/// </summary>
public sealed class AI3023()
    : Script(s =>
    [
        s.StopMoving(), s.Wait(1100), s.Blink(600), s.Hunt(600, 1000), s.Move(m => new AIMove1021(m, chargeMs: 600)), s.Wait(400),
    ]);
public sealed class AI3024()
    : Script(s => [s.Pick((10, s.Seq(s.Move(m => new AIMove1015(m)), s.Wait(800, 1300))), (20, s.Seq(s.Attack(), s.Wait(450, 850))))]);
public sealed class AI3027()
    : Script(s => [s.Wander(1000), s.Wait(600, 800), s.Approach(7), s.Attack(), s.Attack(s.Weapon(0, 1212)), s.Wait(600, 800)]);
public sealed class AI3030() : Script(s => [s.Approach(6), s.Attack(), s.Wait(1000)]);
public class AI3032() : Script(s => [s.Wander(2000), s.Wait(100), s.Attack(), s.Wait(400)]);
public sealed class AI3033() : Script(s => [s.Wait(600, 1000), s.Wander(1000), s.FaceHero(), s.Attack(), s.Wait(1000, 1500)]);
public sealed class AI3035() : Script(s => [s.WalkToTarget(500, 1500), s.Attack(), s.Wait(500)]);
public sealed class AI3037() : Script(s => [s.Pick((30, s.Seq(s.Wander(600), s.Wait(400))), (10, s.Seq(s.Attack(), s.Wait(400, 600))))]);
public sealed class AI3038() : Script(s => [s.Approach(4), s.Wait(400), s.Attack(), s.Wait(100)]);
public sealed class AI3045() : AIGroundBase(s => [s.Move(m => new AIMove1027(m, range: 2)), s.Seq(s.Attack(), s.Wait(500))]);
public sealed class AI3047() : Script(s => [s.Wander(2000), s.Attack(), s.Wait(1500)]);
public sealed class AI3048() : Script(s => [s.Wait(500, 1000), s.Wander(2000), s.Attack(), s.Wait(1500, 2000)]);
public sealed class AI3049() : Script(s => [s.Wait(2500), s.AimRing(10)]);
public sealed class AI3050() : Script(s => [s.Approach(6), s.Attack(), s.Wait(500)]);
public sealed class AI3053() : Script(s => [s.Wander(2000), s.Attack()]);
public sealed class AI3054() : Script(s => [s.Wander(2000), s.Attack()]);
public sealed class AI3056() : Script(s => [s.Wander(600), s.Wait(600, 1000), s.Attack(), s.Wait(1000, 1500)]);
public sealed class AI3065() : Script(s => [s.Wander(1000), s.Attack()]);
/// <summary>
/// The guide is asked when the list is built, not at each step. While it is needed the list is
/// empty, and the monster gets neither waits nor attacks.
/// </summary>
public sealed class AI3066()
    : Script(s => GameLogic.Hold.Guide.GetNeedGuide()
        ? []
        : [s.Wait(300, 600), s.IfTarget(s.Wait(300, 600), s.Attack(), s.Wait(100, 500))]);
public sealed class AI3068() : Script(s => [s.Wait(800, 1600), s.Leap(8), s.Wait(600, 1000), s.Wander(2000), s.Attack()]);
public sealed class AI3069() : Script(s => [s.Move(m => new AIMove1044(m, trail: 0)), s.Attack()]);
public sealed class AI3070() : Script(s => [s.Move(m => new AIMove1044(m, trail: 3500082)), s.Attack()]);
public sealed class AI3071()
    : Script(s =>
    [
        s.Pick((20, s.Seq(s.Move(m => new AIMove1045(m, findRange: 8)), s.Wait(300, 600))), (10, s.Seq(s.Attack(), s.Wait(300, 600)))),
    ]);
/// <summary>
/// The two waits add up: 600 to 1200 ms pass before the attack, with the middle values likelier
/// than from one wait of that range.
/// </summary>
public sealed class AI3072() : Script(s => [s.IfTarget(s.Wait(300, 600), s.Wait(300, 600), s.Attack(), s.Wait(100, 500))]);
public sealed class AI3075() : Script(s => [s.Follow(800, 1000)]);
public sealed class AI3076()
    : Script(s => [s.Move(m => new AIMove1056(m, runMs: 1000, targetRatio: 0, shotDistance: 0.86f)), s.Wait(400), s.Warn(400)]);
public class AI3081() : Script(s => [s.Pick((10, s.Seq(s.Attack(), s.Wait(1000, 1500), s.WalkToTarget(500, 1500), s.Wait(200, 400))))]);
public class AI3082() : Script(s => [s.Wander(1500), s.Wait(600, 800), s.Attack(), s.Wait(800)]);
public sealed class AI3084()
    : Script(s => [s.Wait(800, 1600), s.Move(m => new AIMove1035(m, range: 4, heroRange: 7, heroChance: 0.2f)), s.Wait(600, 1000)]);
public sealed class AI3087() : Script(s => [s.Follow(1800, 2500), s.Attack()]);
public class AI3090()
    : Script(s =>
    [
        s.Pick((10, s.Seq(s.Wander(600), s.Wait(400))), (20, s.Seq(s.Attack(), s.Wait(200, 600), s.Wander(400, 800), s.Wait(400)))),
    ]);
/// <summary>
/// The first shot is a plain Attack, and the remaining attackCount - 1 are AttackAhead. A count of
/// 3 gives one Attack and two AttackAhead, the default of 1 gives the Attack alone. The spreads put
/// these steps straight into the list, between the same two waits.
/// </summary>
public class AI3091(int attackCount = 1)
    : Script(s =>
    [
        s.Wait(200, 400), s.Wander(1000, 2000), s.Wait(100, 300), .. s.If(attackCount > 0, s.Attack()),
        .. s.Times(attackCount - 1, s.AttackAhead), s.Wait(100, 300),
    ]);
public sealed class AI3092()
    : Script(s =>
    [
        s.Pick((10, s.Seq(s.Wander(2000), s.Wait(600, 1200))), (10, s.Seq(s.Attack(), s.Wait(1000), s.Wander(2000), s.Wait(400)))),
    ]);
/// <summary>
/// Walk and rests stand inside IfTarget too, so they depend on a target just as the move does.
/// </summary>
public sealed class AI3093()
    : Script(s => [s.IfTarget(s.Wait(200, 600), s.Move(m => new AIMove1051(m, aimSeconds: 1, breathSeconds: 0.4f)),
        s.Wait(100), s.Wander(2000), s.Wait(300, 700))]);
/// <summary>
/// Weights of 15 and 10 alone would give three walks to two attacks; maxInARow keeps the same
/// choice from coming more than twice running. AI3095 has the same choices and weights without that
/// limit.
/// </summary>
public sealed class AI3094()
    : Script(s => s.PickMove(maxInARow: 2, (15, () => [s.Wander(2000)]), (10, () => [s.IfTarget(s.Attack(), s.Wait(400, 600))])),
        rerolls: true);
public class AI3095() : Script(s => [s.Pick((15, s.Wander(2000)), (10, s.Seq(s.Attack(), s.Wait(400, 600))))]);
public sealed class AI3096() : Script(s => [s.Pick((15, s.Wander(2000)), (10, s.Seq(s.Attack(), s.AttackAhead(), s.Wait(400, 600))))]);
/// <summary>
/// The last two waits add up to a rest of 900 to 1800 ms.
/// </summary>
public sealed class AI3097() : Script(s => [s.Wait(600, 1200), s.SpecialAttack(), s.Wait(400, 800), s.Wait(500, 1000)]);
public sealed class AI3101() : Script(s => [s.Approach(3.3f), s.Attack(), s.Wait(1000)]);
public sealed class AI3106() : Script(s => [s.Seq(s.Move(m => new AIMoveBomberman(m, range: 3)), s.Wait(600))]);
/// <summary>
/// The script of AI3009 without its second shot; AI3250 inherits it.
/// </summary>
public class AI3149()
    : Script(s => [s.Wait(800, 1600), s.Leap(8), s.Wait(600, 1000), s.Wander(1000), s.FaceHero(), s.Attack(), s.Wait(1000, 1600)]);
public sealed class AI3204()
    : Script(s => [s.Pick((10, s.Seq(s.Wait(500, 1000), s.Move(AI3022.SlamAndSlow), s.Wait(400, 800))), (30, s.Wander(800)))]);
public class AI3206() : Script(s => [s.Wait(200, 500), s.IfTarget(s.Attack(), s.Wait(2000), s.WalkToTarget(1000))]);
/// <summary>
/// The number of walks and their lengths are drawn while the list is built, so rerolls is needed
/// for fresh ones; a list kept from the first time would repeat its first draw. Wander stands in a
/// function so that each walk can draw its own length. The shot with weapon 5137 is paid for with a
/// longer rest, 2000 to 3000 ms instead of 1000 to 2000.
/// </summary>
public sealed class AI3210()
    : Script(s =>
    [
        .. s.Times(GameLogic.Random(0, 3), () => s.Wander(GameLogic.Random(500, 1000))),
        .. s.Either(() => [s.Attack(s.Weapon(0, 5137)), s.Wait(2000, 3000)], () => [s.Attack(), s.Wait(1000, 2000)]),
    ],
        rerolls: true);
public sealed class AI3214() : Script(s => [s.Wander(2000), s.Attack(), s.Wander(2000), s.Attack(s.Weapon(0, 1257))]);
public sealed class AI3225() : Script(s => [s.Wander(2000), s.Wait(100), s.Attack(s.Weapon(0, 1096)), s.Wait(400)]);
public sealed class AI3247()
    : Script(s => [s.Leap(4), s.Wait(1000, 1500), s.Attack(), s.Wait(1000, 1500), s.Attack(), s.Wait(1000, 1500), s.Attack()]);
/// <summary>
/// The same steps as AI3009 with another second weapon. FaceHero is repeated because the hero may
/// have moved during the first attack.
/// </summary>
public sealed class AI3251()
    : Script(s =>
    [
        s.Wait(800, 1600), s.Leap(8), s.Wait(600, 1000), s.Wander(1000), s.FaceHero(), s.Attack(), s.FaceHero(),
        s.Attack(s.Weapon(0, 6045)), s.Wait(1000, 1600),
    ]);
public sealed class AI3268() : Script(_ => []);

// Monsters that share the script of another one
public sealed class AI3046 : AIRemote;
public sealed class AI3074 : AI3002;
public sealed class AI3077 : AI3006;
public sealed class AI3078 : AI3006;
public sealed class AI3080 : AI3002;
public sealed class AI3083 : AI3081;
public sealed class AI3085 : AI3081;
public sealed class AI3086 : AI3082;
public sealed class AI3107 : AI3001;
public sealed class AI3111 : AI3095;
public sealed class AI3112 : AI3007;
public sealed class AI3113 : AI3032;
/// <summary>
/// Passes no count, so the default of 1 holds: one Attack and no AttackAhead. AI3141 does the same.
/// </summary>
public sealed class AI3114() : AI3091;
public sealed class AI3115 : AIHangBase;
public sealed class AI3116 : AIHangBase;
public sealed class AI3117 : AIHangBase;
public sealed class AI3118 : AI3018;
public sealed class AI3119 : AI3006;
public sealed class AI3120 : AI3007;
public sealed class AI3121 : AI3013;
public sealed class AI3122 : AI3022;
/// <summary>
/// Three shots: one Attack, then two AttackAhead.
/// </summary>
public sealed class AI3140() : AI3091(attackCount: 3);
public sealed class AI3141() : AI3091;
public sealed class AI3207 : AI3206;
public sealed class AI3218 : AISpellBall;
public sealed class AI3241 : AISpellBall;
public sealed class AI3245 : AISpellBall;
public sealed class AI3246 : AISpellBall;
public sealed class AI3249 : AI3006;
public sealed class AI3250 : AI3149;
public sealed class AI3263 : AI3090;
public sealed class AI4001 : AI3001;
public sealed class AI4002 : AI3002;
