using Qel.Util;

namespace Game.Battle;

/// <summary>The controllers that react to what is done to a fighter: first that of its life, then that of its buffs.</summary>
public abstract partial class EntityBase
{
    private readonly List<EntityCtrlBase> controllers = [];

    /// <summary>Debuffs that the fighter's hits bring, by their id.</summary>
    public Dictionary<int, BattleStruct.DeBuffStruct> DebuffList { get; } = [];

    private BuffCtrl? Buffs => GetController<BuffCtrl>();

    /// <summary>Passes a record on to all controllers. Controllers that are added during the call don't get it.</summary>
    public void ExcuteCommend<T>(EBattleAction action, in T data) where T : struct
    {
        var count = controllers.Count;
        for (var i = 0; i < count && i < controllers.Count; i++)
            controllers[i].ExcuteCommend(action, data);
    }

    public T AddController<T>() where T : EntityCtrlBase, new()
    {
        var controller = new T();
        controller.OnStart(controller.mActionsList);
        controller.SetEntity(this);
        if (controller.UseUpdate)
            Updater.AddUpdate(GetLabel(controller), controller.OnUpdate);
        controllers.Add(controller);
        return controller;
    }

    public T? GetController<T>() where T : EntityCtrlBase
    {
        for (var i = controllers.Count - 1; i >= 0; i--)
            if (controllers[i] is T found)
                return found;
        return null;
    }

    public void RemoveController<T>() where T : EntityCtrlBase
    {
        if (GetController<T>() is { } controller)
            EndController(controller);
    }

    public void RemoveControllers()
    {
        while (controllers.Count > 0)
            EndController(controllers[^1]);
    }

    /// <summary>Several skills can add the same debuff. It stays until each of them has removed it.</summary>
    public void AddDebuff(int debuffID, int level, int type)
    {
        var earlierGivers = DebuffList.GetValueOrDefault(debuffID).GiverCount;
        DebuffList[debuffID] = new() { mSkillLevel = level, mSkillType = type, GiverCount = earlierGivers + 1 };
    }

    public void RemoveDebuff(int debuffID)
    {
        var debuff = DebuffList.GetValueOrDefault(debuffID);
        debuff.GiverCount--;
        if (debuff.GiverCount > 0)
            DebuffList[debuffID] = debuff;
        else
            DebuffList.Remove(debuffID);
    }

    public Dictionary<int, BattleStruct.DeBuffStruct> GetDebuffList() => DebuffList;

    /// <summary>Ends all buffs that change an attribute.</summary>
    public void RemoveBuff(string attribute) => Buffs?.RemoveByAttribute(attribute);

    /// <summary>Ends poison and fire.</summary>
    public void RemoveSomeBuff()
    {
        RemoveBuff("Att_Poison");
        RemoveBuff("Att_Fire");
    }

    public bool HaveBuff(int buffID) => Buffs?.HaveBuff(buffID) == true;

    /// <inheritdoc cref="BuffCtrl.Keep"/>
    public void KeepBuff(object keeper, [IdOf("Buff_alone")] int buffID, int level, bool isActive) =>
        Buffs?.Keep(keeper, buffID, level, isActive);

    /// <inheritdoc cref="BuffCtrl.EnterArea"/>
    public void EnterBuffArea(object area, [IdOf("Buff_alone")] int buffID) => Buffs?.EnterArea(area, buffID);

    /// <inheritdoc cref="BuffCtrl.LeaveArea"/>
    public void LeaveBuffArea(object area, [IdOf("Buff_alone")] int buffID) => Buffs?.LeaveArea(area, buffID);

    public int GetBuffCount([IdOf("Buff_alone")] int buffID) => Buffs?.GetBuffCount(buffID) ?? 0;

    /// <summary>Deals all the damage at once that a buff would still deal.</summary>
    public void ExcuteBuffAllDamage(int buffID, bool isRemove) => Buffs?.ExcuteBuffAllDamage(buffID, isRemove);

    public void RemoveDizzy() => Buffs?.RemoveDizzy();

    public void AddUIBuffEffect(string attribute)
    {
        if (m_HPSlider is null)
            return;
        m_HPSlider.AddUIBuffEffect(attribute);
        if (IsBoos || IsPartOfBoss)
            GameLogic.Hold.BattleData.AddUIBuffEffect(attribute);
    }

    public void RemoveUIBuffEffect(string attribute)
    {
        if (m_HPSlider is null)
            return;
        m_HPSlider.RemoveUIBuffEffect(attribute);
        if (IsBoos || IsPartOfBoss)
            GameLogic.Hold.BattleData.RemoveUIBuffEffect(attribute);
    }

    private void EndController(EntityCtrlBase controller)
    {
        controllers.Remove(controller);
        if (controller.UseUpdate)
            Updater.RemoveUpdate(GetLabel(controller), controller.OnUpdate);
        controller.OnRemove();
    }

    private string GetLabel(EntityCtrlBase controller) => $"{ClassID}.AddController<{controller.GetType().Name}>";
}
