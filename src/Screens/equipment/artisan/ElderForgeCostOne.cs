using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// A place on the workbench. It shows a piece of the player's equipment, or an item that the work needs or makes.
/// </summary>
public sealed partial class ElderForgeCostOne : Component
{
    [View] private RecastEquipOne Piece = null!;
    [View] private RewardZhanShiOne Thing = null!;
    [View] private SceneObject NumTextParent = null!;
    [View] private Label NumText = null!;
    [View] private ButtonCtrl ChangeBtn = null!;

    /// <summary>Runs when the player takes the piece back.</summary>
    public Action? ClickAction { get; set; }

    /// <summary>Shows a piece of the player.</summary>
    /// <param name="isPicked">Whether the piece is taken back in the window that describes it, and not with a button here.</param>
    public void InitData(DItem item, bool isWear, bool isPicked = false)
    {
        Show(isPiece: true, hasButton: !isPicked);
        var piece = Save.GetEquipOneByDitem(item, isWear);
        Piece.InitData(piece, isSelected: false, isGray: false);
        Piece.OnClickCall = () => WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new()
        {
            one = piece,
            ditem = item,
            type = EquipInfoModuleProxy.InfoType.eClickInfo,
            IsShowRandomAttr = true,
            IsHideAllBtn = true,
            RemoveClickAction = isPicked ? ClickAction : null,
        }));
    }

    /// <summary>Shows an item that the work needs or makes.</summary>
    /// <param name="isGray">Whether the item is still missing.</param>
    /// <param name="count">The text below the item; null for none.</param>
    public void InitData2(LocalSave.RewardData reward, bool isGray, string? count = null)
    {
        Show(isPiece: false, hasButton: false);
        Thing.InitData(reward);
        Thing.SetRewardNumText("");
        Thing.SetRewardIconGray(isGray);
        NumTextParent.SetActive(count is not null);
        NumText.Text = count ?? "";
        NumText.Color = Save.IsCovered(reward) ? Color.White : GoldTextCtrl.redColor;
    }

    public void Hide() => SceneObject.SetActive(false);

    protected override void Awake() => ChangeBtn.onClick = () =>
    {
        SoundManager.Instance?.PlayUI(Sounds.TakePart);
        ClickAction?.Invoke();
    };

    private void Show(bool isPiece, bool hasButton)
    {
        SceneObject.SetActive(true);
        Piece.SceneObject.SetActive(isPiece);
        Thing.SceneObject.SetActive(!isPiece);
        ChangeBtn.SceneObject.SetActive(hasButton);
        NumTextParent.SetActive(false);
    }
}
