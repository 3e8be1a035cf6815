/*
 * Turns server answers into objects and back. ProtocolRecord calls Exchange for reading as well as
 * for writing, and Fields decides the direction, so the order of the Next calls is the wire
 * format. Most of the classes just hold data that callers pick up afterwards. CRespItemPacket also
 * hands itself to LocalSave once it has been read, and CRespFirstRewardInfo keeps its rewards as
 * JSON text that is parsed when asked for.
 */
using System.Text.Json;
using Game.Save;
using Game.Services;

namespace GameProtocol;

/// <summary>
/// How a request went. 0 and 1 mean success. Faults of the server are negative numbers, which are sent as 65,535 and less.
/// </summary>
public sealed class CCommonRespMsg : ProtocolRecord
{
    /// <summary>
    /// The negative constants do not equal the status as it is stored: -18 sits in the unsigned
    /// m_nStatusCode as 65,518.
    /// </summary>
    public const short
        MSG_RESPONSE_OK = 0,
        MSG_RESP_DATA_EXIST = 1,
        MSG_SELECT_DATA_FAILED = 2,
        MSG_EXPIRED_LOGIN_INFO = 5,
        MSG_USER_LOGIN_FAILED = 6,
        MSG_ARG_INVALID = 7,
        MSG_NOT_ENOUGH_CURRENCY = 8,
        MSG_NOT_ENOUGH_EXP_UPGRADE = 9,
        MSG_NOT_ENOUGH_MATERIAL = 10,
        MSG_NOT_ENOUGH_LIFE = 11,
        MSG_CLIENT_JSON_FORMAT_FAILED = 12,
        MSG_IAP_VERIFY_SERVER_UNAVAILABLE = 13,
        MSG_IAP_VERIFY_PRODUCT_ID_INVALID = 14,
        MSG_IAP_VERIFY_FAILED = 15,
        MSG_APP_VERSION_TOO_LOW = 16,
        MSG_IOS_IAP_JSON_PARSE_FAILED = 21000,
        MSG_IOS_IAP_RECEIPT_DATA_MALFORMED = 21002,
        MSG_IOS_IAP_RECEIPT_AUTHENTICATED_FAILED1 = 21003,
        MSG_IOS_IAP_SECRET_NOT_MATCH = 21004,
        MSG_IOS_IAP_RECEIPT_SERVER_UNAVAILABLE = 21005,
        MSG_IOS_IAP_RECEIPT_AUTHENTICATED_FAILED2 = 21010,
        MSG_FORMAT_ERROR = -1,
        MSG_REGEX_ERROR = -2,
        MSG_THREADING_DATABASE_FAILED = -3,
        MSG_STORE_RESULT_FAILED = -4,
        MSG_BAD_LEXICAL_EXCEPTION = -5,
        MSG_COLUMN_UNEXPECTED = -6,
        MSG_SQL_FETCH_FAILED = -7,
        MSG_SQL_QUERY_FAILED = -8,
        MSG_COMMIT_DATA_FAILED = -9,
        MSG_INTERNAL_ARG_FAILED = -10,
        MSG_WRONG_NUM_COL_FIELDS = -11,
        MSG_INSERT_DATA_FAILED = -12,
        MSG_UPDATE_DATA_FAILED = -13,
        MSG_DELETE_DATA_FAILED = -14,
        MSG_IAP_REQUEST_FAILED = -15,
        MSG_BASE64_ENCODE_FAILED = -16,
        MSG_INTERNAL_JSON_LOADS_FAILED = -17,
        MSG_PARSE_STRING_VALUE_FAILED = -18;

    /// <summary>
    /// Cast this to short before comparing it with a negative constant. A ushort and a short are
    /// both widened to int, so 65,528 and MSG_SQL_QUERY_FAILED (-8) differ, while (short)65528 is
    /// -8.
    /// </summary>
    public ushort m_nStatusCode;
    public string m_strInfo = "";

    public override ushort GetMsgType => MessageType.MSG_RESP_RETURN_MESSAGE;

    [ForScripts]
    public string dump() => $"MsgType: {GetMsgType}\r\nm_nStatusCode: {m_nStatusCode}";

    /// <summary>
    /// CRespItemPacket and CReqSyncGameSystemMask embed this record, so a change to these fields
    /// changes the layout of those messages too.
    /// </summary>
    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nStatusCode);
        fields.Next(ref m_strInfo);
    }
}

