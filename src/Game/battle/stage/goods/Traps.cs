using Game.App;

namespace Game.Battle;

/// <summary>The hits of traps on the hero.</summary>
public static class Traps
{
    /// <summary>Hits the hero with the damage of this room's traps, and adds some to it.</summary>
    public static void HitHero(int extraDamage, EElementType element) =>
        GameLogic.SendHit_Trap(GameLogic.Self, -(GameConfig.MapGood.GetTrapHit + extraDamage), soundID: 0, element, skillType: 0);

    /// <summary>Hits the hero with the damage of this room's traps, with the sound of a hit.</summary>
    public static void HitHero() => GameLogic.SendHit_Trap(GameLogic.Self, -GameConfig.MapGood.GetTrapHit);
}
