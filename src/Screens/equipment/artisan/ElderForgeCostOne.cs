using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// A place on the workbench. It shows a piece of the player, an item that the work needs or makes, or the shadow of what belongs there.
/// </summary>
public sealed partial class ElderForgeCostOne : Component
{
    [View] private RecastEquipOne Piece = null!;
    [View] private RewardZhanShiOne Thing = null!;
    [View] private SceneObject NumTextParent = null!;
    [View] private Label NumText = null!;
    [View] private ButtonCtrl ChangeBtn = null!;

    /// <summary>Takes the piece back.</summary>
    public Action? ClickAction { get; set; }

    /// <param name="isPicked">The window that tells more about the piece takes it back, in place of a button here.</param>
    public void InitData(DItem realData, bool isWear, bool isPicked = false)
    {
        Show(isPiece: true, hasButton: !isPicked);
        var piece = Save.GetEquipOneByDitem(realData, isWear);
        Piece.InitData(piece, false, false);
        Piece.OnClickCall = () => WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new()
        {
            one = piece,
            ditem = realData,
            type = EquipInfoModuleProxy.InfoType.eClickInfo,
            IsShowRandomAttr = true,
            IsHideAllBtn = true,
            RemoveClickAction = isPicked ? ClickAction : null,
        }));
    }

    /// <param name="isGray">The player does not have it yet.</param>
    /// <param name="count">What stands below it; nothing for null.</param>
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
