using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// Lifts a node out of its window onto a layer of its own: 0 is the lowest, each further one lies between two layers of windows.
/// </summary>
public sealed partial class CanvasLayerHelper : Component
{
    private const int LayerHeight = 50;

    [View] public int sortingLayer;

    protected override void Start()
    {
        var canvas = SceneObject.GetOrAddComponent<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = sortingLayer * LayerHeight;
    }
}
