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
/// Finds ids written in code whose table has no such row: wherever a constant meets a parameter, a field or a property marked
/// [IdOf] or [TextId]. Whatever hands its value on to an [IdOf] must be marked too, and so no id gets lost on its way.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class IdAnalyzer : DiagnosticAnalyzer
{
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Advice.IdWithoutRow, Advice.IdForElse, Advice.IdUnmarked];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            var tables = new IdTables(start.Options.AdditionalFiles);
            // Tests bring rows of their own.
            if (tables[IdMark.Texts].Count == 0)
                return;
            start.RegisterOperationAction(
                c => Check(c, ((IArgumentOperation)c.Operation).Parameter, ((IArgumentOperation)c.Operation).Value),
                OperationKind.Argument);
            start.RegisterOperationAction(
                c => Check(c, (c.ContainingSymbol as IMethodSymbol)?.AssociatedSymbol, ((IReturnOperation)c.Operation).ReturnedValue),
                OperationKind.Return);
            start.RegisterOperationAction(c => Check(c, Target(c.Operation), ((ISymbolInitializerOperation)c.Operation).Value),
                OperationKind.ParameterInitializer, OperationKind.FieldInitializer, OperationKind.PropertyInitializer);
            start.RegisterOperationAction(
                c => Check(c, Target(((ISimpleAssignmentOperation)c.Operation).Target), ((ISimpleAssignmentOperation)c.Operation).Value),
                OperationKind.SimpleAssignment);
            start.RegisterOperationAction(c =>
            {
                if (c.Operation is IDeconstructionAssignmentOperation { Target: ITupleOperation targets, Value: var values }
                    && Plain(values) is ITupleOperation { Elements: var given })
                    for (var i = 0; i < given.Length; i++)
                        Check(c, Target(targets.Elements[i]), given[i]);
            }, OperationKind.DeconstructionAssignment);

            void Check(OperationAnalysisContext found, ISymbol? target, IOperation? value)
            {
                if (IdMark.Of(target) is not { Table: not IdMark.Any } mark)
                    return;
                foreach (var id in Sources(value))
                    if (id.ConstantValue.Value?.ToString() is { Length: > 0 } text)
                        CheckRow(found, mark, id, text);
                    else if (Target(id) is { } giver && mark.Table != IdMark.Texts && IdMark.Of(giver) is null && IdMark.CanHave(giver))
                        found.ReportDiagnostic(Diagnostic.Create(Advice.IdUnmarked, giver.Locations[0], giver.Name, mark.Table));
            }

            void CheckRow(OperationAnalysisContext found, IdMark mark, IOperation id, string text)
            {
                // 0 and below stand for none.
                if (text[0] == '-' || text == "0")
                    return;
                if (!tables[mark.Table].TryGetValue(text, out var use))
                    found.ReportDiagnostic(Diagnostic.Create(Advice.IdWithoutRow, id.Syntax.GetLocation(), mark.Table, text));
                else if (mark.Use is not null && mark.Use != use)
                    found.ReportDiagnostic(Diagnostic.Create(Advice.IdForElse, id.Syntax.GetLocation(), mark.Table, text, use, mark.Use));
            }
        });
    }

    /// <summary>The parameter, field or property that an operation reads or fills.</summary>
    private static ISymbol? Target(IOperation operation) => operation switch
    {
        IParameterReferenceOperation parameter => parameter.Parameter,
        IFieldReferenceOperation field => field.Field,
        IPropertyReferenceOperation property => property.Property,
        IParameterInitializerOperation parameter => parameter.Parameter,
        IFieldInitializerOperation field => field.InitializedFields[0],
        IPropertyInitializerOperation property => property.InitializedProperties[0],
        _ => null,
    };

    private static IOperation Plain(IOperation value) => value is IConversionOperation conversion ? Plain(conversion.Operand) : value;

    /// <summary>
    /// Everything that the value may be: each arm of a choice, each element of a list, what a row's argument is when the row lacks it.
    /// </summary>
    private static IEnumerable<IOperation> Sources(IOperation? value) => value switch
    {
        null => [],
        { ConstantValue.HasValue: true } => [value],
        IConversionOperation conversion => Sources(conversion.Operand),
        IConditionalOperation choice => Sources(choice.WhenTrue).Concat(Sources(choice.WhenFalse)),
        ICoalesceOperation choice => Sources(choice.Value).Concat(Sources(choice.WhenNull)),
        ISwitchExpressionOperation choice => choice.Arms.SelectMany(arm => Sources(arm.Value)),
        IArrayCreationOperation list => Sources(list.Initializer),
        IArrayInitializerOperation list => list.ElementValues.SelectMany(Sources),
        ITupleOperation { Type: INamedTypeSymbol { TupleElements: var names } } tuple =>
            tuple.Elements.Where((_, index) => names[index].Name is "Id" or "Character" or "Weapon" or "Otherwise").SelectMany(Sources),
        ICollectionExpressionOperation list => list.Elements.SelectMany(Sources),
        IInvocationOperation call =>
            call.Arguments.Where(static argument => argument.Parameter?.Name is "define_val" or "otherwise")
                .SelectMany(argument => Sources(argument.Value)),
        ILocalReferenceOperation { Local: { IsForEach: false, DeclaringSyntaxReferences: { Length: > 0 } places } } =>
            value.SemanticModel?.GetOperation(places[0].GetSyntax()) is IVariableDeclaratorOperation { Initializer.Value: var first }
                ? Sources(first)
                : [],
        _ => [value],
    };
}

