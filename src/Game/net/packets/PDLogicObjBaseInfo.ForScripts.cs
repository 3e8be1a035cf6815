/*
 * Builds and applies partial updates of an object's state, and answers what the object may do.
 * CreateUpdateFlag marks in UpdateFlag what differs from a baseline record, and CopyChanged takes
 * over just the fields that the source has flagged. The Can methods only read BehaviorFlag and
 * CombatStatus, and using a skill or moving needs the consent of both.
 */
using ClientLogic.GameCommon;
using static ClientLogic.GameCommon.COMBAT_STATUS;
using static ClientLogic.GameCommon.LOGIC_OBJ_BEHAVIOR_STATUS;

namespace ClientLogic.NetPacket;

public sealed partial class PDLogicObjBaseInfo
{
    /// <summary>A scratch record: fill it and use it at once.</summary>
    public static PDLogicObjBaseInfo GetIns() => Singletons.Get<PDLogicObjBaseInfo>();

    public static PDLogicObjBaseInfo Default() => new();

    public bool IsValid() => ValueHelper.IS_VALID(ObjID);

    /// <summary>
    /// Adds the full bars in reserve to the current one: MaxHP 100, StoreNum 2 and CurHP 30 give
    /// 230. A negative StoreNum counts as 0, and MaxHP becomes a long before the product, which
    /// could overflow an int.
    /// </summary>
    public long GetRealHP() => (long)MaxHP * Math.Max(0, StoreNum) + CurHP;

    public long GetRealMaxHP() => (long)MaxHP * Math.Max(0, StoreMaxNum) + MaxHP;

    public void CreateUpdateFlag()
    {
        // The other overload only adds flags, so old ones must go first.
        UpdateFlag.CleanUp();
        CreateUpdateFlag(Default());
    }

    /// <summary>Flags the object and what differs from the other record, beside what is flagged already.</summary>
    public void CreateUpdateFlag(PDLogicObjBaseInfo _default)
    {
        TakeStep(DeltaStep.Mark, _default);
        // ObjID is flagged even when it is equal, so that the update still names its object.
        UpdateFlag[0] = true;
    }

    public void CopyChanged(PDLogicObjBaseInfo source)
    {
        // The flags come first, because the pass picks the fields to copy by this record's own
        // UpdateFlag.
        UpdateFlag.CopyFrom(source.UpdateFlag);
        TakeStep(DeltaStep.Copy, source);
    }

    public bool GetBehaviorFlag(int idx) => BehaviorFlag[idx];

    public bool GetCombatStatus(int idx) => CombatStatus[idx];

    public bool CanUseSkill() =>
        CanAction((byte)COMBAT_ACTION_TYPE.CA_USE_SKILL) && CanBehavior((byte)LOGIC_OBJ_BEHAVIOR.BEHAVIOR_USE_SKILL);

    public bool CanMove() => CanAction((byte)COMBAT_ACTION_TYPE.CA_MOVE) && CanBehavior((byte)LOGIC_OBJ_BEHAVIOR.BEHAVIOR_MOVE_TO);

    /// <summary>
    /// A behavior without an arm is refused. LOGIC_OBJ_PRE_DIE stops moving but not the use of
    /// skills.
    /// </summary>
    public bool CanBehavior(byte behavior) => (LOGIC_OBJ_BEHAVIOR)behavior switch
    {
        LOGIC_OBJ_BEHAVIOR.BEHAVIOR_NPC_SERV or LOGIC_OBJ_BEHAVIOR.BEHAVIOR_ITEM_SORT => true,
        LOGIC_OBJ_BEHAVIOR.BEHAVIOR_EQUIP => HasNoneOf(LOGIC_OBJ_COMBAT, LOGIC_OBJ_DIE),
        LOGIC_OBJ_BEHAVIOR.BEHAVIOR_MOVE_TO => HasNoneOf(LOGIC_OBJ_DIE, LOGIC_OBJ_PRE_DIE, LOGIC_OBJ_TRANSMISSION, LOGIC_OBJ_VEHICLE),
        LOGIC_OBJ_BEHAVIOR.BEHAVIOR_VEHICLE => HasNoneOf(LOGIC_OBJ_DIE, LOGIC_OBJ_PRE_DIE, LOGIC_OBJ_TRANSMISSION),
        LOGIC_OBJ_BEHAVIOR.BEHAVIOR_USE_SKILL or LOGIC_OBJ_BEHAVIOR.BEHAVIOR_CHANGE_MODEL or LOGIC_OBJ_BEHAVIOR.BEHAVIOR_RIDE
            => HasNoneOf(LOGIC_OBJ_DIE, LOGIC_OBJ_TRANSMISSION),
        LOGIC_OBJ_BEHAVIOR.BEHAVIOR_TELEPORT or LOGIC_OBJ_BEHAVIOR.BEHAVIOR_SWAP_BRANCH => HasNoneOf(LOGIC_OBJ_DIE, LOGIC_OBJ_PRE_DIE),
        _ => false,
    };

    /// <summary>
    /// An action without an arm is refused. CS_HURTFLY rules out CAT_CONTROL but not CA_BEATBACK.
    /// </summary>
    public bool CanAction(byte combat_action) => (COMBAT_ACTION_TYPE)combat_action switch
    {
        COMBAT_ACTION_TYPE.CA_ADD_FRIEND_EFFECT or COMBAT_ACTION_TYPE.CA_ADD_NEUTRAL_EFFECT => true,
        COMBAT_ACTION_TYPE.CA_USE_SKILL => HasNoneOf(CS_SILENT, CS_HURTBACK, CS_HURTFLY, CS_BECONTROL),
        COMBAT_ACTION_TYPE.CA_ADD_ENEMY_EFFECT => HasNoneOf(CS_GOD),
        COMBAT_ACTION_TYPE.CA_MOVE => HasNoneOf(CS_DISABLE_MOVE, CS_HURTBACK, CS_HURTFLY, CS_BECONTROL),
        COMBAT_ACTION_TYPE.CA_BEATBACK => HasNoneOf(CS_DISABLE_MOVE, CS_GOD, CS_HURTBACK, CS_UNCTONROL, CS_BECONTROL),
        COMBAT_ACTION_TYPE.CAT_CONTROL => HasNoneOf(CS_DISABLE_MOVE, CS_GOD, CS_HURTBACK, CS_HURTFLY, CS_UNCTONROL, CS_BECONTROL),
        _ => false,
    };
}
