using Engine;
using Engine.Tests;
using Engine.Ui;
using Screens.Home;

namespace Screens.Tests;

public sealed class SceneryTests : EngineTest
{
    [Fact]
    public void Near_layers_move_faster_than_far_ones()
    {
        var scenery = new SceneObject("Scenery", new RectTransform());
        var move = scenery.AddComponent<TribeMoveCtrl>();
        move.move_00 = Layer();
        move.move_06 = Layer();
        ((RectTransform)scenery.Transform).AnchoredPosition = new(100, 7);
        move.UpdateMove();
        Assert.Equal((new(200, 30), new(5, 30)), (move.move_00.AnchoredPosition, move.move_06.AnchoredPosition));

        static RectTransform Layer() =>
            (RectTransform)new SceneObject("Layer", new RectTransform { AnchoredPosition = new(0, 30) }).Transform;
    }
}
