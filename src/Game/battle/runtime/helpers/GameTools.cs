using System.Numerics;
using Engine.Ui;

namespace Game.Battle;

/// <summary>Steps on objects that battle and screens often need. What is absent is passed over.</summary>
public static class GameTools
{
    public static void SetParentNormal(SceneObject? child, SceneObject? parent) => SetParentNormalInternal(child?.Transform, parent?.Transform);

    public static void SetParentNormal(SceneObject? child, Transform? parent) => SetParentNormalInternal(child?.Transform, parent);

    public static void SetParentNormal(Transform? child, SceneObject? parent) => SetParentNormalInternal(child, parent?.Transform);

    public static void SetParentNormal(Transform? child, Transform? parent) => SetParentNormalInternal(child, parent);

    /// <summary>Puts an object right where its new parent is.</summary>
    public static void SetParentNormalInternal(Transform? child, Transform? parent)
    {
        if (!child.Exists() || !parent.Exists())
            return;
        child.SetParent(parent, keepWorldPlace: false);
        SetNormal(child);
    }

    public static void DestroyChildren(Transform? transform)
    {
        while (transform.Exists() && transform.ChildCount > 0)
        {
            var child = transform.GetChild(0);
            child.SetParent(null, keepWorldPlace: false);
            child.SceneObject.Destroy();
        }
    }

    public static void SetLeft(Transform? node) => SetLeftInternal(node as RectTransform);

    public static void SetLeft(SceneObject? node) => SetLeft(node?.Transform);

    public static void SetLeftTop(Transform? node) => SetLeftTopInternal(node as RectTransform);

    public static void SetLeftTop(SceneObject? node) => SetLeftTop(node?.Transform);

    public static void SetTop(Transform? node) => SetTopInternal(node as RectTransform);

    public static void SetLeftInternal(RectTransform? rect) => Pin(rect, new(0, 1), new(0, 0.5f));

    public static void SetLeftTopInternal(RectTransform? rect) => Pin(rect, new(0, 1), new(0, 1));

    public static void SetTopInternal(RectTransform? rect) => Pin(rect, new(0.5f, 1), new(0.5f, 1));

    /// <summary>Mixes a list by the battle's chance, with one draw for each item.</summary>
    public static void RandomSort<T>(this List<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var item = list[i];
            list.RemoveAt(i);
            list.Insert(GameLogic.Random(0, list.Count), item);
        }
    }

    /// <summary>The components of a kind below an object, without its own; one of each child.</summary>
    public static List<T> GetComponentsInChildrens<T>(SceneObject? parent) where T : class
    {
        var found = new List<T>();
        if (parent.Exists())
            Collect(parent.Transform, found);
        return found;
    }

    internal static void SetNormal(Transform node)
    {
        (node.LocalPosition, node.LocalScale, node.LocalRotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
        if (node is RectTransform rect)
            rect.AnchoredPosition = Vector2.Zero;
    }

    private static void Collect<T>(Transform parent, List<T> found) where T : class
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            if (parent.GetChild(i).SceneObject.GetComponent<T>() is { } own)
                found.Add(own);
            Collect(parent.GetChild(i), found);
        }
    }

    private static void Pin(RectTransform? rect, Vector2 anchor, Vector2 pivot)
    {
        if (rect.Exists())
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (anchor, anchor, pivot);
    }
}

/// <summary>Further such steps, for trees of objects.</summary>
public static class GameUtility
{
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

    public static T? FindDeepChild<T>(SceneObject? target, string childName) where T : class =>
        FindDeepChild(target, childName)?.SceneObject.GetComponent<T>();

    /// <summary>Puts an object right where its new parent is, and on the parent's layer.</summary>
    public static void AddChildToTarget(Transform? target, Transform? child)
    {
        GameTools.SetParentNormalInternal(child, target);
        if (target.Exists())
            ChangeChildLayer(child, target.SceneObject.Layer);
    }

    public static void ChangeChildLayer(Transform? t, int layer) => Core.TransformTool.SetLayerChildren(t, layer);

    public static void ChangeChildLayer(SceneObject? go, int layer) => ChangeChildLayer(go?.Transform, layer);
}
