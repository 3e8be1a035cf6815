using Common;

namespace Com.Event;

public sealed partial class EventParam
{
    public int EventType { get; private set; }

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

    private static GeneralPool<EventParam> Event_Pool => Singletons.Get<Pool>().Free;

    private sealed class Pool
    {
        public GeneralPool<EventParam> Free { get; } = new();
    }
}
