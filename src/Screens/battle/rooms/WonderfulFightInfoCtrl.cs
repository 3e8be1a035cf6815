using Game.Battle;
using static Game.App.NotifyConst;

namespace Screens.Battle;

/// <summary>
/// The window for encounters in the tribe's defence: the hero gets a skill of wonder or gives one away, bargains with a statue,
/// or pays a toll.
/// </summary>
[Window(WindowID.WindowID_WonderfulFightInfo, "BaoWeiBuLuo/buluowindowuipanel", Layer = eInGame, State = WindowState.InBattle)]
[Listens(On_AddWonderfulSkill, On_RemoveWonderfulSkill, On_OpenWonderfulStatue, On_OpenPayDoor)]
public sealed partial class WonderfulFightInfoCtrl : MediatorCtrlBase
{
    /// <summary>The note that the window with the genie's wishes has to open after this one.</summary>
    private const string OpenWishesLaterKey = "ContinueOpenMagicLampWish";

    [View] private ButtonCtrl Button_Close = null!, Button_Back = null!, Button_Start = null!;
    [View] private Label Text_ButtonBack = null!, Text_ButtonStart = null!, Text_Title = null!;
    [View]
    private SceneObject TitleIcon_Value = null!, TitleIcon_Statue = null!,
        State01 = null!, State02 = null!, State03 = null!, State04 = null!;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private static EntityHero? Hero => GameLogic.Self;

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case On_AddWonderfulSkill:
                GiveSkill();
                break;
            case On_RemoveWonderfulSkill:
                AskForSkillToRemove();
                break;
            case On_OpenWonderfulStatue:
                OpenStatue(notification.Body as EventWonderfulStatueCtrl);
                break;
            case On_OpenPayDoor:
                OpenToll(notification.Body as Action);
                break;
        }
    }

    public override void OnLanguageChange()
    {
        Text_ButtonBack.Text = Text("取消");
        Text_ButtonStart.Text = Text("确定");
        ShowStatueTexts();
        ShowTollTexts();
    }

    protected override void OnInit()
    {
        ReadPrices();
        InitStatue();
        InitToll();
    }

    protected override void OnOpen()
    {
        // The notification that opened the window came before the window could listen, so it is handled now.
        if (Save.GetUICtrlOpenEvent(out var reason) && reason is not null)
        {
            Save.ClearUICtrlOpenEvent();
            OnHandleNotification(reason);
        }

        GameLogic.SetPause(true);
        Save.base_lg.Game_GamePause(true);
    }

    protected override void OnClose()
    {
        GameLogic.SetPause(false);
        Save.base_lg.Game_GamePause(false);
        if (Save.Notes[OpenWishesLaterKey] != 1)
            return;
        Save.Notes.Forget(OpenWishesLaterKey);
        WindowUI.ShowWindow(WindowID.WindowID_MagicLampWish);
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_WonderfulFightInfo);

    /// <summary>Shows one of the views. The view of skills consists of State01 and State02.</summary>
    private void Show(string title, SceneObject view, bool canClose, bool hasButton)
    {
        Text_Title.Text = title;
        var showsSkills = view == State01;
        foreach (var state in (SceneObject[])[State01, State03, State04])
            state.SetActive(state == view);
        State02.SetActive(showsSkills);
        TitleIcon_Value.SetActive(showsSkills);
        TitleIcon_Statue.SetActive(view == State03);
        Button_Back.SceneObject.SetActive(false);
        Button_Close.SceneObject.SetActive(canClose);
        Button_Close.onClick = CloseWindow;
        Button_Start.SceneObject.SetActive(hasButton);
    }
}
