using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Patterns;

namespace ClientLogic.Logic;

/// <summary>What the player has bought or drawn.</summary>
public sealed partial class BaseLogic
{
    private const int StoneShop = 1;
    private const int DiamondShop = 2;
    private const int StaminaShop = 3;

    /// <summary>The state of a refund that the player has taken.</summary>
    private const byte RefundTaken = 1;

    private void OnPurchase(PDWorldClientToClientSC result)
    {
        if (GetClientConfig().GetRow("Shop_Shop", result.GetArg(0)) is not { } row)
            return;
        var isFree = result.GetArg(1) == 1;
        var isVideo = result.GetArg(2) == 1;
        switch (row.GetInt("ShopType", -1))
        {
            case StoneShop:
                var kind = row.GetInt("SubProductType", -1);
                var hasFreeLeft = Run.FreeStoneMoneyCountList[kind] < row.GetInt("BuyCount", -1);
                var counts = isFree && hasFreeLeft ? Run.FreeStoneMoneyCountList : Run.StoneMoneyCountList;
                counts.Set((byte)kind, (byte)(counts[kind] + 1));
                Notice.Send(NotifyConst.Buy_Stone_OnCall);
                break;
            case StaminaShop:
                if (!isFree && !isVideo)
                    Run.VigourCount++;
                Notice.Send(NotifyConst.On_KeyBuy_OnCall, isFree);
                Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_BUY_TILI);
                break;
        }
    }

    private void OnFreePurchases(PDWorldClientToClientSC result)
    {
        Run.FreeStoneMoneyCountList.Set(result.GetArg_BYTE(0), result.GetArg_BYTE(2));
        Run.FreeStoneRefreshTime.Set(result.GetArg_BYTE(0), result.GetArg(1));
        Notice.Send(NotifyConst.Buy_Stone_OnCall);
    }

    private void OnWishing(PDWorldClientToClientSC result)
    {
        var pool = result.GetArg(0);
        var kind = result.GetArg(1);
        Run.WishingingLotteryBigCount1 = result.GetArg_BYTE(5);
        Run.WishingingLotteryBigCount2 = result.GetArg_BYTE(6);
        Run.WishingingLotteryBigCount3 = result.GetArg_BYTE(7);
        CountDraw(pool, kind, drawTime: result.GetArg(4));
        var drawCount = kind switch
        {
            FiveAtOnce => 5,
            TenAtOnce or TenDrawsForKeys => 10,
            _ => 1,
        };
        if (pool is SmallChest or GreatChest)
            OnSingleBox(kind, result.GetArg(2));
        else if (pool == FestivalWishes)
            Notice.Send(NotifyConst.On_Festival_DuiHuan_OnCall);
        else
        {
            if (kind is FreeDraw or ForKey or TenDrawsForKeys)
                Notice.Send(NotifyConst.Wishing_Change_OnCall, drawCount);
            Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
        }

        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_PRAY_WISH, pool, drawCount);
    }

    /// <summary>Counts draws for diamonds, and keeps the time of free ones.</summary>
    private void CountDraw(int pool, int kind, int drawTime)
    {
        switch (pool, kind)
        {
            case (SmallChest, ForDiamonds): Run.WishingingLottery1++; break;
            case (GreatChest, ForDiamonds): Run.WishingingLottery2++; break;
            case (PetBox, ForDiamonds): Run.WishingingLottery3++; break;
            case (SmallChest, FreeDraw):
                Run.LotteryType1FreeTime = drawTime;
                Save.Chests.SetSmallDrawTime(drawTime);
                break;
            case (GreatChest, FreeDraw):
                Run.LotteryType2FreeTime = drawTime;
                Save.Chests.SetGreatDrawTime(drawTime);
                break;
            case (PetBox, FreeDraw): Run.LotteryType3FreeTime = drawTime; break;
        }
    }

    /// <summary>Shows what was in a box in the window that opens it.</summary>
    private static void OnSingleBox(int kind, int equipID)
    {
        if (Facade.Instance.RetrieveProxy(BoxOpenSingleProxy.NAME)?.Data is not BoxOpenSingleProxy.Transfer box)
            return;
        box.equipID = equipID;
        if (LocalModelManager.Instance.Equip_equip.GetBeanById(equipID) is null)
            return;
        if (kind == ForDiamonds)
            box.AddCount();
        Notice.Send(NotifyConst.Wishing_Change_OnCall);
        Notice.Send(NotifyConst.On_Lottery2EXP_Updata_OnCall);
    }

    private void OnPearl(PDWorldClientToClientSC result)
    {
        Run.CollectPearl.PearlIndex = result.GetArg_BYTE(1);
        Run.CollectPearl.BuyPeralIndex = result.GetArg_BYTE(2);
        Notice.Send(NotifyConst.On_CollectPearlBuyUpdate_OnCall);
    }

    private void OnPaying(PDWorldClientToClientSC result)
    {
        const int shop = 0, gift = 1, paid = 2;
        switch (result.GetArg(0))
        {
            case paid: ShowDiamonds(result.GetArg(1)); break;
            case gift: Notice.Send(NotifyConst.Pay_Start_Gift_OnCall); break;
            case shop:
                Notice.Send(NotifyConst.Pay_Start_Charge_OnCall, result.GetArg(1));
                if (LocalModelManager.Instance.Shop_Shop.GetBeanById(result.GetArg(1)) is { ShopType: DiamondShop, ProductType: 1 } product)
                    ShowDiamonds(product.ProductNum + FirstPurchaseBonus(product));
                break;
        }
    }

    /// <summary>
    /// The extra diamonds that the first purchase of a product brings. The server marks the product as bought
    /// only after this result.
    /// </summary>
    private int FirstPurchaseBonus(Shop_Shop product)
    {
        if (vipBox.ChargedFlag[product.Position])
            return 0;
        var diamonds = product.FirstReward.Rewards().Where(static reward => reward.id == Currency.Diamonds);
        return diamonds.Sum(static reward => reward.count);
    }

    private static void ShowDiamonds(int amount)
    {
        const int iconSize = 40, shownSeconds = 4;
        var texts = LanguageManager.Instance;
        Notice.Send(NotifyConst.Windows.Question, new PopWindowProxy.Transfer
        {
            title = texts.GetLanguageByTID("充值确认"),
            content = texts.GetLanguageByTID("您充值的%s1已到账", texts.GetLanguageByTID("货币图标大小", amount, Currency.Diamonds, iconSize)),
            isShowCanel = false,
            PlayEffect = true,
            CountDownNum = shownSeconds,
            fontSize = 40,
            RewardItemList = [LocalSave.RewardData.OfCurrency(Currency.Diamonds, amount)],
        });
    }

    private void OnRefund(byte state)
    {
        refundFlag = state;
        Notice.Send(NotifyConst.Update_ReturnReward_Flag_OnCall, (int)state);
    }

    private void OnFirstChargeReward(PDWorldClientToClientSC result)
    {
        var gifts = vipBox.FirstCharge;
        gifts.LastFirstChargeRewardTime = (uint)result.GetArg(1);
        gifts.LastFirstChargeRewardIndex = (uint)result.GetArg(0);
        if (gifts.FirstDaySelectIndex == byte.MaxValue)
            gifts.FirstDaySelectIndex = result.GetArg_BYTE(2);
        Notice.Send(NotifyConst.FirstCharge_Update_OnCall, result.GetArg(2));
    }

    private void OnFirstCharge(PDWorldClientToClientSC result)
    {
        vipBox.FirstCharge.FirstChargeTime = (uint)result.GetArg(0);
        Save.Offers.Trigger("[首充]", -1);
        Notice.Send(NotifyConst.FirstCharge_Update_OnCall);
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_FIRST_CHARGE, result.GetArg(0));
    }
}
