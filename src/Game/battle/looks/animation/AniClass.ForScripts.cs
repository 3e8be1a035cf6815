namespace Game.Battle;

public sealed partial class AniClass
{
    public void UpdateSpeedOut(float speed) => speed_out = speed;

    public float GetSpeed() => Speed;

    public void AddAction(string action)
    {
        if (!HaveEvent(action))
            action_list.Add(action);
    }
}
