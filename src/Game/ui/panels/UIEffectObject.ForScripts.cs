/*
 * Adds settable values without logic; mask_effect_id starts at -1, not 0.
 */
namespace Com.Base;

public sealed partial class UIEffectObject
{
    public SceneObject? Obj { get; set; }

    public int effetId { get; set; }

    public int mask_effect_id { get; set; } = -1;
}
