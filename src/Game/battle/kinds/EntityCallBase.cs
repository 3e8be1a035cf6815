// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>Every fighter but the hero: it may belong to another one, and an AI moves it that is made by name.</summary>
public abstract class EntityCallBase : EntityBase
{
    public EntityBase? m_Parent { get; private set; } = default !;
    public AIBase? m_AIBase { get; protected set; } = default !;

    public void SetParent(EntityBase? entity) => throw new System.NotImplementedException();
    public override EntityBase GetParent() => throw new System.NotImplementedException();
    public AIBase? GetAI() => throw new System.NotImplementedException();
    /// <summary>Whether it walks to the goal that the player defends, and cares for nothing else.</summary>
    public bool IsTargetEntity() => throw new System.NotImplementedException();
    public override void OnDeInitLogic() => throw new System.NotImplementedException();
    public override void RemoveMove() => throw new System.NotImplementedException();
    public override void OnDeadBefore() => throw new System.NotImplementedException();
    public override void OnBodyChange() => throw new System.NotImplementedException();
    public override void OnCreateModel() => throw new System.NotImplementedException();
    /// <summary>Gives it the AI of a character, -1 for its own. Without such a class it keeps the one that it has.</summary>
    public override void ChangeAIAction(int classID) => throw new System.NotImplementedException();
    /// <summary>A class without its name is told what it stands for.</summary>
    protected void StartAI(AIBase? ai, string? info) => throw new System.NotImplementedException();
}
