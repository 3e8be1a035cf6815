using ClientLogic.Data;
using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>How a reward or a cost looks, and what a tap on it tells.</summary>
public static class Things
{
    /// <summary>Its picture and the frame of its quality. What no table has leaves both as they are and gives false.</summary>
    public static bool Draw(this LocalSave.RewardData thing, Image? frame, Image icon)
    {
        if (thing.type == (int)PropType.eCurrency && LocalModelManager.Instance.Currency_Info.GetBeanById(Shown(thing.id)) is { } money)
        {
            SpriteManager.GetCharUI($"CharUI_Quality{money.Quality}", frame);
            SpriteManager.GetUICommon(money.Icon ?? "", icon);
        }
        else if (thing.type == 0 && LocalModelManager.Instance.Equip_equip.GetBeanById(thing.id) is { } item)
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

    public static string Name(this LocalSave.RewardData thing) => thing.type == (int)PropType.eCurrency
        ? LanguageManager.Instance.GetLanguageByTID($"货币名称{Shown(thing.id)}")
        : new LocalSave.EquipOne { EquipID = thing.id }.NameOnlyString;

    /// <summary>Opens the window that tells more about it: a box to choose from, one whose content is drawn, any other item, or a currency.</summary>
    /// <param name="owned">The item itself, when the player has it.</param>
    /// <param name="depth">Where that window lies.</param>
    public static void Tell(this LocalSave.RewardData thing, DItem? owned = null, float depth = 0)
    {
        if (thing.type == (int)PropType.eCurrency)
            CommonNews.Explain(Shown(thing.id));
        else if (thing.type == 0 && LocalSave.Instance.Wardrobe.HasChoice(thing.id))
            WindowUI.ShowWindow(WindowID.WindowID_RewardSelectUI, new RewardSelectProxy(new() { EquipID = thing.id, ItemGUID = -1 }));
        else if (thing.type == 0)
            WindowUI.ShowWindow(LocalSave.EquipOne.IsNeedTreasure(thing.id) ? WindowID.WindowID_TreasureUI : WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new()
            {
                one = new() { EquipID = thing.id }, ditem = owned, type = EquipInfoModuleProxy.InfoType.eClickInfo, IsShowRandomAttr = true, PanelPosZ = depth,
            }));
    }

    /// <summary>Festivals put currencies of their own in the place of others.</summary>
    private static int Shown(int currency) => LocalSave.Instance.GetFestivalCurrencyType(currency);
}
