using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Generators;

/// <summary>Writes a mediator for each controller marked [Window], and adds all windows of a project to its catalogue.</summary>
[Generator]
public sealed class WindowGenerator : IIncrementalGenerator
{
    /// <summary>The highest number that has a name in WindowID.</summary>
    private const int LastNamedId = 203;

    /// <param name="AttributeCode">The code of the attribute, with all its values.</param>
    /// <param name="BaseArguments">
    /// The arguments that its mediator gives to the base class; null when the class is a mediator itself.
    /// </param>
    private readonly record struct Window(int Id, string Namespace, string Class, string Mediator,
        string AttributeCode, string? BaseArguments, DiagnosticDescriptor? Fault, SourcePlace Place);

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
        var attribute = context.Attributes[0];
        // The arguments are missing or wrong. The compiler reports that by itself.
        if (attribute.ConstructorArguments is not { Length: 2 } arguments)
            return default;
        var id = arguments[0].Value as int? ?? 0;
        var view = arguments[1].Value as string;
        var isMediator = DerivesFrom(type, "WindowMediator");
        var fault = type.IsAbstract || type.IsGenericType || type.ContainingType is not null
            || (!isMediator && !DerivesFrom(type, "MediatorCtrlBase"))
            ? Descriptors.WindowUnfit
            : ViewFault(isMediator, view is not null);
        var name = isMediator
            ? type.Name
            : attribute.NamedArguments.FirstOrDefault(static a => a.Key == "Name").Value.Value as string ?? MediatorNameOf(type.Name);
        return new(id, type.ContainingNamespace.ToDisplayString(), type.Name, name, CodeOf(attribute),
            isMediator ? null : BaseArgumentsOf(type, view ?? ""), fault, SourcePlace.Of(type));
    }

    /// <summary>
    /// A controller needs a view in its attribute. A mediator gives its view to the base class, and must not name another one.
    /// </summary>
    private static DiagnosticDescriptor? ViewFault(bool isMediator, bool hasView) => (isMediator, hasView) switch
    {
        (true, true) => Descriptors.WindowWithTwoViews,
        (false, false) => Descriptors.WindowWithoutView,
        _ => null,
    };

    private static bool DerivesFrom(INamedTypeSymbol type, string name)
    {
        for (var above = type.BaseType; above is not null; above = above.BaseType)
            if (above.Name == name)
                return true;
        return false;
    }

    private static string MediatorNameOf(string controller)
    {
        foreach (var ending in new[] { "UICtrl", "Ctrl" })
            if (controller.EndsWith(ending))
                return controller.Substring(0, controller.Length - ending.Length) + "Mediator";
        return controller + "Mediator";
    }

    /// <summary>
    /// The arguments for the base class: the view, its folder, and the notifications, those of the controller's base classes first.
    /// </summary>
    private static string BaseArgumentsOf(INamedTypeSymbol type, string view)
    {
        var notifications = new List<string>();
        for (var current = type; current is not null; current = current.BaseType)
        {
            var listens = current.GetAttributes().FirstOrDefault(static mark => mark.AttributeClass?.Name == "ListensAttribute");
            if (listens is { ConstructorArguments: { Length: 1 } names })
                notifications.InsertRange(0, names[0].Values.Select(Literal));
        }

        var name = view.LastIndexOf('/') + 1;
        return string.Join(", ", new[] { Quoted(view.Substring(name)), Quoted(view.Substring(0, name)) }.Concat(notifications));
    }

    private static string CodeOf(AttributeData mark)
    {
        var arguments = string.Join(", ", mark.ConstructorArguments.Select(Literal));
        var properties = string.Join(", ", mark.NamedArguments.Select(static property => $"{property.Key} = {Literal(property.Value)}"));
        return $"new({arguments}) {{ {properties} }}";
    }

    private static string Literal(TypedConstant value) => value.Kind == TypedConstantKind.Enum
        ? $"({value.Type!.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat)}){value.Value}" : value.ToCSharpString();

    private static string Quoted(string text) => SymbolDisplay.FormatLiteral(text, quote: true);

    private static void Write(SourceProductionContext output, ImmutableArray<Window> windows, string project)
    {
        if (windows.IsEmpty)
            return;
        StringBuilder rows = new(), mediators = new();
        Dictionary<int, string> classesById = [];
        Dictionary<string, string> classesByMediator = [];
        var freeId = windows.Select(static w => w.Id).Append(LastNamedId).Max() + 1;
        foreach (var window in windows.Where(static w => w.Class is not null).OrderBy(static w => w.Id))
        {
            var fault = FaultOf(window);
            if (fault is not null)
            {
                output.ReportDiagnostic(fault);
                continue;
            }

            classesById[window.Id] = window.Class;
            classesByMediator[window.Mediator] = window.Class;
            var factory = $"static () => new global::{window.Namespace}.{window.Mediator}()";
            rows.AppendLine($"        global::Game.Ui.UIResourceDefine.Add({window.AttributeCode}, \"{window.Mediator}\", {factory});");
            if (window.BaseArguments is not null)
                mediators.AppendLine($$"""
                    namespace {{window.Namespace}}
                    {
                        /// <summary>Opens and closes <see cref="{{window.Class}}"/>.</summary>
                        public sealed class {{window.Mediator}}() : global::Game.Ui.MediatorBase({{window.BaseArguments}})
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

        Diagnostic? FaultOf(Window window)
        {
            var location = window.Place.Location;
            if (window.Fault is { } fault)
                return Diagnostic.Create(fault, location, window.Class);
            if (classesById.TryGetValue(window.Id, out var other))
                return Diagnostic.Create(Descriptors.WindowNumberTaken, location, window.Class, other, window.Id, freeId);
            if (classesByMediator.TryGetValue(window.Mediator, out other))
                return Diagnostic.Create(Descriptors.WindowNameTaken, location, window.Class, other, window.Mediator);
            return null;
        }
    }
}
