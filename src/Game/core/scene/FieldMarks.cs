namespace Qel;

/// <summary>Notes on fields for tools that show and edit them. The game itself does not look at them.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class FieldMark : Attribute;

/// <summary>Shows the field under another name.</summary>
public sealed class AliasName(string aliasName, bool displayDefault = false) : FieldMark
{
    [ForScripts]
    public string Name => aliasName;

    /// <summary>Whether its own name stands beside it.</summary>
    [ForScripts]
    public bool DisplayDefault => displayDefault;
}

/// <summary>The field is not shown.</summary>
public sealed class HiddenAttribute : FieldMark;

/// <summary>The field is shown, but not edited.</summary>
public sealed class ReadOnlyAttribute : FieldMark;

/// <summary>A box with a message before or after the field.</summary>
public sealed partial class InformationAttribute(string message, InformationAttribute.InformationType type, bool messageAfterProperty)
    : FieldMark
{
    public enum InformationType
    {
        Error,
        Info,
        None,
        Warning,
    }
}

/// <summary>A button that calls a method by its name.</summary>
public sealed class InspectorButtonAttribute(string methodName) : FieldMark
{
    public readonly string MethodName = methodName;
}