/// <summary>The announcements that were asked for.</summary>
public sealed class CRespMailList : ProtocolRecord
{
    /// <summary>
    /// Null and an empty list are both written as a count of 0, and reading replaces either with an
    /// array that is not null. The count has 16 bits, so more than 65,535 entries throw an
    /// OverflowException.
    /// </summary>
    public CMailInfo[]? mailList = [];

    public override ushort GetMsgType => MessageType.MSG_RESP_MAIL_LIST;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref mailList);
    }
}

/// <summary>All equipment of the player after a request. Reading it replaces the equipment that the device knew.</summary>
public sealed class CRespItemPacket : ProtocolRecord
{
    public CCommonRespMsg? m_commMsg = new();
    public CEquipmentItem[]? m_arrayEquipItems = [];

    /// <summary>
    /// The answer carries the same number as the request CReqItemPacket, so whoever reads a frame
    /// must know its direction to pick the class.
    /// </summary>
    public override ushort GetMsgType => MessageType.MSG_REQ_ITEM_PACKET;

    /// <summary>
    /// A message that is cut off raises EndOfStreamException, which is an IOException, so it ends
    /// here with a log entry and a crash report. The caller sees no exception, and the fields read
    /// before the break keep their new values. Exceptions of other kinds still reach the caller.
    /// </summary>
    public override void ReadFromStream(CustomBinaryReader reader)
    {
        try
        {
            base.ReadFromStream(reader);
        }
        catch (Exception e) when (e is IOException or ArgumentException)
        {
            Debug.LogError("!!!!!!!!!!!!!!!!!!!! resp equips error");
            SdkManager.CrashReport(nameof(CRespItemPacket), "ReadFromStream error");
            return;
        }

        // Reached only when the whole message was read, so half a list of equipment does not
        // replace the saved one.
        LocalSave.Instance.SetEquips(this);
    }

    protected override void Exchange(Fields fields)
    {
        // Reading puts a new object here, so a reference taken earlier goes stale. Writing needs a
        // value that is not null, because Next calls WriteToStream on it; the exclamation mark
        // merely quiets the compiler.
        fields.Next(ref m_commMsg!);
        fields.Next(ref m_arrayEquipItems);
    }
}

/// <summary>What the player has after buying gold.</summary>
public sealed class CRespDimaonToCoin : ProtocolRecord
{
    public uint m_nCoins, m_nDiamonds;

    public override ushort GetMsgType => MessageType.MSG_REQ_DIAMOND_TO_COIN;

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_nCoins);
        fields.Next(ref m_nDiamonds);
    }
}

/// <summary>What the player has after a purchase.</summary>
public sealed class CRespInAppPurchase : ProtocolRecord
{
    public string m_strIAPTransID = "";
    public uint m_nTotalCoins, m_nTotalDiamonds;
    public ushort m_nBattleRebornCount, m_nNormalDiamondItems, m_nLargeDiamondItems;
    public CEquipmentItem[]? m_arrEquipInfo = [];

    /// <summary>The product that this device wanted to buy. It is not sent.</summary>
    public string product_id = "";

    public override ushort GetMsgType => MessageType.MSG_REQ_APP_IN_PURCHASE;

    /// <summary>
    /// Since product_id is not listed, reading leaves it as the caller set it.
    /// </summary>
    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_strIAPTransID);
        fields.Next(ref m_nTotalCoins);
        fields.Next(ref m_nTotalDiamonds);
        fields.Next(ref m_nBattleRebornCount);
        fields.Next(ref m_nNormalDiamondItems);
        fields.Next(ref m_nLargeDiamondItems);
        fields.Next(ref m_arrEquipInfo);
    }
}

/// <summary>What the first purchase gives, as a JSON list of "type,id,count".</summary>
public sealed class CRespFirstRewardInfo : ProtocolRecord
{
    public string m_strProductId = "", m_strRewardinfo = "";

    public override ushort GetMsgType => MessageType.MSG_QUERY_FIRST_REWARD_INFO;

    /// <summary>
    /// Says that the text is a JSON list with at least one entry, not that the entries are usable:
    /// with a product ID set, ["x"] is valid here, yet GetList returns nothing for it.
    /// </summary>
    [ForScripts]
    public bool IsValid => m_strProductId.Length > 0 && RewardTexts is { Length: > 0 };

