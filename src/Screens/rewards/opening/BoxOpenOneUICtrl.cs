namespace Screens.Rewards;

/// <summary>One thing out of a chest, for itself. A tap finishes its show, another one closes it; else it closes by itself.</summary>
[Window(WindowID.WindowID_BoxOpenOne, "BoxOpenOneUIPanel", Layer = eFront2, IsPop = false)]
public sealed partial class BoxOpenOneUICtrl : MediatorCtrlBase
{
    private const string Report = "BoxOpenOneCtrl";

    [View] private ButtonCtrl Button_Close = null!;
    [View] private BoxOpenOneEquipCtrl mEquipCtrl = null!;
    [View] private BoxOpenOneCurrencyCtrl mCurrencyCtrl = null!;

    private DropData? transfer;
    private Sequence? seq;
    private bool isTapped;

    public override void OnLanguageChange()
    {
        // It is filled at each opening.
    }

    protected override void OnInit() => ClosePanelAction = Button_Close.onClick = () =>
    {
        if (isTapped)
            CloseWindow();
        isTapped = true;
        seq?.Complete();
    };

    protected override void OnOpen()
    {
        isTapped = false;
        if (BoxOpenOneProxy.GivenTo(Report, "BoxOpenOneProxy is null.", "BoxOpenOneProxy.Data is null.",
            "BoxOpenOneProxy is not Drop_DropModel.DropData.") is not { } drop)
        {
            CloseWindow();
            return;
        }

        transfer = drop;
        mEquipCtrl.SceneObject.SetActive(drop.type == PropType.eEquip);
        mCurrencyCtrl.SceneObject.SetActive(drop.type == PropType.eCurrency);
        seq = drop.type switch
        {
            PropType.eEquip => mEquipCtrl.Init(new() { EquipID = drop.id, Count = 1 }, drop.count),
            PropType.eCurrency => mCurrencyCtrl.Init(drop),
            _ => Unknown(drop),
        };
        mSequencePool.Add(seq.Call(() => mSequencePool.After(1, CloseWindow)));
    }

    protected override void OnClose()
    {
        seq = null;
        // What follows may show the next thing, which is then the one held.
        transfer?.OnClose?.Invoke();
    }

    private static Sequence Unknown(DropData drop)
    {
        SdkManager.CrashReport(nameof(BoxOpenOneUICtrl), $"InitUI {drop}");
        return Tweens.New();
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_BoxOpenOne);
}
