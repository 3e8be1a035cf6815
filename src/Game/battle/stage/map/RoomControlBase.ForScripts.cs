/*
 * Keeps the data handed to Init, and passes events to OnReceiveEvent, which does nothing unless a
 * subclass overrides it.
 */
namespace Game.Battle;

public abstract partial class RoomControlBase
{
    public Mode_LevelData? mode_LevelData { get; private set; }

    public object? mInitData { get; private set; }

    /// <summary>Rooms do not show their number.</summary>
    public void SetLayer(int number) => SetLayer(number.ToString());

    public void SendEvent(string name, object? data = null) => OnReceiveEvent(name, data);
}
