namespace Screens.Equipment;

/// <summary>The material that the next level of a place costs, and how much of it the player has.</summary>
public sealed partial class EquipInfoNeedCtrl : Component
{
    [View] private Label Text_Title = null!, Text_Info = null!;
    [View] private SceneObject itemparent = null!;
}
