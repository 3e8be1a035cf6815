using Screens.Shared;

namespace Screens.Rewards;

/// <summary>
/// Shows a chest that bursts open and gives one item after the other, the rarest last. Some chests can be opened again for diamonds.
/// </summary>
[Window(WindowID.WindowID_BoxOpen, "BoxOpenUIPanel", Layer = eFront2, IsPop = false, Name = "BoxOpenModuleMediator")]
public sealed partial class BoxOpenUICtrl : RewardParade
{
    /// <summary>How long after the window has opened the chest begins to open, bursts, and gives its first item.</summary>
    private const float OpeningDelaySeconds = 0.9f, BurstDelaySeconds = 1.65f, ItemsDelaySeconds = 2.5f;

    /// <summary>How long after the reel has stopped the chest bursts, and the reel disappears.</summary>
    private const float BurstAfterReelSeconds = 0.15f, HideReelSeconds = 0.35f;

    [View] private BoxOpenBoxCtrl mBoxCtrl = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Retry = null!;
    [View] private Label Text_Retry = null!;
    [View] private GoldTextCtrl mGoldCtrl = null!;

    private BoxOpenProxy.Transfer transfer = new();

    /// <summary>Opens the window with what was in the chest.</summary>
    public static void Show(IEnumerable<LocalSave.RewardData> rewards)
    {
        List<DropData> drops = [.. rewards.Select(static reward => reward.ToDrop())];
        WindowUI.ShowWindow(WindowID.WindowID_BoxOpen, new BoxOpenProxy(new() { list = drops }));
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Text_Retry.Text = Text("再来一次");
    }

    protected override void OnInit()
    {
        base.OnInit();
        mBoxCtrl.Scroll.OnScrollEnd = () =>
        {
            if (!bOpened)
                return;
            mBoxCtrl.Ani.Play(BoxOpenBoxAniCtrl.Open);
            mSequencePool.After(BurstAfterReelSeconds, () => mBoxCtrl.Ani.OpenAndScatter(transfer.list!));
            mSequencePool.After(HideReelSeconds, () => mBoxCtrl.PlayScrollShow(false));
            OnScrollEnd();
        };
        Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_BoxOpen);
        PressOnBackKey(Button_Close);
        Button_Retry.onClick = () =>
        {
            if (Save.Purse.Diamonds() < transfer.GetCurrentDiamond())
                WindowUI.ShowShopSingle(ShopSingleProxy.SingleType.eDiamond);
            else
                transfer.retry_callback?.Invoke();
        };
    }

    protected override void OnOpen()
    {
        if (BoxOpenProxy.ArgumentsOf(nameof(BoxOpenUICtrl)) is not { } given || !CheckDrops(nameof(BoxOpenUICtrl), given.list))
            return;
        transfer = given;
        foreach (var drop in given.list.Where(static drop => drop.type == PropType.eEquip))
            SdkManager.send_event_equipment("GET", drop.id, drop.count, target_level: 1, given.source, coins: 0);
        Begin(given.list.OrderBy(static drop => drop.Quality()));
        mBoxCtrl.SceneObject.SetActive(true);
        mBoxCtrl.Ani.Init();
        var chest = given.source == EquipSource.EDiamond_box_normal ? ChestKind.Wicker : ChestKind.Oak;
        mBoxCtrl.Ani.Play(BoxOpenBoxAniCtrl.BoxState.BoxOpenShow, (int)chest.Type);
        // A single piece of equipment is revealed by a reel on which all equipment runs past.
        if (given.list is [{ type: PropType.eEquip } onlyPiece])
        {
            mBoxCtrl.Scroll.Init();
            mSequencePool.Add(mBoxCtrl.PlayScrollShow(true));
            mBoxCtrl.Scroll.ReceiveData(onlyPiece);
            return;
        }

        mBoxCtrl.PlayScrollShow(false);
        var haste = new Haste();
        mSequencePool.After(OpeningDelaySeconds, () => mBoxCtrl.Ani.Play(BoxOpenBoxAniCtrl.Open)).HurriedBy(haste);
        mSequencePool.After(BurstDelaySeconds, () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.ChestBurst);
            mBoxCtrl.Ani.OpenAndScatter(given.list);
        }).HurriedBy(haste);
        mSequencePool.After(ItemsDelaySeconds, PlayCurrent).HurriedBy(haste);
    }

    protected override void PlayGet()
    {
        mBoxCtrl.SceneObject.SetActive(false);
        base.PlayGet();
    }

    protected override void ShowButtons(bool isShown)
    {
        var canRetry = isShown && transfer.retry_callback is not null;
        Button_Close.Transform.Parent!.SceneObject.SetActive(isShown);
        Button_Retry.Transform.Parent!.SceneObject.SetActive(canRetry);
        if (!canRetry)
            return;
        mGoldCtrl.SetCurrencyType(CurrencyType.Diamond);
        var price = transfer.GetCurrentDiamond();
        mGoldCtrl.SetValue(price);
        mGoldCtrl.SetTextRed(Save.Purse.Diamonds() < price);
    }
}
