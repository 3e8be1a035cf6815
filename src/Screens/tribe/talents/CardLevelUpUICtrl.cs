using Game.Battle;
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>Celebrates the first point of a talent that does something new.</summary>
[Window(WindowID.WindowID_CardLevelUp, "CardLevelUpUIPanel", Layer = eFront2, IsPop = false)]
public sealed partial class CardLevelUpUICtrl : MediatorCtrlBase
{
    private const float RiseHeight = 100, StepSeconds = 0.3f;

    [View] private Label Text_CardName = null!;
    [View] private Transform CardParent = null!;
    [View] private CardLevelUpAttCtrl RaisedCopyItem = null!;
    [View] private CardLevelUpAtt2Ctrl UnlockedCopyItem = null!;
    [View] private TapToCloseCtrl mCloseCtrl = null!;

    private CopiedCells<CardLevelUpAttCtrl> raisedRows = null!;
    private CopiedCells<CardLevelUpAtt2Ctrl> unlockedRows = null!;
    private CardOneCtrl? cardCell;
    private Action? onEventClose;

    /// <param name="onClosed">Called when the player closes the window.</param>
    public static void Show(LocalSave.CardOne card, Action? onClosed = null) =>
        WindowUI.ShowWindow(WindowID.WindowID_CardLevelUp, new CardLevelUpProxy(card) { Event_Para0 = onClosed });

    public override void OnLanguageChange()
    {
        if (CardLevelUpProxy.Arguments is not { } card)
            return;
        Text_CardName.Text = Text($"天赋名称{card.CardID}");
        cardCell?.InitCard(card, isOtherPlayer: true, planIndex: 1, static _ => 0);
        cardCell?.SetNameShow(false);
        cardCell?.HidePrice();
    }

    protected override void OnInit()
    {
        raisedRows = new(RaisedCopyItem);
        unlockedRows = new(UnlockedCopyItem);
        mCloseCtrl.OnClose = ClosePanelAction = OnClickClose;
        Singletons.Get<Templates>().Load("UIPanel/CardUI/CardOne", cell =>
        {
            GameTools.SetParentNormal(cell, CardParent);
            cardCell = cell.GetComponent<CardOneCtrl>();
            OnLanguageChange();
        });
    }

    protected override void OnOpen()
    {
        if (CardLevelUpProxy.Arguments is not { } card)
            return;
        onEventClose = Facade.Instance.RetrieveProxy(CardLevelUpProxy.NAME)?.Event_Para0;
        // This talent starts the harvest, which gathers gold and more over time.
        if (card.level == 1 && card.CardID == Save.Talents.HarvestTalent())
        {
            Save.mSaveData.mHarvest.Unlock();
            SdkManager.send_event_harvest("unlock", result: "", reason: "", coins: 0, gems: 0);
        }

        // Attributes without a name are left out: the card itself already says what they give.
        var count = card.data?.GetAttributesByLevel(Math.Max(1, card.level))?.Length ?? 0;
        int[] namedAttributes = [.. Enumerable.Range(0, count).Where(index => card.GetTypeName(index).Length > 0)];
        unlockedRows.Show(card.level <= 1 ? namedAttributes : [], (row, index) => row.UpdateUI(card, index));
        raisedRows.Show(card.level <= 1 ? [] : namedAttributes, (row, index) => row.UpdateUI(card, index));
        UpdateUI([.. unlockedRows.Shown, .. raisedRows.Shown]);
    }

    protected override void OnClose() => Facade.Instance.RemoveProxy(CardLevelUpProxy.NAME);

    /// <summary>
    /// Shows the name of the talent, then the talent, then what it gives, line by line. Only then the player can go on.
    /// </summary>
    private void UpdateUI(CardLevelUpRow[] rows)
    {
        mCloseCtrl.SceneObject.SetActive(false);
        cardCell?.SetAlpha(0);
        foreach (var row in rows)
            row.Transform.LocalScale = default;
        var show = mSequencePool.Get().InRealTime().HurriedBy(new())
            .Change(StepSeconds, progress => Text_CardName.Transform.LocalPosition = new(0, RiseHeight * progress, 0))
            .Change(StepSeconds, progress =>
            {
                cardCell?.SetAlpha(progress);
                CardParent.LocalPosition = new(0, RiseHeight * progress, 0);
            });
        foreach (var row in rows)
            row.GetTweener(show);
        show.Call(() =>
        {
            mCloseCtrl.SceneObject.SetActive(true);
            mCloseCtrl.Show(true);
        });
    }

    private void OnClickClose()
    {
        onEventClose?.Invoke();
        WindowUI.CloseWindow(WindowID.WindowID_CardLevelUp);
    }
}
