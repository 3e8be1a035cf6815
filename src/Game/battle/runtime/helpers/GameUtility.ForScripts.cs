/*
 * Searches a subtree for a named object and attaches objects to a new parent together with its
 * layer.
 */
namespace Game.Battle;

public static partial class GameUtility
{
    /// <summary>
    /// Depth first: the target's own Find wins, then the first child whose subtree has a match.
    /// </summary>
    public static Transform? FindDeepChild(SceneObject? target, string childName)
    {
        if (!target.Exists())
            return null;
        if (target.Find(childName) is { } own)
            return own.Transform;
        for (var i = 0; i < target.Transform.ChildCount; i++)
            if (FindDeepChild(target.Transform.GetChild(i).SceneObject, childName) is { } deep)
                return deep;
        return null;
    }

    /// <summary>
    /// Null also when the first match lacks the component; the search does not go on to another
    /// object of that name.
    /// </summary>
    public static T? FindDeepChild<T>(SceneObject? target, string childName) where T : class =>
        FindDeepChild(target, childName)?.SceneObject.GetComponent<T>();

    /// <summary>Puts an object right where its new parent is, and on the parent's layer.</summary>
    public static void AddChildToTarget(Transform? target, Transform? child)
    {
        GameTools.SetParentNormalInternal(child, target);
        if (target.Exists())
            ChangeChildLayer(child, target.SceneObject.Layer);
    }
}
