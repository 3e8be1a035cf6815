using static Game.Battle.BattleStruct;

namespace Game.Battle;

/// <summary>
/// Buffs that last while a condition holds, and not for a time. Several keepers can need the same buff, and others can give it for a
/// time: it ends when nothing needs it any more.
/// </summary>
public sealed partial class BuffCtrl
{
    private readonly Dictionary<int, HashSet<object>> keepers = [];

    /// <param name="keeper">The object that needs the buff. A second call only brings back a buff that has been removed.</param>
    public void Keep(object keeper, [IdOf("Buff_alone")] int id, int level, bool isNeeded)
    {
        if (FindRow(id) is not { BuffID: var buffID })
            return;
        if (!keepers.TryGetValue(buffID, out var buffKeepers))
            keepers[buffID] = buffKeepers = [];
        if (isNeeded)
            buffKeepers.Add(keeper);
        else
            buffKeepers.Remove(keeper);
        if (isNeeded && !HaveBuff(buffID))
        {
            AddBuff(new BuffStruct { buffId = id, mSkillLevel = level });
            buffs.GetValueOrDefault(buffID)?.EndTime();
        }

        buffs.GetValueOrDefault(buffID)?.IsKept = buffKeepers.Count > 0;
    }

    private bool IsKept(int buff) => keepers.GetValueOrDefault(buff) is { Count: > 0 };
}
