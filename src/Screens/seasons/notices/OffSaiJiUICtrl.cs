using Screens.Shared;

namespace Screens.Seasons;

/// <summary>Tells that a season has ended. Its last letter can be read here until the next season.</summary>
[Window(WindowID.WindowID_OffSaiJiUI, "XinSaiJi/SaiJiZhuTiPanel", Layer = eFront)]
[Listens(NotifyConst.On_SaiJiEndRewardUpdate_OnCall)]
public partial class OffSaiJiUICtrl(SeasonEdition season) : SeasonNotice(season.TruceWindow, season)
{
    [View] private ButtonCtrl BookButton = null!;
    [View] private Label BookText = null!;
    [View] private RedNodeCtrl mRedNode = null!;
    [View] private SaiJiBookUICtrl SaiJiBookCtrl = null!;

    public OffSaiJiUICtrl() : this(SeasonEdition.A)
    {
    }

    protected override SeasonNews News => new(Text($"赛季{Season.Letter}名称"), Text($"赛季{Season.Letter}休赛期标题"), TipsTitle: "",
        $"{Text($"赛季{Season.Letter}休赛期说明1")}\n{Text($"赛季{Season.Letter}休赛期说明2")}", Text("确定"),
        Season.Season, Sound: Sounds.TimeUp, EndsTextId: $"赛季{Season.Letter}休赛期倒计时");

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        BookText.Text = Text("书信");
        SaiJiBookCtrl.Show(Season);
        UpdateRedNode(mRedNode, Season.HasLetter(Save.RunData), RedNodeType.eWarning);
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.On_SaiJiEndRewardUpdate_OnCall)
            OnLanguageChange();
    }

    protected override void OnInit()
    {
        base.OnInit();
        BookButton.onClick = SaiJiBookCtrl.Open;
    }

    protected override void OnClose()
    {
        base.OnClose();
        SaiJiBookCtrl.Close();
    }
}

[Window(WindowID.WindowID_NewOffSaiJiUI, "XinSaiJi2/SaiJiZhuTiPanel2", Layer = eFront)]
public sealed class NewOffSaiJiUICtrl() : OffSaiJiUICtrl(SeasonEdition.B);

/// <summary>The last letter of a season, with a present for everybody.</summary>
public sealed partial class SaiJiBookUICtrl : Component
{
    [View] private ButtonCtrl PanelCloseButton = null!, GetRewardButton = null!;
    [View] private Label PanelNameText = null!, ContentTitleText = null!, ContentText = null!, RewardText = null!, RewardButtonText = null!;
    [View] private SceneObject RewardTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    private RewardCells? cells;
    private Sheet? sheet;

    private Sheet Sheet => sheet ??= new(SceneObject, PanelCloseButton);

    public void Open() => Sheet.Open();

    public void Close() => Sheet.Close();

    public void Show(SeasonEdition season)
    {
        PanelNameText.Text = Text("赛季来信");
        ContentTitleText.Text = Text("邮件内容");
        ContentText.Text = Text("休赛期邮件");
        RewardText.Text = Text("奖励");
        var hasLetter = season.HasLetter(Save.RunData);
        RewardButtonText.Text = Text(hasLetter ? "可领取" : "已领取");
        GetRewardButton.SetEnable(hasLetter);
        GetRewardButton.onClick = static () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.Reward);
            Save.base_lg.Season_GetEndReward();
        };
        mRedNode.ShowWarning(hasLetter);
        cells ??= new(RewardTran, RewardCopyItem);
        cells.Show((Tables.Season.GetBeanById(season.Row)?.EndRewardSet).Rewards(), areTaken: !hasLetter);
    }
}
