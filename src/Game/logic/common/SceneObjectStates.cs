namespace ClientLogic.GameCommon;

/// <summary>States of an object in a scene of the server.</summary>
public enum LOGIC_OBJ_BEHAVIOR_STATUS
{
    LOGIC_OBJ_COMBAT,
    LOGIC_OBJ_DIE,
    LOGIC_OBJ_COPY,
    LOGIC_OBJ_MOVING,
    LOGIC_OBJ_PRE_DIE,
    LOGIC_OBJ_CHANGE_MODEL,
    LOGIC_OBJ_COMBAT_FORM,
    LOGIC_OBJ_RIDE,
    LOGIC_OBJ_TRANSMISSION,
    LOGIC_OBJ_VEHICLE,
    LOGIC_OBJ_FORM,
    BEHAVIOR_PARAM1,
    BEHAVIOR_PARAM2,
    BEHAVIOR_PARAM3,
    BEHAVIOR_PARAM4,
    BEHAVIOR_PARAM5,
    BEHAVIOR_PARAM6,
    BEHAVIOR_STATUS_NUM,
}

/// <summary>What an object of a scene can do outside a fight.</summary>
public enum LOGIC_OBJ_BEHAVIOR
{
    BEHAVIOR_NPC_SERV,
    BEHAVIOR_EQUIP,
    BEHAVIOR_MOVE_TO,
    BEHAVIOR_ITEM_SORT,
    BEHAVIOR_USE_SKILL,
    BEHAVIOR_TELEPORT,
    BEHAVIOR_SWAP_BRANCH,
    BEHAVIOR_CHANGE_MODEL,
    BEHAVIOR_RIDE,
    BEHAVIOR_VEHICLE,
    BEHAVIOR_NUM,
}

/// <summary>States of an object in a fight.</summary>
public enum COMBAT_STATUS
{
    CS_DISABLE_MOVE,
    CS_GOD,
    CS_SILENT,
    CS_HURTBACK,
    CS_HURTFLY,
    CS_UNCTONROL,
    CS_BECONTROL,
    CS_UNBEND,
    CS_RUSH,
    CS_NUM,
}

/// <summary>What an object can do in a fight, and what others can do to it.</summary>
public enum COMBAT_ACTION_TYPE
{
    CA_USE_SKILL,
    CA_ADD_FRIEND_EFFECT,
    CA_ADD_NEUTRAL_EFFECT,
    CA_ADD_ENEMY_EFFECT,
    CA_MOVE,
    CA_BEATBACK,
    CAT_CONTROL,
    CA_NUM,
}
