using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// Draws a node on a layer of its own, apart from its window. Layer 0 is the lowest. Each further one lies between two layers of windows.
/// </summary>
public sealed partial class CanvasLayerHelper : Component
{
    private const int OrdersPerLayer = 50;

    [View] public int sortingLayer;

    protected override void Start()
    {
        var canvas = SceneObject.GetOrAddComponent<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingOrder = sortingLayer * OrdersPerLayer;
    }
}
