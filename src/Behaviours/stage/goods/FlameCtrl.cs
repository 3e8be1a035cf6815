namespace Game.Battle;

/// <summary>The burning part of a trap. It raises events when it begins and when it ceases to touch the hero.</summary>
public abstract class FlameCtrl : Component, IContacts
{
    public Action<EntityBase>? Event_TriggerEnter { get; set; }

    public Action<EntityBase>? Event_TriggerLeave { get; set; }

    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        if (!GameLogic.PausedDmg && GameLogic.Self is { } hero && other.SceneObject == hero.SceneObject)
            Event_TriggerEnter?.Invoke(hero);
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
        if (GameLogic.Self is { } hero && other.SceneObject == hero.SceneObject)
            Event_TriggerLeave?.Invoke(hero);
    }
}

public sealed class Goods1005EffectCtrl : FlameCtrl;

public sealed class Goods1013EffectCtrl : FlameCtrl;
