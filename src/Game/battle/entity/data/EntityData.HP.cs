using ClientLogic.GameCommon;
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Changes the hit points, with all that follows: death, revival, and the events that skills listen to.</summary>
public sealed partial class EntityData
{
    private const int HealSound = 5000006;

    private readonly WeightRandom<DeadCallData> deathCalls = new();

    /// <summary>The bonuses that the fighter has for its wounds at this moment, in ten-thousandths.</summary>
    private long woundAttackSpeed, woundMiss;

    /// <summary>Changes the hit points, below 0 for damage. Returns by how much they fell, or should have risen.</summary>
    public long ChangeHP(EntityBase? entity, long hp)
    {
        var change = CanChangeHP(hp) ? hp : 0;
        var applied = AddHP(change);
        if (CurrentHP == 0)
        {
            m_Entity.OnWillDead?.Invoke();
            if (attribute.GetCanReborn())
                Revive(entity);
        }

        if (change > 0 && m_Entity.IsSelf)
            SoundManager.Instance?.PlayAtPos(HealSound, m_Entity.position);
        VisibleHealthBar?.UpdateHP();
        if (m_Entity.GetIsDead())
            Die(entity);
        m_Entity.OnChangeHPAction?.Invoke(CurrentHP, MaxHP, GetHPPercent(), applied);
        if (GetHPPercent() == 1)
            m_Entity.OnFullHP?.Invoke();
        m_Entity.CurrentHPUpdate();
        UpdateWoundBonus("AttackSpeed%", ref woundAttackSpeed, attribute.HP2AttackSpeed.Value);
        UpdateWoundBonus("MissRate%", ref woundMiss, attribute.HP2Miss.Value);
        return applied;
    }

    public void AddDeadCall(DeadCallData data) => deathCalls.Add(data, data.weight);

    public void RemoveDeadCall(DeadCallData data) => deathCalls.Remove(data, data.weight);

    /// <summary>Whether the hit points can change. Those of pets never do. Some challenges forbid healing, but not getting up.</summary>
    private bool CanChangeHP(long change)
    {
        if (m_Entity.Type == EntityType.Baby)
            return false;
        return change <= 0 || CurrentHP == 0 || !m_Entity.IsSelf || GameLogic.Hold.BattleData.Challenge_RecoverHP();
    }

    /// <summary>Keeps the hit points between 0 and the most. Damage returns what was really lost.</summary>
    private long AddHP(long change)
    {
        CurrentHP += change;
        if (CurrentHP > MaxHP)
            CurrentHP = MaxHP;
        if (CurrentHP >= 0)
            return change;
        var applied = change - CurrentHP;
        CurrentHP = 0;
        return applied;
    }

    /// <summary>Raises the events of a kill for the killer, and for the owner of a pet or summoned body that has killed.</summary>
    private void DoDeadCommand(EntityBase killer, EntityBase? owner)
    {
        var dead = m_Entity;
        killer.OnMonsterDeadAction?.Invoke(dead);
        if (killer.IsSelf)
            GameLogic.Hold.BattleData.Challenge_MonsterDead();
        owner?.OnMonsterDeadAction?.Invoke(dead);
        killer.OnKillAction?.Invoke(dead, dead.HittedDirection);
        owner?.OnKillAction?.Invoke(dead, dead.HittedDirection);
    }

    private void Revive(EntityBase? entity)
    {
        LocalSave.Instance.BattleIn?.AddRebornSkill();
        if (m_Entity == GameLogic.Self)
            LocalSave.Instance.SetCustomData(PlayerSlot.SeenDeed, (int)Deed.Revival);
        var hp = attribute.RebornHP.Value + MathQel.CeilToInt(attribute.RebornHPPercent.Value * MaxHP);
        ChangeHP(entity, hp);
        CurrentHP = hp;
        RebornUpdate();
        m_Entity.OnRebornEntity?.Invoke();
        m_Entity.RemoveSomeBuff();
    }

    private void Die(EntityBase? killer)
    {
        m_Entity.KillerID = killer == m_Entity ? 0 : killer?.ClassID ?? 0;
        GameLogic.Self?.OnEntityWillDead?.Invoke(m_Entity);
        var dead = new BattleStruct.DeadStruct { entity = m_Entity };
        m_Entity.ExcuteCommend(EBattleAction.EBattle_Action_Dead_Before, dead);
        m_Entity.ExcuteCommend(EBattleAction.EBattle_Action_Dead, dead);
        if (!killer.Exists())
            return;
        var owner = OwnerOf(killer);
        (owner ?? killer).OnRaceKill?.Invoke(m_Entity);
        if (m_Entity.m_Data is not { Divide: > 0 })
            DoDeadCommand(killer, owner);
    }

    /// <summary>The owner of a pet or a summoned body; null for all others. The rival of a race has no owner.</summary>
    private static EntityBase? OwnerOf(EntityBase killer)
    {
        var owner = killer is EntityBabyBase or EntityPartBodyBase { IsSkywalker: false } ? killer.GetParent() : null;
        return owner != killer && owner.Exists() ? owner : null;
    }

    /// <summary>Replaces the bonus for earlier wounds by the one for the wounds of now.</summary>
    private void UpdateWoundBonus(string name, ref long givenBonus, float ratio)
    {
        var bonus = (long)(ratio * HundredPercent * (1 - GetHPPercent()));
        if (bonus == givenBonus)
            return;
        if (givenBonus >= 1)
            ExcuteAttributes(name, -givenBonus);
        givenBonus = bonus;
        if (givenBonus >= 1)
            ExcuteAttributes(name, givenBonus);
    }

    /// <summary>Draws whether a skill acts on a killed fighter. The sum of the weights is the chance in per cent.</summary>
    private void OnMonsterDead(EntityBase dead)
    {
        if (GameLogic.Random(0, 100) < deathCalls.GetAllWeight())
            deathCalls.GetRandom().OnDead?.Invoke(dead);
    }
}

/// <summary>Something that may happen to a fighter's victims. A higher weight makes it likelier.</summary>
public sealed class DeadCallData(int id, int weight, Action<EntityBase>? onDead = null) : WeightRandomDataBase(id, weight)
{
    public Action<EntityBase>? OnDead { get; set; } = onDead;
}
