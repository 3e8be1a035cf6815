using System.Numerics;
using Engine;
using Engine.Ui;

namespace Game.Battle;

/// <summary>Small steps on the places of objects.</summary>
public static partial class GameTools
{
    /// <summary>Hangs an object below another one, at its origin, upright and in its own size. What is missing is passed over.</summary>
    public static void SetParentNormal(Transform? child, Transform? parent)
    {
        if (!child.Exists() || !parent.Exists())
            return;
        child.SetParent(parent, keepWorldPlace: false);
        (child.LocalPosition, child.LocalScale, child.LocalRotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
        if (child is RectTransform rect)
            rect.AnchoredPosition = Vector2.Zero;
    }
}
