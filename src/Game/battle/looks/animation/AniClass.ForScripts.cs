/*
 * Lets scripts replace one factor of a state's speed and add interrupting events.
 */
namespace Game.Battle;

public sealed partial class AniClass
{
    public void UpdateSpeedOut(float speed) => scriptSpeed = speed;

    public float GetSpeed() => Speed;

    public void AddAction(string action)
    {
        if (!HaveEvent(action))
            actionList.Add(action);
    }
}
