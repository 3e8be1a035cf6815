/*
 * Applies results about equipment to the player's items and tells the screens. Stars and levels of
 * an equipment position are kept in Equipment, whereas an item's own star, gems, sockets and
 * enchantment are changed on the item that ItemOf finds. Handlers whose results can come in quick
 * succession, such as those for raised positions, removed gems and decomposed items, schedule a
 * refresh. The gem handlers also call back into the gem window, if its data is there.
 */
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Patterns;

namespace ClientLogic.Logic;

/// <summary>Equipment, its positions and its gems. Results name an item by its box and slot.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Stands for the number of open sockets when a piece has got a star.</summary>
    public const int NoSockets = -1;

    /// <summary>
    /// The value of column "Type" in table "ItemCompound" for which the scripts are told of a gem.
    /// </summary>
    private const int GemRecipeType = 0;

    private ItemLogic Items => GetLogicBox().GetLogic<ItemLogic>();

    private DItemBox Equipment => Items.GetPlayerEquipBox().EquipBoxInfo;

    /// <summary>
    /// Null when the proxy is not registered or holds other data, so callers use it with a null
    /// check.
    /// </summary>
    private static GemUIModuleProxy.Transfer? GemWindow =>
        Facade.Instance.RetrieveProxy(GemUIModuleProxy.NAME)?.Data as GemUIModuleProxy.Transfer;

    /// <summary>
    /// Argument 0 is the box and argument 1 the slot. The item can be null, and the handlers test
    /// for that before they change it.
    /// </summary>
    private DItem? ItemOf(PDWorldClientToClientSC result) => Items.GetItem(result.GetArg(0), (uint)result.GetArg(1));

    private void OnSlotStar(PDWorldClientToClientSC result)
    {
        Equipment.SetStar(result.GetArg(0), result.GetArg(1));
        Notice.Send(NotifyConst.Update_Equip_Star_Info);
    }

    private void OnSlotLevel(PDWorldClientToClientSC result)
    {
        Equipment.SetLevel(result.GetArg(0), result.GetArg(1));
        Notice.Send(NotifyConst.Update_Equip_Level_Info);
    }

    /// <summary>
    /// Stores the level as OnSlotLevel does, but schedules a refresh where that one sends its
    /// notice at once.
    /// </summary>
    private void OnSlotLevelUp(PDWorldClientToClientSC result)
    {
        Equipment.SetLevel(result.GetArg(0), result.GetArg(1));
        slotLevelRefresh.Schedule();
    }

    /// <summary>
    /// Raises the star of an equipment position. The player can raise several at once: screens are updated with the last of them,
    /// and once more a little later.
    /// </summary>
    private void OnSlotStarUp(PDWorldClientToClientSC result)
    {
        Equipment.SetExp(result.GetArg(0), result.GetArg(1));
        Equipment.SetStar(result.GetArg(0), result.GetArg(2));
        // With equipcostnum at 3, the first two answers only schedule a refresh. The third makes 3
        // >= 3 true, so the screens are updated at once.
        Save.equipcostidx++;
        var isLast = Save.equipcostidx >= Save.equipcostnum;
        if (isLast)
        {
            OnSlotStarsDone();
            // Drops the refresh left over from earlier answers, so that the call below starts a
            // new one.
            slotStarRefresh.Cancel();
        }

        slotStarRefresh.Schedule();
    }

    private void OnItemSeen(PDWorldClientToClientSC result)
    {
        if (ItemOf(result) is { } item)
            item.IsNew = false;
        Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
    }

    private void OnItemStarUp(PDWorldClientToClientSC result)
    {
        var item = ItemOf(result);
        if (item is not null)
        {
            item.Exp = result.GetArg(2);
            item.Star = result.GetArg(3);
            // Has to follow the new experience and star, since it updates the item from them.
            item.UpDateEquipFight();
        }

        // The same notice carries the number of open sockets when it comes from OnSocketsReset.
        // The value -1 tells the two apart.
        Notice.Send(NotifyConst.Equip_StarUp_OnCall, item, NoSockets);
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_EQUIP_STARUP);
    }

    private void OnCompound(PDWorldClientToClientSC result)
    {
        GemWindow?.Comback?.Invoke();
        Notice.Send(NotifyConst.On_ItemCompound_OnCall, (ulong)result.GetArg_INT64(6), result.GetArg(0));
        // A recipe without a row or without a type does not equal 0, so the scripts are not told.
        if (GetClientConfig().GetRow("ItemCompound", result.GetArg(0))?.GetInt("Type", -1) == GemRecipeType)
            Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_COMPOUND_GEM);
    }

    private void OnGemInserted(PDWorldClientToClientSC result)
    {
        if (ItemOf(result) is { } item)
        {
            var gem = result.GetArg(5);
            // Argument 2 is the socket and argument 5 the gem that goes into it.
            item.ItemSlots.ItemIDList[result.GetArg(2)] = (uint)gem;
            TellGainOf(gem, LocalSave.Row(item)?.Position ?? -1);
        }

        // The window gets the index of the filled socket here, and -1 from OnGemRemoved.
        GemWindow?.Callback?.Invoke(result.GetArg(2));
        Save.Badges.Refresh();
    }

    /// <summary>Says what a gem adds in its new place, in the words of the list from which the player has chosen it.</summary>
    private static void TellGainOf([IdOf("Equip_equip")] int gem, int place)
    {
        var gains = LocalModelManager.Instance.Gem_gem.GetGemAttributes(gem, Gem_gemModel.GetGemPos(place), showTitle: false);
        // A gem that adds nothing in this place gives no tip, and the attributes are not kept
        // either.
        if (gains.Count == 0)
            return;
        TipsUIManager.Instance.Show(string.Join('\n', gains));
        GameLogic.KeepAttributes();
    }

    private void OnGemRemoved(PDWorldClientToClientSC result)
    {
        var item = ItemOf(result);
        // The highest uint marks an empty socket.
        if (item is not null)
            item.ItemSlots.ItemIDList[result.GetArg(2)] = uint.MaxValue;
        GemWindow?.Callback?.Invoke(-1);
        Save.Badges.Refresh();
        // When several gems are removed in a row, the window is told the item of the first.
        if (!removedGemRefresh.IsScheduled)
            gemItem = item;
        // Must come after the test of IsScheduled, which would otherwise be true for the first gem
        // as well.
        removedGemRefresh.Schedule();
    }

    private void OnSocketsReset(PDWorldClientToClientSC result)
    {
        var item = ItemOf(result);
        if (item is not null)
        {
            // Argument 3 is the number of open sockets and argument 4 the number of sockets. The
            // first also goes out with the notice.
            item.ItemSlots.OpenSlotNum = result.GetArg(3);
            item.ItemSlots.SlotNum = result.GetArg_BYTE(4);
            item.UpDateEquipFight();
        }

        Notice.Send(NotifyConst.Equip_StarUp_OnCall, item, result.GetArg(3));
    }

    private void OnEnchantment(PDWorldClientToClientSC result)
    {
        if (ItemOf(result) is not { } item)
            return;
        item.CommonProp.EnchantmentIndex = result.GetArg_BYTE(2);
        // Argument 2 serves twice: as the chosen enchantment and as the index at which its value
        // is stored.
        item.CommonProp.ValList[result.GetArg(2)] = result.GetArg(3);
        item.UpDateEquipFight();
    }

    private void OnDecompose(PDWorldClientToClientSC result)
    {
        const int item = 0, currency = 1;
        var currencyCount = result.GetArg(3);
        var itemCount = result.GetArg(5);
        // One result can bring both kinds. With 50 of a currency and 0 items, one entry is added;
        // with both counts above 0, two are.
        if (currencyCount > 0)
            decomposeRewards.Add(new LocalSave.RewardData(currency, result.GetArg(2), currencyCount));
        if (itemCount > 0)
            decomposeRewards.Add(new LocalSave.RewardData(item, result.GetArg(4), itemCount));
        decomposeRefresh.Schedule();
    }
}
