using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Generators;

/// <summary>Answers questions of the wire generator about the type of a field.</summary>
internal static class WireType
{
    public static bool HasAttribute(ISymbol symbol, string attribute) =>
        symbol.GetAttributes().Any(mark => mark.AttributeClass?.Name == attribute);

    public static bool IsPacketBody(ITypeSymbol type) =>
        SelfAndBases(type).Any(static ancestor => HasAttribute(ancestor, "PacketBodyAttribute"));

    public static bool IsRecord(ITypeSymbol type) =>
        IsPacketBody(type) || SelfAndBases(type).Any(static ancestor => HasAttribute(ancestor, "DataRecordAttribute"));

    public static bool HasMethod(ITypeSymbol type, string method) =>
        SelfAndBases(type).Any(ancestor => ancestor.GetMembers(method).Length > 0);

    /// <summary>The number of bytes of a plain value; 0 for all other types.</summary>
    public static int Width(ITypeSymbol type) => ((type as INamedTypeSymbol)?.EnumUnderlyingType ?? type).SpecialType switch
    {
        SpecialType.System_Boolean or SpecialType.System_Byte or SpecialType.System_SByte => 1,
        SpecialType.System_Int16 or SpecialType.System_UInt16 => 2,
        SpecialType.System_Int32 or SpecialType.System_UInt32 or SpecialType.System_Single => 4,
        SpecialType.System_Int64 or SpecialType.System_UInt64 => 8,
        _ => 0,
    };

    private static IEnumerable<ITypeSymbol> SelfAndBases(ITypeSymbol type)
    {
        for (var ancestor = type; ancestor is not null; ancestor = ancestor.BaseType)
            yield return ancestor;
    }
}
