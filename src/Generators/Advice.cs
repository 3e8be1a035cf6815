using Microsoft.CodeAnalysis;

namespace Generators;

/// <summary>The compile errors of the generators: what is wrong and what to write instead.</summary>
internal static class Advice
{
    public static readonly DiagnosticDescriptor FamilyNotPartial = Error("MIREL001", "'{0}' is marked [Family]: write 'public abstract partial class {0}', not nested and not generic");
    public static readonly DiagnosticDescriptor FamilyNameTaken = Error("MIREL002", "The family of '{0}' has two classes named '{1}': give one of them another name");

    private static DiagnosticDescriptor Error(string id, string text) => new(id, text, text, "Mirel", DiagnosticSeverity.Error, true);
}
