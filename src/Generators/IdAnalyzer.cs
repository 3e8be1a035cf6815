using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Generators;

/// <summary>Finds ids written in code whose table has no such row: wherever a constant meets a parameter or a field marked [IdOf] or [TextId].</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class IdAnalyzer : DiagnosticAnalyzer
{
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Advice.IdWithoutRow];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(static start =>
        {
            var tables = new ConcurrentDictionary<string, HashSet<string>>();
            var files = start.Options.AdditionalFiles.Where(file => file.Path.Contains("content")).ToImmutableArray();
            if (files.IsEmpty)
                return;
            start.RegisterOperationAction(c => Check(c, ((IArgumentOperation)c.Operation).Parameter, ((IArgumentOperation)c.Operation).Value), OperationKind.Argument);
            start.RegisterOperationAction(c => Check(c, ((IFieldInitializerOperation)c.Operation).InitializedFields[0], ((IFieldInitializerOperation)c.Operation).Value), OperationKind.FieldInitializer);

            void Check(OperationAnalysisContext found, ISymbol? target, IOperation value)
            {
                if (target?.GetAttributes().Select(TableOf).FirstOrDefault(name => name is not null) is not { } table)
                    return;
                foreach (var id in Constants(value))
                    if (id.ConstantValue.Value?.ToString() is { Length: > 0 } text && text[0] != '-' && text != "0"
                        && !tables.GetOrAdd(table, name => Read(files, name)).Contains(text))
                        found.ReportDiagnostic(Diagnostic.Create(Advice.IdWithoutRow, id.Syntax.GetLocation(), table, text));
            }
        });
    }

    private static string? TableOf(AttributeData mark) => mark.AttributeClass?.Name switch
    {
        "IdOfAttribute" => mark.ConstructorArguments[0].Value as string,
        "TextIdAttribute" => "texts",
        _ => null,
    };

    /// <summary>Everything constant that the value may be: each arm of a choice, each element of a list.</summary>
    private static IEnumerable<IOperation> Constants(IOperation? value) => value switch
    {
        null => [],
        { ConstantValue.HasValue: true } => [value],
        IConversionOperation conversion => Constants(conversion.Operand),
        IConditionalOperation choice => Constants(choice.WhenTrue).Concat(Constants(choice.WhenFalse)),
        ICoalesceOperation choice => Constants(choice.Value).Concat(Constants(choice.WhenNull)),
        ISwitchExpressionOperation choice => choice.Arms.SelectMany(arm => Constants(arm.Value)),
        IArrayCreationOperation list => Constants(list.Initializer),
        IArrayInitializerOperation list => list.ElementValues.SelectMany(Constants),
        ICollectionExpressionOperation list => list.Elements.SelectMany(Constants),
        _ => [],
    };

    /// <summary>The first cell of each line of a table's file, or of the files in its folder.</summary>
    private static HashSet<string> Read(ImmutableArray<AdditionalText> files, string table) =>
    [
        .. files.Where(file => Path.GetFileNameWithoutExtension(file.Path) == table || Path.GetFileName(Path.GetDirectoryName(file.Path)) == table)
            .SelectMany(file => file.GetText()?.Lines.Select(line => line.ToString().Split('\t')[0].Replace("\\n", "\n")) ?? []),
    ];
}
