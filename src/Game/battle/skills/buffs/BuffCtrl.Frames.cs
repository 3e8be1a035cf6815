/*
 * Runs the single buffs first, then the stacked ones. An update can add or remove buffs, so the
 * loops go over copied IDs and look each one up again. Single buffs that have ended are collected
 * and removed only after all of them were updated.
 */
namespace Game.Battle;

/// <summary>Updates the buffs in each frame, and removes those whose time is over.</summary>
public sealed partial class BuffCtrl
{
    public override void OnUpdate(float delta)
    {
        endedIds.Clear();
        CopyIds(buffs.Keys);
        foreach (var id in idsToUpdate)
        {
            if (!buffs.TryGetValue(id, out var buff))
                continue;
            UpdateBuff(buff, delta);
            if (buff.IsEnd())
                endedIds.Add(id);
        }

        for (var i = 0; i < endedIds.Count; i++)
            RemoveBuff(endedIds[i]);
        if (stacks.Count == 0)
            return;
        CopyIds(stacks.Keys);
        for (var i = idsToUpdate.Count - 1; i >= 0; i--)
            if (stacks.TryGetValue(idsToUpdate[i], out var stack))
                UpdateOverBuffs(idsToUpdate[i], stack, delta);
    }

    private void UpdateOverBuffs(int id, List<BuffAloneBase> stack, float delta)
    {
        // Goes backwards, so that removing the current buff does not shift those still to come. If
        // the update at index 3 leaves two buffs, index 2 is skipped and 1 comes next.
        for (var i = stack.Count - 1; i >= 0; i--)
        {
            // The last buff may have removed others of the stack.
            if (i >= stack.Count)
                continue;
            var buff = stack[i];
            UpdateBuff(buff, delta);
            // The buff may have left the stack during its own update, and must not be removed and
            // reported twice.
            if (!buff.IsEnd() || !stack.Contains(buff))
                continue;
            RemoveFromStack(id, stack, buff);
            ReportChange(id, added: false);
        }
    }

    private void CopyIds<T>(Dictionary<int, T>.KeyCollection ids)
    {
        idsToUpdate.Clear();
        foreach (var id in ids)
            idsToUpdate.Add(id);
    }

    /// <summary>
    /// An exception is reported and stops here, so the other buffs still run. The callers check
    /// IsEnd afterwards, which reads the clock, so a failing buff still ends with its time.
    /// </summary>
    private static void UpdateBuff(BuffAloneBase buff, float delta)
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
