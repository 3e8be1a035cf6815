using Game.App;
using Game.Battle;
using static Game.App.NotifyConst;

namespace Screens.Home;

/// <summary>Presents a building that has opened to the player, or one that is still to come.</summary>
[Window(WindowID.WindowID_NewFunction, "MainUI/Tribe/NewFunctionPanel", IsPop = false)]
[Listens(Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall)]
public sealed partial class NewFunctionCtrl : MediatorCtrlBase
{
    private const int OpenedEffect = 10008029, PreviewEffect = 10008036;

    /// <summary>Windows that would lie over this one.</summary>
    private static readonly WindowID[] coveringWindows =
    [
        WindowID.WindowID_BuildSuccess, WindowID.WindowID_TribeInfo, WindowID.WindowID_TribeBuildInfo, WindowID.WindowID_LevelUp,
    ];

    [View] private Label Title_Name = null!, Build_Name = null!, Build_Des = null!, Button_Name = null!;
    [View] private Image Build_Icon = null!;
    [View] private ButtonCtrl Button_Click = null!;
    [View] private Transform EffectParent = null!;

    private readonly EffectLoader effect = new();
    private NewFunction? feature;
    private bool isOpened;

    public override void OnLanguageChange()
    {
        Title_Name.Text = Text(isOpened ? "新功能开启" : "新功能预览");
        Button_Name.Text = Text("确定");
        if (feature is not { } row)
            return;
        Build_Name.Text = Text($"Tribe_{row.BuildType}");
        Build_Des.Text = Text(row.Des ?? "") + (isOpened ? "" : "\n" + Text(row.Tips ?? "", row.Level));
    }

    protected override void OnInit() => ClosePanelAction = Button_Click.onClick = Leave;

    protected override void OnOpen()
    {
        if (NewFunctionProxy.Arguments is not { } arguments)
            return;
        foreach (var id in coveringWindows)
            WindowUI.CloseWindow(id);
        CommonNews.CloseHuntQuestion();
        TipsUIManager.Instance.Clear(); // a message like "It is built" would lie over the picture
        isOpened = arguments.bShowTips;
        feature = Save.FirstSteps.Feature(arguments.unlockID == -1 ? Save.GetNewFunIdx() : arguments.unlockID);
        if (feature is not { } row)
            return;
        SpriteManager.GetFinishedBuilding(row.BuildType, Build_Icon);
        effect.PlayUIEffect(isOpened ? OpenedEffect : PreviewEffect, EffectParent);
    }

    protected override void OnClose() => effect.StopLoad();

    /// <summary>Closes the window. A feature that was announced as open is noted, so that it is not announced again.</summary>
    private void Leave()
    {
        var news = isOpened ? feature : null;
        // The chief begins to speak before the map is free, or a building would be celebrated below his words.
        if (news is not null && Save.GetLevel() >= news.Level)
            GameLogic.Hold.Guide.ShowGuideTips(news.BuildType);
        WindowUI.CloseWindow(WindowID.WindowID_NewFunction);
        if (news is null)
            return;
        if (news.ID == Feature.HeroRoad)
            Save.SetHeroModeIdx(FirstSteps.HeroRoadAnnounced);
        else
            Save.SetNewFunIdx(news.ID);
        // The map moves to the building of which the player has just been told.
        Notice.Send(OnChange_BuildType_OnCall, news.BuildType);
    }
}
