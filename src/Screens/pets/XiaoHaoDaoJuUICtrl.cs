using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>Shows what the next level of a pet costs, before the player pays.</summary>
[Window(WindowID.WindowID_XiaoHaoDaoJuUI, "XiaoHaoDaoJuPanel", IsPop = false)]
[Listens(NotifyConst.Baby_Level_OnCall)]
public sealed partial class XiaoHaoDaoJuUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, SureText = null!;
    [View] private SceneObject MatContent = null!;
    [View] private RewardZhanShiOne MatCopyItem = null!;
    [View] private ButtonCtrl SureBtn = null!, CloseBtn = null!;

    private RewardCells cells = null!;

    public override void OnLanguageChange()
    {
        var petID = XiaoHaoDaoJuProxy.Arguments?.PetID ?? -1;
        var gemID = XiaoHaoDaoJuProxy.Arguments?.GemID ?? -1;
        TitleText.Text = Text(petID < 0 && gemID >= 0 ? "合成消耗" : "升级消耗");
        SureText.Text = Text("确定");
        var costs = Tables.Character_Baby.GetBeanById(petID) is { } row
            ? PetQuestions.FeedCosts(row, Save.GetBabyInfo(petID)) ?? []
            : [];
        SureBtn.SetEnable(Save.Missing(costs).Count == 0, costs);
        cells.Show(costs, areCosts: true);
    }

    /// <summary>Shows the price of the next level, or closes the window when the pet has reached its last one.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        var petID = XiaoHaoDaoJuProxy.Arguments?.PetID ?? -1;
        if (Tables.Character_Baby.GetBeanById(petID) is { } row && Save.GetBabyInfo(petID).Level < row.UpLevelMax)
            OnLanguageChange();
        else
            CloseWindow();
    }

    protected override void OnInit()
    {
        cells = new(MatContent, MatCopyItem);
        ClosePanelAction = CloseBtn.onClick = CloseWindow;
        SureBtn.onClick = static () =>
        {
            if (XiaoHaoDaoJuProxy.Arguments is { PetID: > 0 } asked)
                asked.PetLevelUp?.Invoke(asked.PetID);
        };
    }

    protected override void OnClose() => Facade.Instance.RemoveProxy(XiaoHaoDaoJuProxy.NAME);

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_XiaoHaoDaoJuUI);
}
