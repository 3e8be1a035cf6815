/*
 * An added amount moves the reached level and value at once, while the shown state in transfer
 * catches up through a chain of tweens. Play settles the target first, then queues a fill and a
 * level-up for each completed level, and a last fill to the remainder. Each step reports through
 * SetLevelup, which hands the listener the same transfer object.
 */
namespace Game.Services;

public sealed partial class ProgressAniManager
{
    /// <summary>Seconds for a full bar.</summary>
    private const float FullBarTime = 1;

    /// <summary>Adds that many units of the list of levels. Each level that is completed is reported when the bar gets there.</summary>
    public Sequence Play(float add)
    {
        Add(add * ValuePerListUnit);
        // The stopped motion leaves transfer where it was, so the new one starts from what the bar
        // shows.
        KillSequence();
        filling = Tweens.New();
        var from = transfer.value;
        for (var level = transfer.currentlevel; level < currentlevel; level++, from = 0)
        {
            var max = transfer.MaxOf(level);
            // The time shrinks with the distance left: from 50 of 200 takes 0.75 seconds.
            Fill(filling, max, (1 - from / max) * FullBarTime);
            filling.Call(LevelUp);
        }

        var end = getcurrentmax();
        if (currentlevel < MaxLevel && end > 0)
            return Fill(filling, currentvalue, Math.Abs(currentvalue - from) / end * FullBarTime)
                .Call(() => SetLevelup(islevelup: false, isend: true));
        return filling.Call(() =>
        {
            transfer.value = 1;
            SetLevelup(islevelup: false, isend: false);
        });
    }

    public void SetUpdate(Action<ProgressTransfer> callback) => onUpdate = callback;

    public void Deinit() => KillSequence();

    private void Add(float amount)
    {
        currentvalue += amount;
        while (currentlevel < MaxLevel)
        {
            // A level that is not in the list gives -1; subtracting that would raise the value and
            // run on towards MaxLevel.
            var max = getcurrentmax();
            if (max <= 0 || currentvalue < max)
                return;
            currentvalue -= max;
            currentlevel++;
        }
    }

    private Sequence Fill(Sequence bar, float to, float seconds)
    {
        float? from = null;
        return bar.Change(seconds, progress =>
        {
            // Read at the first step and not when queued, because a LevelUp before it sets the
            // value to 0.
            from ??= transfer.value;
            transfer.value = from.Value + (to - from.Value) * progress;
            SetLevelup(islevelup: false, isend: false);
        });
    }

    private void LevelUp()
    {
        transfer.Set(transfer.currentlevel + 1, 0);
        SetLevelup(islevelup: true, isend: false);
    }

    private void SetLevelup(bool islevelup, bool isend)
    {
        transfer.islevelup = islevelup;
        transfer.isend = isend;
        onUpdate?.Invoke(transfer);
    }
}
