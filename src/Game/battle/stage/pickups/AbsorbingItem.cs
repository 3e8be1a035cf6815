namespace Game.Battle;

/// <summary>An object that flies to the hero. It gives him nothing itself, but calls back when it arrives.</summary>
public sealed class AbsorbingItem : Component, IUpdate
{
    private readonly AbsorbFlight flight = new();

    public float flyStartDelayTime { get; set; }

    public Action? OnAbsorbEnd { get; set; }

    public void StartAbsorb()
    {
        flight.DelaySeconds = flyStartDelayTime;
        flight.Start();
    }

    void IUpdate.Update()
    {
        if (!flight.IsFlying || GameLogic.Paused || GameTime.Scale <= 0)
            return;
        if (GameLogic.Self is not { } hero || hero.GetIsDead() || !flight.Step(Transform, hero))
            return;
        flight.Reset();
        var callback = OnAbsorbEnd;
        OnAbsorbEnd = null;
        callback?.Invoke();
        SceneObject.SetActive(false);
        SceneObject.Destroy();
    }
}
