/*
 * Tests a list of flags against BehaviorFlag or CombatStatus, the enum type of the arguments
 * choosing which; the first one set gives false, and an empty list gives true.
 */
using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>Rules for what an object may do in its state.</summary>
public sealed partial class PDLogicObjBaseInfo
{
    private bool HasNoneOf(params ReadOnlySpan<LOGIC_OBJ_BEHAVIOR_STATUS> flags)
    {
        foreach (var flag in flags)
            if (BehaviorFlag[(int)flag])
                return false;
        return true;
    }

    private bool HasNoneOf(params ReadOnlySpan<COMBAT_STATUS> statuses)
    {
        foreach (var status in statuses)
            if (CombatStatus[(int)status])
                return false;
        return true;
    }
}
