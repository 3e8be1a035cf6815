using System.Diagnostics.CodeAnalysis;

namespace Game.Battle;

public static class EntityLife
{
    /// <summary>Whether a fighter is there and has not died. A dead one stays in the room until its last clip is over.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EntityBase? entity) => entity.Exists() && !entity.GetIsDead();
}
