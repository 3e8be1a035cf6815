using Game.Battle;

namespace Qel.Util;

public static partial class Utils
{
    /// <summary>A number for a new thing of the player's. It takes two draws of the battle's chance.</summary>
    public static ulong CreateUUID() => (ulong)unchecked(GameLogic.Random(0, 100000) * GameLogic.Random(0, 100000));

    /// <inheritdoc cref="CreateUUID"/>
    public static string GenerateUUID() => CreateUUID().ToString();
}
