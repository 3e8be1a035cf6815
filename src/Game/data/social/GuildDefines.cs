namespace ClientLogic.Data;

/// <summary>How much a guild holds. Texts have room for one byte more.</summary>
public static class GUILD_DEFINE
{
    public const int GUILD_NAME_SIZE = 64;
    public const int GUILD_BULLETIN_SIZE = 150;
    public const int GUILD_RECRUIT_BULLETIN_SIZE = 150;
    public const int GUILD_MEMBER_NUM = 200;
    public const int GUILD_APPLICANT_NUM = 20;
    public const int GUILD_RED_PACKET_NUM = 150;
    public const int GUILD_PEND_RED_PACKET_NUM = 300;
}

/// <summary>How much a red packet holds.</summary>
public static class RED_PACKET_DEFINE
{
    public const int RPD_NAME_SIZE = 26;
    public const int RPD_MEMBER_SIZE = 60;
}

/// <summary>What a guild stores.</summary>
public enum GUILD_MATERIAL_DEFINE
{
    GUILD_MATERIAL_TYPE0,
    GUILD_MATERIAL_TYPE1,
    GUILD_MATERIAL_TYPE2,
    GUILD_MATERIAL_NUM,
}

/// <summary>What a guild builds.</summary>
public enum GUILD_BUILD_TYPE
{
    GUILD_BUILD_TYPE0,
    GUILD_BUILD_TYPE1,
    GUILD_BUILD_TYPE2,
    GUILD_BUILD_TYPE3,
    GUILD_BUILD_NUM,
}

/// <summary>How a guild takes new members.</summary>
public enum GUILD_RECRUIT_TYPE
{
    GUILD_RECRUIT_TYPE0,
    GUILD_RECRUIT_TYPE1,
}
