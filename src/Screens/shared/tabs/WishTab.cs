using Game.App;
using Screens.Home;

namespace Screens.Shared;

/// <summary>Draws from the great chest count as wishes, and wishes open boxes.</summary>
public abstract partial class WishTab : EventTab
{
    [View] private Label RewardTitleText = null!, RewardZhanShiName = null!, GotoBtnText = null!, FestivalBoxBtnText = null!;
    [View] private ButtonCtrl GoToBtn = null!, FestivalBoxBtn = null!;
    [View] private RedNodeCtrl FestivalBoxBtnRed = null!;
    [View] private Image RewardZhanShiImg = null!;
    [View] private SceneObject RewardZhanShiItem = null!;
    [View] private WishBoxes boxes = null!;

    private readonly EffectLoader light = new();

    /// <summary>The kind of points that wishes are.</summary>
    protected abstract int BoxType { get; }

    /// <summary>Text id of what the boxes are called.</summary>
    protected virtual string BoxName => "祈祷宝箱";

    /// <summary>The constant that names the thing on show, and the light around it.</summary>
    protected abstract (int Item, int Light) Show { get; }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RewardTitleText.Text = Text("道具展示");
        GotoBtnText.Text = Text("前往");
        FestivalBoxBtnText.Text = Text(BoxName);
    }

    protected override void OnInit()
    {
        base.OnInit();
        GoToBtn.onClick = static () =>
        {
            // The shop opens with the chest before it.
            Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.SHOP);
            ChestKind.Oak.Open();
        };
        FestivalBoxBtn.onClick = OnOpenFestivalBox;
    }

    protected override void OnClose()
    {
        base.OnClose();
        boxes.Close();
        light.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        FestivalBoxBtn.SceneObject.SetActive(Tables.Config_config.GetValue<int>(Tuning.HasWishBoxes) == 1
            && Save.IsCarnivalOpen(PageInfo.Event));
        OnUpdateFestivalBox();
        if (isOpening)
            InitRewardZhanShi();
    }

    private void OnOpenFestivalBox() => boxes.Open(BoxType, BoxName);

    private void OnUpdateFestivalBox()
    {
        UpdateRedNode(FestivalBoxBtnRed, Save.Events.HasBox(ScoreBoxes.Of(BoxType)!), RedNodeType.eWarning);
        boxes.Refresh();
    }

    /// <summary>What the chest is praised for.</summary>
    private void InitRewardZhanShi()
    {
        var reward = LocalSave.RewardData.OfItem(Tables.Config_config.GetValue<int>(Show.Item));
        if (!reward.TryShowIcon(null, RewardZhanShiImg))
            return;
        RewardZhanShiName.Text = reward.Name();
        light.PlayUIEffect(Show.Light, RewardZhanShiItem.Transform);
    }
}
