using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Generators;

/// <summary>
/// Finds ids in code that have no row in their table. It checks each constant that is given to a parameter, a field or a property marked
/// [IdOf] or [TextId]. A member that passes its value on to one marked [IdOf] must be marked, too, so that its own values are checked.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class IdAnalyzer : CodeAnalyzer
{
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics =>
        [Descriptors.IdWithoutRow, Descriptors.IdOfOtherUse, Descriptors.IdUnmarked];

    protected override void Register(AnalysisContext context)
    {
        context.RegisterCompilationStartAction(static start =>
        {
            var tables = new IdTables(start.Options.AdditionalFiles);
            // Tests have rows of their own, and are not checked.
            if (tables[IdMark.Texts].Count == 0)
                return;
            start.RegisterOperationAction(
                c => Check(c, ((IArgumentOperation)c.Operation).Parameter, ((IArgumentOperation)c.Operation).Value),
                OperationKind.Argument);
            start.RegisterOperationAction(
                c => Check(c, (c.ContainingSymbol as IMethodSymbol)?.AssociatedSymbol, ((IReturnOperation)c.Operation).ReturnedValue),
                OperationKind.Return);
            start.RegisterOperationAction(c => Check(c, MemberOf(c.Operation), ((ISymbolInitializerOperation)c.Operation).Value),
                OperationKind.ParameterInitializer, OperationKind.FieldInitializer, OperationKind.PropertyInitializer);
            start.RegisterOperationAction(
                c => Check(c, MemberOf(((ISimpleAssignmentOperation)c.Operation).Target), ((ISimpleAssignmentOperation)c.Operation).Value),
                OperationKind.SimpleAssignment);
            start.RegisterOperationAction(c =>
            {
                if (c.Operation is IDeconstructionAssignmentOperation { Target: ITupleOperation targets, Value: var values }
                    && Unwrap(values) is ITupleOperation { Elements: var sources })
                    for (var i = 0; i < sources.Length; i++)
                        Check(c, MemberOf(targets.Elements[i]), sources[i]);
            }, OperationKind.DeconstructionAssignment);

            void Check(OperationAnalysisContext analysis, ISymbol? target, IOperation? value)
            {
                if (IdMark.Of(target) is not { Table: not IdMark.AnyTable } mark)
                    return;
                foreach (var id in ValuesOf(value))
                    if (id.ConstantValue.Value?.ToString() is { Length: > 0 } text)
                        CheckRow(analysis, mark, id, text);
                    else if (MemberOf(id) is { } giver && mark.Table != IdMark.Texts && IdMark.Of(giver) is null && IdMark.CanMark(giver))
                        analysis.ReportDiagnostic(Diagnostic.Create(Descriptors.IdUnmarked, giver.Locations[0], giver.Name, mark.Table));
            }

            void CheckRow(OperationAnalysisContext analysis, IdMark mark, IOperation id, string text)
            {
                // 0 and below stand for none.
                if (text[0] == '-' || text == "0")
                    return;
                if (!tables[mark.Table].TryGetValue(text, out var use))
                    analysis.ReportDiagnostic(Diagnostic.Create(Descriptors.IdWithoutRow, id.Syntax.GetLocation(), mark.Table, text));
                else if (mark.Use is not null && mark.Use != use)
                    analysis.ReportDiagnostic(Diagnostic.Create(Descriptors.IdOfOtherUse,
                        id.Syntax.GetLocation(), mark.Table, text, use, mark.Use));
            }
        });
    }

    /// <summary>The parameter, field or property that an operation reads or sets.</summary>
    private static ISymbol? MemberOf(IOperation operation) => operation switch
    {
        IParameterReferenceOperation parameter => parameter.Parameter,
        IFieldReferenceOperation field => field.Field,
        IPropertyReferenceOperation property => property.Property,
        IParameterInitializerOperation parameter => parameter.Parameter,
        IFieldInitializerOperation field => field.InitializedFields[0],
        IPropertyInitializerOperation property => property.InitializedProperties[0],
        _ => null,
    };

    private static IOperation Unwrap(IOperation value) => value is IConversionOperation conversion ? Unwrap(conversion.Operand) : value;

    /// <summary>
    /// All values that an operation can have: each arm of a choice, each element of a list, and the default of a call that reads a row.
    /// </summary>
    private static IEnumerable<IOperation> ValuesOf(IOperation? value) => value switch
    {
        null => [],
        { ConstantValue.HasValue: true } => [value],
        IConversionOperation conversion => ValuesOf(conversion.Operand),
        IConditionalOperation choice => ValuesOf(choice.WhenTrue).Concat(ValuesOf(choice.WhenFalse)),
        ICoalesceOperation choice => ValuesOf(choice.Value).Concat(ValuesOf(choice.WhenNull)),
        ISwitchExpressionOperation choice => choice.Arms.SelectMany(arm => ValuesOf(arm.Value)),
        IArrayCreationOperation list => ValuesOf(list.Initializer),
        IArrayInitializerOperation list => list.ElementValues.SelectMany(ValuesOf),
        // Tuples hold other numbers, too. Only the parts with these names are ids.
        ITupleOperation { Type: INamedTypeSymbol { TupleElements: var names } } tuple =>
            tuple.Elements.Where((_, index) => names[index].Name is "Id" or "Character" or "Weapon").SelectMany(ValuesOf),
        ICollectionExpressionOperation list => list.Elements.SelectMany(ValuesOf),
        IInvocationOperation call =>
            call.Arguments.Where(static argument => argument.Parameter?.Name is "define_val" or "defaultValue" or "defaultWeapon")
                .SelectMany(argument => ValuesOf(argument.Value)),
        ILocalReferenceOperation { Local: { IsForEach: false, DeclaringSyntaxReferences: { Length: > 0 } places } } =>
            value.SemanticModel?.GetOperation(places[0].GetSyntax()) is IVariableDeclaratorOperation { Initializer.Value: var first }
                ? ValuesOf(first)
                : [],
        _ => [value],
    };
}

