using ClientLogic.Data;

namespace ClientLogic.Logic;

public delegate void PROP_UPDATE_EVENT(int pid, long calc_val, long cur_val);

/// <summary>One property: its base value, and all that changes it. Properties with fractions count in parts of 10,000.</summary>
[ForScripts]
public sealed class PropertyUpdater
{
    public const int CURRENT_FLOAT_PRECISION = 10000;

    private readonly List<UpdateInfo> m_UpdateList = [];
    private long m_BaseValue, m_LastResult;
    private int m_PropertyID = -1;
    private bool m_IsFloat, m_UpdateFlag;

    /// <summary>Told when it has another value.</summary>
    public PROP_UPDATE_EVENT? OnUpdate { get; set; }

    /// <summary>The value before the appended changes.</summary>
    public long m_PreLastResult { get; private set; }

    public bool IsValid() => m_PropertyID != -1;

    public bool IsFloat() => m_IsFloat;

    public bool HasUpdate() => m_UpdateFlag;

    public void SetUpdateFlag() => m_UpdateFlag = true;

    public bool UpdateListIsEmpty() => m_UpdateList.Count == 0;

    public void Create()
    {
    }

    public void CleanUp()
    {
        if (!IsValid())
            return;
        m_UpdateList.Clear();
        m_UpdateFlag = false;
        m_LastResult = 0;
        m_PreLastResult = 0;
        m_PropertyID = -1;
        OnUpdate = null;
    }

    public void RegisterProperty(int pid, float init_val) => Register(pid, isFloat: true, Scaled(init_val));

    public void RegisterProperty(int pid, long init_val) => Register(pid, isFloat: false, init_val);

    public void RegisterProperty(int pid, int init_val) => RegisterProperty(pid, (long)init_val);

    public void UpdateInitProperty(float init_val) => UpdateInitProperty(Scaled(init_val));

    public void UpdateInitProperty(long init_val)
    {
        SetBase(init_val);
        m_UpdateFlag = true;
    }

    /// <returns>The place of the change, by which it can be taken back.</returns>
    public int RegisterUpdate(PROP_UPD_FUNC custom_func, OPT_SIGN opt_sign, byte src_type, long src_id, uint src_obj_id) => Add(new(0, custom_func, opt_sign, src_type, src_id, src_obj_id));

    /// <inheritdoc cref="RegisterUpdate(PROP_UPD_FUNC, OPT_SIGN, byte, long, uint)"/>
    public int RegisterUpdate(float val, OPT_SIGN opt_sign, byte src_type, long src_id, uint src_obj_id) =>
        Add(new(m_IsFloat ? Scaled(val) : (long)val, null, opt_sign, src_type, src_id, src_obj_id));

    /// <inheritdoc cref="RegisterUpdate(PROP_UPD_FUNC, OPT_SIGN, byte, long, uint)"/>
    public int RegisterUpdate(long val, OPT_SIGN opt_sign, byte src_type, long src_id, uint src_obj_id) =>
        Add(new(m_IsFloat ? val * CURRENT_FLOAT_PRECISION : val, null, opt_sign, src_type, src_id, src_obj_id));

    /// <summary>Takes back all that a source has changed.</summary>
    public void UnRegisterUpdate(byte src_type, long src_id)
    {
        for (var i = 0; src_type != byte.MaxValue && src_id != -1 && i < m_UpdateList.Count; i++)
            if (m_UpdateList[i].SrcType == src_type && m_UpdateList[i].SrcID == src_id)
                UnRegisterUpdate(i);
    }

    public void UnRegisterUpdate(int idx)
    {
        if ((uint)idx >= (uint)m_UpdateList.Count)
            return;
        m_UpdateList[idx] = UpdateInfo.None;
        m_UpdateFlag = true;
    }

    /// <summary>
    /// What is added comes first, then all other changes in the order of their sources, then the appended ones. Rates count from the
    /// base with what was added.
    /// </summary>
    public long DoUpdate(PropertyInfo info, PropertyLogicBox? data_box, long current_val)
    {
        if (current_val == m_LastResult && !m_UpdateFlag)
            return current_val;
        var sum = m_BaseValue + m_UpdateList.Where(static u => u is { OptSign: OPT_SIGN.OS_ADD, SrcType: < (byte)PROPERTY_UPDATE_SRC_TYPE.PUST_APPEND }).Sum(static u => u.Val);
        var result = sum;
        for (byte source = 0; source <= (byte)PROPERTY_UPDATE_SRC_TYPE.PUST_APPEND; source++)
        {
            if (source == (byte)PROPERTY_UPDATE_SRC_TYPE.PUST_APPEND && m_UpdateList.Count > 0)
                m_PreLastResult = result;
            foreach (var update in m_UpdateList)
                if (update.SrcType == source && update.OptSign != OPT_SIGN.OS_ADD && update.IsValid())
                    result = update.Calc(info, data_box, result, sum);
        }

        (m_UpdateFlag, m_LastResult) = (false, result);
        return result;
    }

    public long DoUpdate(PropertyInfo info, PropertyLogicBox? data_box, ref long current_val, long min_val, long max_val)
    {
        var current = m_IsFloat ? current_val * CURRENT_FLOAT_PRECISION : current_val;
        if (current == m_LastResult && !m_UpdateFlag)
            return current_val;
        return current_val = ValueHelper.FIX_VALUE(DoUpdate(info, data_box, current), min_val, max_val);
    }

    /// <summary>Puts the property's value into the box, at least 0 and at most what caps it.</summary>
    public long Update(PropertyInfo info, PropertyLogicBox data_box)
    {
        var (before, cap, value) = (m_LastResult, info.MaxType == -1 ? long.MaxValue : data_box.GetPropValue(info.MaxType), (long)data_box.GetPropValue(info.Type));
        DoUpdate(info, data_box, ref value, 0, cap);
        data_box.SetPropValue(info.Type, (int)value);
        if (value != before)
            OnUpdate?.Invoke(info.Type, value, value);
        return value;
    }

    private static long Scaled(float value) => (long)(value * CURRENT_FLOAT_PRECISION);

    private void Register(int pid, bool isFloat, long value)
    {
        (m_IsFloat, m_PropertyID) = (isFloat, pid);
        SetBase(value);
    }

    private void SetBase(long value) => (m_BaseValue, m_LastResult, m_PreLastResult) = (value, -1, -1);

    private int Add(UpdateInfo update)
    {
        m_UpdateFlag = true;
        var free = m_UpdateList.FindIndex(static one => !one.IsValid());
        if (free >= 0)
        {
            m_UpdateList[free] = update;
            return free;
        }

        m_UpdateList.Add(update);
        return m_UpdateList.Count - 1;
    }
}
