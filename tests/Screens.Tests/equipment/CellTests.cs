using Desktop;
using Engine;
using Engine.Tests;
using Game.Ui;
using Screens.Equipment;

namespace Screens.Tests;

public sealed class CellTests : EngineTest
{
    [Fact]
    public void Every_screen_can_have_the_cells_of_the_equipment()
    {
        Catalogues.Register();
        var creator = UIResourceCreator.Instance;
        Component?[] cells =
        [
            creator.GetEquip(null), creator.GetPropOneEquip(null), creator.GetEquipWear(null),
            creator.GetEquipGemOne(null), creator.GetEquipAttrItem2(null),
            creator.GetEquipStarAttrItem(null), creator.GetRecastEquipOne(null),
            creator.GetStarUpEquipOne(null), creator.GetSaiJiChengJiuOne(null),
        ];
        Assert.DoesNotContain(null, cells);
        Assert.Empty(Errors);
    }
}
