using Engine;
using Engine.Ui;
using Game.App;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>Stars, sockets and recasts. The later two open on later journeys, and say so.</summary>
public sealed partial class EquipStarUpNewUICtrl
{
    private const int SocketJourney = 5013, RecastJourney = 5014;

    [View] private Toggle EquipStarUpBtn = null!, GemSoltBtn = null!, EquipForgeBtn = null!;
    [View] private Label EquipStarUpText = null!, GemSoltText = null!, EquipForgeText = null!, OpenTipsText = null!;
    [View] private Image GemSoltBtnImg = null!, EquipForgeBtnImg = null!;
    [View] private SceneObject OpenTipsObj = null!;
    [View] private ButtonCtrl OpenTipsClose = null!;

    private void InitTabs()
    {
        Lock(GemSoltBtn, SocketJourney, "打孔系统解锁提示");
        Lock(EquipForgeBtn, RecastJourney, "重铸系统解锁提示");
        OpenTipsClose.onClick = () => OpenTipsObj.SetActive(false);
    }

    private void OpenTabs()
    {
        EquipStarUpBtn.IsOn = true;
        OpenTipsObj.SetActive(false);
        GemSoltBtnImg.Paint = EquipForgeBtnImg.Paint = Paint.Gray;
    }

    // LATER: the panels of sockets and of recasts, which open when the player's journeys reach the constant
    private void Lock(Toggle tab, int journey, string tip) => ToggleAddOnValueChange(tab, on =>
    {
        if (!on || !bOpened)
            return;
        OpenTipsText.Text = Text(tip, GameConfig.GetValue<int>(journey));
        OpenTipsObj.SetActive(true);
        EquipStarUpBtn.IsOn = true;
    });
}
