namespace Game.Battle;

/// <summary>The fighter's pets, and what each of them takes from it.</summary>
public sealed partial class EntityData
{
    public List<EntityBabyBase> mBabies { get; } = [];

    /// <summary>Attribute texts for every pet that the fighter has or will have.</summary>
    public List<string> mBabyAttributes { get; } = [];

    /// <summary>The attribute texts that a pet has taken over from its owner, so that it can undo them.</summary>
    public List<string> mSelfAttributes { get; } = [];

    public EntityBabyBase? GetBaby(int id) => mBabies.Find(baby => baby.ClassID == id);

    public void AddBaby(EntityBabyBase entity)
    {
        m_Entity.OnAddBaby?.Invoke(entity);
        GameLogic.Release.Entity.Add(entity);
        mBabies.Add(entity);
    }

    public void RemoveBaby(EntityBabyBase entity)
    {
        m_Entity.OnRemoveBaby?.Invoke(entity);
        mBabies.Remove(entity);
    }

    public void AddBabyAttribute(string value)
    {
        mBabyAttributes.Add(value);
        BabyUpdateAttributes();
    }

    public void RemoveBabyAttribute(string value)
    {
        mBabyAttributes.Remove(value);
        BabyUpdateAttributes();
    }

    public void BabyUpdateAttributes()
    {
        foreach (var baby in mBabies)
            baby.UpdateAttributes();
    }
}
