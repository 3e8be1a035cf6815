using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Generators;

/// <summary>Writes the methods of records and packet bodies that clear, copy, measure, read and write their [Wire] fields.</summary>
[Generator]
public sealed class WireGenerator : IIncrementalGenerator
{
    private readonly record struct Output(string Name, string Text, Fault? Fault);

    private readonly record struct Fault(DiagnosticDescriptor Descriptor, SourcePlace Place, string Name)
    {
        public static Fault Of(DiagnosticDescriptor descriptor, ISymbol symbol) => new(descriptor, SourcePlace.Of(symbol), symbol.Name);

        public void Report(SourceProductionContext output) => output.ReportDiagnostic(Diagnostic.Create(Descriptor, Place.Location, Name));
    }

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        foreach (var mark in new[] { "DataRecord", "PacketBody" })
        {
            var classes = context.SyntaxProvider.ForAttributeWithMetadataName($"ClientNet.Network.{mark}Attribute",
                static (_, _) => true, static (c, _) => Generate((INamedTypeSymbol)c.TargetSymbol, c.SemanticModel));
            context.RegisterSourceOutput(classes, static (output, record) =>
            {
                if (record.Fault is { } fault)
                    fault.Report(output);
                else
                    output.AddSource(record.Name, record.Text);
            });
        }

        var strays = context.SyntaxProvider.ForAttributeWithMetadataName("ClientNet.Network.WireAttribute",
            static (_, _) => true,
            static (c, _) => WireType.IsRecord(c.TargetSymbol.ContainingType)
                ? (Fault?)null
                : Fault.Of(Descriptors.WireWithoutRecord, c.TargetSymbol));
        context.RegisterSourceOutput(strays, static (output, fault) => fault?.Report(output));
    }

    private static Output Generate(INamedTypeSymbol type, SemanticModel model)
    {
        if (type.IsGenericType || type.ContainingType is not null || !type.DeclaringSyntaxReferences.All(IsPartial))
            return Reject(Descriptors.RecordNotPartial, type);

        var text = new WireCodeBuilder(type);
        SyntaxTree? file = null;
        foreach (var field in type.GetMembers().OfType<IFieldSymbol>())
        {
            if (!WireType.HasAttribute(field, "WireAttribute"))
                continue;
            var declaration = (VariableDeclaratorSyntax)field.DeclaringSyntaxReferences[0].GetSyntax();
            if (file is not null && file != declaration.SyntaxTree)
                return Reject(Descriptors.WireInTwoFiles, type);
            file = declaration.SyntaxTree;

            if (WireType.Width(field.Type) > 0)
            {
                var initial = declaration.Initializer?.Value;
                // A field may stand in another file of the partial class, which has a semantic model of its own.
                var clearedValue = initial is null
                    ? new Optional<object?>(null)
                    : model.Compilation.GetSemanticModel(file).GetConstantValue(initial);
                if (!clearedValue.HasValue)
                    return Reject(Descriptors.WireNotConstant, field);
                text.AddPlain(field, clearedValue.Value);
            }
            // A type that does not exist is accepted here: the compiler reports it by itself.
            else if (field.Type.TypeKind == TypeKind.Error || WireType.IsRecord(field.Type)
                || WireType.HasMethod(field.Type, "GetPacketSize"))
            {
                text.AddNested(field);
            }
            else
            {
                return Reject(Descriptors.WireTypeUnknown, field);
            }
        }

        return new(type.ToDisplayString() + ".Wire.g.cs", text.ToString(), Fault: null);
    }

    private static Output Reject(DiagnosticDescriptor descriptor, ISymbol symbol) => new(Name: "", Text: "", Fault.Of(descriptor, symbol));

    private static bool IsPartial(SyntaxReference part) =>
        ((TypeDeclarationSyntax)part.GetSyntax()).Modifiers.Any(SyntaxKind.PartialKeyword);
}
