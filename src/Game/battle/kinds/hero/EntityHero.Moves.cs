// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>Lets skills react to the hero's walking, at once or a while later.</summary>
public partial class EntityHero
{
    /// <param name = "delay">Seconds.</param>
    public sealed class EventMoveStartData(Action mEvent, float delay = 0)
    {
        public Action mEvent => throw new System.NotImplementedException();
        public float delay => throw new System.NotImplementedException();
    }

    /// <inheritdoc cref = "EventMoveStartData"/>
    public sealed class EventMovingData(Action<JoyData> mEvent, float delay = 0)
    {
        public Action<JoyData> mEvent => throw new System.NotImplementedException();
        public float delay => throw new System.NotImplementedException();
    }

    /// <inheritdoc cref = "EventMoveStartData"/>
    public sealed class EventMoveEndData(Action mEvent, float delay = 0)
    {
        public Action mEvent => throw new System.NotImplementedException();
        public float delay => throw new System.NotImplementedException();
    }

    public void AddMoveStart(EventMoveStartData data) => throw new System.NotImplementedException();
    public void AddMoving(EventMovingData data) => throw new System.NotImplementedException();
    public void AddMoveEnd(EventMoveEndData data) => throw new System.NotImplementedException();
    public void RemoveMoveStart(Action callback) => throw new System.NotImplementedException();
    public void RemoveMoving(Action<JoyData> callback) => throw new System.NotImplementedException();
    public void RemoveMoveEnd(Action callback) => throw new System.NotImplementedException();
    public void DoMoveStart() => throw new System.NotImplementedException();
    public void DoMoving(JoyData data) => throw new System.NotImplementedException();
    public void DoMoveEnd() => throw new System.NotImplementedException();
    /// <summary>What was still to come does not follow the hero into the next room.</summary>
    public void Action_OngotoNextRoom() => throw new System.NotImplementedException();
}
