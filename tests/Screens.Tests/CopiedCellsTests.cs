using Engine;
using Engine.Tests;
using Engine.Ui;
using Screens.Shared;

namespace Screens.Tests;

public sealed class CopiedCellsTests : EngineTest
{
    public CopiedCellsTests() => Desktop.Catalogues.Register();

    [Fact]
    public void Cells_come_in_turn_until_their_list_is_closed()
    {
        var list = new SceneObject("List", new RectTransform());
        var cells = new CopiedCells<RewardZhanShiOne>(
            Singletons.Get<Templates>().Make("UIPanel/copyitemone").GetComponent<RewardZhanShiOne>()!, list);
        Show();
        Run(30);
        Assert.Equal(["1", "2", "3", "4"], Names());

        Show();
        Run(10);
        list.SetActive(false);
        Run(30);
        Assert.Equal(["1"], Names());
        Assert.False(cells.IsShowing);

        void Show() => cells.ShowInTurn([1, 2, 3, 4], 0.1f, static (cell, number) => cell.SceneObject.Name = $"{number}");
        IEnumerable<string> Names() => cells.Shown.Select(static cell => cell.SceneObject.Name);
    }
}
