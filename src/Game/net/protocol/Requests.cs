/*
 * Builds the requests that a player sends. A caller fills the fields and calls buildPacket, which
 * frames what WriteToStream produces. CProtocolBase writes user ID, version, device ID and access
 * token first and then calls Exchange for the fields listed here, so those four must not be listed
 * again. The length in the frame has 16 bits, so a body of more than 65,535 bytes throws an
 * OverflowException.
 */
namespace GameProtocol;

/// <summary>Logs the player in. The answer is a <see cref="CRespUserLoginPacket"/>.</summary>
public sealed class CUserLoginPacket : CProtocolBase
{
    /// <summary>
    /// Without an Exchange of its own, the request consists of the four opening fields of
    /// CProtocolBase.
    /// </summary>
    public override ushort GetMsgType => MessageType.MSG_REQ_USER_LOGIN;
}

/// <summary>Deletes the player.</summary>
public sealed class CTruncateUser : CProtocolBase
{
    public override ushort GetMsgType => MessageType.MSG_REQ_TRUNCATE_USER;
}

/// <summary>Asks what the first purchase gives.</summary>
public sealed class CQueryFirstRewardInfoPacket : CProtocolBase
{
    public override ushort GetMsgType => MessageType.MSG_QUERY_FIRST_REWARD_INFO;
}

/// <summary>Asks for the announcements that are newer than m_nLastMailID.</summary>
public sealed class CReqAnnonceMailList : CProtocolBase
{
    public uint m_nLastMailID;

    /// <summary>
    /// Here the request and its answer have different numbers: this one is 4, CRespMailList is 5.
    /// </summary>
    public override ushort GetMsgType => MessageType.MSG_REQ_MAIL_LIST;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nLastMailID);
    }
}

/// <summary>Buys gold for diamonds.</summary>
public sealed class CDiamondToCoin : CProtocolBase
{
    public uint m_nTransID, m_nCoins, m_nDiamonds;

    /// <summary>
    /// CRespDimaonToCoin has the same number but another layout, without the player's fields and
    /// m_nTransID, so one cannot be read as the other.
    /// </summary>
    public override ushort GetMsgType => MessageType.MSG_REQ_DIAMOND_TO_COIN;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        fields.Next(ref m_nCoins);
        fields.Next(ref m_nDiamonds);
    }
}

/// <summary>Exchanges one thing for another, such as diamonds for stamina.</summary>
public sealed class CLifeTransPacket : CProtocolBase
{
    public uint m_nTransID;
    public ushort m_nMaterial;
    /// <summary>
    /// Holds a value of eLifeTransType, which is an int and so needs a cast to byte.
    /// </summary>
    public byte m_nType;

    public enum eLifeTransType
    {
        ETransSpendLife = 1,
        ETransDiamondToLife = 2,
        ETransCoinToPotion = 3,
        ETransDiamondToPotion = 4,
        ETransDiamondToRevival = 5,
        EInvalidType = 6,
    }

    public override ushort GetMsgType => MessageType.MSG_REQ_LIFE_TRANS;

    /// <summary>
    /// These fields take 4 + 2 + 1 = 7 bytes behind the player's fields.
    /// </summary>
    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        fields.Next(ref m_nMaterial);
        fields.Next(ref m_nType);
    }
}

/// <summary>Buys or sells a piece of equipment.</summary>
public sealed class CEquipTrans : CProtocolBase
{
    public uint m_nTransID;
    /// <summary>
    /// Must not be null when the request is written, because Next calls WriteToStream on it.
    /// </summary>
    public CEquipmentItem m_stEquipItem = new();
    public ushort m_nCoins, m_nDiamonds;
    public byte m_nType;

    public enum eEquipTransType
    {
        ETransBuyType = 1,
        ETransSellType = 2,
        ETransInvalidType = 3,
    }

    public override ushort GetMsgType => MessageType.MSG_REQ_EQUIP_TRANS;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        // The item's own fields are written in place, with no mark before them, so where m_nCoins
        // begins depends on the length of the item's ID.
        fields.Next(ref m_stEquipItem);
        fields.Next(ref m_nCoins);
        fields.Next(ref m_nDiamonds);
        fields.Next(ref m_nType);
    }
}

/// <summary>Merges pieces of equipment.</summary>
public sealed class CEquipCompositeTrans : CProtocolBase
{
    public uint m_nTransID;
    /// <summary>
    /// The list itself may be null and is then sent as empty, but a null entry in it fails on
    /// writing.
    /// </summary>
    public CEquipmentItem[]? m_arrCompositeInfo = [];

    public override ushort GetMsgType => MessageType.MSG_REQ_EQUIP_COMPOSITE_TRANS;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        fields.Next(ref m_arrCompositeInfo);
    }
}

/// <summary>Raises the level of an item.</summary>
public sealed class CItemUpgarde : CProtocolBase
{
    public uint m_nTransID;
    public ulong m_nRowID;
    public uint m_nCoins, m_nDiamonds;
    /// <summary>
    /// A count of 2 bytes stands before the materials, which take 8 bytes each, so two of them need
    /// 18 bytes.
    /// </summary>
    public CMaterialItem[]? arrayItems = [];

