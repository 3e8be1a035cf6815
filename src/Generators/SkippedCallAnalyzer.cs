using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Generators;

/// <summary>
/// Reports <c>listener?.Invoke(Start(area))</c>: when nobody listens, the area never starts. Arguments that only answer are left alone.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class SkippedCallAnalyzer : CodeAnalyzer
{
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Descriptors.SkippedCall];

    protected override void Register(AnalysisContext context) =>
        context.RegisterSyntaxNodeAction(CheckAccess, SyntaxKind.ConditionalAccessExpression);

    private static void CheckAccess(SyntaxNodeAnalysisContext context)
    {
        var access = (ConditionalAccessExpressionSyntax)context.Node;
        var arguments = access.WhenNotNull.DescendantNodes(IsCarriedOutHere).OfType<ArgumentSyntax>();
        var calls = arguments.SelectMany(static argument => argument.DescendantNodes(IsCarriedOutHere).OfType<InvocationExpressionSyntax>());
        var receiver = access.Expression.ToString();
        // What a call asks of the receiver itself could not happen without it.
        foreach (var call in calls.Distinct().Where(call => !call.ToString().StartsWith(receiver + ".", StringComparison.Ordinal)))
            if (context.SemanticModel.GetSymbolInfo(call, context.CancellationToken).Symbol is IMethodSymbol method && Acts(method))
                context.ReportDiagnostic(Diagnostic.Create(Descriptors.SkippedCall, call.GetLocation(), method.Name, receiver));
    }

    /// <summary>Functions that are handed on run later, if at all.</summary>
    private static bool IsCarriedOutHere(SyntaxNode node) => node is not AnonymousFunctionExpressionSyntax;

    /// <summary>Whether a method calls others for what they do, and not for what they return.</summary>
    private static bool Acts(IMethodSymbol method) =>
        method.DeclaringSyntaxReferences.Any(static reference => reference.GetSyntax().DescendantNodes(IsCarriedOutHere)
            .OfType<ExpressionStatementSyntax>().Any(static statement => statement.Expression is InvocationExpressionSyntax));
}
