using System.Numerics;
using Common;

namespace Com.Event;

/// <summary>What a global event tells. The object is used again for other events, so listeners must not keep it.</summary>
public sealed partial class EventParam : IPoolObject
{
    public int IntParam { get; set; }

    public int IntParam2 { get; set; }

    public float FloatParam { get; set; }

    public float FloatParam2 { get; set; }

    public bool BoolParam { get; set; }

    public bool BoolParam2 { get; set; }

    public Vector3 Vector3Param { get; set; }

    public Vector3 Vector3Param2 { get; set; }

    public object? ObjectParam { get; set; }

    public void SetActive(bool active)
    {
    }

    public void Spwan()
    {
        EventType = 0;
        IntParam = 0;
        IntParam2 = 0;
        FloatParam = 0;
        FloatParam2 = 0;
        BoolParam = false;
        BoolParam2 = false;
        Vector3Param = default;
        Vector3Param2 = default;
    }

    public void Recycle() => ObjectParam = null;

    public void Release() => ObjectParam = null;
}
