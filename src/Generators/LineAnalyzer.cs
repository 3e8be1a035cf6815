using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Generators;

/// <summary>Reports two habits that make code hard to read: several assignments in one statement, and prefixes of private names.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LineAnalyzer : CodeAnalyzer
{
    private static readonly Regex variableNamePattern = new("^[a-z][A-Za-z0-9]*$");
    private static readonly Regex memberNamePattern = new("^[A-Z][A-Za-z0-9_]*$");
    private static readonly Regex prefixPattern = new("^m[A-Z]");

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Descriptors.PackedStatement, Descriptors.PrivateName];

    protected override void Register(AnalysisContext context)
    {
        context.RegisterSyntaxNodeAction(CheckStatement, SyntaxKind.ExpressionStatement);
        context.RegisterSymbolAction(CheckName, SymbolKind.Field, SymbolKind.Method, SymbolKind.Property);
    }

    /// <summary>Reports assignments of tuples, unless a value reads what another part of the statement writes, as in a swap.</summary>
    private static void CheckStatement(SyntaxNodeAnalysisContext context)
    {
        if (((ExpressionStatementSyntax)context.Node).Expression is not AssignmentExpressionSyntax assignment)
            return;
        if (assignment is { Left: TupleExpressionSyntax or DeclarationExpressionSyntax, Right: TupleExpressionSyntax values }
            && !IdentifiersIn(assignment.Left).Overlaps(IdentifiersIn(values)))
            context.ReportDiagnostic(Diagnostic.Create(Descriptors.PackedStatement, assignment.GetLocation()));
    }

    private static HashSet<string> IdentifiersIn(SyntaxNode node) =>
        [.. node.DescendantNodes().OfType<IdentifierNameSyntax>().Select(static name => name.Identifier.Text)];

    /// <summary>
    /// Reports private names with a prefix. Members with attributes are left out, since views, files or scripts know their names.
    /// </summary>
    private static void CheckName(SymbolAnalysisContext context)
    {
        var member = context.Symbol;
        if (member.DeclaredAccessibility != Accessibility.Private || !member.CanBeReferencedByName || member.IsImplicitlyDeclared)
            return;
        var isNamedElsewhere = member.GetAttributes().Length > 0 || member.ContainingType.GetAttributes().Length > 0
            || member.Locations[0].SourceTree?.FilePath.EndsWith(".ForScripts.cs", StringComparison.Ordinal) == true;
        if (isNamedElsewhere)
            return;
        var isVariable = member is IFieldSymbol { IsConst: false };
        var isPlain = isVariable
            ? variableNamePattern.IsMatch(member.Name) && !prefixPattern.IsMatch(member.Name)
            : memberNamePattern.IsMatch(member.Name);
        if (isPlain)
            return;
        var example = isVariable ? "likeThis" : "LikeThis";
        context.ReportDiagnostic(Diagnostic.Create(Descriptors.PrivateName, member.Locations[0], member.Name, example));
    }
}
