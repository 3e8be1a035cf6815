using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Makes new objects for the battle's pools. They are ready at once, so no request ever waits.</summary>
internal static class BattleTemplates
{
    /// <summary>What a request returns that was fulfilled at once. There is nothing left to stop.</summary>
    public const int AnsweredAtOnce = -1;

    /// <summary>Where an object lies until it is placed: out of sight and out of reach.</summary>
    public static Vector3 HiddenPosition { get; } = new(10000, 0, 0);

    /// <summary>Lets an object lie there as if it were new: its last use may have turned it or changed its size.</summary>
    public static void Hide(Transform instance)
    {
        instance.LocalScale = Vector3.One;
        instance.LocalRotation = Quaternion.Identity;
        instance.Position = HiddenPosition;
        instance.SceneObject.GetComponent<Figure>()?.IsFriendly = false;
    }

    /// <summary>Makes an object. Its name is the path, by which the pools find it again.</summary>
    public static SceneObject Make(string path)
    {
        var instance = UnitTemplates.TryMake(path) ?? Singletons.Get<Templates>().Make(path);
        instance.Name = path;
        return instance;
    }
}
