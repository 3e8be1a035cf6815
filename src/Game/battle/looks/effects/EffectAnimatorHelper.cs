using Engine.Models;

namespace Game.Battle;

/// <summary>Lets scripts reach the clips of an effect and its two layers.</summary>
[ForScripts]
public sealed class EffectAnimatorHelper : Component
{
    public ClipPlayer? mAnimator { get; set; }

    /// <summary>The same player as <see cref="mAnimator"/>: it has the clips and the states.</summary>
    public ClipPlayer? mAnimation => mAnimator;

    public EffectLayerHelper? mLayerHelper1 { get; set; }

    public EffectLayerHelper? mLayerHelper2 { get; set; }
}
