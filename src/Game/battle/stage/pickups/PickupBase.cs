namespace Game.Battle;

/// <summary>Something on the floor that flies to the hero when he comes near enough.</summary>
public abstract class PickupBase : PauseObject, IContacts
{
    /// <summary>Waits until he nearly touches it.</summary>
    public bool bAbsorbImme { get; set; }

    public bool GetAbsorbImme() => bAbsorbImme;

    /// <summary>Begins the flight to the hero.</summary>
    public abstract void BeAbsorb(EntityHero? hero);

    protected virtual void OnAbsorb()
    {
    }

    protected virtual void ChildTriggerEnter(SceneObject o)
    {
    }

    protected virtual void ChildTriggetExit(SceneObject o)
    {
    }

    void IContacts.OnContactEnter(Collider own, Collider other)
    {
        if (other.SceneObject.Layer == (bAbsorbImme ? LayerManager.PlayerAbsorbImme : LayerManager.PlayerAbsorb))
        {
            OnAbsorb();
            BeAbsorb(GameLogic.Self);
        }

        ChildTriggerEnter(other.SceneObject);
    }

    void IContacts.OnContactExit(Collider own, Collider other) => ChildTriggetExit(other.SceneObject);
}
