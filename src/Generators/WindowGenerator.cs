using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Generators;

/// <summary>Writes the mediator of each controller marked [Window], and what the project's catalogue says of all windows.</summary>
[Generator]
public sealed class WindowGenerator : IIncrementalGenerator
{
    /// <summary>Up to here the numbers have names.</summary>
    private const int LastNamed = 203;

    /// <param name="Mark">The attribute as it is written, with all its values.</param>
    /// <param name="Base">What its mediator hands to the base; null when the class is a mediator itself.</param>
    private readonly record struct Window(int Id, string Namespace, string Class, string Mediator,
        string Mark, string? Base, DiagnosticDescriptor? Fault, SourcePlace Place);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var windows = context.SyntaxProvider.ForAttributeWithMetadataName("Game.Ui.WindowAttribute",
            static (_, _) => true, static (c, _) => WindowOf(c)).Collect();
        var project = context.CompilationProvider.Select(static (c, _) => c.AssemblyName ?? "Unnamed");
        context.RegisterSourceOutput(windows.Combine(project), static (output, found) => Write(output, found.Left, found.Right));
    }

    private static Window WindowOf(GeneratorAttributeSyntaxContext context)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        var mark = context.Attributes[0];
        // The compiler itself tells what it does not know.
        if (mark.ConstructorArguments is not { Length: 2 } words)
            return default;
        var id = words[0].Value as int? ?? 0;
        var view = words[1].Value as string;
        var isMediator = IsBelow(type, "WindowMediator");
        var fault = type.IsAbstract || type.IsGenericType || type.ContainingType is not null
            || !isMediator && !IsBelow(type, "MediatorCtrlBase")
            ? Advice.WindowUnfit
            : isMediator == view is null ? null : isMediator ? Advice.WindowWithTwoViews : Advice.WindowWithoutView;
        var name = isMediator
            ? type.Name
            : mark.NamedArguments.FirstOrDefault(static a => a.Key == "Name").Value.Value as string ?? NameOf(type.Name);
        return new(id, type.ContainingNamespace.ToDisplayString(), type.Name, name, Written(mark),
            isMediator ? null : BaseOf(type, view ?? ""), fault, SourcePlace.Of(type));
    }

    private static bool IsBelow(INamedTypeSymbol type, string name)
    {
        for (var above = type.BaseType; above is not null; above = above.BaseType)
            if (above.Name == name)
                return true;
        return false;
    }

    private static string NameOf(string controller) =>
        (controller.EndsWith("UICtrl")
            ? controller.Substring(0, controller.Length - 6)
            : controller.EndsWith("Ctrl") ? controller.Substring(0, controller.Length - 4) : controller)
            + "Mediator";

    /// <summary>The view, its folder and the news, those of the bases first.</summary>
    private static string BaseOf(INamedTypeSymbol type, string view)
    {
        var news = new List<string>();
        for (var at = type; at is not null; at = at.BaseType)
            if (at.GetAttributes()
                .FirstOrDefault(static a => a.AttributeClass?.Name == "ListensAttribute") is { ConstructorArguments: { Length: 1 } names })
                news.InsertRange(0, names[0].Values.Select(Literal));
        var name = view.LastIndexOf('/') + 1;
        return string.Join(", ", new[] { Quoted(view.Substring(name)), Quoted(view.Substring(0, name)) }.Concat(news));
    }

    private static string Written(AttributeData mark) =>
        $"new({string.Join(", ", mark.ConstructorArguments.Select(Literal))}) {{ {string.Join(", ", mark.NamedArguments.Select(static a => $"{a.Key} = {Literal(a.Value)}"))} }}";

    private static string Literal(TypedConstant value) => value.Kind == TypedConstantKind.Enum
        ? $"({value.Type!.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat)}){value.Value}" : value.ToCSharpString();

    private static string Quoted(string text) => SymbolDisplay.FormatLiteral(text, quote: true);

    private static void Write(SourceProductionContext output, ImmutableArray<Window> windows, string project)
    {
        if (windows.IsEmpty)
            return;
        StringBuilder rows = new(), mediators = new();
        Dictionary<int, string> numbers = [];
        Dictionary<string, string> names = [];
        var free = windows.Select(static w => w.Id).Append(LastNamed).Max() + 1;
        foreach (var window in windows.Where(static w => w.Class is not null).OrderBy(static w => w.Id))
        {
            var fault = window.Fault is { } unfit ? Diagnostic.Create(unfit, window.Place.Location, window.Class)
                : numbers.TryGetValue(window.Id, out var other)
                    ? Diagnostic.Create(Advice.WindowNumberTaken, window.Place.Location, window.Class, other, window.Id, free)
                : names.TryGetValue(window.Mediator, out other)
                    ? Diagnostic.Create(Advice.WindowNameTaken, window.Place.Location, window.Class, other, window.Mediator)
                    : null;
            if (fault is not null)
            {
                output.ReportDiagnostic(fault);
                continue;
            }

            numbers[window.Id] = names[window.Mediator] = window.Class;
            rows.AppendLine(
                $"        global::Game.Ui.UIResourceDefine.Add({window.Mark}, \"{window.Mediator}\", static () => new global::{window.Namespace}.{window.Mediator}());");
            if (window.Base is not null)
                mediators.AppendLine($$"""
                    namespace {{window.Namespace}}
                    {
                        /// <summary>Opens and closes <see cref="{{window.Class}}"/>.</summary>
                        public sealed class {{window.Mediator}}() : global::Game.Ui.MediatorBase({{window.Base}})
                        {
                            public const string NAME = "{{window.Mediator}}";
                        }
                    }
                    """);
        }

        output.AddSource("Windows.g.cs", $$"""
            // <auto-generated/>
            #nullable enable
            namespace {{project}}
            {
                static partial class Catalogue
                {
                    static partial void AddWindows()
                    {
            {{rows}}        }
                }
            }
            {{mediators}}
            """);
    }
}
