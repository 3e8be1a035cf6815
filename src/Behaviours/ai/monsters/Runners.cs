/*
 * Gives each runner its numbers and step lists as constructor arguments, while AIMoveTo does the
 * running. The first list is for a hero within reach, the second for the shot from afar. A pair of
 * successors such as 3125 and 3123 is a grave and a soul, and the soul's own class names that
 * grave and the monster to revive, so these ids must change together.
 */
namespace Game.Battle;

// Monsters that run at the hero, and now and then shoot from afar instead
public class AI3005(float reach = 5, float moveDistance = 10, int farShotChance = 55)
    : AIMoveTo(reach, s => [s.FaceHero(), s.Do(Warn), s.Attack(), s.Wander(1500)],
        s => [s.Attack(s.Weapon(0, 1207)), s.Wait(100, 400)], moveDistance, farShotChance)
{
    private const int WarningEffect = 3500014;
    private const float WarningSize = 4, WarningSeconds = 0.5f;

    /// <summary>
    /// Size and lifetime are set in the callback, since the effect object is there only once it has
    /// loaded.
    /// </summary>
    private static void Warn(EntityBase monster) => GameLogic.PlayEffect(WarningEffect, monster.position, onLoaded: sign =>
    {
        sign.Transform.LocalScale = new(WarningSize);
        sign.GetOrAddComponent<AutoDestroy>().SetDestroyTime(WarningSeconds);
    });
}

public sealed class AI3109 : AI3005;

public class AI3019([IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null)
    : AIMoveTo(reach: 6, s => [s.FaceHero(), s.Attack(s.Weapon(0, 1225)), s.Wait(800, 1200), s.Wander(800)], successors: successors);

public sealed class AI3073() : AI3019([(3074, 2, 0)]);

public sealed class AI3025() : AIMoveTo(
    reach: 6,
    s => [s.FaceHero(), s.Attack(), s.Wait(300, 500), s.Attack(s.Weapon(0, 1220)), s.Wait(600, 1000)],
    s => [s.Attack(s.Weapon(1, 1240)), s.Wait(100, 400)],
    moveDistance: 11,
    successors: [(3125, 1, 0), (3123, 1, 3)]);

/// <summary>Strikes twice, and grows stronger by it.</summary>
public sealed class AI3039() : AINear(
    reach: 7,
    s => [s.Attack(), s.Attack(s.Weapon(0, 8024)), s.Do(m => GameLogic.SendBuff(m, 4002))],
    successors: [(3127, 1, 0), (3129, 1, 3)]);
