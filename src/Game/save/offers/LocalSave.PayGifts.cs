using System.Globalization;
using Com.Define;
using Game.App;
using Game.Services;
using Game.Ui;

namespace Game.Save;

/// <summary>Packs that are sold for a time, their prices and badges.</summary>
public sealed partial class LocalSave
{
    /// <summary>The player, as offers see him.</summary>
    public Buyer Buyer => new(LocalModelManager.Instance, RunData, RunData.BuildList, CustomData, Model.Level, Vip.FirstCharge.FirstChargeTime != uint.MaxValue,
        GetServerOpenTime(), TimeAPI.GetTime(), GameConst.BundleIdentifier);

    /// <summary>What gold costs the player.</summary>
    public GoldRates GoldRates => new(LocalModelManager.Instance, RunData);

    /// <summary>Whether a pack is on sale now.</summary>
    public bool GetTimeLimit(int ID) => Buyer.IsOnSale(LocalModelManager.Instance.PayGift.GetBeanById(ID));

    /// <summary>Opens the window of the pack that a constant names, while it is sold.</summary>
    public void OpenPayGift([IdOf("Config_config")] int ConfigID)
    {
        var id = GameConfig.GetValue<int>(ConfigID);
        if (LocalModelManager.Instance.PayGift.GetBeanById(id) is { IsOpen: 1 } pack && GetTimeLimit(id))
            Notice.Send(NotifyConst.Windows.Pack, new DiscountGiftProxy.Transfer { PageIndex = pack.Type, PayGiftID = id });
    }

    /// <summary>The price of something that the store sells, as the store writes it.</summary>
    public string GetChargeInfo(int ID) => LocalModelManager.Instance.Shop_Shop.GetBeanById(ID) is { } row
        ? GameConfig.GetSkuInfo(GameConfig.GetSKUPrefix(row.SKU ?? ""), "qlocalePrice", LanguageManager.Instance.GetLanguageByTID("元", row.RealPrice.ToString("0.##", CultureInfo.InvariantCulture)))
        : "";

    public bool IsShowShopSpecialDisCount(int ID) => GameConfig.ShowsFallenPrices()
        && LocalModelManager.Instance.Shop_Shop.GetBeanById(ID) is { OldPrice: > 0 } row && row.OldPrice != row.GetShowPrice();

    /// <summary>What a product gives at once and each day flies to the purse.</summary>
    public void GetSignReward(int ID, SceneObject? Node)
    {
        if (LocalModelManager.Instance.Shop_Shop.GetBeanById(ID) is not { } row)
            return;
        foreach (var list in (DBCKeyValue[]?[])[row.FirstReward, row.SignRewardSet])
        {
            if (Node.Exists())
                ClearFly();
            foreach (var entry in list ?? [])
                AddRewardFly(entry, Node);
        }
    }

    public void AddRewardFly(DBCKeyValue? Reward, SceneObject? Node)
    {
        if (Reward is not null && Node.Exists())
            AwaitFly(new[] { Reward }.Rewards(), Node.Transform.Position);
        SoundManager.Instance?.PlayUI(Sounds.Fly);
    }

    public bool HaveDisCountGift() => GameConfig.CanShowDisCountGift() && LocalModelManager.Instance.PayGift.GetAllBeans().Exists(pack => pack.IsOpen == 1 && GetTimeLimit(pack.ID));

    /// <summary>Whether a pack is free, or new and not seen yet.</summary>
    /// <param name="type">Its page; -1 for any.</param>
    public bool HaveDiscountRed(int type = -1)
    {
        var buyer = Buyer;
        return GameConfig.CanShowDisCountGift() && LocalModelManager.Instance.PayGift.GetAllBeans().Exists(pack => pack.IsOpen == 1 && (type == -1 || pack.Type == type) && buyer.IsOnSale(pack)
            && (IsNew(pack) || IsFree(pack) && !buyer.IsSoldOut(pack)));
    }

    public static bool IsFree(PayGift pack) => pack.PayType switch
    {
        0 => pack.Price <= 0,
        1 => pack.Cost.Values.Sum() <= 0,
        _ => false,
    };

