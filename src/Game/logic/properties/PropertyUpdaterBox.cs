namespace ClientLogic.Logic;

/// <summary>All properties of an object that something can change, for a while or for good.</summary>
public sealed partial class PropertyUpdaterBox
{
    private readonly List<TimeUpdInfo> m_TimeUpdList = [];

    [ForScripts]
    public void RegTimeUpd(int pid, uint duration_tick, int upd_id) => m_TimeUpdList.Add(new(pid, upd_id, TimeAPI.GetTick() + duration_tick));

    /// <summary>The end of a change.</summary>
    private readonly record struct TimeUpdInfo(int PID, int UpdID, uint DurationTick);
}
