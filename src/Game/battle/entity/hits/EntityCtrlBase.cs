namespace Game.Battle;

/// <summary>What can be done to a fighter from outside.</summary>
public enum EBattleAction
{
    EBattle_Action_Hitted_Once = 0, // HitStruct
    EBattle_Action_Dead_Before = 1, // DeadStruct
    EBattle_Action_Dead = 2, // DeadStruct
    EBattle_Action_Add_Buff = 3, // BuffStruct
    EBattle_Action_Remove_Buff = 4, // BuffStruct
}

/// <summary>Reacts to what is done to a fighter, if OnStart has named that action.</summary>
public abstract class EntityCtrlBase
{
    public List<EBattleAction> mActionsList { get; } = [];

    /// <summary>The fighter. It is set right after OnStart.</summary>
    public EntityBase m_Entity { get; private set; } = null!;

    /// <summary>Whether <see cref="OnUpdate"/> is called; set it in OnStart.</summary>
    public bool UseUpdate { get; private set; }

    public void SetUseUpdate() => UseUpdate = true;

    public void SetEntity(EntityBase entity) => m_Entity = entity;

    /// <summary>Adds the actions to which it reacts to the list.</summary>
    public virtual void OnStart(List<EBattleAction> actIds)
    {
    }

    public virtual void OnRemove()
    {
    }

    /// <summary>Generic, so that a record of each hit is passed on without being copied to the heap.</summary>
    public abstract void ExcuteCommend<T>(EBattleAction id, in T action) where T : struct;

    public virtual void OnUpdate(float delta)
    {
    }
}
