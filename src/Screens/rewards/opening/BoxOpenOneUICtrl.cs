namespace Screens.Rewards;

/// <summary>Shows one item from a chest, or a pet that has just come, and closes by itself. One press skips the animation, a second one closes the window.</summary>
[Window(WindowID.WindowID_BoxOpenOne, "BoxOpenOneUIPanel", Layer = eFront2, IsPop = false)]
public sealed partial class BoxOpenOneUICtrl : MediatorCtrlBase
{
    private const string ReportName = "BoxOpenOneCtrl";

    [View] private ButtonCtrl Button_Close = null!;
    [View] private BoxOpenOneEquipCtrl mEquipCtrl = null!;
    [View] private BoxOpenOneCurrencyCtrl mCurrencyCtrl = null!;
    [View] private BoxOpenOnePetCtrl mPetCtrl = null!;

    private DropData? shownDrop;
    private Sequence? showing;
    private bool wasPressed;

    public override void OnLanguageChange()
    {
        // The window is filled at each opening.
    }

    protected override void OnInit() => ClosePanelAction = Button_Close.onClick = () =>
    {
        if (wasPressed)
            CloseWindow();
        wasPressed = true;
        showing?.Complete();
    };

    protected override void OnOpen()
    {
        wasPressed = false;
        var given = BoxOpenOneProxy.ArgumentsOf(ReportName, "BoxOpenOneProxy is null.", "BoxOpenOneProxy.Data is null.",
            "BoxOpenOneProxy is not Drop_DropModel.DropData.");
        if (given is not { } drop)
        {
            CloseWindow();
            return;
        }

        shownDrop = drop;
        mEquipCtrl.SceneObject.SetActive(drop.type == PropType.eEquip);
        mCurrencyCtrl.SceneObject.SetActive(drop.type == PropType.eCurrency);
        mPetCtrl.SceneObject.SetActive(drop.type == PropType.ePet);
        showing = drop.type switch
        {
            PropType.eEquip => mEquipCtrl.Init(new() { EquipID = drop.id, Count = 1 }, drop.count),
            PropType.eCurrency => mCurrencyCtrl.Init(drop),
            PropType.ePet => mPetCtrl.Init(drop.id),
            _ => ReportUnknown(drop),
        };
        mSequencePool.Add(showing.Call(() => mSequencePool.After(1, CloseWindow)));
    }

    protected override void OnClose()
    {
        showing = null;
        mPetCtrl.DeInit();
        // This comes last: it may open the window again for the next item.
        shownDrop?.OnClose?.Invoke();
    }

    private static Sequence ReportUnknown(DropData drop)
    {
        SdkManager.CrashReport(nameof(BoxOpenOneUICtrl), $"InitUI {drop}");
        return Tweens.New();
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_BoxOpenOne);
}
