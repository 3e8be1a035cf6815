using System.Numerics;
using Engine;
using Engine.Tests;
using Engine.Ui;
using Screens.Rewards;

namespace Screens.Tests;

public sealed class GrowingTests : EngineTest
{
    [Fact]
    public void What_jumps_into_a_list_has_the_size_of_its_cells_at_once()
    {
        var list = new SceneObject("list", new RectTransform());
        list.AddComponent<GridLayout>().CellSize = new(150);
        var gain = new RectTransform();
        _ = new SceneObject("gain", gain, list);
        Growing.Shrink(gain);
        Run(1);
        Assert.Equal((new Vector2(150), Vector3.Zero), (gain.Size, gain.LocalScale));
    }
}
