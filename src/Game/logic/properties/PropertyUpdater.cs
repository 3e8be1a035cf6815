using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>Called when a property has changed.</summary>
public delegate void PROP_UPDATE_EVENT(int propertyID, long calculatedValue, long currentValue);

/// <summary>One property: its base value, and all that changes it. Properties with fractions count in parts of 10,000.</summary>
[ForScripts]
public sealed class PropertyUpdater
{
    public const int CURRENT_FLOAT_PRECISION = 10000;

    private readonly List<UpdateInfo> updates = [];
    private long baseValue, lastResult;
    private int propertyID = -1;
    private bool isFloat, needsUpdate;

    /// <summary>Called when the property has a new value.</summary>
    public PROP_UPDATE_EVENT? OnUpdate { get; set; }

    /// <summary>The value before the appended changes.</summary>
    public long m_PreLastResult { get; private set; }

    public bool IsValid() => propertyID != -1;

    public bool IsFloat() => isFloat;

    public bool HasUpdate() => needsUpdate;

    public void SetUpdateFlag() => needsUpdate = true;

    public bool UpdateListIsEmpty() => updates.Count == 0;

    public void Create()
    {
    }

    public void CleanUp()
    {
        if (!IsValid())
            return;
        updates.Clear();
        needsUpdate = false;
        lastResult = 0;
        m_PreLastResult = 0;
        propertyID = -1;
        OnUpdate = null;
    }

    public void RegisterProperty(int propertyID, float initial) => Register(propertyID, isFloat: true, Scaled(initial));

    public void RegisterProperty(int propertyID, long initial) => Register(propertyID, isFloat: false, initial);

    public void RegisterProperty(int propertyID, int initial) => RegisterProperty(propertyID, (long)initial);

    public void UpdateInitProperty(float initial) => UpdateInitProperty(Scaled(initial));

    public void UpdateInitProperty(long initial)
    {
        SetBase(initial);
        needsUpdate = true;
    }

    /// <summary>Adds a change of the property.</summary>
    /// <returns>The index of the change, by which it can be removed.</returns>
    public int RegisterUpdate(PROP_UPD_FUNC update, OPT_SIGN optSign, byte sourceType, long sourceID, uint sourceObjID) =>
        Add(new(0, update, optSign, sourceType, sourceID, sourceObjID));

    /// <inheritdoc cref="RegisterUpdate(PROP_UPD_FUNC, OPT_SIGN, byte, long, uint)"/>
    public int RegisterUpdate(float value, OPT_SIGN optSign, byte sourceType, long sourceID, uint sourceObjID) =>
        Add(new(isFloat ? Scaled(value) : (long)value, CustomFunction: null, optSign, sourceType, sourceID, sourceObjID));

    /// <inheritdoc cref="RegisterUpdate(PROP_UPD_FUNC, OPT_SIGN, byte, long, uint)"/>
    public int RegisterUpdate(long value, OPT_SIGN optSign, byte sourceType, long sourceID, uint sourceObjID) =>
        Add(new(isFloat ? value * CURRENT_FLOAT_PRECISION : value, CustomFunction: null, optSign, sourceType, sourceID, sourceObjID));

    /// <summary>Removes all changes that come from a source.</summary>
    public void UnRegisterUpdate(byte sourceType, long sourceID)
    {
        if (sourceType == byte.MaxValue || sourceID == -1)
            return;
        for (var i = 0; i < updates.Count; i++)
            if (updates[i].SrcType == sourceType && updates[i].SrcID == sourceID)
                UnRegisterUpdate(i);
    }

    public void UnRegisterUpdate(int index)
    {
        if ((uint)index >= (uint)updates.Count)
            return;
        updates[index] = UpdateInfo.None;
        needsUpdate = true;
    }

    /// <summary>
    /// Computes the value. What is added comes first, then all other changes in the order of their sources, and the appended ones last.
    /// Rates refer to the base value together with what was added.
    /// </summary>
    public long DoUpdate(PropertyInfo info, PropertyLogicBox? dataBox, long currentValue)
    {
        if (currentValue == lastResult && !needsUpdate)
            return currentValue;
        var sum = baseValue;
        foreach (var update in updates)
            if (update is { OptSign: OPT_SIGN.OS_ADD, SrcType: < (byte)PROPERTY_UPDATE_SRC_TYPE.PUST_APPEND })
                sum += update.Val;
        var result = sum;
        for (byte source = 0; source <= (byte)PROPERTY_UPDATE_SRC_TYPE.PUST_APPEND; source++)
        {
            if (source == (byte)PROPERTY_UPDATE_SRC_TYPE.PUST_APPEND && updates.Count > 0)
                m_PreLastResult = result;
            foreach (var update in updates)
                if (update.SrcType == source && update.OptSign != OPT_SIGN.OS_ADD && update.IsValid())
                    result = update.Calc(info, dataBox, result, sum);
        }

        needsUpdate = false;
        lastResult = result;
        return result;
    }

    public long DoUpdate(PropertyInfo info, PropertyLogicBox? dataBox, ref long currentValue, long minValue, long maxValue)
    {
        var current = isFloat ? currentValue * CURRENT_FLOAT_PRECISION : currentValue;
        if (current == lastResult && !needsUpdate)
            return currentValue;
        currentValue = ValueHelper.FIX_VALUE(DoUpdate(info, dataBox, current), minValue, maxValue);
        return currentValue;
    }

    /// <summary>Puts the property's value into the box. It is at least 0, and at most the value of the property that caps it.</summary>
    public long Update(PropertyInfo info, PropertyLogicBox dataBox)
    {
        var oldValue = lastResult;
        var max = info.MaxType == -1 ? long.MaxValue : dataBox.GetPropValue(info.MaxType);
        var value = (long)dataBox.GetPropValue(info.Type);
        DoUpdate(info, dataBox, ref value, minValue: 0, max);
        dataBox.SetPropValue(info.Type, (int)value);
        if (value != oldValue)
            OnUpdate?.Invoke(info.Type, value, value);
        return value;
    }

    private static long Scaled(float value) => (long)(value * CURRENT_FLOAT_PRECISION);

    private void Register(int newPropertyID, bool isFloat, long value)
    {
        this.isFloat = isFloat;
        propertyID = newPropertyID;
        SetBase(value);
    }

    private void SetBase(long value)
    {
        baseValue = value;
        lastResult = -1;
        m_PreLastResult = -1;
    }

    private int Add(UpdateInfo update)
    {
        needsUpdate = true;
        var freeSlot = updates.FindIndex(static entry => !entry.IsValid());
        if (freeSlot >= 0)
        {
            updates[freeSlot] = update;
            return freeSlot;
        }

        updates.Add(update);
        return updates.Count - 1;
    }
}
