using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Generators;

/// <summary>What the wire generator wants to know about the type of a field.</summary>
internal static class WireType
{
    public static bool Has(ISymbol symbol, string attribute) => symbol.GetAttributes().Any(a => a.AttributeClass?.Name == attribute);

    public static bool IsBody(ITypeSymbol type) => Line(type).Any(t => Has(t, "PacketBodyAttribute"));

    public static bool IsRecord(ITypeSymbol type) => IsBody(type) || Line(type).Any(t => Has(t, "DataRecordAttribute"));

    public static bool Finds(ITypeSymbol type, string method) => Line(type).Any(t => t.GetMembers(method).Length > 0);

    /// <summary>The bytes of a plain value, 0 for all else.</summary>
    public static int Width(ITypeSymbol type) => ((type as INamedTypeSymbol)?.EnumUnderlyingType ?? type).SpecialType switch
    {
        SpecialType.System_Boolean or SpecialType.System_Byte or SpecialType.System_SByte => 1,
        SpecialType.System_Int16 or SpecialType.System_UInt16 => 2,
        SpecialType.System_Int32 or SpecialType.System_UInt32 or SpecialType.System_Single => 4,
        SpecialType.System_Int64 or SpecialType.System_UInt64 => 8,
        _ => 0,
    };

    private static IEnumerable<ITypeSymbol> Line(ITypeSymbol type)
    {
        for (var t = type; t is not null; t = t.BaseType)
            yield return t;
    }
}
