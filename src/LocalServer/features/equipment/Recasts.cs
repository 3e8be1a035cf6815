using ClientLogic.Data;
using TableTool;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Better equipment has properties of its own, drawn by chance. A recast draws new ones, which the player then keeps or gives
/// up; only one is open at a time.
/// </summary>
internal static class Recasts
{
    private const int MostProperties = 3;

    public static void Register(HandlerTable on)
    {
        on.Command(Ask.CMD_GET_EQUIP_RECOIN, Draw);
        on.Command(Ask.CMD_EQUIP_RECOIN_SAVE, Decide);
    }

    /// <summary>Some of the properties that the piece can have, each once. One that cannot be recast has none.</summary>
    public static void Roll(Request r, Equip_equip row, EquipCommonProp properties)
    {
        if (row.RePropertyPoolID is null)
            return;
        properties.CleanUp();
        var pool = (row.RandomAttributes ?? []).Where(range => range.IntArray is [_, _, ..]).ToList();
        for (var i = 0; i < MostProperties && pool.Count > 0; i++)
        {
            var drawn = r.Player.Draw(0, pool.Count - 1);
            properties.SetPropertyValue(i, (byte)pool[drawn].KeyInt, r.Player.Draw(pool[drawn].IntArray![0], pool[drawn].IntArray![1]), 0);
            pool.RemoveAt(drawn);
        }
    }

    private static void Draw(Request r)
    {
        var (item, run) = (r.Item(), r.Player.Run);
        var row = r.Row(item);
        if (row.RePropertyPoolID is null)
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} cannot be recast");
        // LATER: souls of pets make some recasts free
        r.Pay(row.RePropertyConsumeSet.Costs());
        Roll(r, row, run.EquipRecoinProp);
        run.EquipRecoinPropItemGUID = (long)item.ItemGUID;
        item.RecoinNum = (byte)Math.Min(item.RecoinNum + 1, byte.MaxValue);

        var ids = run.EquipRecoinProp.IDList.GetBuf();
        var properties = ids.TakeWhile(id => id != byte.MaxValue).Select((id, i) => (long)id << 32 | (uint)run.EquipRecoinProp.ValList[i]).ToArray();
        r.Answer(Told.CMD_GET_EQUIP_RECOIN,
            [r.Raw(0), r.Raw(1), run.BabyData.BabyEquipMythTimes, run.BabyData.BabyEquipSuitTimes, properties.Length, .. properties]);
    }

    private static void Decide(Request r)
    {
        var (item, run, isKept) = (r.Item(), r.Player.Run, r.Flag(2));
        if (isKept)
        {
            if (run.EquipRecoinPropItemGUID != (long)item.ItemGUID)
                throw new Refusal(RefusalCode.Item, $"no recast of item {item.ItemID} is open");
            item.CommonProp.CopyFrom(run.EquipRecoinProp);
        }

        run.EquipRecoinProp.CleanUp();
        run.EquipRecoinPropItemGUID = -1;
        r.Answer(Told.CMD_EQUIP_RECOIN_SAVE, r.Raw(0), r.Raw(1), isKept ? 1 : 0);
    }
}
