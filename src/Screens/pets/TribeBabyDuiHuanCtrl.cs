/*
 * Lists trades on one of two pages and sends the player's choice as a request. Show is the centre:
 * it reads which toggle is on, turns the table rows into PetTrade records with their texts and
 * press handlers, and hands them to mInfinity. Point trades ask a plain yes-or-no question, while
 * footprint trades open questionSheet with a number to enter, or conditionSheet if they are
 * locked. For the number, askedTrade must be set first, because MaxPayable and ShowPrice read it.
 * A notification about a trade closes the question and redraws the list.
 */
using Game.App;
using Screens.Home;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Pets;

/// <summary>
/// Trades in the pet house, on two pages. On one, the player spends the points that he gets in the pets' basket. On the other, he turns
/// spare footprints of one pet into footprints of another.
/// </summary>
public sealed partial class TribeBabyDuiHuanCtrl : TribeBaseCtrl
{
    public const string View = "MainUI/Baby/PetNew/PetExchangePanel";

    private const int PointShopType = 16; // a type of shops
    private const int MaxAtOnce = 99, PictureSize = 35;

    [View] private Label DescText = null!, DuiHunBtnText1 = null!, DuiHunBtnText2 = null!, BuyTipsTitle = null!, BuyTipsDesc = null!,
        NeedMatNumText = null!, RewardNumText = null!, BuySureText = null!, UnLockTitleText = null!, UnLockSureText = null!,
        UnLockDescText1 = null!, UnLockDescText2 = null!, Placeholder = null!;
    [View] private Toggle DuiHunBtn1 = null!, DuiHunBtn2 = null!;
    [View] private SceneObject BuyTipsParent = null!, mCopyItem = null!, UnLockTipsParent = null!, NeedMatParent = null!;
    [View] private ButtonCtrl BuySureBtn = null!, BuyRefuseBtn = null!, AddNumBtn = null!,
        ReduceNumBtn = null!, UnLockSureBtn = null!, UnLockRefuseBtn = null!;
    [View] private InputField Num_InputField = null!;
    [View] private Image RewardBgImg = null!, RewardIconImg = null!,
        MatBgImg = null!, MatIconImg = null!, NeedMatBg = null!, NeedMatIcon = null!;
    [View] private BabyDuiHuanItemInfinity mInfinity = null!;

    private Sheet questionSheet = null!, conditionSheet = null!;
    private NumberInput number = null!;

    /// <summary>The trade about which the player is asked.</summary>
    private Character_BabyShop? askedTrade;

    /// <summary>Called with false when a question opens, so that a swipe cannot turn the page, and with true when it closes.</summary>
    public Action<bool>? OpenInfoCall { get; set; }

