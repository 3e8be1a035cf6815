using System.Numerics;
using Engine.Ui;

namespace Game.Battle;

/// <summary>Helpers for scene objects. They do nothing for an object that is missing.</summary>
public static partial class GameTools
{
    public static void SetParentNormal(SceneObject? child, SceneObject? parent) =>
        SetParentNormalInternal(child?.Transform, parent?.Transform);

    public static void SetParentNormal(SceneObject? child, Transform? parent) => SetParentNormalInternal(child?.Transform, parent);

    public static void SetParentNormal(Transform? child, SceneObject? parent) => SetParentNormalInternal(child, parent?.Transform);

    public static void SetParentNormal(Transform? child, Transform? parent) => SetParentNormalInternal(child, parent);

    /// <summary>Puts an object right where its new parent is.</summary>
    public static void SetParentNormalInternal(Transform? child, Transform? parent)
    {
        if (!child.Exists() || !parent.Exists())
            return;
        child.SetParent(parent, keepWorldPlace: false);
        ResetTransform(child);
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

    /// <summary>Shuffles a list with the random numbers of the battle, one for each item.</summary>
    public static void RandomSort<T>(this List<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var item = list[i];
            list.RemoveAt(i);
            list.Insert(GameLogic.Random(0, list.Count), item);
        }
    }

    internal static void ResetTransform(Transform node)
    {
        node.LocalPosition = Vector3.Zero;
        node.LocalScale = Vector3.One;
        node.LocalRotation = Quaternion.Identity;
        if (node is RectTransform rect)
            rect.AnchoredPosition = Vector2.Zero;
    }
}

/// <summary>Helpers for objects with all that hangs below them.</summary>
public static partial class GameUtility
{
    public static void ChangeChildLayer(Transform? node, int layer) => Core.TransformTool.SetLayerChildren(node, layer);

    public static void ChangeChildLayer(SceneObject? sceneObject, int layer) => ChangeChildLayer(sceneObject?.Transform, layer);
}
