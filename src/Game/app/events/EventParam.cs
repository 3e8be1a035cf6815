using System.Numerics;
using Common;

namespace Com.Event;

/// <summary>What a global event tells. It is pooled: whoever listens must not keep it.</summary>
public sealed class EventParam : IPoolObject
{
    private static GeneralPool<EventParam> Event_Pool => Singletons.Get<Pool>().Free;

    public int EventType { get; private set; }

    public int IntParam { get; set; }

    public int IntParam2 { get; set; }

    public float FloatParam { get; set; }

    public float FloatParam2 { get; set; }

    public bool BoolParam { get; set; }

    public bool BoolParam2 { get; set; }

    public Vector3 Vector3Param { get; set; }

    public Vector3 Vector3Param2 { get; set; }

    public object? ObjectParam { get; set; }

    public static EventParam Creat(int type)
    {
        var param = Event_Pool.Create();
        param.EventType = type;
        return param;
    }

    public static EventParam Creat(int type, object? value)
    {
        var param = Creat(type);
        param.ObjectParam = value;
        return param;
    }

    public static EventParam Creat(int type, int value)
    {
        var param = Creat(type);
        param.IntParam = value;
        return param;
    }

    public static EventParam Creat(int type, float value)
    {
        var param = Creat(type);
        param.FloatParam = value;
        return param;
    }

    public static void Recycle(EventParam param)
    {
        var given = param;
        Event_Pool.Release(ref given!);
    }

    public void SetActive(bool active)
    {
    }

    public void Spwan()
    {
        EventType = IntParam = IntParam2 = 0;
        FloatParam = FloatParam2 = 0;
        BoolParam = BoolParam2 = false;
        Vector3Param = Vector3Param2 = default;
    }

    public void Recycle() => ObjectParam = null;

    public void Release() => ObjectParam = null;

    private sealed class Pool
    {
        public GeneralPool<EventParam> Free { get; } = new();
    }
}
