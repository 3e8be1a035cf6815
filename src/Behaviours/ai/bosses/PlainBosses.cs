/*
 * Builds the fights of bosses as queues of steps: attacks, waits, walks and special moves. Many
 * classes hand a lambda to their base constructor that returns the steps of a round; with rerolls
 * it runs again for the next round, so counts and choices are drawn anew. The WordedScript classes
 * do this by hand: OnInitOnce sets up what lasts for the whole fight, and OnInit queues one round.
 * What must outlast a round, such as a move picker or a round counter, therefore sits in a field.
 * Whole-number draws by GameLogic.Random leave out the upper bound, so Random(1, 4) gives 1, 2 or
 * 3.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Bosses whose scripts are lists of steps. Most draw their next move anew in each round.
public sealed class AI5006() : Script(
    s => [
        .. s.Times(GameLogic.Random(1, 4), () => s.Seq(s.SpecialAttack(s.AnyWeapon), s.Wait(100))), s.Wait(800),
        s.Pick((10, s.Move(m => new AIMove1023(m, range: 3))), (10, s.Seq(s.WalkToTarget(1000, 1500), s.Wait(200, 400)))),
    ],
    rerolls: true);

/// <summary>
/// Two to five dashes come first, each after its own pause and a warning of 300 ms, and then one to
/// three attacks. Both counts are drawn while the round is put together, so they are fixed before
/// its first step runs.
/// </summary>
public sealed class AI5008() : Script(
    s => [
        .. s.Times(GameLogic.Random(2, 6),
            () => s.Seq(s.Wait(200, 700), s.Warn(300, s.Move(m => new AIMove1032(m, targetRatio: 1, runMs: 1000))))),
        .. s.Times(GameLogic.Random(1, 4), () => s.AttackWithOneOf((0, 5016), (1, 5017))),
    ],
    rerolls: true);

/// <summary>
/// The sprint and the blow inside it name the same weapon and have to be changed together. The
/// second argument of Weapon is the weapon to take if the boss's row names none at that index.
/// </summary>
public sealed class AI5009() : Script(
    s => [
        .. s.PickMove(
            maxInARow: 1,
            () => [
                s.Sprint(s.Weapon(0, 5070), s.WithPace(beforeBlow: -0.25f, afterBlow: 1, s.Attack(s.Weapon(0, 5070)))),
                s.WithPace(beforeBlow: 1, afterBlow: 1, s.Attack(s.Weapon(1, 5071))),
            ],
            () => [s.WithPace(beforeBlow: -0.3f, afterBlow: 0, s.Attack(s.Weapon(2, 5072)))],
            () => [s.Move(m => new AIMove1050(m))]),
        s.Wait(300),
    ],
    rerolls: true);

/// <summary>Attacks four times, calls others, or digs its way to another place.</summary>
public sealed class AI5010() : AIGroundBase(
    s => s.PickMove(
        maxInARow: 1,
        () => s.Times(4, () => s.Seq(s.Attack(), s.Wait(200))),
        () => [s.Summon(Minion, waitMs: 500)],
        () => [s.Move(m => new AIMove1026(m, range: 4)), s.Wait(100)]),
    rerolls: true)
{
    /// <summary>
    /// Used by the summoning step above and by the set-up below. Both need the same number, or the
    /// limits would be set for a monster that is not the one summoned.
    /// </summary>
    private const int Minion = 3044;

    protected override void OnInitOnce()
    {
        // Keeps the set-up of AIGroundBase, on which the burrowing boss is built; the limits for
        // its minions only come on top.
        base.OnInitOnce();
        // With a count of int.MaxValue the total is no practical limit, so it is maxAlive that
        // holds the crowd down.
        InitCallData(Minion, maxAlive: 3, count: int.MaxValue, countPerCall: 2, minRadius: 2, maxRadius: 3, shield: true);
    }
}

/// <summary>Stands there, and does nothing.</summary>
public sealed class AI5011() : Script(_ => []);

/// <summary>Attacks with its own weapon or one of the three with the next numbers, and then rolls at its target.</summary>
public sealed class AI5012() : Script(
    s => [
        s.Wait(200, 500),
        .. s.Times(GameLogic.Random(2, 5),
            () => s.Seq(s.Attack(s.Weapon() + GameLogic.Random(0, 4)), s.Wait(2000), s.WalkToTarget(1000), s.Wait(1000))),
        s.Warn(300, s.Move(m => new AIMove1028(m))),
    ],
    rerolls: true);

/// <summary>
/// Calls small plants as long as there is room for them, or attacks: with its own weapon, or one of the two with the next numbers.
/// </summary>
public sealed class AI5013 : WordedScript
{
    /// <summary>
    /// The two cell distances serve both the call data and the test for free room in OnInit. If
    /// they differed, the test would look at other cells than the call uses.
    /// </summary>
    private const int Minion = 3004, MinCells = 3, MaxCells = 4, Chance = 50;

    /// <summary>
    /// Both settings hold for the whole fight, as nothing in this class changes them later.
    /// </summary>
    protected override void OnInitOnce()
    {
        bReRandom = true;
        InitCallData(Minion, maxAlive: 2, count: int.MaxValue, countPerCall: 1, MinCells, MaxCells);
    }

    /// <summary>
    /// Queues one round: a pause, and then either a call or two to three attacks. Times runs its
    /// lambda once for each attack, so each one draws its own weapon: the boss's own number plus 0,
    /// 1 or 2.
    /// </summary>
    protected override void OnInit()
    {
        Add(Say.Wait(600, 1000));
        // A roll from 0 to 49 passes and 50 to 99 fails, so about half the rounds try to call.
        // Such a round still falls back to attacks if the minions are at their limit or there is
        // no room, so the boss does not stand idle.
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(Minion)
            && GameLogic.Release.MapCreatorCtrl.GetCanCall(m_Entity, MinCells, MaxCells))
            AddAction(GetActionCall(Minion));
        else
            Add(Say.Times(GameLogic.Random(2, 4), () => Say.Seq(Say.Attack(Say.Weapon() + GameLogic.Random(0, 3)), Say.Wait(50))));
    }
}

/// <summary>
/// The move comes first in the round, and one attack with a weapon drawn from three follows it. The
/// pairs give the index in the row and the weapon to take by default.
/// </summary>
public sealed class AI5017()
    : Script(s => [s.Move(m => new AIMove1029(m, range: 3)), s.AttackWithOneOf((0, 5035), (1, 5125), (2, 5126))], rerolls: true);

/// <summary>
/// After the opening move the round ends in one of two ways. The second hands AIMove1038 a number
/// from 2 to 4, drawn when that move is created.
/// </summary>
public sealed class AI5019() : Script(
    s => [
        s.Move(m => new AIMove1039(m, range: 8)),
        .. s.Either(() => [s.Attack(), s.Wait(1000)], () => [s.Move(m => new AIMove1038(m, GameLogic.Random(2, 5), s.Weapon(0, 5039)))]),
    ],
    rerolls: true);

/// <summary>
/// The same move may come twice running but not a third time. The first move adds no wait of its
/// own, so the next round follows straight after its blow.
/// </summary>
public sealed class AI5020() : Script(
    s => s.PickMove(
        maxInARow: 2,
        () => [s.WithPace(beforeBlow: 0, afterBlow: -0.86f, s.Attack(s.Weapon(1, 5044)))],
        () => [s.Attack(), s.Fixed(s.AttackAhead(s.Weapon(0, 5042)), s.AttackAhead()), s.Wait(500)],
        () => [s.Move(m => new AIMove1040(m, range: 2, attackID: 5043, effectID: 0)), s.Wait(200)],
        () => [s.WithPace(beforeBlow: -0.55f, afterBlow: -0.5f, s.Attack(s.Weapon(2, 5045))), s.Wait(200)]),
    rerolls: true);

/// <summary>Draws one of four moves in each round. The strike with its claws comes in the third round at the earliest.</summary>
public sealed class AI5021 : WordedScript
{
    /// <summary>
    /// ClawMove is the last of the picker's four numbers, 0 to 3, and is handled by the default arm
    /// of the switch. A further move needs a larger idCount and an arm of its own.
    /// </summary>
    private const int ClawMove = 3, RoundsWithoutClaws = 2;

    /// <summary>
    /// Lives as long as the boss, because the limit on repeats only works if the picker remembers
    /// the draw of the round before.
    /// </summary>
    private readonly WeightRandomCount movePicker = new(maxInARow: 1, idCount: 4);
    /// <summary>
    /// Counts the rounds already queued, so it is 0 while the first one is put together.
    /// </summary>
    private int round;

    protected override void OnInit()
    {
        bReRandom = true;
        // Only the first round opens with this extra second of rest.
        if (round == 0)
            AddAction(Say.Wait(1000));
        // One redraw is enough to keep the claws out of the first two rounds: the picker has just
        // given 3, and with maxInARow at 1 it does not give the same number twice in a row.
        var move = movePicker.GetRandom();
        if (move == ClawMove && round < RoundsWithoutClaws)
            move = movePicker.GetRandom();
        // Raised only after both tests above have read it. The first three rounds see 0, 1 and 2,
        // and 2 is the first value that lets the claws through.
        round++;
        AddAction(move switch
        {
            0 => Say.Attack(Say.Weapon(2, 5049)),
            1 => Say.Attack(),
            2 => Say.Move(m => new AIMove1041(m)),
            _ => Say.Move(m => new AIMove1042(m, 3500029)),
        });
        // Follows whichever attack was drawn, so two attacks do not come back to back across
        // rounds.
        AddAction(Say.Move(m => new AIMove1043(m, GameLogic.Random(1500, 2500))));
    }
}

/// <summary>
/// The count may be 0, 1 or 2. At 0 the round starts directly with its attack.
/// </summary>
public sealed class AI5022() : Script(
    s => [
        .. s.Times(GameLogic.Random(0, 3), () => s.Wander(GameLogic.Random(500, 1000))),
        .. s.Either(() => [s.WithPace(beforeBlow: 0, afterBlow: -0.6f, s.Attack(s.Weapon(0, 5052)))], () => [s.Attack()]),
    ],
    rerolls: true);

/// <summary>
/// The pause of one to two seconds stands outside the picked moves, so it follows whichever of the
/// three was drawn.
/// </summary>
public sealed class AI5023() : Script(
    s => [
        .. s.PickMove(
            maxInARow: 2,
            () => [s.WithPace(beforeBlow: 0, afterBlow: -0.6f, s.AttackAhead())],
            () => [s.AttackAhead(s.Weapon(0, 5055))],
            () => [s.WithPace(beforeBlow: 0, afterBlow: -0.4f, s.AttackAhead(s.Weapon(1, 5056)))]),
        s.Wait(1000, 2000),
    ],
    rerolls: true);

/// <summary>
/// The pause of 600 to 1000 ms comes once in a round, while the 1500 ms follow each of its two or
/// three attacks.
/// </summary>
public sealed class AI5024()
    : Script(s => [s.Wait(600, 1000), .. s.Times(GameLogic.Random(2, 4), () => s.Seq(s.Attack(s.Weapon(0, 5058)), s.Wait(1500)))],
        rerolls: true);

/// <summary>Shoots; now and then it throws a companion into the room, as long as it has none.</summary>
public sealed class AI5025 : WordedScript
{
    /// <summary>
    /// Chance is compared with a roll from 0 to 99, so 20 of 100 values let the boss try a throw.
    /// </summary>
    private const int Companion = 3005, Chance = 20;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        // The limit of one alive is what GetCanCall is asked about in OnInit: while a companion
        // lives, the boss only shoots.
        InitCallData(Companion, maxAlive: 1, count: int.MaxValue, countPerCall: 1, minRadius: 2, maxRadius: 8, shield: true);
    }

    protected override void OnInit()
    {
        // The roll is made even when there is no companion, so a lost one is replaced after five
        // rounds on average and not at once.
        if (GameLogic.Random(0, 100) < Chance && GetCanCall(Companion))
        {
            Add(Say.Wait(500));
            AddActionAddCall(Companion, Say.Weapon());
        }
        else
        {
            // The two waits add up to a rest of 700 to 900 ms after the shot.
            Add(Say.Attack(Say.Weapon(0, 5060)), Say.Wait(400), Say.Wait(300, 500));
        }

        // Queued after either branch, so a throw and a shot are both followed by a short walk and
        // a pause.
        Add(Say.Wander(300, 600), Say.Wait(200));
    }
}

/// <summary>Rushes like a slime, and scatters shots meanwhile.</summary>
public sealed class AI5026() : AI3001(static boss => new AIMove1047(boss));

public sealed class AI5027() : Script(s => [s.Wait(200, 400), s.Dash()], successors: [(3073, 6, 0)]);

/// <summary>Beside the hero it warns, and then dashes or jumps at him.</summary>
public sealed class AI5028() : AINear(reach: 4.3f)
{
    /// <summary>
    /// Gives 0 for the dash and 1 for the jump. It is kept in a field so that the limit of two in a
    /// row holds from one attack to the next.
    /// </summary>
    private readonly WeightRandomCount movePicker = new(maxInARow: 2, idCount: 2);

    /// <summary>
    /// Queues one attack with its warning and the walk after it. The warning is built once and used
    /// by whichever of the two moves is drawn.
    /// </summary>
    protected override void StartAttack()
    {
        var weapon = Say.Weapon();
        // The 0.6 seconds stand in when the weapon has no row, and become a warning of 600 ms. A
        // row that gives 0 is taken as it is.
        var seconds = LocalModelManager.Instance.Weapon_weapon.GetBeanById(weapon)?.WarningTime ?? 0.6f;
        var warning = Say.Warn((int)(seconds * 1000));
        // The jump leaves out the turn to the target and the short hunt, and returns before the
        // dash is queued.
        if (movePicker.GetRandom() == 1)
        {
            Add(Say.Sprint(weapon, warning, Say.Move(m => new AIMove1049(m))), Say.Wander(2000, 2500));
            return;
        }

        // Falls back to GameLogic.Self when no enemy is found, so that the turn below has somebody
        // to face.
        var target = GameLogic.FindTarget(m_Entity, sameTeam: false) ?? GameLogic.Self;
        // Queued ahead of the sprint, so the boss has stopped and turned before the warning
        // begins.
        Add(Say.StopMoving(), GetActionRotateToEntity(target));
        Add(
            Say.Sprint(weapon, warning, Say.Hunt(600, 800), Say.Move(m => new AIMove1048(m, dashMs: 600, speedFactor: 4))),
            Say.Wander(1500, 2000));
    }
}

/// <summary>
/// The leading numbers are weights: the second move has 15 of 35 parts, as long as it was not the
/// last one drawn. In the third move the stones rise 750 ms after the clip starts, and 1350 ms of
/// rest follow.
/// </summary>
public sealed class AI5029() : Script(
    s => s.PickMove(
        maxInARow: 1,
        (10, () => [s.Attack(), s.Wait(750, 1150)]),
        (15, () => [s.Attack(s.Weapon(1, 5078)), s.Wait(750, 1150)]),
        (10, () => [s.Event(AnimationCtrlBase.Call), s.Wait(750), s.Do(RaiseStones), s.Wait(1350)])),
    rerolls: true)
{
    /// <summary>Two stones break out of the ground near it.</summary>
    private static void RaiseStones(EntityBase boss)
    {
        // The stones start at a height of -1, below the ground. The weapon falls back to 5064 when
        // the boss has no data row. The method is static because a lambda for the base constructor
        // cannot use the instance; Do hands it the boss instead.
        foreach (var position in GameLogic.Release.MapCreatorCtrl.GetRoundNotSame(boss.position, range: 4, count: 2))
            GameLogic.Release.Bullet.CreateBullet(boss, boss.m_Data?.GetWeaponID(0, 5064) ?? 5064, position with { Y = -1 }, angle: 0);
    }
}

/// <summary>
/// Which weapon the first move uses is decided by a coin toss each time that move is built. The
/// last move runs AIMove1054 twice, with a rest after each run.
/// </summary>
public sealed class AI5031() : Script(
    s => s.PickMove(
        maxInARow: 1,
        () => [s.Attack(MathQel.RandomBool() ? s.Weapon() : s.Weapon(0, 5074)), s.Wait(500, 1000)],
        () => [s.WithPace(beforeBlow: 2, afterBlow: 2, Combo(s)), s.Wait(500, 1000)],
        () => [s.WalkToTarget(500, 1500), s.Wait(200, 400)],
        () => s.Times(2, () => s.Seq(s.Move(m => new AIMove1054(m)), s.Wait(500, 800)))),
    rerolls: true)
{
    /// <summary>Strikes with both hands by turns, four to eight times.</summary>
    private static ActionBasic.ActionBase[] Combo(Words s)
    {
        // Drawn once, before the blows are built, so the length of the combo does not change on
        // the way.
        var count = GameLogic.Random(4, 9);
        var hand = GameLogic.Random(0, 2); // 0 or 1
        return s.Times(count, () =>
        {
            // Index and default weapon move together: hand 0 means index 1 with 5075, hand 1 means
            // index 2 with 5076. The flip changes the captured variable, so a combo that starts
            // with 1 goes 5076, 5075, 5076 and so on.
            var blow = s.Attack(s.Weapon(weaponIndex: 1 + hand, defaultWeapon: 5075 + hand));
            hand = 1 - hand;
            return blow;
        });
    }
}

/// <summary>Fires two shots in opposite directions when it appears.</summary>
public sealed class AI5032() : Script(
    s => s.PickMove(
        maxInARow: 1,
        () => [s.Attack(s.Weapon(0, 5079)), s.Wait(1000, 1500)],
        () => [s.WithPace(beforeBlow: 0.3f, afterBlow: 0.3f, s.Attack(s.Weapon(1, 5080)), s.Attack(s.Weapon(2, 5081))), s.Wait(1000, 1500)],
        () => [s.WithPace(beforeBlow: 0.3f, afterBlow: 0.3f, s.Attack(s.Weapon(2, 5081)), s.Attack(s.Weapon(1, 5080))), s.Wait(1000, 1500)],
        () => [s.Wander(500, 1000)]),
    rerolls: true)
{
    protected override void OnInitOnce()
    {
        // The second angle is half a turn from the first: 45 goes with 225, and -45 with 135. Both
        // shots start one unit above the boss's position.
        var firstAngle = 45 * MathQel.RandomSymbol();
        foreach (var angle in (int[])[firstAngle, firstAngle + 180])
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(), m_Entity.position + Vector3.UnitY, angle);
    }
}

/// <summary>
/// The spray has the longest rest of the four moves. The walk has none after it, so the next round
/// begins as soon as it ends.
/// </summary>
public sealed class AI5033() : Script(
    s => s.PickMove(
        maxInARow: 2,
        () => [s.Attack(), s.Wait(500, 1000)],
        () => [s.Attack(s.Weapon(0, 5085)), s.Wait(600, 1000)],
        () => [s.Spray(AnimationCtrlBase.Continuous, s.Weapon(1, 5086)), s.Wait(2000, 2500)],
        () => [s.Wander(500, 1000)]),
    rerolls: true);

/// <summary>
/// In the third move each of the two blows gets its own WithPace, and the rest comes once after
/// both. The last move walks before it sprays.
/// </summary>
public sealed class AI5034() : Script(
    s => s.PickMove(
        maxInARow: 2,
        () => [s.Attack(), s.Wait(500, 1000)],
        () => [s.Attack(s.Weapon(0, 5088)), s.Wait(600, 1000)],
        () => [.. s.Times(2, () => s.WithPace(beforeBlow: -0.3f, afterBlow: 0, s.Attack(s.Weapon(1, 5090)))), s.Wait(500, 1000)],
        () => [s.Wander(700, 1400), s.Spray(AnimationCtrlBase.AttackPrev, s.Weapon(2, 5086)), s.Wait(2000, 2500)]),
    rerolls: true);

/// <summary>
/// Attacks with one of three weapons, and walks towards the hero. Its shots bounce off walls once more than those of others.
/// </summary>
/// <param name="firstWeapon">One of the further weapons of its row, and the weapon to take if the row names none there.</param>
/// <param name="secondWeapon">The same for the third weapon.</param>
public abstract class ReboundBoss([IdOf("Weapon_weapon")] (int Index, int Weapon) firstWeapon,
    [IdOf("Weapon_weapon")] (int Index, int Weapon) secondWeapon) : Script(
    s => s.PickMove(
        maxInARow: 1,
        () => Volley(s, s.Weapon()),
        () => Volley(s, s.Weapon(firstWeapon.Index, firstWeapon.Weapon)),
        () => Volley(s, s.Weapon(secondWeapon.Index, secondWeapon.Weapon))),
    rerolls: true)
{
    /// <summary>
    /// The rise and the fall must stay equal and opposite; otherwise the attributes would keep a
    /// remainder when the script ends.
    /// </summary>
    protected override void OnInitOnce()
    {
        AddRebounds(1);
        CallAtEnd(() => AddRebounds(-1));
    }

    /// <summary>
    /// Changes the value together with its lower and upper bound, so that the three keep their
    /// distance from one another.
    /// </summary>
    private void AddRebounds(int change)
    {
        foreach (var name in (string[])["ReboundWall", "ReboundWallMin", "ReboundWallMax"])
            m_Entity.m_EntityData.ExcuteAttributes(name, change);
    }

    /// <summary>
    /// Builds a fresh step for the weapon it is given, so the three moves of the boss differ in
    /// nothing but that weapon.
    /// </summary>
    private static ActionBasic.ActionBase[] Volley(Words s, [IdOf("Weapon_weapon")] int weapon) =>
        [s.IfTarget(s.Attack(weapon), s.Wait(2000), s.WalkToTarget(1000))];
}

/// <summary>
/// These two bosses differ only in which weapons of their rows they use beside the first, and in
/// the defaults: 0 and 1 here, 1 and 2 below.
/// </summary>
public sealed class AI5035() : ReboundBoss((0, 5103), (1, 5104));
public sealed class AI5037() : ReboundBoss((1, 5093), (2, 5094));

/// <summary>Near the hero it swings, far from him it throws and leaps.</summary>
public sealed class AI5036() : Script(s => s.HeroDistance < 10 ? NearMoves(s) : FarMoves(s), rerolls: true)
{
    /// <summary>
    /// Chosen when the hero is nearer than 10 as the round is put together; at exactly 10 the far
    /// moves are used. A hero who walks away during the round still gets the move already drawn.
    /// </summary>
    private static ActionBasic.ActionBase[] NearMoves(Words s) => [
        .. s.PickMove(
            maxInARow: 1,
            () => [s.WithPace(beforeBlow: -0.5f, afterBlow: -0.3f, s.Attack(s.Weapon(0, 5097)))],
            () => [s.WithPace(beforeBlow: -0.3f, afterBlow: 0, s.Attack(s.Weapon(1, 5098)))],
            () => [s.Attack(s.Weapon(3, 5100))]),
        s.Wait(100, 200),
    ];

    /// <summary>
    /// The boss turns to the hero before the leap. Here each move brings its own rest, as the leap
    /// needs a longer one than the other two.
    /// </summary>
    private static ActionBasic.ActionBase[] FarMoves(Words s) => s.PickMove(
        maxInARow: 1,
        () => [s.FaceHero(), s.Move(m => new AIMove1055(m, attackID: 5095, seconds: 0.5f, effectID: 0)), s.Wait(600, 800)],
        () => [s.Attack(), s.Wait(100, 200)],
        () => [s.WithPace(beforeBlow: -0.2f, afterBlow: 0, s.Attack(s.Weapon(2, 5099))), s.Wait(100, 200)]);
}

/// <summary>Draws one of two attacks; every third time it uses a stronger one.</summary>
public sealed class AI5040 : WordedScript
{
    private const int StrongWeapon = 5111;
    private const int StrongRound = 3;

    /// <summary>
    /// Raised before it is tested, so the first round counts as 1.
    /// </summary>
    private int round;

    protected override void OnInit()
    {
        bReRandom = true;
        round++;
        // Rounds 1 and 2 draw from the two normal attacks, round 3 gives 3 % 3 == 0 and the strong
        // one, and so on with 6 and 9. The weapons are fixed numbers, so the boss's row has no say
        // in them.
        Add(round % StrongRound == 0
            ? [Say.Attack(StrongWeapon)]
            : Say.PickMove(maxInARow: 2, () => [Say.Attack(5112)], () => [Say.Attack(5113)]));
        Add(Say.Wait(500, 1200));
    }
}

/// <summary>Burrows between its attacks.</summary>
public sealed class AI5044() : AIGroundBase(
    s => s.PickMove(
        maxInARow: 1,
        () => s.Times(GameLogic.Random(2, 4), () => s.Seq(s.AttackWithOneOf((0, 5117), (1, 5118)), s.Wait(100))),
        () => [s.Move(m => new AIMove1026(m, range: 4))],
        () => s.Times(2, () => s.Seq(s.Attack(s.Weapon(2, 5119)), s.Wait(100))),
        () => [s.Attack(), s.Wait(100)]),
    rerolls: true);

/// <summary>Throws a ring of shots when it burrows and when it comes up.</summary>
public sealed class AI5045()
    : AIGroundBase(s => s.PickMove(maxInARow: 1, () => [s.Attack(), s.Wait(100)], () => [s.Move(Burrow)]), rerolls: true)
{
    /// <summary>
    /// Six shots make a ring with 60 degrees between neighbours.
    /// </summary>
    private const int ShotCount = 6;
    private const float MuzzleHeight = 1;

    /// <summary>
    /// Both callbacks call ThrowRing, which draws a new first angle, so the ring on coming up is
    /// usually turned against the one on going down.
    /// </summary>
    private static AIMove1026 Burrow(EntityBase boss) =>
        new(boss, range: 4) { onDown = () => ThrowRing(boss), onUp = () => ThrowRing(boss) };

    private static void ThrowRing(EntityBase boss)
    {
        var weapon = boss.m_Data?.GetWeaponID(0, 5122) ?? 5122;
        // The bounds are floats, so the angle can be a fraction too. With a first angle of 10 the
        // shots fly at 10, 70, 130, 190, 250 and 310 degrees.
        var firstAngle = GameLogic.Random(0f, 360f);
        for (var i = 0; i < ShotCount; i++)
            GameLogic.Release.Bullet.CreateBullet(boss, weapon,
                boss.position + Vector3.UnitY * MuzzleHeight, firstAngle + 360f * i / ShotCount);
    }
}

/// <summary>Shoots from afar more often than not.</summary>
public sealed class AI5047() : AI3005(reach: 4.5f, moveDistance: 6.1f, farShotChance: 70);

/// <summary>
/// Whichever way the middle of the round goes, it closes with the attack of the third weapon and a
/// second of rest. The number for AIMove1038 is 8 or 9.
/// </summary>
public sealed class AI5068() : Script(
    s => [
        s.Move(m => new AIMove1039(m, range: 8)),
        .. s.Either(() => [s.Attack(), s.Wait(1000)], () => [s.Move(m => new AIMove1038(m, GameLogic.Random(8, 10), s.Weapon(0, 8054)))]),
        s.Attack(s.Weapon(2, 8069)), s.Wait(1000),
    ],
    rerolls: true);

/// <summary>Keeps its eyes on its target while it attacks.</summary>
public sealed class AI5073() : Script(s => [s.Wait(200, 400), s.Attack(), s.Wait(500, 1000), s.Wander(800, 2000)])
{
    protected override void OnInitOnce() => IsCanRotate = true;
}

public sealed class AI5104() : Script(s => [s.Wander(500), s.Wander(500), s.Wait(1000)], rerolls: true);

/// <summary>
/// Adds nothing of its own: reach and attack are those that AINear sets by default.
/// </summary>
public sealed class AI5108 : AINear;
