using Engine.Models;

namespace Game.Battle;

public sealed partial class EffectAnimatorHelper
{
    public ClipPlayer? mAnimator { get; set; }

    /// <summary>The same: one player has the clips and the states.</summary>
    public ClipPlayer? mAnimation => mAnimator;

    public EffectLayerHelper? mLayerHelper1 { get; set; }

    public EffectLayerHelper? mLayerHelper2 { get; set; }
}
