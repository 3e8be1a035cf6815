using System.Numerics;

namespace Game.Battle;

/// <summary>The slime: rushes at its target and follows it; without one it wanders.</summary>
/// <param name="rush">How it rushes, if not like a slime.</param>
public class AI3001(Func<EntityBase, AIMoveBase>? rush = null) : Script(s => [
    s.Choose(
        IsApartFromTarget,
        s.Seq(s.Move(rush ?? Rush), s.Follow(1800, 2500)),
        s.Seq(s.Wait(300, 600), s.Wander(800, 1000))),
])
{
    private const float TouchDistance = 0.5f;

    private static AIMove1009 Rush(EntityBase slime) => new(slime);

    private static bool IsApartFromTarget(EntityBase slime) =>
        slime.m_HatredTarget is { } target && target.Exists() && Vector3.Distance(target.position, slime.position) > TouchDistance;
}

/// <summary>The charger: waits, then dashes somewhere.</summary>
public class AI3002() : Script(s => [s.Seq(s.Wait(500, 800), s.Seq(s.Dash()))]);

/// <summary>The plant: stands and shoots.</summary>
public class AI3003() : Script(s => [s.Wait(600, 1000), s.Attack(), s.Wait(200, 400)]);

/// <summary>The archer: wanders or shoots, at random.</summary>
public class AI3006() : Script(s => [
    s.Pick((10, s.Seq(s.Wander(600), s.Wait(400))), (20, s.IfTarget(s.Attack(), s.Wait(400, 600)))),
]);

/// <summary>The small stone: rolls after the hero.</summary>
public class AI3011() : Script(s => [s.Hunt()]);

/// <summary>The big stone: breaks into two small ones.</summary>
public class AI3020() : Script(s => [s.Hunt()], successors: [(3011, 2, 0)]);

/// <summary>The mole: leaps near its target, wanders, and shoots; it bursts when it dies.</summary>
public class AI3012() : Script(s => [s.Wait(800, 1600), s.Leap(4), s.Wait(600, 1000), s.Wander(2000), s.Attack()])
{
    private const int BurstEffect = 3500024;
    private const int BurstRatio = 1; // the part of its attack

    protected override void OnDeadBefore() => m_Entity.PlayEffect(BurstEffect, m_Entity.position,
        onLoaded: burst => burst?.GetComponent<SkillAloneAttrGoodBase>()?.Init(m_Entity, skillLevel: 1, skillType: 0, BurstRatio));
}
