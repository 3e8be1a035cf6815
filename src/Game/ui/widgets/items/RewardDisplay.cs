using ClientLogic.Data;
using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>Draws, names and explains rewards and costs.</summary>
public static class RewardDisplay
{
    /// <summary>Draws the picture of a thing and the frame of its quality. False, and nothing changes, when no table has it.</summary>
    public static bool TryShowIcon(this LocalSave.RewardData reward, Image? frame, Image icon)
    {
        if (reward.type == (int)PropType.eCurrency
            && LocalModelManager.Instance.Currency_Info.GetBeanById(ShownCurrency(reward.id)) is { } money)
        {
            SpriteManager.GetCharUI($"CharUI_Quality{money.Quality}", frame);
            SpriteManager.GetUICommon(money.Icon ?? "", icon);
        }
        else if (reward.type == 0 && LocalModelManager.Instance.Equip_equip.GetBeanById(reward.id) is { } item)
        {
            SpriteManager.GetCharUI($"CharUI_Quality{item.Quality}", frame);
            SpriteManager.GetEquip(item.EquipIcon, icon);
        }
        else
        {
            return false;
        }

        return true;
    }

    public static string NameOf(this LocalSave.RewardData reward) => reward.type == (int)PropType.eCurrency
        ? LanguageManager.Instance.GetLanguageByTID($"货币名称{ShownCurrency(reward.id)}")
        : new LocalSave.EquipOne { EquipID = reward.id }.NameOnlyString;

    /// <summary>The name with the number behind it, which fits one and many in each language.</summary>
    public static string NameAndCount(this LocalSave.RewardData reward) => reward.count > 1 ? $"{reward.NameOf()} x{reward.count}" : reward.NameOf();

    /// <summary>What a thing is for.</summary>
    public static string DescriptionOf(this LocalSave.RewardData reward) => reward.type == (int)PropType.eCurrency
        ? LanguageManager.Instance.GetLanguageByTID($"货币描述{ShownCurrency(reward.id)}")
        : new LocalSave.EquipOne { EquipID = reward.id }.InfoString;

    /// <summary>
    /// Opens the window that explains a thing. There is one for boxes with a choice, one for boxes with random content, one for all other
    /// items, and one for currencies.
    /// </summary>
    /// <param name="owned">The player's own item, if he has it.</param>
    /// <param name="depth">The depth of the window.</param>
    /// <param name="canChange">Whether he can improve that item there, or take it apart.</param>
    public static void Explain(this LocalSave.RewardData reward, DItem? owned = null, float depth = 0, bool canChange = true)
    {
        if (reward.type == (int)PropType.eCurrency)
            CommonNews.ExplainCurrency(ShownCurrency(reward.id));
        else if (reward.type == 0 && LocalSave.Instance.Wardrobe.IsChoiceChest(reward.id))
            WindowUI.ShowWindow(WindowID.WindowID_RewardSelectUI, new RewardSelectProxy(new() { EquipID = reward.id, ItemGUID = -1 }));
        else if (reward.type == 0)
            ShowItem(reward.id, owned, depth, canChange);
    }

    private static void ShowItem(int id, DItem? owned, float depth, bool canChange)
    {
        var window = LocalSave.EquipOne.IsNeedTreasure(id) ? WindowID.WindowID_TreasureUI : WindowID.WindowID_EquipInfo;
        WindowUI.ShowWindow(window, new EquipInfoModuleProxy(new()
        {
            one = new() { EquipID = id },
            ditem = owned,
            type = EquipInfoModuleProxy.InfoType.eClickInfo,
            IsShowRandomAttr = true,
            IsShowStarUpBtn = canChange,
            IsShowDecomposeBtn = canChange,
            PanelPosZ = depth,
        }));
    }

    /// <summary>The currency that is shown for another one: see <see cref="LocalSave.GetFestivalCurrencyType"/>.</summary>
    private static int ShownCurrency(int currency) => LocalSave.Instance.GetFestivalCurrencyType(currency);
}
