using Game.App;

namespace Game.Battle;

/// <summary>What traps do to the hero.</summary>
public static class Traps
{
    /// <summary>Takes what a trap of this room takes, and so much more.</summary>
    public static void Hit(int more, EElementType element) =>
        GameLogic.SendHit_Trap(GameLogic.Self, -(GameConfig.MapGood.GetTrapHit + more), 0, element, 0);

    /// <summary>Takes what a trap of this room takes, with the sound of a hit.</summary>
    public static void Hit() => GameLogic.SendHit_Trap(GameLogic.Self, -GameConfig.MapGood.GetTrapHit, 0);
}
