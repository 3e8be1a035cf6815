using Game.App;
using Screens.Home;

namespace Screens.Shared;

/// <summary>Draws from the great chest count as wishes, and wishes open boxes.</summary>
public abstract partial class WishTab : EventTab
{
    private const int HasBoxes = 10065, OakChest = 1;

    [View] private Label RewardTitleText = null!, RewardZhanShiName = null!, GotoBtnText = null!, FestivalBoxBtnText = null!, FestivalBoxTitleText = null!;
    [View] private ButtonCtrl GoToBtn = null!, FestivalBoxBtn = null!, FestivalBoxCloseBtn = null!, RewardShowCloseBtn = null!;
    [View] private RedNodeCtrl FestivalBoxBtnRed = null!;
    [View] private Image RewardZhanShiImg = null!;
    [View] private SceneObject RewardZhanShiItem = null!, FestivalBoxParent = null!, RewardBoxTran = null!, RewardBoxCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ScrollView RewardShowScroll = null!;

    private readonly EffectLoader light = new();
    private RewardTips look = null!;
    private ScoreBoxStrip strip = null!;
    private Sheet boxes = null!;

    /// <summary>The kind of points that wishes are.</summary>
    protected abstract int Boxes { get; }

    /// <summary>The constant that names the thing on show, and the light around it.</summary>
    protected abstract (int Thing, int Light) Show { get; }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        (RewardTitleText.Text, GotoBtnText.Text) = (Text("道具展示"), Text("前往"));
        FestivalBoxBtnText.Text = FestivalBoxTitleText.Text = Text("祈祷宝箱");
    }

    protected override void OnInit()
    {
        base.OnInit();
        look = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        strip = new(RewardBoxTran, RewardBoxCopy, mProgress, look);
        boxes = AddSheet(FestivalBoxParent, FestivalBoxCloseBtn);
        GoToBtn.onClick = GoToChest;
        FestivalBoxBtn.onClick = () =>
        {
            boxes.Open();
            strip.Show(Boxes);
        };
    }

    protected override void OnClose()
    {
        base.OnClose();
        look.Hide();
        light.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        FestivalBoxBtn.SceneObject.SetActive(Tables.Config_config.GetValue<int>(HasBoxes) == 1 && Save.IsCarnivalOpen(About.Event));
        UpdateRedNode(FestivalBoxBtnRed, Save.HasScoreBox(ScoreBoxes.Of(Boxes)!), RedNodeType.eWarning);
        if (boxes.IsOpen)
            strip.Show(Boxes);
        var thing = new LocalSave.RewardData(0, Tables.Config_config.GetValue<int>(Show.Thing));
        if (!isOpening || !thing.Draw(null, RewardZhanShiImg))
            return;
        RewardZhanShiName.Text = thing.Name();
        light.PlayUIEffect(Show.Light, RewardZhanShiItem.Transform);
    }

    /// <summary>The shop opens with the chest before it, which can be opened again and again.</summary>
    private static void GoToChest()
    {
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.SHOP);
        var prices = Tables.Box_SilverBox.GetBeanById(OakChest)?.Price1 ?? [];
        var data = new BoxOpenSingleProxy.Transfer
        {
            boxtype = LocalSave.TimeBoxType.BoxChoose_DiamondLarge, diamonds = prices.Length > 0 ? prices[Math.Min(Save.RunData.GetMaxWeeks(0), prices.Length - 1)] : [],
        };
        data.retry_callback = () =>
        {
            const int chest = (int)LocalSave.TimeBoxType.BoxChoose_DiamondLarge;
            Mvc.Patterns.Facade.Instance.RegisterProxy(new BoxOpenSingleProxy(data));
            Save.base_lg.Charge_Wishing(1, Save.IshaveFreeCount(chest) ? 0 : Save.GetDiamondExtraCount(chest) < 1 ? 2 : 1, data.count + 1);
        };
        WindowUI.ShowWindow(WindowID.WindowID_BoxOpenSingle, new BoxOpenSingleProxy(data));
    }
}
