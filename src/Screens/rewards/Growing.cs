using System.Numerics;

namespace Screens.Rewards;

/// <summary>Lets rewards grow from nothing when they appear.</summary>
public static class Growing
{
    public const float DefaultSeconds = 0.3f;

    private const float PopSeconds = 0.15f;

    /// <summary>Hides parts until their turn comes. First they get the size that their list gives them: it leaves scaled ones as they are.</summary>
    public static void Shrink(params ReadOnlySpan<Transform> parts)
    {
        Singletons.Get<UiScreen>().UpdateLayout();
        foreach (var part in parts)
            part.LocalScale = Vector3.Zero;
    }

    public static Sequence Grow(this Sequence sequence, Transform node,
        float seconds = DefaultSeconds, Ease ease = Ease.OutQuad, float fromScale = 0) =>
        sequence.Change(seconds, progress => node.LocalScale = new(float.Lerp(fromScale, 1, progress)), ease);

    /// <summary>Lets gains jump into their places one after the other. Each is heard when it is there.</summary>
    public static Sequence PopIn(this Sequence sequence, params IEnumerable<Transform> gains)
    {
        foreach (var gain in gains)
        {
            Shrink(gain);
            sequence.Grow(gain, PopSeconds, Ease.OutBack).Call(static () => SoundManager.Instance?.PlayUI(Sounds.PutIn));
        }

        return sequence;
    }
}
