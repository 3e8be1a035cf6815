using ClientLogic.GameCommon;

namespace Screens.Battle;

/// <summary>After a defeat the same way again is one touch away, and a word says what would help on it.</summary>
public sealed partial class GameOverLevelCtrl
{
    [View] private ButtonCtrl AgainBtn = null!;
    [View] private Label AgainText = null!, HelpText = null!;

    private void ShowAgain()
    {
        var isOffered = Activity is null && !IsWin && Mode == STATION_TYPE.NORMAL && gochapter > 0;
        AgainBtn.SceneObject.SetActive(isOffered);
        HelpText.Text = isOffered ? Help() : "";
    }

    /// <summary>What the player could do at once; the strongest help comes first.</summary>
    private static string Help() =>
        Save.Equip_GetCanWearCount() || Save.CanWearBetterEquip() ? Text("再战_穿戴")
        : Save.CanGetLayerReward() ? Text("再战_宝箱")
        : Save.IsHaveCanStarUpEquip() ? Text("再战_升星")
        : Save.Equip_GetCanUpCount() > 0 ? Text("再战_升级")
        : Text("再战_走位");
}