/// <summary>What [IdOf] or [TextId] says of a parameter, a field or a property.</summary>
internal sealed record IdMark(string Table, string? Use)
{
    // Whose table only its users know; the file of all texts, for other languages have the same ids.
    public const string Any = "any", Texts = "EN";

    public static IdMark? Of(ISymbol? symbol)
    {
        foreach (var mark in symbol?.GetAttributes() ?? [])
            if (mark.AttributeClass?.Name == "IdOfAttribute" && mark.ConstructorArguments[0].Value is string table)
                return new(table, mark.NamedArguments.FirstOrDefault(static more => more.Key == "Use").Value.Value as string);
            else if (mark.AttributeClass?.Name == "TextIdAttribute")
                return new(Texts, null);
        // A record takes its fields from the parameters.
        return symbol is IPropertySymbol { ContainingType.IsRecord: true }
            ? Of(symbol.ContainingType.InstanceConstructors.SelectMany(static made => made.Parameters)
                .FirstOrDefault(given => given.Name == symbol.Name)) : null;
    }

    /// <summary>Whether the mark would say something: not on rows and cells, for which the build of the tables has rules.</summary>
    public static bool CanHave(ISymbol symbol) => symbol.Locations.FirstOrDefault()?.IsInSource == true && !IsFraction(symbol)
        && symbol.ContainingSymbol is not IMethodSymbol { MethodKind: MethodKind.AnonymousFunction }
        && symbol.ContainingType is not ({ IsTupleType: true } or { Name: "DBCKeyValue" })
        && symbol.ContainingType?.GetAttributes().Any(static mark => mark.AttributeClass?.Name == "TableRowAttribute") != true;

    private static bool IsFraction(ISymbol symbol) =>
        (symbol as IParameterSymbol)?.Type.SpecialType == SpecialType.System_Single
            || (symbol as IFieldSymbol)?.Type.SpecialType == SpecialType.System_Single;
}

/// <summary>The ids of all tables, each with the cell behind it.</summary>
internal sealed class IdTables(ImmutableArray<AdditionalText> files)
{
    private readonly ConcurrentDictionary<string, Dictionary<string, string>> read = new();

    public Dictionary<string, string> this[string table] => read.GetOrAdd(table, Read);

    private Dictionary<string, string> Read(string table)
    {
        var rows = new Dictionary<string, string>();
        foreach (var file in files)
            if (Path.GetFileNameWithoutExtension(file.Path) == table)
                foreach (var line in file.GetText()?.Lines ?? Enumerable.Empty<Microsoft.CodeAnalysis.Text.TextLine>())
                {
                    var cells = line.ToString().Split('\t');
                    // A line break is written \n, which the build of the lists takes for a path.
                    rows[cells[0].Replace("/n", "\n")] = cells.Length > 1 ? cells[1] : "";
                }

        return rows;
    }
}
