using ClientLogic.Data;

namespace ClientLogic.Logic;

public sealed partial class PropertyUpdaterBox
{
    private readonly PropertyUpdater[] m_Box = [.. Enumerable.Range(0, (int)PropertyType.BASE_PROP_END)
        .Select(static _ => new PropertyUpdater())];
    private PropertyLogicBox? m_PropertyDataBox;
    private bool m_UpdateFlag = true;

    /// <summary>Begins to keep the values of a box.</summary>
    public void Create(PropertyLogicBox data_box)
    {
        m_PropertyDataBox = data_box;
        SetUpdateFlag(-1);
    }

    public void CleanUp()
    {
        m_UpdateFlag = false;
        foreach (var updater in m_Box)
            updater.CleanUp();
    }

    /// <summary>The updater of a property; for one that nothing changes an updater that belongs to nobody.</summary>
    public PropertyUpdater GetUpdater(int pid) => IsKept(pid) ? m_Box[pid] : new();

    /// <param name="pid">-1 for all.</param>
    public void SetUpdateFlag(int pid)
    {
        if (pid != -1 && !IsKept(pid))
            return;
        m_UpdateFlag = true;
        foreach (var updater in pid == -1 ? m_Box : [m_Box[pid]])
            updater.SetUpdateFlag();
    }

    public void UpdateInitProperty(int pid, float init_val)
    {
        m_UpdateFlag = true;
        GetUpdater(pid).UpdateInitProperty(init_val);
    }

    public void UpdateInitProperty(int pid, long init_val)
    {
        m_UpdateFlag = true;
        GetUpdater(pid).UpdateInitProperty(init_val);
    }

    /// <param name="duration_tick">Milliseconds; 0 for good.</param>
    /// <returns>The index of the change, or -1 for a property that nothing changes.</returns>
    public int RegisterUpdate(int pid, PROP_UPD_FUNC custom_func, byte opt_sign,
        byte src_type, long src_id, uint src_obj_id, uint duration_tick) =>
        Keep(pid, duration_tick, updater => updater.RegisterUpdate(custom_func, (OPT_SIGN)opt_sign, src_type, src_id, src_obj_id));

    /// <inheritdoc cref="RegisterUpdate(int, PROP_UPD_FUNC, byte, byte, long, uint, uint)"/>
    public int RegisterUpdate(int pid, float val, byte opt_sign, byte src_type, long src_id, uint src_obj_id, uint duration_tick) =>
        Keep(pid, duration_tick, updater => updater.RegisterUpdate(val, (OPT_SIGN)opt_sign, src_type, src_id, src_obj_id));

    /// <inheritdoc cref="RegisterUpdate(int, PROP_UPD_FUNC, byte, byte, long, uint, uint)"/>
    public int RegisterUpdate(int pid, long val, byte opt_sign, byte src_type, long src_id, uint src_obj_id, uint duration_tick) =>
        Keep(pid, duration_tick, updater => updater.RegisterUpdate(val, (OPT_SIGN)opt_sign, src_type, src_id, src_obj_id));

    public void UnRegisterPropertyUpdate(byte src_type, long src_id)
    {
        foreach (var updater in m_Box)
            updater.UnRegisterUpdate(src_type, src_id);
        m_UpdateFlag = true;
    }

    /// <summary>Takes back what has had its time.</summary>
    public void HeartBeat(uint tick)
    {
        for (var i = timedUpdates.Count - 1; i >= 0; i--)
        {
            var (pid, index, end) = timedUpdates[i];
            if (end >= tick)
                continue;
            GetUpdater(pid).UnRegisterUpdate(index);
            timedUpdates.RemoveAt(i);
            m_UpdateFlag = true;
        }
    }

    /// <summary>Brings a property up to date, after the one that caps it.</summary>
    public void DoUpdate(int pid)
    {
        if (m_PropertyDataBox is null || GamePropertyHelper.GetBasePropertyInfoByInt(pid) is not { } info || !IsKept(info.Type))
            return;
        if (info.MaxType != -1)
            DoUpdate(info.MaxType);
        m_Box[info.Type].Update(info, m_PropertyDataBox);
    }

    public void Flush(int pid) => DoUpdate(pid);

    public void FlushAll()
    {
        for (var pid = 0; m_UpdateFlag && pid < m_Box.Length; pid++)
            if (m_Box[pid].HasUpdate())
                DoUpdate(pid);
        m_UpdateFlag = false;
    }

    private bool IsKept(int pid) => (uint)pid < (uint)m_Box.Length;

    private int Keep(int pid, uint duration, Func<PropertyUpdater, int> register)
    {
        if (!IsKept(pid))
            return -1;
        m_UpdateFlag = true;
        var index = register(m_Box[pid]);
        if (duration is not (0 or uint.MaxValue))
            RegTimeUpd(pid, duration, index);
        return index;
    }
}
