using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>The mark on an item that is worn.</summary>
public sealed partial class EquipWearCtrl : Component
{
    [View] private Label Text_Wear = null!;

    protected override void OnEnable() => Text_Wear?.Text = LanguageManager.Instance.GetLanguageByTID("EquipUI_Equiped");
}
