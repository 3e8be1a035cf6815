using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>What lies about in the room, and what waits for its next use.</summary>
internal static class Leftovers
{
    /// <summary>The effects and bullets that are there.</summary>
    public static List<string> Seen() =>
        [.. Things().Where(static sceneObject => sceneObject.ActiveSelf).Select(static sceneObject => sceneObject.Name)];

    /// <summary>Effects on a fighter that nobody can end, and that do not end by themselves, as areas do.</summary>
    public static IEnumerable<string> Endless(EntityBase fighter) => Below(fighter.Transform)
        .Where(static part => part.ActiveSelf && GameLogic.Release.MapEffect.check_is_map_effect(part)
            && part.GetComponent<AutoDespawn>() is null && part.GetComponentInChildren<SkillAloneAttrGoodBase>() is null)
        .Select(static part => $"{part.Name} shows until the next room");

    /// <summary>Parts of templates that are gone from what waits: it would be used without them.</summary>
    public static IEnumerable<string> Torn()
    {
        var templates = new Dictionary<string, string[]>();
        foreach (var sceneObject in Things().Where(static sceneObject => !sceneObject.ActiveSelf).ToArray())
        {
            if (!templates.TryGetValue(sceneObject.Name, out var whole))
            {
                var made = Singletons.Get<Templates>().TryMake(sceneObject.Name);
                templates[sceneObject.Name] = whole = made is null ? [] : [.. Parts(made.Transform)];
                made?.Destroy();
            }

            var left = Parts(sceneObject.Transform).ToList();
            foreach (var part in whole)
                if (!left.Remove(part))
                    yield return $"{sceneObject.Name}/{part}";
        }
    }

    private static IEnumerable<SceneObject> Things() =>
        new[] { GameNode.m_PoolParent, GameNode.m_PoolMapParent, GameNode.m_PlayerBullet, GameNode.m_BulletParent }.SelectMany(Children);

    private static IEnumerable<SceneObject> Children(Transform parent) =>
        Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).SceneObject);

    public static IEnumerable<SceneObject> Below(Transform parent) =>
        Children(parent).SelectMany(static child => Below(child.Transform).Prepend(child));

    private static IEnumerable<string> Parts(Transform parent) =>
        Children(parent).SelectMany(child => Parts(child.Transform).Prepend(child.Name));
}
