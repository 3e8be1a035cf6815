namespace ClientLogic.Logic;

public delegate void PROP_UPDATE_EVENT(int pid, long calc_val, long cur_val);

/// <summary>One property: its base value, and all that changes it. Properties with fractions count in parts of 10,000.</summary>
public sealed partial class PropertyUpdater
{
    public const int CURRENT_FLOAT_PRECISION = 10000;

    private readonly List<UpdateInfo> m_UpdateList = [];
    private long m_BaseValue, m_LastResult;
    private int m_PropertyID = -1;
    private bool m_IsFloat, m_UpdateFlag;
}
