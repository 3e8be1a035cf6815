namespace ClientNet.Network;

/// <summary>Which part of the system sends a packet.</summary>
public enum PACKET_SENDER_TYPE : byte
{
    PST_CLIENT,
    PST_GATE,
    PST_SERVER,
    PST_WORLD,
    PST_CHAT,
    PST_MAT,
}

/// <summary>Which part of the system a packet is for.</summary>
public enum PACKET_RECEIVER_TYPE : byte
{
    PRT_DEFAULT = 0,
    PRT_CLIENT_BEGIN = 1,
    PRT_CLIENT_PLAYER = 1,
    PRT_CLIENT_GLOBAL = 2,
    PRT_CLIENT_END = 3,
    PRT_GATE_BEGIN = 4,
    PRT_GATE = 4,
    PRT_GATE_END = 5,
    PRT_SERVER_BEGIN = 6,
    PRT_WORLD = 6,
    PRT_WORLD_CLIENT = 7,
    PRT_SCENE = 8,
    PRT_PLAYER = 9,
    PRT_PLAYER_BY_GUID = 10,
    PRT_CHAT = 11,
    PRT_MAT = 12,
    PRT_SERVER_END = 13,
}
