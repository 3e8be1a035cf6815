/*
 * Chooses one of four weighted moves: leaping sprints, two kinds of shots, or the thorn attack in
 * the middle of the room. The thorn attack runs Fields rounds, and in each RanWarningArea draws
 * the free lane and marks the ground beside it before CreateThorn plants everything but that lane.
 * The two share the field free, so the warning has to run first in each round.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Leaps at the hero, the more often the weaker it is. In the middle of the room it lets thorns grow everywhere but in one lane.
/// </summary>
public sealed class AI5005 : WordedScript
{
    private const int Lane = 10007500, Thorn = 10007501, Fields = 4, minArea = 2;
    private const float Strong = 0.4f;

    /// <summary>Which lane stays free.</summary>
    private int free;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>
    /// The weights add up to 19, so sprints come 5 times in 19. From 40 percent health upwards that
    /// is one sprint, below it three, four or five at nearly equal odds.
    /// </summary>
    protected override void OnInit() => AddAction(Say.Pick(
        (5, new ActionChoose
        {
            Condition = GetHPMore40,
            ResultTrue = GetActionMoves(1),
            ResultFalse = Say.Pick((34, GetActionMoves(3)), (33, GetActionMoves(4)), (33, GetActionMoves(5))),
        }),
        (5, Say.Seq(Say.Attack(Say.Weapon(0, 5011)), Say.Wait(800, 1500))),
        (5, Say.Seq(Say.Attack(Say.Weapon(1, 8071)), Say.Wait(800, 1500))),
        (4, MoveToCenter())));

    private bool GetHPMore40() => m_Entity.m_EntityData.GetHPPercent() >= Strong;

    private ActionSequence GetActionMoves(int count) => new(Say.Times(count, GetActionSprint));

    private ActionBase GetActionSprint()
    {
        // The same weapon goes to the sprint and to its move, so it is drawn once and kept.
        var weapon = MathQel.RandomBool() ? Say.Weapon() : Say.Weapon(2, 5135);
        return Say.Seq(Say.Sprint(weapon, new AIMove1019(m_Entity, weapon)), Say.Wait(800, 1500));
    }

    private ActionBase MoveToCenter() => Say.Seq([
        Say.LeapToCenter(), Say.Do(static boss => boss.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, "Skill02")),
        Say.Event(AnimationCtrlBase.Skill), Say.Wait(2000),
        .. Say.Times(Fields, () => Say.Seq(Say.Do(_ => RanWarningArea()), Say.Wait(1200), Say.Do(_ => CreateThorn()), Say.Wait(2300))),
    ]);

    /// <summary>Marks what lies to both sides of the free lane.</summary>
    private void RanWarningArea()
    {
        // The upper bound is left out of the draw: a width of 17 gives 1 to 6, which leaves thorns
        // on both sides of the lane.
        free = GameRandom.Range(1, Math.Max(2, (Map.width - 1) / 2 - 1));
        var left = free * minArea;
        Cover(-Map.width / 2f + left / 2f, left / 2f);
        // With a width of 17 and free at 3, the left mark spans -8.5 to -2.5 and the right one,
        // with 4.5 as half its width, -0.5 to 8.5. The lane between them is minArea wide.
        var right = (Map.width - left - 1 - minArea) * 0.5f + 0.5f;
        Debug.Log($"ranIndex:{left + 1},leftScaleX:{left / 2f},rightScaleX:{right}");
        Cover(Map.width / 2f - right, right);
    }

    private static void Cover(float x, float scale) =>
        GameLogic.PlayEffect(Lane, new(x, 0, 0), onLoaded: area => area.Transform.LocalScale = new(scale, 1, Map.height));

    private void CreateThorn()
    {
        var right = Map.width * 0.5f;
        var far = Map.height * 0.5f * GameLogic.RoomScaleZ;
        // Columns are minArea apart and start at the left wall. With a width of 17 the skipped
        // column 3 has its centre at -1.5, in the middle of the unmarked lane.
        for (var column = 0; column < right; column++)
            for (var row = 0; column != free && row < far; row++)
                GameLogic.PlaceArea<BulletTriggerCtrl>(Thorn,
                    new Vector3(column * minArea + 1 - right, 0, far - row * minArea - 1), m_Entity, 1, 0);
    }
}
