using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Generators;

/// <summary>Writes the method that fills fields marked [View] from the nodes of a view, for each class that has such fields.</summary>
[Generator]
public sealed class ViewGenerator : IIncrementalGenerator
{
    /// <summary>A field or a property that is marked [View].</summary>
    /// <param name="Access">The access that the method for its class needs.</param>
    /// <param name="Statement">The code that fills it; null when no view can.</param>
    /// <param name="Fault">What is wrong with it; null for nothing.</param>
    private readonly record struct Member(string Namespace, string Class, string Access,
        string? Statement, string Name, DiagnosticDescriptor? Fault, SourcePlace Place);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var members = context.SyntaxProvider.ForAttributeWithMetadataName("Engine.Ui.ViewAttribute",
            static (_, _) => true, static (c, _) => MemberOf(c));
        context.RegisterSourceOutput(members.Collect(), static (output, found) => Write(output, found));
    }

    private static Member MemberOf(GeneratorAttributeSyntaxContext context)
    {
        var symbol = context.TargetSymbol;
        var type = symbol.ContainingType;
        var fieldType = (symbol as IFieldSymbol)?.Type ?? ((IPropertySymbol)symbol).Type;
        var location = SourcePlace.Of(symbol);
        var component = type.BaseType;
        while (component is not null && component.ToDisplayString() != "Engine.Component")
            component = component.BaseType;
        var isPartial = type.DeclaringSyntaxReferences.All(r =>
            r.GetSyntax() is ClassDeclarationSyntax c && c.Modifiers.Any(SyntaxKind.PartialKeyword));
        if (component is null || !isPartial || type.ContainingType is not null)
            return new(Namespace: "", type.Name, Access: "", Statement: null, symbol.Name, Descriptors.ViewClassUnfit, location);

        var statement = symbol.IsStatic || symbol is IFieldSymbol { IsReadOnly: true } or IPropertySymbol { SetMethod: null }
            ? null
            : StatementFor(fieldType, symbol.Name, IsOptional(context));
        var name = type.TypeParameters.Length == 0
            ? type.Name
            : $"{type.Name}<{string.Join(", ", type.TypeParameters.Select(p => p.Name))}>";
        // An override must repeat "protected internal" in projects that can see the engine's internal members.
        var access = component.ContainingAssembly.Equals(type.ContainingAssembly, SymbolEqualityComparer.Default)
            || component.ContainingAssembly.GivesAccessTo(type.ContainingAssembly) ? "protected internal" : "protected";
        return new(type.ContainingNamespace.ToDisplayString(), name, access, statement,
            symbol.Name, statement is null ? Descriptors.ViewFieldUnfit : null, location);
    }

    private static bool IsOptional(GeneratorAttributeSyntaxContext context) =>
        context.Attributes[0].NamedArguments.Any(a => a.Key == "Optional" && a.Value.Value is true);

    private static string? StatementFor(ITypeSymbol fieldType, string name, bool isOptional)
    {
        var optionalArgument = isOptional ? ", optional: true" : "";
        var element = fieldType switch
        {
            IArrayTypeSymbol array => array.ElementType,
            INamedTypeSymbol { Name: "List", TypeArguments.Length: 1 } list => list.TypeArguments[0],
            _ => null,
        };
        if (element is not null)
        {
            var toArray = fieldType is IArrayTypeSymbol ? ".ToArray()" : "";
            return element.IsReferenceType ? $"{name} = view.Nodes<{FullName(element)}>(\"{name}\"{optionalArgument}){toArray};" : null;
        }

        if (fieldType.SpecialType == SpecialType.System_String
            || (fieldType.IsValueType && fieldType.AllInterfaces.Any(i => i.Name == "IParsable")))
            return $"{name} = view.Value(\"{name}\", {name});";
        return fieldType.IsReferenceType ? $"{name} = view.Node<{FullName(fieldType)}>(\"{name}\"{optionalArgument});" : null;
    }

    private static string FullName(ITypeSymbol type) =>
        type.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    private static void Write(SourceProductionContext output, ImmutableArray<Member> members)
    {
        foreach (var member in members.Where(m => m.Fault is not null))
            output.ReportDiagnostic(Diagnostic.Create(member.Fault!, member.Place.Location, member.Name, member.Class));
        foreach (var type in members.Where(m => m.Fault is null).GroupBy(m => (m.Namespace, m.Class, m.Access)))
        {
            var lines = new StringBuilder();
            foreach (var member in type)
                lines.AppendLine($"        {member.Statement}");
            var fileName = type.Key.Class.Replace('<', '_').Replace('>', '_').Replace(", ", "_");
            output.AddSource($"{type.Key.Namespace}.{fileName}.View.g.cs", $$"""
                // <auto-generated/>
                #nullable enable
                namespace {{type.Key.Namespace}};
                partial class {{type.Key.Class}}
                {
                    {{type.Key.Access}} override void BindView(global::Engine.Ui.ViewScope view)
                    {
                        base.BindView(view);
                {{lines}}    }
                }
                """);
        }
    }
}
