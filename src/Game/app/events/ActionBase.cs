using Common;

namespace Common
{
    /// <summary>What a body in the world can be doing.</summary>
    public enum ACTION_DEFINE
    {
        ACTION_NONE = 0,
        ACTION_IDLE = 1,
        ACTION_MOVE = 2,
        ACTION_PLAY_MOTION = 3,
        ACTION_SWAP_EQUIP = 4,
        ACTION_HURT = 5,
        ACTION_DEATH = 6,
        ACTION_USE_NORMAL_ATTACK = 7,
        ACTION_USE_CAST_SPELL = 8,
        ACTION_USE_SPECIAL_OBJ = 9,
        ACTION_USE_ITEM = 10,
        ACTION_SPELL_CASTING = 11,
        ACTION_RESPAWN = 12,
        ACTION_QTE = 13,
        ACTION_GOTO = 14,
        ACTION_EFFECT = 15,
        ACTION_SPECIAL_SKILL_1 = 16,
        ACTION_SPECIAL_SKILL_2 = 17,
        ACTION_SPECIAL_SKILL_3 = 18,
        ACTION_SPECIAL_SKILL_4 = 19,
        ACTION_BE_CONTROL = 20,
        ACTION_DEFINE_NUM = 21,
    }
}

namespace Client.Action
{
    /// <summary>Something that a body can be doing, of one kind of <see cref="ACTION_DEFINE"/>.</summary>
    public abstract class ActionBase
    {
        public abstract ACTION_DEFINE GetActionType();

        [ForScripts]
        public int GetActionTypeValue() => (int)GetActionType();

        /// <summary>Whether the new action begins from its start when it follows the old one.</summary>
        [ForScripts]
        public virtual bool IsResetAction(int newActionType, int oldActionType) => true;
    }
}
