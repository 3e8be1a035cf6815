/*
 * Numbers the messages for GetMsgType, which ProtocolBuffer.Frame writes behind the tag. A request
 * and its answer can share a number, as CUserLoginPacket and CRespUserLoginPacket share 8.
 */
namespace GameProtocol;

/// <summary>The numbers of the older messages.</summary>
public static class MessageType
{
    public const byte MSG_HEADER_TAG = 13;

    /// <summary>
    /// Keep 65,535 free: ProtocolRecord takes it to mean that a record has no frame of its own.
    /// </summary>
    public const ushort
        MSG_REQ_BATTLE_RESULT_REQUEST = 1,
        MSG_GAME_SETTLEMENT_RESPONSE = 2,
        MSG_REQ_MAIL_LIST = 4,
        MSG_RESP_MAIL_LIST = 5,
        MSG_RESP_RETURN_MESSAGE = 6,
        MSG_REQ_ITEM_PACKET = 7,
        MSG_REQ_USER_LOGIN = 8,
        MSG_REQ_ITEM_UPGRADE = 9,
        MSG_REQ_DIAMOND_TO_COIN = 10,
        MSG_REQ_EQUIP_TRANS = 11,
        MSG_REQ_TRUNCATE_USER = 12,
        MSG_REQ_LIFE_TRANS = 13,
        MSG_REQ_OBTAIN_TREASURE = 14,
        MSG_REQ_APP_IN_PURCHASE = 15,
        MSG_QUERY_IN_APP_PURCHASE = 16,
        MSG_QUERY_FIRST_REWARD_INFO = 17,
        MSG_REQ_EQUIP_COMPOSITE_TRANS = 18,
        MSG_SYNC_GAME_SYSTEM_MASK = 19;
}
