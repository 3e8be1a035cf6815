using ClientLogic.Data;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Save;
using Game.Ui;
using Mvc.Patterns;

namespace ClientLogic.Logic;

/// <summary>Equipment, its positions and its gems. Results name an item by its box and slot.</summary>
public sealed partial class BaseLogic
{
    private const int GemCompound = 0;

    private ItemLogic Items => GetLogicBox().GetLogic<ItemLogic>();

    private DItemBox Equipment => Items.GetPlayerEquipBox().EquipBoxInfo;

    private DItem? ItemOf(PDWorldClientToClientSC r) => Items.GetItem(r.GetArg(0), (uint)r.GetArg(1));

    private void OnSlotStar(PDWorldClientToClientSC r)
    {
        Equipment.SetStar(r.GetArg(0), r.GetArg(1));
        Notice.Send(NotifyConst.Update_Equip_Star_Info);
    }

    private void OnSlotLevel(PDWorldClientToClientSC r)
    {
        Equipment.SetLevel(r.GetArg(0), r.GetArg(1));
        Notice.Send(NotifyConst.Update_Equip_Level_Info);
    }

    private void OnSlotLevelUp(PDWorldClientToClientSC r)
    {
        Equipment.SetLevel(r.GetArg(0), r.GetArg(1));
        slotLevels.Arm();
    }

    /// <summary>The player raises several at once: screens follow with the last, and once more a little later.</summary>
    private void OnSlotStarUp(PDWorldClientToClientSC r)
    {
        Equipment.SetExp(r.GetArg(0), r.GetArg(1));
        Equipment.SetStar(r.GetArg(0), r.GetArg(2));
        if (++Local.equipcostidx >= Local.equipcostnum)
        {
            OnSlotStarsDone();
            slotStars.Cancel();
        }

        slotStars.Arm();
    }

    private void OnItemSeen(PDWorldClientToClientSC r)
    {
        if (ItemOf(r) is { } item)
            item.IsNew = false;
        Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
    }

    private void OnItemStarUp(PDWorldClientToClientSC r)
    {
        var item = ItemOf(r);
        if (item is not null)
        {
            item.Exp = r.GetArg(2);
            item.Star = r.GetArg(3);
            item.UpDateEquipFight();
        }

        Notice.Send(NotifyConst.Equip_StarUp_OnCall, item);
        Notice.Tell(UI_EVENT_TYPE.UI_EVENT_EQUIP_STARUP);
    }

    private void OnCompound(PDWorldClientToClientSC r)
    {
        GemWindow?.Comback?.Invoke();
        Notice.Send(NotifyConst.On_ItemCompound_OnCall, (ulong)r.GetArg_INT64(6), r.GetArg(0));
        if (GetClientConfig().GetRow("ItemCompound", r.GetArg(0))?.GetInt("Type", -1) == GemCompound)
            Notice.Tell(UI_EVENT_TYPE.UI_EVENT_COMPOUND_GEM);
    }

    private static GemUIModuleProxy.Transfer? GemWindow =>
        Facade.Instance.RetrieveProxy(GemUIModuleProxy.NAME)?.Data as GemUIModuleProxy.Transfer;

    private void OnGemIn(PDWorldClientToClientSC r)
    {
        if (ItemOf(r) is { } item)
            item.ItemSlots.ItemIDList[r.GetArg(2)] = (uint)r.GetArg(5);
        GemWindow?.Callback?.Invoke(r.GetArg(2));
        Local.Badges.Renew();
    }

    private void OnGemOut(PDWorldClientToClientSC r)
    {
        var item = ItemOf(r);
        if (item is not null)
            item.ItemSlots.ItemIDList[r.GetArg(2)] = uint.MaxValue;
        GemWindow?.Callback?.Invoke(-1);
        Local.Badges.Renew();
        // The first of a burst names its item.
        if (!gemsOut.IsArmed)
            gemItem = item;
        gemsOut.Arm();
    }

    private void OnSocketsReset(PDWorldClientToClientSC r)
    {
        var item = ItemOf(r);
        if (item is not null)
        {
            item.ItemSlots.OpenSlotNum = r.GetArg(3);
            item.ItemSlots.SlotNum = r.GetArg_BYTE(4);
            item.UpDateEquipFight();
        }

        Notice.Send(NotifyConst.Equip_StarUp_OnCall, item, r.GetArg(3));
    }

    private void OnEnchantment(PDWorldClientToClientSC r)
    {
        if (ItemOf(r) is not { } item)
            return;
        item.CommonProp.EnchantmentIndex = r.GetArg_BYTE(2);
        item.CommonProp.ValList[r.GetArg(2)] = r.GetArg(3);
        item.UpDateEquipFight();
    }

    private void OnDecompose(PDWorldClientToClientSC r)
    {
        const int item = 0, currency = 1;
        if (r.GetArg(3) > 0)
            decomposeRewards.Add(new LocalSave.RewardData(currency, r.GetArg(2), r.GetArg(3)));
        if (r.GetArg(5) > 0)
            decomposeRewards.Add(new LocalSave.RewardData(item, r.GetArg(4), r.GetArg(5)));
        decomposed.Arm();
    }
}
