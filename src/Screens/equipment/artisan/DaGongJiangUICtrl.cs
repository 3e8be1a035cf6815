using Game.App;
using Mvc.Patterns;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>The artisan's workshop. Its first page is for artifacts; the others work on equipment, and open on a later journey.</summary>
[Window(WindowID.WindowID_DaGongJiang, "MainUI/dagongjiang", Layer = eFront)]
[Listens(On_DaGongJiang_SlotUnLock_OnCall, On_DaGongJiang_Wear_OnCall, On_DaGongJiang_LevelUp_OnCall, On_DaGongJiang_StageUp_OnCall,
    On_DaGongJiang_Tiqu_OnCall, On_GetArtizanHandBookReward_OnCall, On_ItemCompound_OnCall, Equip_Recoin_OnCall, Equip_Recoin_Save_OnCall,
    Remove_Gem_OnCall, On_DaGongJiang_SkillShift_OnCall, On_EquipLock_Update_OnCall, On_Use_Formula_OnCall,
    CurrencyNum_Change_OnCall, Get_Item_OnCall)]
public sealed partial class DaGongJiangUICtrl : MediatorCtrlBase
{
    private const int FurnaceIsOpenRow = 10085; // in Config_config

    [View] private ButtonCtrl CloseBtn = null!, RuleTipsBtn = null!, RuleTipsCloseBtn = null!, OpenTipsClose = null!;
    [View] private SceneObject RuleTipsParent = null!, OpenTipsObj = null!, PageTran = null!;
    [View] private Label RuleTitleText = null!, RuleDescText = null!, OpenTipsText = null!;
    [View]
    private Toggle EquipToggle = null!, ForgeToggle = null!, RecastToggle = null!,
        ShiftToggle = null!, FormulaToggle = null!, ColorfulGemToggle = null!;

    [View] private RectTransform mWindowRect = null!;

    private Sheet ruleSheet = null!, lockTipSheet = null!;
    private TabHub pages = null!;

    /// <summary>Whether the player has come far enough on the hero road for all pages after the first one.</summary>
    private static bool IsAncientWorkOpen => HasReachedJourney(Tuning.AncientJourney);

    public override void OnLanguageChange()
    {
        pages.WriteNames();
        RuleTitleText.Text = Text("规则说明");
        OpenTipsText.Text = Text("远古系统开启提示", Text($"周目_{GameConfig.GetValue<int>(Tuning.AncientJourney)}"));
        pages.Page?.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (!bOpened)
            return;
        if (notification.Name == NotifyConst.Remove_Gem_OnCall)
            Questions.ShowMessage(Text("宝石已卸下"));
        pages.HandleNotification(notification);
        pages.ShowBadges();
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = () =>
        {
            if (CheckLeaving(CloseWindow))
                CloseWindow();
        };
        ruleSheet = new(RuleTipsParent, RuleTipsCloseBtn);
        lockTipSheet = new(OpenTipsObj, OpenTipsClose);
        RuleTipsBtn.onClick = () =>
        {
            RuleDescText.Text = (pages.Page as ArtisanPage)?.Rules ?? Text("大工匠规则描述");
            ruleSheet.Open();
        };
        pages = new(
            MakeTab(0, EquipToggle, "神器", "artifacts", static () => true, Save.Workshop.HasHandbookGift),
            MakeTab(1, ForgeToggle, "远古锻造", "forge", static () => IsOn(Tuning.HasAncients), static () => Save.Workshop.HasNewPage(1)),
            MakeTab(2, RecastToggle, "远古重铸", "recast", static () => IsOn(Tuning.HasAncients), static () => Save.Workshop.HasNewPage(2)),
            MakeTab(3, ShiftToggle, "神赐转移", "move", static () => IsOn(Tuning.HasAncients)),
            MakeTab(4, FormulaToggle, "熔炉", "furnace", static () => IsOn(FurnaceIsOpenRow)),
            MakeTab(5, ColorfulGemToggle, "多彩宝石", "gems", static () => HasReachedJourney(Tuning.BrightJourney)))
        {
            Changed = static page =>
            {
                if (Save.Workshop.MarkAncientPageSeen(page))
                    Notice.Send(NotifyConst.On_GetArtizanHandBookReward_OnCall);
            },
        };
    }

    protected override void OnOpen()
    {
        PlaceBelowNotch();
        List<Image> pictures = [];
        foreach (var tab in (Toggle[])[ForgeToggle, RecastToggle, ShiftToggle, FormulaToggle])
            tab.SceneObject.GetComponentsInChildren(pictures, alsoInactive: true);
        pictures.ForEach(static picture => picture.PaintMode = IsAncientWorkOpen ? PaintMode.Normal : PaintMode.Gray);
        var askedPage = QuestGotoProxy.Arguments?.ChildIndex ?? 0;
        pages.Open(askedPage > 0 && IsOn(Tuning.HasAncients) ? askedPage : 0);
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        lockTipSheet.Close();
        pages.Leave(keepsPages: true);
        Facade.Instance.RemoveProxy(QuestGotoProxy.NAME);
        // Lets the page of the hero show the changed pieces.
        Notice.Send(Equip_StageUp_OnCall);
    }

    /// <summary>Moves the top of the window below a notch. The bottom stays where it is.</summary>
    private void PlaceBelowNotch()
    {
        mWindowRect.OffsetMin = new(0, WindowUI.NotchHeight);
        ((RectTransform)Transform).AnchoredPosition = new(0, -WindowUI.NotchHeight);
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_DaGongJiang);

    private static bool IsOn([IdOf("Config_config")] int constant) => GameConfig.GetValue<int>(constant) == 1;

    private static bool HasReachedJourney([IdOf("Config_config")] int journeyConstant) =>
        Save.RunData.GetMaxWeeks(HeroRoad.Mode) >= GameConfig.GetValue<int>(journeyConstant);

    private Tab MakeTab(int index, Toggle button, [TextId] string name, string view, Func<bool> isShown, Func<bool>? isDue = null) =>
        new(index, button, () => isShown() ? new($"MainUI/artisan/{view}", PageTran) : null, () => CheckOpening(index))
        {
            Name = name,
            IsDue = isDue,
        };

    private bool CheckOpening(int page)
    {
        if (page == 0 || IsAncientWorkOpen)
            return CheckLeaving(() => pages.Select(page));
        lockTipSheet.Open();
        return false;
    }

    /// <summary>Asks the player before he leaves a page on which he would lose something.</summary>
    /// <param name="then">Runs when the player has agreed.</param>
    /// <returns>Whether there was nothing to ask. Then the caller goes on itself, and <paramref name="then"/> does not run.</returns>
    private bool CheckLeaving(Action then) => pages.Page is not AncientRecastPage recast || recast.GiveUpRecastAttr(then);
}
