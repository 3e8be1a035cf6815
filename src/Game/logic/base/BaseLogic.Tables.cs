using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>
/// Takes over cells of the tables that the server changes. The models of these tables are reloaded when no more changes come.
/// </summary>
public sealed partial class BaseLogic
{
    private const uint CalmSeconds = 2;

    private readonly HashSet<string> changedTables = [];
    private uint lastUpdateTime;
    private uint lastCellTime;

    private void DBCConfigDataOnResult(LuaPDDBCConfigDataInfoSC answer)
    {
        lastUpdateTime = answer.LastUpdateTime;
        foreach (var cell in answer.InfoList.AsSpan())
        {
            var table = cell.ClientDBCID.GetString();
            GetClientConfig().UpdateTableData(table, cell.RowIndex, cell.ColIndex.GetString(), cell.ClientValue.GetString());
            changedTables.Add(table);
            lastCellTime = TimeAPI.GetTime();
        }
    }

    private void ReloadTables()
    {
        if (lastCellTime == 0 || TimeAPI.GetTime() < lastCellTime + CalmSeconds)
            return;
        string[] tables = [.. changedTables];
        changedTables.Clear();
        lastCellTime = 0;
        foreach (var table in tables)
            LocalModelManager.Instance.ReloadConfig(table);
    }
}
