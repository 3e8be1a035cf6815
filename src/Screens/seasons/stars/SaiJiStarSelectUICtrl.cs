using Game.App;
using Qel.Util;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>
/// The player sets how many stars his battles of a season have. Each star makes the monsters tougher. From the number on that his feats
/// allow, he is warned.
/// </summary>
[Window(WindowID.WindowID_SaiJiStarSelectUI, "XinSaiJi/SaiJiXingJiPanel")]
[Listens(NotifyConst.On_SaiJiStarNum_Update_OnCall)]
public partial class SaiJiStarSelectUICtrl(SeasonEdition season) : MediatorCtrlBase
{
    private const int ChangeEffect = 10009031, WarningEffect = 10009032;
    private const int StarsForAllRow = 10066;
    private const float FlashSeconds = 0.5f, ShrinkSeconds = 0.2f, Stretch = 1.1f;

    private static readonly Color warningColor = new(0.933f, 0.196f, 0.075f);

    [View] private Label TitleText = null!, DescText = null!, InputDescText = null!, NowStarNumText = null!,
        HighTipsText = null!, NoticeText = null!, StarSureBtnText = null!, AchieveBtnText = null!;
    [View] private Label RuleTitleText = null!, RuleTipsDesc = null!;
    [View] private ButtonCtrl MaskBtn = null!, CloseBtn = null!, TipsBtn = null!, RuleTipsCloseBtn = null!,
        InputAddBtn = null!, InputReduceBtn = null!, StarSureBtn = null!, AchieveBtn = null!;
    [View] private SceneObject RuleTipsParent = null!;
    [View] private InputField mInputField = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader changeEffect = new(), alarmEffect = new();
    private NumberInput starInput = null!;
    private Sheet ruleSheet = null!;

    public SaiJiStarSelectUICtrl() : this(SeasonEdition.A)
    {
    }

    private Season? Row => Tables.Season.GetBeanById(season.Row);

    public int GetMaxSeasonStarNum() => Math.Max(0, Row?.SeasonStarMax ?? 0);

    /// <summary>How many stars the claimed feats allow, beside those that everybody can have.</summary>
    public int GetNowStarLimitNum()
    {
        var starLimits = season.Quests.Quests
            .Where(feat => feat.Type == SeasonEdition.StarTask && season.Quests.StateOf(Save.RunData, feat.ID) == QuestSource.Taken)
            .Select(static feat => feat.StarLimit);
        return Math.Max(0, GameConfig.GetValue<int>(StarsForAllRow)) + starLimits.Append(0).Max();
    }

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("赛季星级");
        DescText.Text = Text("赛季星级难度说明标题");
        InputDescText.Text = Text("请设置你的赛季星级");
        StarSureBtnText.Text = Text("确定星级");
        AchieveBtnText.Text = Text("星级成就");
        RuleTitleText.Text = Text("规则");
        RuleTipsDesc.Text = Text("星级赛场规则描述");
    }

    /// <summary>Closes the window once the server has noted the stars.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.On_SaiJiStarNum_Update_OnCall)
            CloseSaiJiStarWindow();
    }

    protected override void OnInit()
    {
        ClosePanelAction = MaskBtn.onClick = CloseBtn.onClick = CloseSaiJiStarWindow;
        ruleSheet = new(RuleTipsParent, RuleTipsCloseBtn);
        TipsBtn.onClick = ruleSheet.Open;
        starInput = new(mInputField, InputAddBtn, InputReduceBtn, GetMaxSeasonStarNum, _ => Show(playsEffect: true), minimum: 0);
        StarSureBtn.onClick = () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.Stamp);
            Save.base_lg.Season_UpdateStar(starInput.Value);
        };
        AchieveBtn.onClick = () => WindowUI.ShowWindow(season.StarQuestWindow);
    }

    protected override void OnOpen()
    {
        starInput.Value = Save.RunData.SeasonGameStar.SeasonStar;
        Show(playsEffect: false);
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        changeEffect.StopLoad();
        alarmEffect.StopLoad();
    }

    private void CloseSaiJiStarWindow() => WindowUI.CloseWindow(season.StarLevelWindow);

    /// <summary>Writes what the chosen number of stars does to the monsters.</summary>
    private void UpdateSeasonAttribute() =>
        NoticeText.Text = AttributeTexts.LinesOf(Utils.ParseStringToString(Row?.SeasonAttribute.EntryAt(starInput.Value)?.StrValue));

    private void Show(bool playsEffect)
    {
        NowStarNumText.Text = starInput.Value.ToString();
        UpdateSeasonAttribute();
        changeEffect.Show(playsEffect, ChangeEffect, EffectTran);
        mSequencePool.Clear();
        if (starInput.Value < GetNowStarLimitNum())
        {
            alarmEffect.StopLoad();
            HighTipsText.Text = "";
            return;
        }

        alarmEffect.PlayUIEffect(WarningEffect, EffectTran);
        HighTipsText.Text = Text("星级赛场难度过高提示");
        mSequencePool.Get().InRealTime()
            .Change(FlashSeconds, progress => HighTipsText.Color = Color.Lerp(Color.White, warningColor, progress))
            .AlsoChange(ShrinkSeconds, progress => HighTipsText.Transform.LocalScale = new(Stretch + (1 - Stretch) * progress, 1, 1));
    }
}

[Window(WindowID.WindowID_SaiJiStarSelect2UI, "XinSaiJi2/SaiJiXingJiPanel2")]
public sealed class SaiJiStarSelect2UICtrl() : SaiJiStarSelectUICtrl(SeasonEdition.B);
