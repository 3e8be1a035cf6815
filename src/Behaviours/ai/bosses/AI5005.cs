using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Leaps at the hero, several times in a row once its health is low. From the middle of the room it lets thorns grow everywhere but in
/// one lane.
/// </summary>
public sealed class AI5005 : WordedScript
{
    private const int LaneMarkEffect = 10007500, ThornEffect = 10007501;
    private const int ThornRoundCount = 4, LaneWidth = 2;
    private const float LowHealth = 0.4f;

    /// <summary>The lane in which no thorns will grow, counted from the left.</summary>
    private int freeLane;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnInit() => AddAction(Say.Pick(
        (5, Say.Choose(
            static boss => boss.m_EntityData.GetHPPercent() >= LowHealth,
            LeapRepeatedly(1),
            Say.Pick((34, LeapRepeatedly(3)), (33, LeapRepeatedly(4)), (33, LeapRepeatedly(5))))),
        (5, Say.Seq(Say.Attack(Say.Weapon(0, 5011)), Say.Wait(800, 1500))),
        (5, Say.Seq(Say.Attack(Say.Weapon(1, 8071)), Say.Wait(800, 1500))),
        (4, GrowThorns())));

    private ActionBase LeapRepeatedly(int count) => Say.Seq(Say.Times(count, LeapAtHero));

    private ActionBase LeapAtHero()
    {
        var weapon = MathQel.RandomBool() ? Say.Weapon() : Say.Weapon(2, 5135);
        return Say.Seq(Say.Sprint(weapon, new AIMove1019(m_Entity, weapon)), Say.Wait(800, 1500));
    }

    private ActionBase GrowThorns() => Say.Seq([
        Say.LeapToCenter(), Say.Do(static boss => boss.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, "Skill02")),
        Say.Event(AnimationCtrlBase.Skill), Say.Wait(2000),
        .. Say.Times(ThornRoundCount, () => Say.Seq(Say.Do(_ => MarkGround()), Say.Wait(1200), Say.Do(_ => PlaceThorns()), Say.Wait(2300))),
    ]);

    /// <summary>Marks what lies to both sides of the free lane.</summary>
    private void MarkGround()
    {
        // The free lane never lies at the edge of the room.
        var lastLane = (Map.width - 1) / 2;
        freeLane = GameRandom.Range(1, Math.Max(2, lastLane - 1));
        var leftWidth = freeLane * LaneWidth;
        var rightWidth = Map.width - leftWidth - LaneWidth;
        Debug.Log($"ranIndex:{leftWidth + 1},leftScaleX:{leftWidth / 2f},rightScaleX:{rightWidth / 2f}");
        MarkStrip(-Map.width / 2f + leftWidth / 2f, leftWidth);
        MarkStrip(Map.width / 2f - rightWidth / 2f, rightWidth);
    }

    /// <summary>Marks a strip of the floor from the far end of the room to the near one. The effect is two units wide.</summary>
    private static void MarkStrip(float middleX, float width) =>
        GameLogic.PlayEffect(LaneMarkEffect, new(middleX, 0, 0),
            onLoaded: mark => mark.Transform.LocalScale = new(width / 2, 1, Map.height));

    private void PlaceThorns()
    {
        var halfWidth = Map.width * 0.5f;
        var halfDepth = Map.height * 0.5f * GameLogic.RoomScaleZ;
        for (var lane = 0; lane < halfWidth; lane++)
        {
            if (lane == freeLane)
                continue;
            for (var row = 0; row < halfDepth; row++)
            {
                var position = new Vector3(lane * LaneWidth + 1 - halfWidth, 0, halfDepth - row * LaneWidth - 1);
                GameLogic.PlaceArea<BulletTriggerCtrl>(ThornEffect, position, m_Entity, skillLevel: 1, skillType: 0);
            }
        }
    }
}
