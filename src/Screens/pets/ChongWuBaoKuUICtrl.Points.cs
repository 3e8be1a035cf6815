using Screens.Shared;

namespace Screens.Pets;

/// <summary>Parts of this window that are hidden at present: a box that fills with each draw, and a place for the model of a pet.</summary>
public sealed partial class ChongWuBaoKuUICtrl : IApplicationEvents
{
    [View] private SceneObject BoxPointParent = null!, BoxPoitnTipsObj = null!;
    [View] private ButtonCtrl PointBoxBtn = null!, BoxPoitnTipsBtn = null!, BoxPointTipsClose = null!;
    [View] private Label BoxPointTimeText = null!, BoxPointTipsText = null!;
    [View] private PetBody Guest = null!;

    private Sheet pointSheet = null!;

    /// <summary>Shows a pet in the middle of the window.</summary>
    [ForScripts]
    public void InitBabyModel(int babyID) => Guest.Show(babyID);

    /// <param name="isNewWeek">Whether a new week has emptied the box.</param>
    public void UpdateBoxPoint(bool isNewWeek) => BoxPointParent.SetActive(false);

    /// <summary>Says when the box is emptied.</summary>
    public void InitPointReSetTime() => BoxPointTimeText.Text = Text("积分重置时间：%s1", Amounts.TimeLeft(TimeAPI.SecondsUntilMonday()));

    /// <summary>Corrects the clocks, which stood still while the player used another application.</summary>
    public void OnApplicationFocus(bool hasFocus)
    {
        if (!hasFocus || !bOpened)
            return;
        InitPointReSetTime();
        UpdateWishCurrency();
    }

    private void InitPoints()
    {
        pointSheet = new(BoxPoitnTipsObj, BoxPointTipsClose) { Opened = () => BoxPointTipsText.Text = Text("祈祷积分宝箱规则描述") };
        BoxPoitnTipsBtn.onClick = pointSheet.Open;
        PointBoxBtn.onClick = static () =>
        {
            if (Tables.WeeksLotteryBox.GetBeanById(Save.RunData.GetMaxWeeks(Station.Story)) is not { } box)
                return;
            if (Save.CurrencyData[Currency.ChestPoints] < box.ConsumeLotteryExp2)
                return;
            SoundManager.Instance?.PlayUI(Sounds.Claim);
            Save.base_lg.Lottery2_GetRewardBox();
        };
    }
}
