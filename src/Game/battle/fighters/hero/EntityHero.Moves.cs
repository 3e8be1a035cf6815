using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Lets skills react to the hero's walking, at once or a while later. Who begins to listen during a call hears the next one.
/// </summary>
public partial class EntityHero
{
    private readonly SequencePool sequenceList = new();
    private readonly List<EventMoveStartData> moveStartList = [];
    private readonly List<EventMovingData> movingList = [];
    private readonly List<EventMoveEndData> moveEndList = [];

    /// <param name="delay">Seconds after which it is called.</param>
    public sealed class EventMoveStartData(Action mEvent, float delay = 0)
    {
        public Action mEvent { get; } = mEvent;

        public float delay { get; } = delay;
    }

    /// <inheritdoc cref="EventMoveStartData"/>
    public sealed class EventMovingData(Action<JoyData> mEvent, float delay = 0)
    {
        public Action<JoyData> mEvent { get; } = mEvent;

        public float delay { get; } = delay;
    }

    /// <inheritdoc cref="EventMoveStartData"/>
    public sealed class EventMoveEndData(Action mEvent, float delay = 0)
    {
        public Action mEvent { get; } = mEvent;

        public float delay { get; } = delay;
    }

    public void DoMoveStart()
    {
        var count = moveStartList.Count;
        for (var i = 0; i < count && i < moveStartList.Count; i++)
            Call(moveStartList, moveStartList[i], static data => data.mEvent(), moveStartList[i].delay);
    }

    public void DoMoving(JoyData data)
    {
        var count = movingList.Count;
        for (var i = 0; i < count && i < movingList.Count; i++)
            if (movingList[i].delay <= 0)
                movingList[i].mEvent(data);
            else
                CallMovingAfterDelay(movingList[i], data);
    }

    public void DoMoveEnd()
    {
        var count = moveEndList.Count;
        for (var i = 0; i < count && i < moveEndList.Count; i++)
            Call(moveEndList, moveEndList[i], static data => data.mEvent(), moveEndList[i].delay);
    }

    /// <summary>Drops delayed calls, so that none follows the hero into the next room.</summary>
    public void Action_OngotoNextRoom() => sequenceList.Clear();

    private static void Add<T>(List<T> list, T data)
    {
        if (!list.Contains(data))
            list.Add(data);
    }

    private static void Remove<T>(List<T> list, Predicate<T> match)
    {
        var index = list.FindIndex(match);
        if (index >= 0)
            list.RemoveAt(index);
    }

    private void CallMovingAfterDelay(EventMovingData listener, JoyData data) =>
        CallAfterDelay(movingList, listener, moving => moving.mEvent(data), listener.delay);

    private void Call<T>(List<T> list, T listener, Action<T> call, float delaySeconds)
    {
        if (delaySeconds <= 0)
            call(listener);
        else
            CallAfterDelay(list, listener, call, delaySeconds);
    }

    /// <summary>Calls a listener after a while, unless it has left the list by then.</summary>
    private void CallAfterDelay<T>(List<T> list, T listener, Action<T> call, float delaySeconds) => sequenceList.After(delaySeconds, () =>
    {
        if (list.Contains(listener))
            call(listener);
    });
}
