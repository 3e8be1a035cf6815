/*
 * Stores an object's property values in a fixed array indexed by property number; a number outside
 * it reads as 0 and is ignored on writing.
 */
using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>The values of an object's properties, by their number.</summary>
[ForScripts]
public sealed class PropertyLogicBox
{
    private readonly int[] values = new int[(int)PropertyType.LOGIC_OBJ_DETAIL_END];

    public void Init() => Array.Clear(values);

    public void CleanUp()
    {
    }

    public int GetPropMax() => values.Length;

    public int GetPropValue(PropertyType propID) => GetPropValue((int)propID);

    /// <summary>
    /// The cast makes -1 into 4294967295, so one comparison rejects both ends.
    /// </summary>
    public int GetPropValue(int propID) => (uint)propID < (uint)values.Length ? values[propID] : 0;

    public void SetPropValue(PropertyType propID, int value) => SetPropValue((int)propID, value);

    public void SetPropValue(int propID, int value)
    {
        if ((uint)propID < (uint)values.Length)
            values[propID] = value;
    }

    public void CopyFrom(int[]? baseProp)
    {
        // Null matches neither branch and changes nothing; another length is logged and the old
        // values stay.
        if (baseProp?.Length == values.Length)
            baseProp.CopyTo(values, 0);
        else if (baseProp is not null)
            Debug.LogError("属性长度不一致");
    }
}
