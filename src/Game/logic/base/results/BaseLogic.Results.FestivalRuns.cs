using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Begins festivals and seasons anew.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Begins an event anew. The result holds its kind, the id of its new run, and when that opened.</summary>
    private void OnFestivalRun(PDWorldClientToClientSC result)
    {
        var kind = (FestivalKind)result.GetArg(0);
        var key = new CarnivalKey((ulong)result.GetArg_INT64(1));
        var openTime = result.GetArg(2);
        var station = kind == FestivalKind.Season ? STATION_TYPE.SEASON : STATION_TYPE.SEASON2;
        var firstStage = GetClientConfig().GetCarnivalWeeks((int)station, weekID: 0)?.GetInt("BeginStageIndex", -1);
        Run.BeginFestival(kind, key, openTime, firstStage);
        if (kind is FestivalKind.First or FestivalKind.FirstShop or FestivalKind.Second
            or FestivalKind.SecondShop or FestivalKind.Season or FestivalKind.Season2)
            ResetShop(key);
        if (kind is FestivalKind.Season or FestivalKind.Season2)
            foreach (var slot in DPlayerGameRunData.SeasonSlots)
                UpdateCustomData(slot, 0);
        if (kind == FestivalKind.Birthday && key.IsValid())
            signData.ResetLaceWeddingSign();
    }

    private void ResetShop(CarnivalKey key) =>
        Items.FestivalReset_Shop((int)key.GetCarnivalIndex(), FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_0);
}
