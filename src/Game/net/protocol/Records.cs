/*
 * Defines the records that messages carry inside them. They leave GetMsgType at its default, so
 * buildPacket returns null for them, and Fields.Next writes them into the message without type or
 * length. Changing the fields of one therefore changes the layout of the messages that contain it.
 */
namespace GameProtocol;

/// <summary>A piece of equipment, as older messages and screens hand it on.</summary>
public sealed class CEquipmentItem : ProtocolRecord
{
    private const int MaxIDLength = 37;

    public string m_nUniqueID = "";
    public ulong m_nRowID;
    public uint m_nEquipID, m_nLevel, m_nFragment;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nUniqueID);
        // Cuts an ID only when reading: 40 characters become 37. The whole text has left the
        // stream by then, so the fields behind it still line up. Writing sends the ID at full
        // length.
        if (fields.IsReading && m_nUniqueID.Length > MaxIDLength)
            m_nUniqueID = m_nUniqueID[..MaxIDLength];
        fields.Next(ref m_nRowID);
        fields.Next(ref m_nEquipID);
        fields.Next(ref m_nLevel);
        fields.Next(ref m_nFragment);
    }
}

/// <summary>An announcement of earlier versions of the game. Its flags belong to the device and are not sent.</summary>
public sealed class CMailInfo : ProtocolRecord
{
    public bool IsReaded, IsGot;
    public uint m_nMailID;
    public string m_strTitle = "", m_strContent = "";
    public ushort m_nMailType;
    public ulong m_i64PubTime;
    public ushort m_nCoins, m_nDiamond;
    public bool m_bIsReaded, m_bIsGot;

    public enum eMailType
    {
        ENormalMailType = 1,
        EReimburseMailType = 2,
        eForcePopType = 3,
        EInvalidMailType = 4,
    }

    /// <summary>
    /// Amounts count for one type of mail only: type 2 with 0 coins and 5 diamonds has a reward,
    /// type 1 with 100 coins has none.
    /// </summary>
    public bool IsHaveReward => m_nMailType == (int)eMailType.EReimburseMailType && (m_nCoins != 0 || m_nDiamond != 0);

    /// <summary>
    /// The &amp;&amp; binds first: an unread mail shows the mark in any case, a read one just while
    /// its reward is not taken. It goes by IsReaded and IsGot, which reading from a stream leaves
    /// alone.
    /// </summary>
    public bool IsShowRed => !IsReaded || IsHaveReward && !IsGot;

    /// <summary>
    /// Numbers from 0 to 3 pass, so 0 counts as valid although eMailType has no name for it.
    /// </summary>
    [ForScripts]
    public bool checkValid() => m_nMailType < (int)eMailType.EInvalidMailType;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nMailID);
        fields.Next(ref m_strTitle);
        fields.Next(ref m_strContent);
        fields.Next(ref m_nMailType);
        fields.Next(ref m_i64PubTime);
        fields.Next(ref m_nCoins);
        fields.Next(ref m_nDiamond);
    }
}

/// <summary>A material that a request gives away.</summary>
public sealed class CMaterialItem : ProtocolRecord
{
    public uint m_nEquipID, m_nMaterial;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nEquipID);
        fields.Next(ref m_nMaterial);
    }
}

/// <summary>An amount that fills up by itself, such as stamina.</summary>
public sealed class CRestoreItem : ProtocolRecord
{
    public short m_nMin;
    public ushort m_nMax;
    public ulong m_i64Timestamp;

    public enum EItemIndex
    {
        ELifeItemIndex = 0,
        ENormalDiamondItemIndex = 1,
        ELargeDiamondItemIndex = 2,
        EAdGetLifeItemIndex = 3,
        EAdGetLuckyItemIndex = 4,
        EInvalidItemIndex = 5,
    }

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nMin);
        fields.Next(ref m_nMax);
        fields.Next(ref m_i64Timestamp);
    }
}

/// <summary>A moment, in seconds since 1970.</summary>
public sealed class CTimestampItem : ProtocolRecord
{
    public ulong m_i64Timestamp;

    /// <summary>
    /// CRespUserLoginPacket uses these numbers as positions in its list of timestamps, so they must
    /// match the order in which the entries arrive.
    /// </summary>
    public enum EItemIndex
    {
        ECurSrvItemIndex = 0,
        EHarvestItemIndex = 1,
        EInvalidItemIndex = 2,
    }

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_i64Timestamp);
    }
}
