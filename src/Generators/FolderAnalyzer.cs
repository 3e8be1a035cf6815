/*
 * Looks at calls and at references to members, and compares the folder of the using file with
 * those named on the member's class. Both registrations end in one check, which reads the mark,
 * splits its folder list and reports the first that matches.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Generators;

/// <summary>Reports code that uses a class marked [NotIn], in a folder that the mark forbids.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FolderAnalyzer : CodeAnalyzer
{
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Descriptors.ForbiddenHere];

    protected override void Register(AnalysisContext context)
    {
        context.RegisterOperationAction(static c => Check(c, ((IInvocationOperation)c.Operation).TargetMethod), OperationKind.Invocation);
        context.RegisterOperationAction(static c => Check(c, ((IMemberReferenceOperation)c.Operation).Member),
            OperationKind.PropertyReference, OperationKind.FieldReference, OperationKind.MethodReference, OperationKind.EventReference);
    }

    private static void Check(OperationAnalysisContext context, ISymbol member)
    {
        // The mark is found by its simple name, on the declaring class alone: one on a base class
        // does not count.
        var attribute = member.ContainingType?.GetAttributes().FirstOrDefault(static mark => mark.AttributeClass?.Name == "NotInAttribute");
        if (attribute?.ConstructorArguments is not { Length: 2 } arguments)
            return;
        var folders = ((string)arguments[0].Value!).Split(' ');
        var reason = arguments[1].Value;
        // Backslashes become slashes, so that one pattern fits the paths of every system.
        var path = context.Operation.Syntax.SyntaxTree.FilePath.Replace('\\', '/');
        // The slashes on both sides make whole folder names match: UI fits /src/UI/A.cs, but not
        // /src/UIKit/A.cs.
        if (folders.FirstOrDefault(folder => path.Contains($"/{folder}/")) is { } forbiddenFolder)
            context.ReportDiagnostic(Diagnostic.Create(Descriptors.ForbiddenHere, context.Operation.Syntax.GetLocation(),
                member.ContainingType!.Name, forbiddenFolder, reason));
    }
}