    /// <summary>
    /// Parses the text anew at each read. The result is null for an empty text, for broken JSON,
    /// for a list of something other than strings, such as [1,2,3], and for the JSON word null.
    /// </summary>
    private string?[]? RewardTexts
    {
        get
        {
            try
            {
                // An empty text is not valid JSON and would end in the catch with the same result;
                // the test spares the exception.
                return m_strRewardinfo.Length > 0 ? JsonSerializer.Deserialize<string?[]>(m_strRewardinfo) : null;
            }
            catch (JsonException)
            {
                return null;
            }
        }
    }

    /// <summary>
    /// Skips unusable entries instead of failing. For ["1,2,50","1,0,3"] the list gets one reward,
    /// with type 1, id 2 and count 50; the second entry is dropped because its id is 0.
    /// </summary>
    [ForScripts]
    public List<DropData> GetList()
    {
        var list = new List<DropData>();
        // IsValid has to be asked first: it guarantees that RewardTexts is not null, and it turns
        // a missing product ID into an empty list.
        foreach (var text in IsValid ? RewardTexts! : [])
            if (ReadReward(text) is { } reward)
                list.Add(reward);
        return list;
    }

    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_strProductId);
        fields.Next(ref m_strRewardinfo);
    }

    /// <summary>Null when one of the numbers is missing, wrong or 0.</summary>
    private static DropData? ReadReward(string? text)
    {
        // A part that is no number becomes 0, so the test for 0 below catches it as well. A null
        // text becomes an empty array, which does not match either.
        var numbers = Array.ConvertAll(text?.Split(',') ?? [], static part => int.TryParse(part, out var number) ? number : 0);
        // The pattern wants exactly three numbers, so "1,2" and "1,2,3,4" both give null.
        return numbers is [not 0 and var type, not 0 and var id, not 0 and var count] ? new((PropType)type, id, count) : null;
    }
}

/// <summary>The player as the server knows him.</summary>
public sealed partial class CRespUserLoginPacket : ProtocolRecord
{
    public CEquipmentItem[]? m_arrayEquipData = [];
    public CRestoreItem[]? m_arrayRestoreData = [];
    /// <summary>
    /// Read by position: CTimestampItem.EItemIndex says which moment stands where, so the order of
    /// the entries carries their meaning.
    /// </summary>
    public CTimestampItem[]? m_arrayTimestampData = [];
    public uint m_nTransID, m_nCoins, m_nDiamonds;
    public ushort m_nMaxLayer, m_nLayerBoxID, m_nLevel;
    public uint m_nExperince, m_nTreasureRandomCount;
    public ushort m_nBattleRebornCount;
    public string m_strUserAccessToken = "";
    public ulong m_nUserRawId;
    public ushort m_nExtraNormalDiamondItem, m_nExtraLargeDiamondItem;
    public long m_nGameSystemMask;

    public override ushort GetMsgType => MessageType.MSG_REQ_USER_LOGIN;

    /// <summary>
    /// Nothing on the wire names a field. Swapping two of the same width, such as m_nMaxLayer and
    /// m_nLevel, raises no error but mixes up their values; swapping different widths garbles what
    /// is read from there on.
    /// </summary>
    protected override void Exchange(Fields fields)
    {
        fields.Next(ref m_arrayEquipData);
        fields.Next(ref m_arrayRestoreData);
        fields.Next(ref m_arrayTimestampData);
        fields.Next(ref m_nTransID);
        fields.Next(ref m_nCoins);
        fields.Next(ref m_nDiamonds);
        fields.Next(ref m_nMaxLayer);
        fields.Next(ref m_nLayerBoxID);
        fields.Next(ref m_nLevel);
        fields.Next(ref m_nExperince);
        fields.Next(ref m_nTreasureRandomCount);
        fields.Next(ref m_nBattleRebornCount);
        fields.Next(ref m_strUserAccessToken);
        fields.Next(ref m_nUserRawId);
        fields.Next(ref m_nExtraNormalDiamondItem);
        fields.Next(ref m_nExtraLargeDiamondItem);
        fields.Next(ref m_nGameSystemMask);
    }
}
