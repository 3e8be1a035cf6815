namespace ClientLogic.Common.ConfigBase;

/// <summary>What a column of a table holds. The numbers stand in the table files.</summary>
public enum ConfigDataType
{
    NONE = 0,
    INT = 1,
    FLOAT = 2,
    BOOL = 3,
    BYTE = 4,
    FLOAT3 = 5,
    INT64 = 6,
    CONST = 7,
    UINT16 = 8,
    STRING = 10,
    ARRAYINT = 11,
    SET = 12,
    ARRAYBYTE = 13,
    ARRAYUINT16 = 14,
}
