using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>
/// The server can change cells of the client's tables. What was made from these tables is made anew when a burst is over.
/// </summary>
public sealed partial class BaseLogic
{
    private const uint Calm = 2;

    private readonly HashSet<string> reloadConfig = [];
    private uint lastUpdateTime;
    private uint reloadUpdateTime;

    private void DBCConfigDataOnResult(LuaPDDBCConfigDataInfoSC answer)
    {
        lastUpdateTime = answer.LastUpdateTime;
        foreach (var cell in answer.InfoList.AsSpan())
        {
            var table = cell.ClientDBCID.GetString();
            GetClientConfig().UpdateTableData(table, cell.RowIndex, cell.ColIndex.GetString(), cell.ClientValue.GetString());
            reloadConfig.Add(table);
            reloadUpdateTime = TimeAPI.GetTime();
        }
    }

    private void ReloadTables()
    {
        if (reloadUpdateTime == 0 || TimeAPI.GetTime() < reloadUpdateTime + Calm)
            return;
        string[] changed = [.. reloadConfig];
        reloadConfig.Clear();
        reloadUpdateTime = 0;
        foreach (var table in changed)
            LocalModelManager.Instance.ReloadConfig(table);
    }
}