/// <summary>The table that [IdOf] or [TextId] names for a parameter, a field or a property.</summary>
internal sealed record IdMark(string Table, string? Use)
{
    /// <summary>Stands for any table, where only the users of a member know which one.</summary>
    public const string AnyTable = "any";

    /// <summary>The file with the ids of all texts. Those of the other languages have the same ids.</summary>
    public const string Texts = "EN";

    public static IdMark? Of(ISymbol? symbol)
    {
        foreach (var mark in symbol?.GetAttributes() ?? [])
            if (mark.AttributeClass?.Name == "IdOfAttribute" && mark.ConstructorArguments[0].Value is string table)
                return new(table, mark.NamedArguments.FirstOrDefault(static argument => argument.Key == "Use").Value.Value as string);
            else if (mark.AttributeClass?.Name == "TextIdAttribute")
                return new(Texts, Use: null);
        // A record takes its fields from the parameters.
        return symbol is IPropertySymbol { ContainingType.IsRecord: true }
            ? Of(symbol.ContainingType.InstanceConstructors.SelectMany(static constructor => constructor.Parameters)
                .FirstOrDefault(parameter => parameter.Name == symbol.Name)) : null;
    }

    /// <summary>Whether a member can be marked. Rows and cells cannot: the build of the tables checks their ids.</summary>
    public static bool CanMark(ISymbol symbol) => symbol.Locations.FirstOrDefault()?.IsInSource == true && !IsFloat(symbol)
        && symbol.ContainingSymbol is not IMethodSymbol { MethodKind: MethodKind.AnonymousFunction }
        && symbol.ContainingType is not ({ IsTupleType: true } or { Name: "DBCKeyValue" })
        && symbol.ContainingType?.GetAttributes().Any(static mark => mark.AttributeClass?.Name == "TableRowAttribute") != true;

    private static bool IsFloat(ISymbol symbol) =>
        (symbol as IParameterSymbol)?.Type.SpecialType == SpecialType.System_Single
            || (symbol as IFieldSymbol)?.Type.SpecialType == SpecialType.System_Single;
}

/// <summary>The ids of all tables. Each has the text of the cell after it, which says what the row is for.</summary>
internal sealed class IdTables(ImmutableArray<AdditionalText> files)
{
    private readonly ConcurrentDictionary<string, Dictionary<string, string>> rowsByTable = new();

    public Dictionary<string, string> this[string table] => rowsByTable.GetOrAdd(table, Read);

    private Dictionary<string, string> Read(string table)
    {
        var rows = new Dictionary<string, string>();
        foreach (var file in files)
            if (Path.GetFileNameWithoutExtension(file.Path) == table)
                foreach (var line in file.GetText()?.Lines ?? Enumerable.Empty<Microsoft.CodeAnalysis.Text.TextLine>())
                {
                    var cells = line.ToString().Split('\t');
                    // Line breaks are written as \n. The build, which copies the lists, has turned that into /n as if it were a path.
                    rows[cells[0].Replace("/n", "\n")] = cells.Length > 1 ? cells[1] : "";
                }

        return rows;
    }
}