    private static int HouseLevel => Save.GetBuildData(Building.PetHouse).Level;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        DuiHunBtnText1.Text = Text("宠物积分兑换");
        DuiHunBtnText2.Text = Text("宠物商城兑换");
        BuyTipsTitle.Text = Text("兑换");
        BuySureText.Text = Text("确定");
        UnLockTitleText.Text = Text("解锁条件");
        UnLockSureText.Text = Text("确定");
        Placeholder.Text = Text("请输入数量");
        Show(scrollsToTop: false);
    }

    public override void OnHandleNotification(INotification notification)
    {
        // With a new week, what was sold out can be bought again.
        if (notification is { Name: NotifyConst.CurrencyNum_Change_OnCall, Body: Currency.PetPoints } or { Name: NotifyConst.OnReset_Daily_OnCall })
            Show(scrollsToTop: false);
        // A change of points alone leaves the question open; only the notification of a trade goes
        // on to close it.
        if (notification.Name is not (NotifyConst.On_BabyDuiHuan_OnCall or NotifyConst.On_Festival_DuiHuan_OnCall))
            return;
        questionSheet.Close();
        Show(scrollsToTop: false);
    }

    protected override void OnInit()
    {
        questionSheet = AddSheet(BuyTipsParent, BuyRefuseBtn);
        conditionSheet = AddSheet(UnLockTipsParent, UnLockRefuseBtn);
        UnLockSureBtn.onClick = conditionSheet.Close;
        // MaxPayable limits the number: with 250 footprints and a price of 30 it is 8, and it is
        // never above 99. A price below 1 is divided as 1, which avoids a division by zero.
        number = new(Num_InputField, AddNumBtn, ReduceNumBtn, MaxPayable, ShowPrice, mayBeEmpty: true, maxTyped: MaxAtOnce);
        BuySureBtn.onClick = () =>
        {
            // Checked in this order: a number must be entered, then the footprints must suffice,
            // then the bag must have room for the whole count. Only then is the request sent;
            // nothing is deducted here.
            if (number.Value == 0)
                TipsUIManager.Instance.ShowByTID("请输入数量");
            else if (askedTrade is not { } row || OwnedFootprints(row) < NeededFootprints(row) * number.Value)
                TipsUIManager.Instance.ShowByTID("材料不足");
            else if (BagRoom.CheckFor(LocalSave.RewardData.OfItem(row.Equip_equipID1, number.Value)))
                Save.base_lg.Baby_OptionShopExcharge(row.ID, number.Value);
        };
        // A toggle also reports false when it is switched off; Choose ignores that, so a change of
        // page does not draw the list for the page being left.
        DuiHunBtn1.ValueChanged = isOn => Choose(isOn);
        DuiHunBtn2.ValueChanged = isOn =>
        {
            if (isOn && !PetPages.AreTradesOpen)
            {
                TipsUIManager.Instance.Show(Text("宠物兑换系统解锁提示", GameConfig.GetValue<int>(PetPages.TradesOpenRow)));
                // Returns to the point page; the handler of the first toggle draws it.
                DuiHunBtn1.IsOn = true;
            }
            else
                Choose(isOn);
        };
    }

    /// <summary>How often the player can pay for the trade about which he is asked.</summary>
    private int MaxPayable() => askedTrade is { } row ? Math.Min(MaxAtOnce, OwnedFootprints(row) / Math.Max(NeededFootprints(row), 1)) : 1;

    protected override void OnOpen()
    {
        DuiHunBtn1.SceneObject.SetActive(Save.PetCare.IsBasketOpen());
        DuiHunBtn2.SceneObject.SetActive(PetPages.IsDuiHuanShow);
        // The second page can be visible before it is open: its toggle is then grey, and the
        // handler from OnInit turns a press away with a hint.
        DuiHunBtn2.SceneObject.GetComponent<Graphic>()?.PaintMode = PetPages.AreTradesOpen ? PaintMode.Normal : PaintMode.Gray;
        // The toggles are set before Show, which reads the first one to pick the page. The point
        // page is preferred if the basket is open, otherwise the footprint page.
        DuiHunBtn1.SetQuietly(Save.PetCare.IsBasketOpen());
        DuiHunBtn2.SetQuietly(!Save.PetCare.IsBasketOpen());
        Show(scrollsToTop: true);
    }

    protected override void OnClose()
    {
        // A sheet left open would keep the swipe blocked, as only its Closed action allows it
        // again.
        questionSheet.Close();
        conditionSheet.Close();
    }

    private Sheet AddSheet(SceneObject panel, ButtonCtrl close) =>
        new(panel, close) { Opened = () => AllowSwipe(false), Closed = () => AllowSwipe(true) };

    private void AllowSwipe(bool canSwipe) => OpenInfoCall?.Invoke(canSwipe);

    private void Choose(bool isOn)
    {
        if (isOn)
            Show(scrollsToTop: true);
    }

    private void Show(bool scrollsToTop)
    {
        var isPointShop = DuiHunBtn1.IsOn;
        DescText.Text = Text(isPointShop ? "宠物积分兑换广告语" : "宠物兑换规则文字描述");
        List<PetTrade> trades = isPointShop
            ? [.. PointOffers().Select(TradeForPoints)]
            : [.. Tables.Character_BabyShop.GetAllBeans().Select(TradeForFootprints)];
        mInfinity.Show(mCopyItem, trades, static (cell, trade) => cell.Show(trade), scrollsToTop, isDone: static trade => !trade.CanPress);
    }

    /// <summary>What the player can buy for points on his journey.</summary>
    private static IEnumerable<FestivalShop> PointOffers() =>
        Tables.FestivalShop.GetAllBeans()
            .Where(static row => row.ShopType == PointShopType && row.IsOpenIn(Save.RunData.GetMaxWeeks(Station.Story)))
            .OrderBy(static row => row.IdSort);

    private PetTrade TradeForPoints(FestivalShop row)
    {
        var prices = row.ConsumeSet.Costs();
        // Takes the first reward only, so each row needs at least one.
        var reward = row.RewardList.Rewards()[0];
        // A limit below 1 means that the trade is unlimited and no count is shown. With a limit of
        // 5 and 3 bought, the text says 2/5; Max keeps it at 0 if more were bought than the limit
        // allows.
        var isLimited = row.RoleBuyLimit >= 1;
        var tradesLeft = row.RoleBuyLimit - Save.GetFestivalShopBought(row.ID);
        var leftText = isLimited ? Text("可兑换：%s1", $"{Math.Max(tradesLeft, 0)}/{row.RoleBuyLimit}") : "";
        return new(row.ID, reward, Cost: null, string.Concat(prices.Select(Write)), leftText,
            CanPress: !isLimited || tradesLeft > 0, PetOf(reward), IsLocked: false, Buy);

        static string Write(LocalSave.RewardData price)
        {
            var text = Text("货币图标大小", $"{Save.OwnedCount(price)}/{price.count}", price.id, PictureSize);
            return Save.IsCovered(price) ? text : $"<color=#f54c4c>{text}</color>";
        }

        void Buy()
        {
            // What is missing is looked up at the press. Too few points lead to the offer to go to
            // the basket, where they are earned; the bag is checked only for a trade that can be
            // paid.
            if (Save.Missing(prices).Count > 0)
                Ask(Text("是否前往宠物抽奖？"), PetPages.GoToBasket);
            else if (BagRoom.CheckFor([reward]))
            {
                Ask(Text("是否花费%s1，兑换%s2碎片？", Prices.Write(prices), reward.NameOf()),
                    () => Save.base_lg.FestivalShop_Buy(row.ID, buyNum: 1));
            }
        }
    }

    /// <summary>The pet whose footprints a reward is; null for other rewards.</summary>
    private static Character_Baby? PetOf(LocalSave.RewardData reward) =>
        reward.type == 0 && Tables.Equip_equip.GetBeanById(reward.id) is { PropType: (int)EquipType.eBaby } item
            ? Tables.Character_Baby.GetBeanById(item.EquiModelID)
            : null;

    private PetTrade TradeForFootprints(Character_BabyShop row)
    {
        var price = NeededFootprints(row);
        var isLocked = IsTradeLocked(row);
        var owned = OwnedFootprints(row);
        var color = owned < price ? "FE2160" : "5bc63a";
        var item = LocalSave.RewardData.OfItem(row.Equip_equipID1, count: 1);
        var cost = LocalSave.RewardData.OfItem(row.Equip_equipID2, price);
        // A locked trade can still be pressed, because the press then explains what is missing
        // instead of asking for a number.
        return new(row.ID, item, cost, $"<color=#{color}>{owned}/{price}</color>", LeftText: "", CanPress: true,
            Pet: null, isLocked, isLocked ? () => OpenUnlockTips(row) : () => AskAboutTrade(row));
    }

    /// <summary>
    /// The price depends on the level of the house. IsTradeLocked reads a result below 1 as not
    /// offered at this level, so check that before using it as a price.
    /// </summary>
    private static int NeededFootprints(Character_BabyShop row) => PetRules.GetNeedMatNum(row, HouseLevel);

    /// <summary>Whether a trade is locked: by the level of the house, or by the pet whose footprints the player gives.</summary>
    private static bool IsTradeLocked(Character_BabyShop row) => NeededFootprints(row) < 1 || IsPetMissing(row);

    /// <summary>The lowest level of the pet house at which a trade is offered.</summary>
    private static int LowestHouseLevel(Character_BabyShop row) =>
        row.BuildReq?.Select(static entry => entry.KeyInt).DefaultIfEmpty().Min() ?? 0;

    private static int OwnedFootprints(Character_BabyShop row) => Save.GetPropByID(row.Equip_equipID2)?.Count ?? 0;

    /// <summary>Whether the player lacks the pet whose footprints he gives, or its ability is still too low.</summary>
    private static bool IsPetMissing(Character_BabyShop row)
    {
        var pet = Save.GetBabyInfo(row.Character_BabyID);
        // The record can carry another ID, which means that the pet is not owned, so the ID is
        // compared before Star.
        return pet.BabyID != row.Character_BabyID || pet.Star < row.Character_BabyLevel;
    }

    /// <summary>Says what is missing for a trade: a level of the house, or an ability of the pet whose footprints are given.</summary>
    private void OpenUnlockTips(Character_BabyShop row)
    {
        // This is 0 when the trade names no level of the house, so that its line stays hidden.
        var level = LowestHouseLevel(row);
        var waitsForPet = IsPetMissing(row);
        var petName = Text(Tables.Character_Baby.GetBeanById(row.Character_BabyID)?.Name ?? "");
        // Both reasons can apply at once. With a house at level 2 and a lowest level of 4, the
        // first line appears; the second depends only on the pet.
        UnLockDescText1.Text = HouseLevel < level ? Text("兽栏等级达到%s1级", level) : "";
        UnLockDescText2.Text = waitsForPet ? Text("%s1能力阶级达到%s2阶", petName, row.Character_BabyLevel) : "";
        UnLockDescText1.SceneObject.SetActive(HouseLevel < level);
        NeedMatParent.SetActive(waitsForPet);
        LocalSave.RewardData.OfItem(row.Equip_equipID2, count: 1).TryShowIcon(NeedMatBg, NeedMatIcon);
        conditionSheet.Open();
    }

    private void AskAboutTrade(Character_BabyShop row)
    {
        // Must precede the steps below, as MaxPayable and ShowPrice both go by askedTrade.
        askedTrade = row;
        var item = LocalSave.RewardData.OfItem(row.Equip_equipID1, count: 1);
        item.TryShowIcon(RewardBgImg, RewardIconImg);
        LocalSave.RewardData.OfItem(row.Equip_equipID2, count: 1).TryShowIcon(MatBgImg, MatIconImg);
        BuyTipsDesc.Text = Text("是否兑换%s1？", item.NameOf());
        questionSheet.Open();
        number.Value = 1;
        // Called directly, so that the price of this trade is written even if the field already
        // held 1 from the last one.
        ShowPrice(count: 1);
    }

    private void ShowPrice(int count)
    {
        if (askedTrade is not { } row)
            return;
        var owned = OwnedFootprints(row);
        // The price for the whole count: 3 trades at 30 need 90, and with 80 owned the text 80/90
        // is written in the colour for too few.
        var needed = NeededFootprints(row) * count;
        RewardNumText.Text = $"{count}";
        var color = owned < needed ? "FE2160" : "5bc63a";
        NeedMatNumText.Text = Text("碎片数量：%s1", $"<color=#{color}>{owned}/{needed}</color>");
    }

    private static void Ask(string question, Action onYes) =>
        WindowUI.Ask(new() { content = question, callback = onYes });
}
