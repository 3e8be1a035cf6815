using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>The server can change cells of the client's tables. What was made from these tables is made anew when a burst is over.</summary>
public sealed partial class BaseLogic
{
    private const uint Calm = 2;

    private readonly HashSet<string> m_ReloadConfig = [];
    private uint m_LastUpdateTime;
    private uint m_ReloadUpdateTime;

    private void DBCConfigData_OnResult(LuaPDDBCConfigDataInfoSC answer)
    {
        m_LastUpdateTime = answer.LastUpdateTime;
        foreach (var cell in answer.InfoList.AsSpan())
        {
            var table = cell.ClientDBCID.GetString();
            GetClientConfig().UpdateTableData(table, cell.RowIndex, cell.ColIndex.GetString(), cell.ClientValue.GetString());
            m_ReloadConfig.Add(table);
            m_ReloadUpdateTime = TimeAPI.GetTime();
        }
    }

    private void ReloadTables()
    {
        if (m_ReloadUpdateTime == 0 || TimeAPI.GetTime() < m_ReloadUpdateTime + Calm)
            return;
        string[] changed = [.. m_ReloadConfig];
        m_ReloadConfig.Clear();
        m_ReloadUpdateTime = 0;
        foreach (var table in changed)
            LocalModelManager.Instance.ReloadConfig(table);
    }
}
