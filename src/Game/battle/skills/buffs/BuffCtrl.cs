using System.Runtime.CompilerServices;
using static Game.Battle.BattleStruct;

namespace Game.Battle;

/// <summary>
/// The buffs of one fighter: those with a time, those without, and stacks of equal ones. A buff that is given again begins its
/// time anew, unless another level of the skill replaces it.
/// </summary>
public sealed partial class BuffCtrl : EntityCtrlBase
{
    private readonly Dictionary<int, BuffAloneBase> buffs = [], onceBuffs = [];
    private readonly Dictionary<int, List<BuffAloneBase>> stacks = [], emptyStacks = [];
    private readonly List<int> idsToUpdate = [], endedIds = [];
    private bool isRemoved;

    public override void OnStart(List<EBattleAction> actIds)
    {
        actIds.Add(EBattleAction.EBattle_Action_Add_Buff);
        actIds.Add(EBattleAction.EBattle_Action_Remove_Buff);
        SetUseUpdate();
    }

    public override void ExcuteCommend<T>(EBattleAction id, in T action)
    {
        if (typeof(T) != typeof(BuffStruct))
            return;
        ref readonly var data = ref Unsafe.As<T, BuffStruct>(ref Unsafe.AsRef(in action));
        if (id == EBattleAction.EBattle_Action_Add_Buff)
            AddBuff(data);
        else if (id == EBattleAction.EBattle_Action_Remove_Buff && FindRow(data.buffId) is { } row)
            EndUnlessKept(row.BuffID);
    }

    public void AddBuff(in BuffStruct data)
    {
        if (TryRefuseControl(data) || FindRow(data.buffId) is not { } row || TryRefuseIce(row) || TryRefuseStun(row))
            return;
        row = WithWeaknessBonus(data, row);
        if (row.OverType == Stacked)
            AddToStack(data, row);
        else if (row.OverType == Single)
        {
            var isTimed = row.DoInterval > 0 || row.Time != 0;
            AddOne(data, row, isTimed ? buffs : onceBuffs);
        }

        ReportChange(row.BuffID, added: true);
    }

    public void RemoveBuff(int buffId)
    {
        if (buffs.Remove(buffId, out var timed))
            timed.Remove();
        if (onceBuffs.Remove(buffId, out var once))
            once.Remove();
        if (stacks.GetValueOrDefault(buffId) is [var oldest, ..] stack)
            RemoveFromStack(buffId, stack, oldest);
        ReportChange(buffId, added: false);
    }

    /// <summary>Removes all stuns.</summary>
    public void RemoveDizzy()
    {
        foreach (var (id, buff) in buffs.Where(entry => entry.Value.GetDizzy()).Reverse().ToArray())
            RemoveTimedBuff(id, buff);
    }

    /// <summary>Removes all buffs with an attribute such as "Att_Fire".</summary>
    public void RemoveByAttribute(string attribute)
    {
        foreach (var (id, buff) in buffs.Where(entry => entry.Value.GetBuffAttribute(attribute)).Reverse().ToArray())
            RemoveTimedBuff(id, buff);
        foreach (var (id, stack) in stacks.Where(entry =>
            entry.Value.Exists(buff => buff.GetBuffAttribute(attribute))).Reverse().ToArray())
            for (var i = stack.Count - 1; i >= 0; i--)
                RemoveFromStack(id, stack, stack[i]);
    }

    /// <summary>Called when the fighter's body has been replaced.</summary>
    public void OnBodyChange()
    {
        foreach (var buff in GetAllBuffs())
            buff.OnBodyChange();
    }

    public override void OnRemove()
    {
        isRemoved = true;
        var allBuffs = GetAllBuffs();
        foreach (var id in stacks.Keys)
            RemoveOneEffect(id);
        buffs.Clear();
        onceBuffs.Clear();
        stacks.Clear();
        // The collections are empty by now, so that each buff finds no other one.
        foreach (var buff in allBuffs.Reverse())
            buff.Remove();
    }

    private void AddOne(in BuffStruct data, Buff_alone row, Dictionary<int, BuffAloneBase> target)
    {
        if (target.TryGetValue(row.BuffID, out var active) && active.mSkillLevel != data.mSkillLevel)
            RemoveBuff(row.BuffID);
        else if (active is not null && target == buffs)
            active.ResetBuffTime(force: false);
        if (!target.ContainsKey(row.BuffID) && GetBuff(data, row) is { } buff)
        {
            target[row.BuffID] = buff;
            buff.IsKept = IsKept(row.BuffID);
            buff.OnBuffCreateComplete();
        }
    }

    private void AddToStack(in BuffStruct data, Buff_alone row)
    {
        if (!stacks.TryGetValue(row.BuffID, out var stack))
            stacks[row.BuffID] = stack = emptyStacks.GetValueOrDefault(row.BuffID) ?? [];
        if (row.OverlapCount >= 1 && stack.Count >= row.OverlapCount)
        {
            if (stack.Count == row.OverlapCount)
                stack[0].mHitCount++;
            return;
        }

        if (GetBuff(data, row) is not { } buff)
            return;
        // The first hit of the new buff may have removed all others, and their stack with them.
        stacks[row.BuffID] = stack;
        stack.Add(buff);
        if (stack.Count == 1 && row.OverlapCount >= 2)
            CreateOneEffect(row);
        buff.OnBuffCreateComplete();
    }

    private BuffAloneBase? GetBuff(in BuffStruct data, Buff_alone row)
    {
        var buff = Singletons.Get<IdleBuffs>().Take(row.ScriptBuffID);
        buff.Init(m_Entity, data, row);
        if (!isRemoved)
            return buff;
        // The first hit of the buff has killed the fighter.
        buff.Remove();
        return null;
    }

    /// <summary>Ends a buff for its giver. It stays while something keeps it.</summary>
    private void EndUnlessKept(int id)
    {
        if (IsKept(id) && buffs.TryGetValue(id, out var buff))
            buff.EndTime();
        else
            RemoveBuff(id);
    }

    private void RemoveTimedBuff(int id, BuffAloneBase buff)
    {
        buffs.Remove(id);
        buff.Remove();
    }

    /// <summary>Removes a buff from its stack. With the last one the effect of the stack ends.</summary>
    private void RemoveFromStack(int id, List<BuffAloneBase> stack, BuffAloneBase buff)
    {
        stack.Remove(buff);
        if (stack.Count == 0)
        {
            stacks.Remove(id);
            emptyStacks[id] = stack;
            RemoveOneEffect(id);
        }

        buff.Remove();
    }

    private IEnumerable<BuffAloneBase> GetAllBuffs() =>
        stacks.Values.SelectMany(stack => stack).Concat(buffs.Values).Concat(onceBuffs.Values).ToArray();

    private void ReportChange(int buff, bool added) => GameLogic.Self?.OnBuffUpdate?.Invoke(m_Entity, buff, added);

    private static Buff_alone? FindRow([IdOf("Buff_alone")] int id) => LocalModelManager.Instance.Buff_alone.GetBeanById(id);
}