    /// <summary>A pack that is there for a short time, and whose window the player has not seen since.</summary>
    public bool IsNew(PayGift pack) => pack is { IsCountDown: true, UpdateTime: not -1 } && Singletons.Get<SettingsStore>().GetString(SeenKey(pack)) != pack.UpdateTime.ToString();

    /// <summary>The window has shown this edition of a pack.</summary>
    public void SeePack(PayGift pack) => Singletons.Get<SettingsStore>().Set(SeenKey(pack), pack.UpdateTime.ToString());

    /// <summary>Something new can be chosen for the packs of the day.</summary>
    public bool HaveChangeDayDiscountRed()
    {
        if (GameConfig.GetValue<int>(Tuning.ChoiceEdition) == CustomData[PlayerSlot.SeenChoices])
            return false;
        var buyer = Buyer;
        return LocalModelManager.Instance.PayGift.GetAllBeans()
            .Where(pack => pack is { Type: 0, IsOpen: 1, RewardType: 1 } && (pack.Condition is not { Length: > 0 } condition || buyer.IsMet(condition)) && buyer.IsOnSale(pack))
            .SelectMany(static pack => pack.ShowRewardEx1 ?? pack.RewardEx1 ?? []).Select(static choice => choice.KeyInt).Distinct().Count(DiscountKeyIsOpen) > 1;
    }

    public bool DiscountKeyIsOpen(int key) => LocalModelManager.Instance.DayDiscountItemKey.GetBeanById(key) is { IsOpen: 1 } row
        && (row.Condition is not { Length: > 0 } condition || Buyer.IsMet(condition));

    /// <summary>Packs of a new edition can be bought anew.</summary>
    public void ReSetPayGiftBuyCount()
    {
        foreach (var pack in LocalModelManager.Instance.PayGift.GetAllBeans())
            ResetCount(pack);
    }

    /// <summary>The same for the packs of the eve.</summary>
    public void CleanQianXiLianXuGift() => CleanLianXuGift(10083);

    /// <summary>The same for packs that follow each other, from the last to the first.</summary>
    /// <param name="constant">Names them.</param>
    public void CleanLianXuGift([IdOf("Config_config")] int constant)
    {
        foreach (var id in Enumerable.Reverse(LocalModelManager.Instance.Config_config.GetValueList(constant)))
            if (LocalModelManager.Instance.PayGift.GetBeanById(id) is { } pack)
                ResetCount(pack);
    }

    public void Refund_QueryRefund()
    {
        if (IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.RETURN_REWARD))
            base_lg.Refund_QueryRefund();
    }

    public bool HaveReturnReward() => IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.RETURN_REWARD) && base_lg.GetRefundFlag() == 2;

    public bool HaveFirstChargeRed() => Vip.FirstCharge is { FirstChargeTime: not uint.MaxValue } first && (int)first.LastFirstChargeRewardIndex < 2
        && (first.LastFirstChargeRewardTime == uint.MaxValue || first.LastFirstChargeRewardTime < TimeAPI.GetDaily(0));

    /// <summary>Whether today's reward of a month card waits.</summary>
    public bool HaveWelfareReward() => Enumerable.Range(0, GameConfig.GetValue<int>(Tuning.HasLittleCard) == 1 ? 3 : 2)
        .Any(type => IsWelfareCardEnable(type) && Card(type) is { } card && card.GetNextMonthCardDay(type) is >= 0 and var day && day < card.GetMaxCardDay(type) && IsRewardDue(card));

    private string SeenKey(PayGift pack) => $"PayGift_UpdateTime_{pack.ID}_{CharGUID}";

    private void ResetCount(PayGift pack)
    {
        if (pack.ResetType < RunData.PayGiftData.GiftTypeList.GetSize() && RunData.PayGiftData.GiftTypeList[pack.ResetType].FlagUpdateList[pack.GiftID] != pack.UpdateTime)
            base_lg.PayGift_ResetBuyCount(pack.ResetType, pack.GiftID);
    }
}
