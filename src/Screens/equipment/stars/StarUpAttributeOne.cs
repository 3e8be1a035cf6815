using ClientLogic.Data;
using Engine;
using Engine.Ui;
using Game.Save;

namespace Screens.Equipment;

/// <summary>What a piece of equipment gives before an upgrade, or behind an arrow what it will give.</summary>
public sealed partial class StarUpAttributeOne : Component
{
    [View] private SceneObject AttrTran = null!;
    [View(Optional = true)] private SceneObject? ArrowObj;
    [View(Optional = true)] private Label? DescText;

    private EquipAttributes? attributes;
    private bool flashes;

    /// <param name="mode">0 shows the values at rest; after an upgrade they flash.</param>
    public void IsNeedPlayEffect(int mode) => flashes = mode > 0;

    public void SetArrowShow(bool IsShow) => ArrowObj?.SetActive(IsShow);

    public void SetDescText(string text) => DescText?.Text = text;

    public void InitEquipData(LocalSave.EquipOne equip, DItem? item, int star)
    {
        (attributes ??= new(AttrTran)).Show(equip, item, star, flashes);
        SetDescText("");
    }
}
