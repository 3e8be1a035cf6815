/*
 * Visits each multiplication and first judges its shape, then asks the semantic model for the type
 * of the division, which is needed only for the few that pass.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Generators;

/// <summary>
/// Reports whole numbers that are divided before they are multiplied: of 3 / 4 * 8, nothing is left. <c>n / 10 * 10</c> rounds down, and
/// is meant.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RoundingAnalyzer : CodeAnalyzer
{
    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Descriptors.RoundedTooEarly];

    protected override void Register(AnalysisContext context) =>
        context.RegisterSyntaxNodeAction(CheckProduct, SyntaxKind.MultiplyExpression);

    private static void CheckProduct(SyntaxNodeAnalysisContext context)
    {
        var product = (BinaryExpressionSyntax)context.Node;
        // Products group from the left, so 3 / 4 * 8 has the division as its left side, while 3 *
        // 8 / 4 is no product at the top and gives 6. The second test lets a repeated divisor
        // through.
        if (product.Left is not BinaryExpressionSyntax { RawKind: (int)SyntaxKind.DivideExpression } quotient
            || quotient.Right.IsEquivalentTo(product.Right, topLevel: false))
            return;
        // The range spans the whole-number types from sbyte to ulong; float, double and decimal
        // lie outside it and keep their rest.
        if (context.SemanticModel.GetTypeInfo(quotient).Type is { SpecialType: >= SpecialType.System_SByte and <= SpecialType.System_UInt64 })
            context.ReportDiagnostic(Diagnostic.Create(Descriptors.RoundedTooEarly, quotient.GetLocation(), quotient));
    }
}
