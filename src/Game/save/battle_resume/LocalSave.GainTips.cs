using ClientLogic.Data;
using Game.Services;
using Mvc.Patterns;

namespace Game.Save;

/// <summary>The small words that float up when the player gains something.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set while a shop shows by itself what was bought.</summary>
    public Action<long, int>? QualityShopBuy2;

    public void Item_BagFullTips()
    {
        if (Bag.GetIdleNum() <= 0)
            TipsUIManager.Instance.ShowByTID("背包已满");
    }

    public void Item_AddItemTips(DItem item) => Item_AddItemTips((int)item.ItemID, item.StackCount, false);

    /// <param name="IsGaming">Shows it also in the middle of a battle.</param>
    public void Item_AddItemTips(int item_id, int item_num, bool IsGaming)
    {
        if (QualityShopBuy2 is null && CanShowGain(IsGaming) && EquipOne.GetNameOnlyString(item_id) is { Length: > 0 } name)
            ShowGain("物品获得提示", LocalModelManager.Instance.Equip_equip.GetBeanById(item_id)?.Quality ?? 0, name, item_num);
    }

    public void Currenty_UpdateCurrentyTips(int cur_type, int value, bool IsGaming)
    {
        if (value < 1 || !CanShowGain(IsGaming)
            || cur_type is not ((>= 1 and <= 10) or 15 or 16 or (>= 20 and <= 22) or 26 or 28 or 29 or 31 or 32 or 35 or (>= 40 and <= 44)))
            return;
        var currency = GetFestivalCurrencyType(cur_type);
        if (LocalModelManager.Instance.Currency_Info.GetBeanById(currency) is { } row)
            ShowGain("增加货币提示", Math.Max(0, row.Quality), LanguageManager.Instance.GetLanguageByTID($"货币名称{currency}"), value);
    }

    /// <summary>The treasury of pets shows by itself what comes.</summary>
    private static bool CanShowGain(bool isGaming) => (isGaming || !IsInBattle) && !Facade.Instance.HasMediator("ChongWuBaoKuMediator");

    private void ShowGain(string text, int quality, string name, int count) =>
        TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID(text, Hex(QualityColors(quality)), name, count));

    public static string Hex(Color color) => $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";

    private static int Byte(float part) => (int)MathF.Round(part * 255);
}
