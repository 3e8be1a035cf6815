namespace Game.Battle;

/// <summary>Updates the buffs in each frame, and removes those whose time is over.</summary>
public sealed partial class BuffCtrl
{
    public override void OnUpdate(float delta)
    {
        removeList.Clear();
        CopyIds(buffs.Keys);
        foreach (var id in onUpdateList)
        {
            if (!buffs.TryGetValue(id, out var buff))
                continue;
            Run(buff, delta);
            if (buff.IsEnd())
                removeList.Add(id);
        }

        for (var i = 0; i < removeList.Count; i++)
            RemoveBuff(removeList[i]);
        if (stacks.Count == 0)
            return;
        CopyIds(stacks.Keys);
        for (var i = onUpdateList.Count - 1; i >= 0; i--)
            if (stacks.TryGetValue(onUpdateList[i], out var stack))
                UpdateOverBuffs(onUpdateList[i], stack, delta);
    }

    private void UpdateOverBuffs(int id, List<BuffAloneBase> stack, float delta)
    {
        for (var i = stack.Count - 1; i >= 0; i--)
        {
            // The last buff may have removed others of the stack.
            if (i >= stack.Count)
                continue;
            var buff = stack[i];
            Run(buff, delta);
            if (!buff.IsEnd() || !stack.Contains(buff))
                continue;
            RemoveFromStack(id, stack, buff);
            ReportChange(id, added: false);
        }
    }

    private void CopyIds<T>(Dictionary<int, T>.KeyCollection ids)
    {
        onUpdateList.Clear();
        foreach (var id in ids)
            onUpdateList.Add(id);
    }

    private static void Run(BuffAloneBase buff, float delta)
    {
        try
        {
            buff.OnUpdate(delta);
        }
        catch (Exception e)
        {
            Guard.Report(buff, e);
        }
    }
}
