namespace ClientLogic.Logic;

/// <summary>What a quest can ask for before it is taken.</summary>
public enum QUEST_CONDITION : byte
{
    QAC_NONE,
    QAC_LEVEL,
    QAC_BASE_PROP,
    QAC_ITEM,
    QAC_SKILL,
    QAC_EFFECT,
    QAC_FLAG,
    QAC_REMOVE_ITEM,
    QAC_ROLE,
    QAC_CAMP,
    QAC_NUM,
}
