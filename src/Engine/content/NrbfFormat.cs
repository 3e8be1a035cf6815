namespace Engine;

/// <summary>What a part of an [MS-NRBF] stream holds, by the byte with which it begins.</summary>
internal enum NrbfRecord : byte
{
    Header = 0,

    /// <summary>An object of a class that was described before.</summary>
    KnownClass = 1,

    SystemClass = 4,
    Class = 5,
    Text = 6,
    Array = 7,
    BoxedValue = 8,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    FewNulls = 13,
    ManyNulls = 14,
    ValueArray = 15,
    ObjectArray = 16,
    TextArray = 17,
}

/// <summary>How a stream describes the type of a member or of array elements.</summary>
internal enum NrbfKind : byte
{
    Value = 0,
    Text = 1,
    Object = 2,
    SystemClass = 3,
    Class = 4,
    ObjectArray = 5,
    TextArray = 6,
    ValueArray = 7,
}

/// <summary>The plain types whose values stand in a stream themselves.</summary>
internal enum NrbfPrimitive : byte
{
    None = 0,
    Boolean = 1,
    Byte = 2,
    Char = 3,
    Decimal = 5,
    Double = 6,
    Int16 = 7,
    Int32 = 8,
    Int64 = 9,
    SByte = 10,
    Single = 11,
    TimeSpan = 12,
    DateTime = 13,
    UInt16 = 14,
    UInt32 = 15,
    UInt64 = 16,
}
