using Microsoft.CodeAnalysis.Diagnostics;

namespace Generators;

/// <summary>Looks only at code that somebody has written, and at several files at once.</summary>
public abstract class CodeAnalyzer : DiagnosticAnalyzer
{
    public sealed override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        Register(context);
    }

    /// <summary>Says what is looked at.</summary>
    protected abstract void Register(AnalysisContext context);
}
