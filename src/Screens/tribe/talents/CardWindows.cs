using Game.Battle;
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>The talent altar in a window of its own.</summary>
public sealed partial class CardUICtrl() : BuildingPanel(TalentRules.Altar, "CardUI_Title", WindowID.WindowID_Card)
{
    private const int Talents = 2;

    [View] private Toggle Talent_Btn = null!;
    [View] private SceneObject TalentParent = null!;

    protected override int FirstTab => Talents;

    protected override IEnumerable<Tab> Others => [new(Talents, Talent_Btn, () => new(TribeCardCtrl.View, TalentParent)) { Name = "天赋" }];
}

/// <summary>A talent that does something new has got its first point. Gold begins to fall with one of them.</summary>
public sealed partial class CardLevelUpUICtrl : MediatorCtrlBase
{
    [View] private Label Text_CardName = null!;
    [View] private Transform CardParent = null!;
    [View] private TapToCloseCtrl mCloseCtrl = null!;

    private CardOneCtrl? mCardCtrl;

    public static void Show(LocalSave.CardOne card) => WindowUI.ShowWindow(WindowID.WindowID_CardLevelUp, new CardLevelUpProxy(card));

    public override void OnLanguageChange()
    {
        if (CardLevelUpProxy.Given is not { } card)
            return;
        Text_CardName.Text = Text($"天赋名称{card.CardID}");
        mCardCtrl?.InitCard(card, IsOtherPlayer: true, PlanIndex: 1, budget: 0);
    }

    protected override void OnInit()
    {
        mCloseCtrl.OnClose = ClosePanelAction = () => WindowUI.CloseWindow(WindowID.WindowID_CardLevelUp);
        Singletons.Get<Templates>().Load("UIPanel/CardUI/CardOne", cell =>
        {
            GameTools.SetParentNormal(cell, CardParent);
            mCardCtrl = cell.GetComponent<CardOneCtrl>();
            OnLanguageChange();
        });
    }

    protected override void OnOpen()
    {
        mCloseCtrl.Show(true);
        var save = LocalSave.Instance;
        if (CardLevelUpProxy.Given is { level: 1 } card && card.CardID == save.Card_GetHarvestID())
            save.mSaveData.mHarvest.Unlock();
    }

    protected override void OnClose() => Facade.Instance.RemoveProxy(CardLevelUpProxy.NAME);
}
