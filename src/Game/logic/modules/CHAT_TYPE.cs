namespace ClientLogic.Logic;

/// <summary>The channels of the chat.</summary>
public enum CHAT_TYPE
{
    CHAT_AREA,
    CHAT_TEAM,
    CHAT_WORLD,
    CHAT_SYSTEM,
    CHAT_HORN,
    CHAT_GUILD,
    CHAT_GROUP,
    CHAT_CAMP,
    CHAT_TEAM2,
    CHAT_ONE_TO_ONE,
    CHAT_VOICE_LIVE,
    CHAT_NUM,
}
