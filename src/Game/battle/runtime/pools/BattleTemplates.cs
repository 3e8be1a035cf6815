using System.Numerics;

namespace Game.Battle;

/// <summary>New objects for the battle's pools. They come from recipes and are there at once, so no request ever waits.</summary>
internal static class BattleTemplates
{
    /// <summary>The answer of a request that is already fulfilled; others could be stopped by their number.</summary>
    public const int Answered = -1;

    /// <summary>Where an object lies until its user places it: out of sight and out of reach.</summary>
    public static Vector3 Aside { get; } = new(10000, 0, 0);

    /// <summary>Named after its path, by which the pools file it.</summary>
    public static SceneObject Make(string path)
    {
        var made = UnitTemplates.TryMake(path) ?? Singletons.Get<Templates>().Make(path);
        made.Name = path;
        return made;
    }
}
