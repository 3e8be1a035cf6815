/*
 * Runs the player's card and the selection sheet that opens on top of it. OnInit wires the buttons
 * and builds the sheet, OnOpen fills in name, level and experience, and InitUI draws what a change
 * of portrait can alter. Wearing or unlocking is asked for in the sheet; when one of the two
 * notifications arrives, OnHandleNotification redraws the card and, if the sheet is showing, its
 * list and effects too.
 */
using Game.App;
using Game.Battle;
using Screens.Shared;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>The player's card, with his portrait, name, level and strength.</summary>
[Window(WindowID.WindowID_RoleIdInfoUI, "Account/RoleIdInfoPanel", IsPop = false)]
[Listens(NotifyConst.On_RoleIcon_UnLock_OnCall, NotifyConst.On_RoleIcon_Wear_OnCall)]
public sealed partial class RoleIdInfoUICtrl : MediatorCtrlBase
{
    private const int CardEffect = 10008287, SelectEffect = 10008288, WearEffect = 10008284;
    private const int FeatsPage = 1;

    [View] private Label TitleText = null!, NameText = null!, IDText = null!,
        LevelText = null!, AtkText = null!, AtkNum = null!, HpText = null!, HpNum = null!;
    [View] private Label ChangeBtnText = null!, EquipBtnText = null!, RankBtnText = null!, AchieveBtnText = null!, SettingBtnText = null!;
    [View] private ButtonCtrl CloseBtn = null!, ChangeBtn = null!,
        EquipBtn = null!, RankBtn = null!, AchieveBtn = null!, SettingBtn = null!;
    [View] private Image RoleIcon = null!, KuangIcon = null!;
    [View] private ProgressCtrl ExpProgress = null!;
    [View] private Transform IconEffectTran = null!;
    [View] private RedNodeCtrl ChangeBtnRed = null!, PhotoToggleRed = null!, KuangToggleRed = null!;

    private readonly EffectLoader light = new();

    /// <summary>
    /// Sets only the fixed captions, those of the sheet included. Texts that depend on the player
    /// or the chosen row are written by OnOpen, InitUI and ShowChosen.
    /// </summary>
    public override void OnLanguageChange()
    {
        TitleText.Text = Text("勇士资料");
        ChangeBtnText.Text = SelectTitle.Text = Text("更换头像");
        PhotoToggleText.Text = Text("头像");
        KuangToggleText.Text = Text("头像框");
        EquipBtnText.Text = Text("装备");
        RankBtnText.Text = Text("排行榜");
        AchieveBtnText.Text = Text("成就");
        SettingBtnText.Text = Text("设置");
        AtkText.Text = $"<color=#FE2160>{Text("Attr_Attack")}</color>";
        HpText.Text = $"<color=#5bc63a>{Text("Attr_HPMax")}</color>";
    }

    public override void OnHandleNotification(INotification notification)
    {
        InitUI();
        if (!SelectParent.ActiveSelf)
            return;
        // Refills the cells in their present order, so the row just unlocked does not jump away
        // under the player's finger. This must precede the effects below, because Init stops a
        // cell's unlock light.
        ShowList(sortsAgain: false);
        // The body decides whether anything is played: an unlock needs an ID of at least 0, so -1
        // shows no light, and wearing needs true.
        if (notification is { Name: NotifyConst.On_RoleIcon_UnLock_OnCall, Body: >= 0 and int unlocked })
            foreach (var cell in cells.Shown)
                cell.PlayUnLockEffect(unlocked);
        else if (notification is { Name: NotifyConst.On_RoleIcon_Wear_OnCall, Body: true })
            wearLight.PlayUIEffect(WearEffect, WearEffectTran);
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = CloseWindow;
        EquipBtn.onClick = static () =>
        {
            CloseWindow(); // leaving a page closes this window only if that is the page of the tribe
            Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.EQUIP);
        };
        OpenOnClick(RankBtn, WindowID_WarriorRank);
        OpenOnClick(AchieveBtn, WindowID_Achievement, new QuestGotoProxy(new() { ChildIndex = FeatsPage }));
        OpenOnClick(SettingBtn, WindowID_Setting);
        // Creates the sheet and the cells, which OnClose and ShowList use without a null check.
        InitSelect();
    }

    protected override void OnOpen()
    {
        NameText.Text = Save.CharName;
        IDText.Text = Text("UID:%s1", Save.CharGUID);
        LevelText.Text = Save.GetLevel().ToString();
        ExpProgress.Value = Save.LevelProgress;
        // OpenSelection sets its toggles from this value, so each visit to the card starts with
        // the portraits, even if the frames were shown last.
        shownType = Heads.PhotoType;
        InitUI();
        light.PlayUIEffect(CardEffect, IconEffectTran);
    }

    protected override void OnClose()
    {
        selectionSheet.Close();
        light.StopLoad();
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID_RoleIdInfoUI);

    /// <summary>
    /// The arguments are created once, when the button is wired, and the same object is handed over
    /// at each click.
    /// </summary>
    private static void OpenOnClick(ButtonCtrl button, WindowID window, IProxy? arguments = null) => button.onClick = () =>
    {
        CloseWindow();
        WindowUI.CloseWindow(window); // the card may lie over this very window, which shows another page
        WindowUI.ShowWindow(window, arguments);
    };

    /// <summary>
    /// Reads everything afresh from the saved data, so it can be called at any time after a change,
    /// as OnOpen and OnHandleNotification do.
    /// </summary>
    private void InitUI()
    {
        Portrait.ShowPlayer(RoleIcon, KuangIcon);
        var sheet = GameLogic.SelfAttributeShow(isUI: true).attribute;
        AtkNum.Text = sheet.GetAttrValueInt("Attack").ToString();
        HpNum.Text = sheet.GetAttrValueInt("HPMax").ToString();
        GameLogic.AttributeChangeTips();
        UpdateRedNode(ChangeBtnRed, Save.Badges.CanGetPortrait(), RedNodeType.eWarning);
        UpdateRedNode(PhotoToggleRed, Save.Badges.CanGetPortrait(Heads.PhotoType), RedNodeType.eWarning);
        UpdateRedNode(KuangToggleRed, Save.Badges.CanGetPortrait(Heads.FrameType), RedNodeType.eWarning);
    }
}
