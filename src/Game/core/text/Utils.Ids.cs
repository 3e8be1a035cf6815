using Game.Battle;

namespace Qel.Util;

public static partial class Utils
{
    /// <summary>Makes a number for a new thing of the player. It uses up two of the battle's random numbers.</summary>
    public static ulong CreateUUID() => (ulong)unchecked(GameLogic.Random(0, 100000) * GameLogic.Random(0, 100000));

    /// <inheritdoc cref="CreateUUID"/>
    public static string GenerateUUID() => CreateUUID().ToString();
}
