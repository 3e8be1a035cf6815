// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>The fighter's pets, and what each of them takes from it.</summary>
public sealed partial class EntityData
{
    public List<EntityBabyBase> mBabies { get; } = default !;
    /// <summary>Attribute texts for every pet, now and later.</summary>
    public List<string> mBabyAttributes { get; } = default !;
    /// <summary>On a pet: the texts that it has taken over, so that it can give them back.</summary>
    public List<string> mSelfAttributes { get; } = default !;
    public List<int> mBabySkillIds { get; } = default !;

    public EntityBabyBase? GetBaby(int id) => throw new System.NotImplementedException();
    public void AddBaby(EntityBabyBase entity) => throw new System.NotImplementedException();
    public void RemoveBaby(EntityBabyBase entity) => throw new System.NotImplementedException();
    public void AddBabyAttribute(string value) => throw new System.NotImplementedException();
    public void RemoveBabyAttribute(string value) => throw new System.NotImplementedException();
    public void BabyUpdateAttributes() => throw new System.NotImplementedException();
    public void AddBabyLearnSkillId(int skillid) => throw new System.NotImplementedException();
    public void BabyUpdateSkillIds() => throw new System.NotImplementedException();
}
