using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>Properties of an item that were drawn anew. They wait in the run record until the player keeps or drops them.</summary>
public sealed partial class BaseLogic
{
    /// <summary>The waiting properties of an item, or null.</summary>
    public EquipCommonProp? GetEquipRecoinProp(long itemGUID) => itemGUID == Run.EquipRecoinPropItemGUID ? Run.EquipRecoinProp : null;

    public long GetEquipRecoinPropItemGUID() => Run.EquipRecoinPropItemGUID;

    private void OnRecast(PDWorldClientToClientSC result)
    {
        if (ItemOf(result) is not { } item)
            return;
        item.RecoinNum++;
        Run.BabyData.BabyEquipMythTimes = result.GetArg_BYTE(2);
        Run.BabyData.BabyEquipSuitTimes = result.GetArg_BYTE(3);
        Run.EquipRecoinPropItemGUID = (long)item.ItemGUID;
        ReadProperties(result, Run.EquipRecoinProp, countIndex: 4);
        Notice.Send(NotifyConst.Equip_Recoin_OnCall);
    }

    private void OnRecastSaved(PDWorldClientToClientSC result)
    {
        var isKept = result.GetArg(2) == 1;
        var item = isKept ? ItemOf(result) : null;
        if (isKept)
        {
            if (item is null || Run.EquipRecoinPropItemGUID != (long)item.ItemGUID)
                return;
            item.CommonProp.CopyFrom(Run.EquipRecoinProp);
            item.UpDateEquipFight();
        }

        // Cleared before the notice, so that its receivers see that no properties wait any more.
        Run.EquipRecoinProp.CleanUp();
        Run.EquipRecoinPropItemGUID = -1;
        if (item is not null)
            Notice.Send(NotifyConst.Equip_Recoin_Save_OnCall);
    }

    private void OnElderRecast(PDWorldClientToClientSC result)
    {
        if (ItemOf(result) is not { } item)
            return;
        item.RecoinNum++;
        Run.EquipExtRecoinPropItemGUID = (long)item.ItemGUID;
        ReadProperties(result, Run.EquipExtRecoinProp, countIndex: 2);
        Notice.Send(NotifyConst.Equip_Recoin_OnCall);
    }

    /// <summary>Puts one of the waiting properties in the place of one that the item has.</summary>
    private void OnElderRecastSaved(PDWorldClientToClientSC result)
    {
        var isKept = result.GetArg(2) == 1;
        if (isKept)
        {
            if (ItemOf(result) is not { } item || Run.EquipExtRecoinPropItemGUID != (long)item.ItemGUID)
                return;
            var drawn = Run.EquipExtRecoinProp;
            var drawnIndex = result.GetArg(3);
            var replacedIndex = result.GetArg(7);
            item.ExtProp.SetPropertyValue(replacedIndex,
                drawn.IDList[drawnIndex], drawn.ValList[drawnIndex], drawn.PercentList[drawnIndex]);
            item.UpDateEquipFight();
        }

        Run.EquipExtRecoinProp.CleanUp();
        Run.EquipExtRecoinPropItemGUID = -1;
        Notice.Send(NotifyConst.Equip_Recoin_Save_OnCall, isKept);
    }

    /// <summary>
    /// Reads properties from a result: first their number, then an argument for each property. The upper 32 bits of such an argument
    /// hold the property's id, and the lower ones its value.
    /// </summary>
    /// <param name="countIndex">The argument that holds the number.</param>
    private static void ReadProperties(PDWorldClientToClientSC result, EquipCommonProp properties, byte countIndex)
    {
        properties.CleanUp();
        for (var i = 0; i < Math.Min(result.GetArg(countIndex), properties.IDList.GetSize()); i++)
        {
            var property = result.GetArg_INT64((byte)(countIndex + 1 + i));
            properties.SetPropertyValue(i, (byte)(property >> 32), (int)property, isPercent: 0);
        }
    }
}
