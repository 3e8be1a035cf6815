using static Game.Battle.BattleStruct;

namespace Game.Battle;

/// <summary>
/// Buffs that last as long as something is so, and not for a time. Several may keep the same one, and others may give it for its time:
/// it ends when all of that is over.
/// </summary>
public sealed partial class BuffCtrl
{
    private readonly Dictionary<int, HashSet<object>> keepers = [];

    /// <param name="keeper">The one that needs the buff. To ask twice changes nothing, but brings back a buff that is gone.</param>
    public void Keep(object keeper, [IdOf("Buff_alone")] int id, int level, bool on)
    {
        if (Row(id) is not { BuffID: var buff })
            return;
        if (!keepers.TryGetValue(buff, out var all))
            keepers[buff] = all = [];
        _ = on ? all.Add(keeper) : all.Remove(keeper);
        if (on && !HaveBuff(buff))
        {
            AddBuff(new BuffStruct { buffId = id, mSkillLevel = level });
            buffs.GetValueOrDefault(buff)?.EndTime();
        }

        buffs.GetValueOrDefault(buff)?.IsKept = all.Count > 0;
    }

    private bool IsKept(int buff) => keepers.GetValueOrDefault(buff) is { Count: > 0 };
}
