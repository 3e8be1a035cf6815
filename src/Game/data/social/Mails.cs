namespace ClientLogic.Data;

/// <summary>An item that comes with a mail.</summary>
[DataRecord]
public sealed partial class MailItemInfo
{
    [Wire] public readonly DItem Item = new();

    [ForScripts]
    public bool IsValid() => Item.IsValid();
}

/// <summary>One mail.</summary>
[DataRecord]
public sealed partial class DMailInfo
{
    /// <summary>The <see cref="OperateType"/> of a letter with the gift for a payment.</summary>
    public const byte PaidGift = 2;

    private const int ReadFlag = 0;
    private const int TakenFlag = 3;

    [Wire] public long MailID = -1;
    [Wire] public long SenderID = -1;
    [Wire] public readonly CustomArrayByte SenderName = new(101);
    [Wire] public long ReceiverID = -1;
    [Wire] public byte MailType = byte.MaxValue;
    [Wire] public uint SendTime = uint.MaxValue;
    [Wire] public uint ValidTime = uint.MaxValue;
    [Wire] public ushort TemplateID = ushort.MaxValue;
    [Wire] public readonly CustomBitArray MailFlag = new(8);
    [Wire] public readonly FixedString<byte> Title = new(33);
    [Wire] public readonly FixedString<ushort> MailMsg = new(513); // body text
    [Wire] public readonly CustomArray<MailItemInfo> MailItemList = new(5);
    [Wire] public readonly CArray<byte> MoneyType = new(10, defaultVal: 0); // currency id of each attached amount
    [Wire] public readonly CArray<int> MoneyValue = new(10, defaultVal: 0); // 0 or less: nothing
    [Wire] public byte OperateType = byte.MaxValue; // PaidGift, or nothing
    [Wire] public readonly CustomArrayValue<long> ArgList = new(3);
    [Wire] public uint Exp; // attached experience

    /// <summary>Whether the player has opened it.</summary>
    public bool IsRead
    {
        get => MailFlag[ReadFlag];
        set => MailFlag[ReadFlag] = value;
    }

    /// <summary>Whether the player has taken what came with it.</summary>
    public bool IsTaken
    {
        get => MailFlag[TakenFlag];
        set => MailFlag[TakenFlag] = value;
    }

    [ForScripts]
    public bool IsValid() => MailID != -1 && ReceiverID != -1;

    public string GetTitle() => Title.GetString();

    public string GetMailMsg() => MailMsg.GetString();

    [ForScripts]
    public MailItemInfo? GetMailItemInfo(uint index) => index < MailItemList.GetSize() ? MailItemList[(int)index] : null;
}
