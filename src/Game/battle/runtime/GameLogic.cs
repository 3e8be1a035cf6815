using Engine;

namespace Game.Battle;

/// <summary>The battle as all its parts and many windows see it.</summary>
public static partial class GameLogic
{
    private static BattleState State => Singletons.Get<BattleState>();
}
