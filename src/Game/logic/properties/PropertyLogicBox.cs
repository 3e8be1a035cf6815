using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>The values of an object's properties, by their number.</summary>
[ForScripts]
public sealed class PropertyLogicBox
{
    private readonly int[] m_BaseProp = new int[(int)PropertyType.LOGIC_OBJ_DETAIL_END];

    public void Init() => Array.Clear(m_BaseProp);

    public void CleanUp()
    {
    }

    public int GetPropMax() => m_BaseProp.Length;

    public int GetPropValue(PropertyType prop_id) => GetPropValue((int)prop_id);

    public int GetPropValue(int prop_id) => (uint)prop_id < (uint)m_BaseProp.Length ? m_BaseProp[prop_id] : 0;

    public void SetPropValue(PropertyType prop_id, int val) => SetPropValue((int)prop_id, val);

    public void SetPropValue(int prop_id, int val)
    {
        if ((uint)prop_id < (uint)m_BaseProp.Length)
            m_BaseProp[prop_id] = val;
    }

    public void CopyFrom(int[]? base_prop)
    {
        if (base_prop?.Length == m_BaseProp.Length)
            base_prop.CopyTo(m_BaseProp, 0);
        else if (base_prop is not null)
            Debug.LogError("属性长度不一致");
    }
}
