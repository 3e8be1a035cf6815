using Game.App;

namespace Screens.Seasons;

/// <summary>Tells that the stars of a season can be set from now on.</summary>
[Window(WindowID.WindowID_SaiJiStarOpenUI, "XinSaiJi/KaiQiXingJiPanel")]
public partial class SaiJiStarOpenUICtrl(SeasonEdition season) : MediatorCtrlBase
{
    private const int StarsEffect = 10009034;

    [View] private Label TitleText = null!, DescText = null!, StarNumText = null!, SureBtnText = null!;
    [View] private ButtonCtrl SureBtn = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader light = new();

    public SaiJiStarOpenUICtrl() : this(SeasonEdition.A)
    {
    }

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("星级赛场开启");
        DescText.Text = Text("星级赛场开启描述");
        SureBtnText.Text = Text("确认");
    }

    protected override void OnInit() => ClosePanelAction = SureBtn.onClick = () => WindowUI.CloseWindow(season.StarNoticeWindow);

    protected override void OnOpen()
    {
        StarNumText.Text = Save.RunData.SeasonGameStar.SeasonStar.ToString();
        light.PlayUIEffect(StarsEffect, EffectTran);
    }

    protected override void OnClose()
    {
        light.StopLoad();
        Notice.Send(NotifyConst.On_SaiJiStar_Open_OnCall);
    }
}

[Window(WindowID.WindowID_SaiJiStarOpen2UI, "XinSaiJi2/KaiQiXingJiPanel2")]
public sealed class SaiJiStarOpen2UICtrl() : SaiJiStarOpenUICtrl(SeasonEdition.B);
