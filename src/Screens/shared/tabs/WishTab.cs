using Game.App;
using Screens.Home;

namespace Screens.Shared;

/// <summary>The page of an event in which draws from the great chest count as wishes, and wishes open boxes.</summary>
public abstract partial class WishTab : EventTab
{
    [View] private Label RewardTitleText = null!, RewardZhanShiName = null!, GotoBtnText = null!, FestivalBoxBtnText = null!;
    [View] private ButtonCtrl GoToBtn = null!, FestivalBoxBtn = null!;
    [View] private RedNodeCtrl FestivalBoxBtnRed = null!;
    [View] private Image RewardZhanShiImg = null!;
    [View] private SceneObject RewardZhanShiItem = null!;
    [View] private WishBoxes boxes = null!;

    private readonly EffectLoader light = new();

    /// <summary>The kind of points that wishes bring.</summary>
    protected abstract int BoxType { get; }

    /// <summary>The text id of the name of the boxes.</summary>
    protected virtual string BoxName => "祈祷宝箱";

    /// <summary>The item that the page presents, as the row of the configuration that names it, and the effect around the item.</summary>
    protected abstract (int Item, int Light) Showpiece { get; }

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
            // Turns to the shop, and opens the chest over it.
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
            PresentShowpiece();
    }

    private void OnOpenFestivalBox() => boxes.Open(BoxType, BoxName);

    private void OnUpdateFestivalBox()
    {
        UpdateRedNode(FestivalBoxBtnRed, Save.Events.HasBox(ScoreBoxes.Of(BoxType)!), RedNodeType.eWarning);
        boxes.Refresh();
    }

    /// <summary>Shows the item that can be drawn from the chest.</summary>
    private void PresentShowpiece()
    {
        var reward = LocalSave.RewardData.OfItem(Tables.Config_config.GetValue<int>(Showpiece.Item));
        if (!reward.TryShowIcon(frame: null, RewardZhanShiImg))
            return;
        RewardZhanShiName.Text = reward.NameOf();
        light.PlayUIEffect(Showpiece.Light, RewardZhanShiItem.Transform);
    }
}
