using System.Numerics;

namespace Screens.Rewards;

/// <summary>Lets rewards grow from nothing when they appear.</summary>
public static class Growing
{
    public const float DefaultSeconds = 0.3f;

    /// <summary>Hides parts until their turn comes.</summary>
    public static void Shrink(params ReadOnlySpan<Transform> parts)
    {
        foreach (var part in parts)
            part.LocalScale = Vector3.Zero;
    }

    public static Sequence Grow(this Sequence sequence, Transform node,
        float seconds = DefaultSeconds, Ease ease = Ease.OutQuad, float fromScale = 0) =>
        sequence.Change(seconds, progress => node.LocalScale = new(float.Lerp(fromScale, 1, progress)), ease);
}
