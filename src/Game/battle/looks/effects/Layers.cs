using Engine.Models;

namespace Game.Battle;

/// <summary>Puts all parts of an effect on one level of the drawing order.</summary>
public sealed class EffectLayerHelper : Component
{
    internal const int LayerStep = 1000;

    private readonly List<Figure> renderers = [];

    /// <summary>Later layers cover earlier ones.</summary>
    public int sortingLayer { get; set; } = 3;

    public int sortingOrder { get; set; }

    public void SetEffectOrder(int layer, int order)
    {
        sortingLayer = layer;
        sortingOrder = order;
        GetAllRenderers(update: false);
        foreach (var figure in renderers)
            figure.Order = layer * LayerStep + order;
    }

    /// <summary>Finds the parts of the effect. With <paramref name="update"/> it looks for them again.</summary>
    public IReadOnlyList<Figure> GetAllRenderers(bool update)
    {
        if (update)
            renderers.Clear();
        if (renderers.Count == 0)
            SceneObject.GetComponentsInChildren(renderers, alsoInactive: true);
        return renderers;
    }

    /// <summary>Draws the pictures of one part with another material.</summary>
    [ForScripts]
    public void ChangeRenderMaterial(int index, Material material)
    {
        if ((uint)index < (uint)renderers.Count && renderers[index].Materials is [_, .. var others])
            renderers[index].Materials = [material, .. others];
    }

    protected override void OnEnable() => SetEffectOrder(sortingLayer, sortingOrder);
}

/// <summary>Puts the pictures of a model on a layer by its name, then removes itself.</summary>
public sealed class MeshLayerHelper : Component
{
    private static readonly string[] layers = ["Default", "Player", "BulletEffect", "Hit"];

    public string LayerName { get; set; } = "Hit";

    public int order { get; set; }

    /// <summary>
    /// Whether all pictures below the object move too, and take <see cref="order"/>. Otherwise only its own picture moves, in its
    /// old order.
    /// </summary>
    public bool changechild { get; set; }

    protected override void Start()
    {
        var layer = Math.Max(0, Array.IndexOf(layers, LayerName));
        if (changechild)
            SceneObject.GetOrAddComponent<EffectLayerHelper>().SetEffectOrder(layer, order);
        else if (SceneObject.GetComponent<Figure>() is { } figure)
            figure.Order = layer * EffectLayerHelper.LayerStep + figure.Order % EffectLayerHelper.LayerStep;
        Destroy();
    }
}
