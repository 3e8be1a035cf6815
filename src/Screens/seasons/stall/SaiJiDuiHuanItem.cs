using Qel.Util;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>An offer of a season's stall, or one of its blessings.</summary>
public partial class SaiJiDuiHuanItem : ShopRow
{
    private const string WeeklyLimitTag = "[周重置]";
    private const int BlessingLight = 10008551;

    [View] private Label Text_Name = null!, ReSetTimeText = null!, AttrStrText = null!, ContentCount = null!;
    [View] private SceneObject LockObj = null!, CountDownObj = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader light = new();
    private Sequence? clock;
    private SeasonEdition season = SeasonEdition.A;

    protected override string DontAskKey => "Ingore_SaiJiDuiHuan_Tips";

    public void Show(FestivalShop offer, SeasonEdition edition)
    {
        season = edition;
        Show(offer);
    }

    public override void Show(FestivalShop offer)
    {
        Clear();
        base.Show(offer);
        Text_Name.Text = offer.RewardList.Rewards() is [var first, ..] ? first.NameOf() : "";
        DuiHuanRed.SetValue(false);
        var weekly = offer.Option?.FirstOrDefault(static option => option.KeyStr == WeeklyLimitTag)?.IntValue;
        var exchangesLeft = offer.RoleBuyLimit - Save.GetFestivalShopBought(offer.ID);
        var soldCount = Save.item_lg.GetPlayerDBShopBox().FindFestivalItem((ushort)offer.ID).TotalNum;
        if (offer.RoleBuyLimit >= 1)
            DuiHuanNumText.Text = Text(weekly is null ? "剩余可兑换：%s1" : "每周可兑换：%s1", Math.Max(0, exchangesLeft));
        if (offer.RoleTotalLimit >= 1)
            ContentCount.Text = Text("库存：%s1", $"{Math.Max(0, offer.RoleTotalLimit - soldCount)}/{offer.RoleTotalLimit}");
        HideEmptyLines();
        var isSoldOut = offer.RoleBuyLimit >= 1 && exchangesLeft < 1;
        var hasStock = offer.RoleTotalLimit < 1 || soldCount < offer.RoleTotalLimit;
        if (isSoldOut && weekly == 1 && hasStock && SecondsUntilNextWeek() > 0)
            clock = Tweens.New().InRealTime().Call(() => ShowTimeToReturn(offer)).Wait(1).Loop().EndWith(this);
    }

    /// <param name="isNew">Whether the blessing was just activated.</param>
    public void Show(SeasonAddition blessing, bool isNew)
    {
        Clear();
        var reward = new LocalSave.RewardData(id: blessing.ID);
        var run = Save.RunData;
        var isFound = run.SeasonAdditionGainFlagList[blessing.Flag];
        var isActive = run.SeasonAdditionActiveFlagList[blessing.Flag];
        ShowRewardsAndPrices([reward], []);
        Text_Name.Text = reward.NameOf();
        AttrStrText.Text = string.Join('\n',
            Goods_goods.GetGoodDatas(Utils.ParseStringToString(blessing.PropSet?.FirstOrDefault()?.StrValue))
                .Select(Goods_goods.GetGoodShowData).Select(AttributeText));
        HideEmptyLines();
        DuiHuanBtnText.Text = Text(isActive ? "已激活" : "激活");
        DuiHuanBtn.SetEnable(isFound && !isActive);
        ShowButtonFace(!isActive);
        DuiHuanBtn.onClick = () => Save.base_lg.SeasonAddition_ActiveFlag(blessing.ID);
        DuiHuanRed.ShowWarning(isFound && !isActive);
        LockObj.SetActive(!isActive);
        if (isNew)
            light.PlayUIEffect(BlessingLight, EffectTran);
    }

    private static string AttributeText(Goods_goods.GoodShowData attribute) => AttributeTexts.GetIcon(attribute.goodDataType)
        + AttributeTexts.Labelled(attribute.goodType, AttributeTexts.Join(attribute.symbol, attribute.value));

    private void Clear()
    {
        clock?.Kill();
        light.StopLoad();
        AttrStrText.Text = "";
        ContentCount.Text = "";
        DuiHuanNumText.Text = "";
        LockObj.SetActive(false);
        CountDownObj.SetActive(false);
        DuiHuanBtn.SceneObject.SetActive(true);
        ShowButtonFace(isShown: true);
    }

    /// <summary>Leaves the middle of the row to the lines that say something.</summary>
    private void HideEmptyLines()
    {
        foreach (var line in new[] { AttrStrText, DuiHuanNumText, ContentCount })
            line.SceneObject.SetActive(line.Text.Length > 0);
    }

    /// <summary>A blessing in use has nothing to press any more: only the words of its button are left.</summary>
    private void ShowButtonFace(bool isShown) =>
        DuiHuanBtn.SceneObject.GetComponent<Graphic>()?.Color = isShown ? Color.White : default;

    /// <summary>Shows how long the offer stays sold out. It is available again when the next week begins.</summary>
    private void ShowTimeToReturn(FestivalShop offer)
    {
        var secondsLeft = SecondsUntilNextWeek();
        CountDownObj.SetActive(secondsLeft > 0);
        DuiHuanBtn.SceneObject.SetActive(secondsLeft <= 0);
        ReSetTimeText.Text = Amounts.TimeLeft(secondsLeft, isShort: true);
        if (Save.GetFestivalShopBought(offer.ID) < offer.RoleBuyLimit)
            Show(offer);
    }

    /// <summary>Seconds until the next week; 0 when the season ends before.</summary>
    private int SecondsUntilNextWeek()
    {
        var secondsLeft = TimeAPI.SecondsUntilMonday();
        return secondsLeft <= Save.Events.SecondsLeft((ushort)season.Season) ? secondsLeft : 0;
    }
}

public sealed class SaiJiDuiHuan2Item : SaiJiDuiHuanItem;

public class SaiJiDuiHuanInfinity : InfinityBase<SaiJiDuiHuanItem>;

public sealed class SaiJiDuiHuan2Infinity : SaiJiDuiHuanInfinity;
