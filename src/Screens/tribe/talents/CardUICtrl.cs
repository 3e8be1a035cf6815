using Screens.Equipment;
using Screens.Home;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>The talent altar in a window of its own: all talents with their points in the plan in use.</summary>
[Window(WindowID.WindowID_Card, "CardUIPanel", Layer = eRoot, IsPop = false, Name = "CardModuleMediator")]
[Listens(Add_Talent_Point_OnCall, Reset_Talent_OnCall, CurrencyNum_Change_OnCall)]
public sealed partial class CardUICtrl() : BuildingPanel(Building.TalentAltar, "CardUI_Title", WindowID.WindowID_Card)
{
    private const int TalentTab = 2;

    [View] private Toggle Talent_Btn = null!;
    [View] private SceneObject TalentParent = null!, cardContent = null!, tipsparent = null!;
    [View] private Label Talent_Info = null!, Text_Content = null!,
        Sure_Text = null!, ReSet_Text = null!, tipstitle = null!, tipsDesc = null!;
    [View] private ButtonCtrl Sure_Button = null!, ReSet_Button = null!, tipsCloseBtn = null!;
    [View] private MainUIScrollRectInsideCtrl mInsideCtrl = null!;

    private TalentCards cards = null!;

    protected override int FirstTab => TalentTab;

    protected override IEnumerable<Tab> OtherTabs => [new(TalentTab, Talent_Btn, () => new(View: null, TalentParent)) { Name = "天赋" }];

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Text_Content.Text = Text("CardUI_Content");
        Sure_Text.Text = Text("保存");
        ReSet_Text.Text = Text("重置");
        InitUI(isFirstShow: true);
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        InitUI();
    }

    protected override void OnInit()
    {
        base.OnInit();
        cards = new(cardContent, tipsparent, tipsCloseBtn, tipstitle, tipsDesc);
        ReSet_Button.onClick = ResetTalent;
        // The server already knows every point, so there is nothing left to save.
        Sure_Button.onClick = static () => Questions.Ask(Text("确定要应用该分配方案吗？"), static () => { });
    }

    /// <summary>If the talents lie in a page that scrolls itself, connects both, so that only one of them follows the finger.</summary>
    protected override void OnSetArgs(object?[] args) =>
        mInsideCtrl.anotherScrollRect = args is [ScrollRectBase scroll, ..] ? scroll : null;

    protected override void OnClose()
    {
        base.OnClose();
        cards.Close();
    }

    /// <param name="isFirstShow">Whether the talents appear one by one, and a new player gets his lesson.</param>
    private void InitUI(bool isFirstShow = false)
    {
        if (!bOpened)
            return;
        var usedPoints = Save.Talents.TotalPoints();
        var freePointsText = AttributeTexts.Labelled(Text("未分配天赋总点数"), $"{Save.Talents.FirstLevel()}");
        Talent_Info.Text = $"{freePointsText}\n{AttributeTexts.Labelled(Text("已分配天赋总点数"), $"{usedPoints}")}";
        ReSet_Button.SetEnable(usedPoints > 0);
        cards.Show(static (cell, card) =>
            cell.InitCard(card, isOtherPlayer: false, Save.Plans.TalentPlan, static currency => Save.CurrencyData[currency]), isFirstShow);
    }

    private static void ResetTalent() =>
        Questions.Ask($"{Text("每次重置天赋需要消耗")} {TalentRules.ResetPrice} {Text("天赋名称2")}", static () =>
        {
            var diamonds = Save.Purse.Diamonds();
            if (diamonds >= TalentRules.ResetPrice)
            {
                Save.base_lg.Item_ResetTahent();
                return;
            }

            Debug.LogWarningFormat("当前珍珠:{0} < {1}", diamonds, TalentRules.ResetPrice);
            Questions.ShowMessage(Text("当前珍珠不足！"));
        });
}
