namespace ClientLogic.Logic;

/// <summary>The kinds of objects in a scene of the server. Those before <see cref="OBJ_LOGIC_OBJ_END"/> live and move.</summary>
public enum OBJ_TYPE
{
    OBJ_INVALID = 0,
    OBJ_TYPE_BEGIN = 0,
    OBJ_LOGIC_OBJ_BEGIN = 0,
    OBJ_PLAYER = 1,
    OBJ_MONSTER = 2,
    OBJ_SPECIAL_OBJ = 3,
    OBJ_ROBOT_PLAYER = 4,
    OBJ_LOGIC_OBJ_END = 5,
    OBJ_DISPLAY_BOX = 5,
    OBJ_TYPE_END = 6,
}
