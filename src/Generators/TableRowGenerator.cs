using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Generators;

/// <summary>
/// Writes the method by which a class marked [TableRow] reads its row. Each public field is the column of its name, and its initial value
/// stands for an empty cell. The first field is the key of the row.
/// </summary>
[Generator]
public sealed class TableRowGenerator : IIncrementalGenerator
{
    /// <param name="ReadCode">The statements that read the columns, each on a line of its own.</param>
    /// <param name="UnreadableName">The first column that no cell can hold; empty when there is none.</param>
    private readonly record struct Row(string Namespace, string Name, string Table, bool IsValid, string Key,
        string KeyType, string ReadCode, SourcePlace Place, SourcePlace UnreadablePlace, string UnreadableName);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var rows = context.SyntaxProvider.ForAttributeWithMetadataName("TableTool.TableRowAttribute",
            static (_, _) => true, static (c, _) => RowOf(c));
        context.RegisterSourceOutput(rows, Write);
    }

    private static Row RowOf(GeneratorAttributeSyntaxContext context)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        var isPartial = ((ClassDeclarationSyntax)context.TargetNode).Modifiers.Any(SyntaxKind.PartialKeyword);
        var table = context.Attributes[0].ConstructorArguments[0].Values.FirstOrDefault().Value as string ?? type.Name;
        var columns = type.GetMembers().OfType<IFieldSymbol>()
            .Where(static field => field is { DeclaredAccessibility: Accessibility.Public, IsStatic: false }).ToImmutableArray();

        var reads = new StringBuilder();
        IFieldSymbol? unreadable = null;
        foreach (var column in columns)
        {
            if (GetterOf(column) is not { } getter)
                unreadable ??= column;
            else
                reads.AppendLine($"        {column.Name} = row.{getter};");
        }

        var key = columns.FirstOrDefault();
        var keyType = key?.Type.SpecialType switch { SpecialType.System_Int32 => "int", SpecialType.System_String => "string", _ => "" };
        return new(
            type.ContainingNamespace.ToDisplayString(), type.Name, table,
            isPartial && !type.IsGenericType && type.ContainingType is null && keyType != "",
            key?.Name ?? "", keyType, reads.ToString(), SourcePlace.Of(type),
            unreadable is null ? default : SourcePlace.Of(unreadable), unreadable?.Name ?? "");
    }

    /// <summary>The call that reads a column; null when no cell can hold its type.</summary>
    private static string? GetterOf(IFieldSymbol column)
    {
        var attributes = column.GetAttributes();
        var columnAttribute = attributes.FirstOrDefault(static mark => mark.AttributeClass?.Name == "ColumnAttribute");
        var name = columnAttribute?.ConstructorArguments[0].Value ?? column.Name;
        var hasEntries = attributes.Any(static mark => mark.AttributeClass?.Name == "EntriesAttribute");
        if (attributes.FirstOrDefault(static mark => mark.AttributeClass?.Name == "NumberedAttribute") is not { } numbered)
            return CellGetter(column.Type, $"\"{name}\"", column.Name, hasEntries);
        var firstNumber = numbered.ConstructorArguments[0].Value;
        var lastNumber = numbered.ConstructorArguments[1].Value;
        return column.Type is IArrayTypeSymbol cells && CellGetter(cells.ElementType, "name", "-1", hasEntries) is { } getter
            ? $"GetColumns(\"{name}\", {firstNumber}, {lastNumber}, name => row.{getter})" : null;
    }

    /// <summary>The call that reads one cell. It gets its arguments as code.</summary>
    private static string? CellGetter(ITypeSymbol cell, string nameCode, string emptyValueCode, bool hasEntries) =>
        cell.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat) switch
        {
            "int" or "long" => $"GetInt({nameCode}, (int){emptyValueCode})",
            "float" => $"GetFloat({nameCode}, {emptyValueCode})",
            "bool" => $"GetBool({nameCode}, {emptyValueCode})",
            "byte" => $"GetByte({nameCode}, {emptyValueCode})",
            "string" => $"GetString({nameCode})",
            "int[]" => hasEntries ? $"GetDBCIntValueList({nameCode})" : $"GetNumbers({nameCode})",
            "float[]" => $"GetFloats({nameCode})",
            "string[]" => $"GetTexts({nameCode})",
            "DBCKeyValue[]" => $"GetDBCList({nameCode})",
            _ => null,
        };

    private static void Write(SourceProductionContext output, Row row)
    {
        if (!row.IsValid)
            output.ReportDiagnostic(Diagnostic.Create(Descriptors.RowNotPartial, row.Place.Location, row.Name));
        else if (row.UnreadableName != "")
            output.ReportDiagnostic(Diagnostic.Create(Descriptors.ColumnTypeUnknown, row.UnreadablePlace.Location, row.UnreadableName));
        else
            output.AddSource($"{row.Namespace}.{row.Name}.Row.g.cs", $$"""
                // <auto-generated/>
                #nullable enable
                namespace {{row.Namespace}};
                partial class {{row.Name}} : global::TableTool.LocalBean<{{row.KeyType}}>, global::TableTool.ITableRow
                {
                    static string global::TableTool.ITableRow.Table => "{{row.Table}}";
                    protected internal override {{row.KeyType}} RowKey => {{row.Key}}{{(row.KeyType == "string" ? "!" : "")}};
                    protected internal override void Read(global::ClientLogic.Common.ConfigBase.RowData row)
                    {
                {{row.ReadCode}}        OnRead(row);
                    }
                    /// <summary>Makes what the game derives from the cells, once they are read.</summary>
                    partial void OnRead(global::ClientLogic.Common.ConfigBase.RowData row);
                }
                """);
    }
}