    public override ushort GetMsgType => MessageType.MSG_REQ_ITEM_UPGRADE;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        fields.Next(ref m_nRowID);
        fields.Next(ref m_nCoins);
        fields.Next(ref m_nDiamonds);
        fields.Next(ref arrayItems);
    }
}

/// <summary>Takes a treasure.</summary>
public sealed class CReqObtainTreasure : CProtocolBase
{
    public uint m_nTransID, m_nCoin;
    public CEquipmentItem m_stTreasureItems = new();

    public override ushort GetMsgType => MessageType.MSG_REQ_OBTAIN_TREASURE;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        fields.Next(ref m_nCoin);
        fields.Next(ref m_stTreasureItems);
    }
}

/// <summary>Hands in the receipt of a purchase.</summary>
public sealed class CInAppPurchase : CProtocolBase
{
    public uint m_nTransID;
    public ushort m_nPlatformIndex;
    /// <summary>
    /// A text is limited to 65,535 bytes in UTF-8, not characters. The receipt has less room than
    /// that, since it shares the frame's body with the fields around it; one that is too long
    /// throws on writing.
    /// </summary>
    public string m_nProductID = "", m_strReceiptData = "";

    public override ushort GetMsgType => MessageType.MSG_REQ_APP_IN_PURCHASE;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        fields.Next(ref m_nPlatformIndex);
        fields.Next(ref m_nProductID);
        fields.Next(ref m_strReceiptData);
    }
}

/// <summary>Asks what became of a purchase.</summary>
public sealed class CQueryIAPInfo : CProtocolBase
{
    public ushort m_nPlatformIndex;
    public string m_strProductID = "";
    /// <summary>
    /// Its length goes before it in 32 bits, unlike the 16 bits of texts and lists, so 32 bytes of
    /// hash take 36 on the wire. It must not be null.
    /// </summary>
    public byte[] m_arrSHA256 = [];

    public override ushort GetMsgType => MessageType.MSG_QUERY_IN_APP_PURCHASE;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nPlatformIndex);
        fields.Next(ref m_strProductID);
        fields.Next(ref m_arrSHA256);
    }
}

/// <summary>Tells the server which feature has opened.</summary>
public sealed class CReqSyncGameSystemMask : CProtocolBase
{
    /// <summary>
    /// Borrows the record of an answer, so m_nStatusCode and m_strInfo are what can say which
    /// feature is meant. The record's own message number is not sent.
    /// </summary>
    public CCommonRespMsg m_syncMsg = new();

    public override ushort GetMsgType => MessageType.MSG_SYNC_GAME_SYSTEM_MASK;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_syncMsg);
    }
}

/// <summary>Asks for the things that the player has won.</summary>
public sealed class CReqItemPacket : CProtocolBase
{
    public uint m_nTransID;
    public ushort m_nPacketType, m_nFromType;
    public uint m_nExtraInfo, m_nCoinAmount, m_nDiamondAmount;
    public ushort m_nLife, m_nExperince;
    public CEquipmentItem[]? arrayEquipItems = [];
    public ushort m_nNormalDiamondItem, m_nLargeDiamondItem, m_nRebornCount;

    public enum eItemType
    {
        EBattleType = 1,
        ETimeType = 2,
        ELevelType = 3,
        ELayerType = 4,
        EDiamondType = 5,
        EMailType = 6,
        EDiamondToCoinType = 7,
        EItemUpgrade = 8,
        EEquipItemTrans = 9,
        EDiamondToLifeTrans = 10,
        ECoinToPotionTrans = 11,
        EDiamondToPotionTrans = 12,
        EObtainTreasureTrans = 13,
        EBuyDiamondsFromShop = 14,
        EFirstRewardFromShop = 15,
        EEquipCompositeTrans = 16,
        EGameHarvestType = 17,
        EAdGetLifeType = 18,
        EAdGetLuckyType = 19,
        EInvalidType = 20,
    }

    public override ushort GetMsgType => MessageType.MSG_REQ_ITEM_PACKET;

    /// <summary>
    /// The list stands in the middle, so the place of the last three numbers depends on its
    /// content. With an empty list these fields take 32 bytes; a piece of equipment adds 22 bytes
    /// and those of its ID, so one with an ID of 36 ASCII characters makes 90.
    /// </summary>
    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nTransID);
        fields.Next(ref m_nPacketType);
        fields.Next(ref m_nFromType);
        fields.Next(ref m_nExtraInfo);
        fields.Next(ref m_nCoinAmount);
        fields.Next(ref m_nDiamondAmount);
        fields.Next(ref m_nLife);
        fields.Next(ref m_nExperince);
        fields.Next(ref arrayEquipItems);
        fields.Next(ref m_nNormalDiamondItem);
        fields.Next(ref m_nLargeDiamondItem);
        fields.Next(ref m_nRebornCount);
    }
}
