namespace Game.Battle;

/// <summary>The buffs act, and end.</summary>
public sealed partial class BuffCtrl
{
    public override void OnUpdate(float delta)
    {
        removeList.Clear();
        Remember(mBuffs.Keys);
        foreach (var id in OnUpdatelist)
        {
            if (!mBuffs.TryGetValue(id, out var buff))
                continue;
            Run(buff, delta);
            if (buff.IsEnd())
                removeList.Add(id);
        }

        for (var i = 0; i < removeList.Count; i++)
            RemoveBuff(removeList[i]);
        if (mOverBuffs.Count == 0)
            return;
        Remember(mOverBuffs.Keys);
        for (var i = OnUpdatelist.Count - 1; i >= 0; i--)
            if (mOverBuffs.TryGetValue(OnUpdatelist[i], out var stack))
                UpdateOverBuffs(OnUpdatelist[i], stack, delta);
    }

    private void UpdateOverBuffs(int id, List<BuffAloneBase> stack, float delta)
    {
        for (var i = stack.Count - 1; i >= 0; i--)
        {
            // A buff may end others of its stack.
            if (i >= stack.Count)
                continue;
            var buff = stack[i];
            Run(buff, delta);
            if (!buff.IsEnd() || !stack.Contains(buff))
                continue;
            TakeOut(id, stack, buff);
            Tell(id, false);
        }
    }

    private void Remember<T>(Dictionary<int, T>.KeyCollection ids)
    {
        OnUpdatelist.Clear();
        foreach (var id in ids)
            OnUpdatelist.Add(id);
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
