using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>All properties of an object that something can change, for a while or for good.</summary>
public sealed partial class PropertyUpdaterBox
{
    private readonly PropertyUpdater[] m_Box = [.. Enumerable.Range(0, (int)PropertyType.BASE_PROP_END).Select(static _ => new PropertyUpdater())];
    private readonly List<TimeUpdInfo> m_TimeUpdList = [];
    private PropertyLogicBox? m_PropertyDataBox;
    private bool m_UpdateFlag = true;

    [ForScripts]
    public void RegTimeUpd(int pid, uint duration_tick, int upd_id) => m_TimeUpdList.Add(new(pid, upd_id, TimeAPI.GetTick() + duration_tick));

    /// <summary>The end of a change.</summary>
    private readonly record struct TimeUpdInfo(int PID, int UpdID, uint DurationTick);
}
