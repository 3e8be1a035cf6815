namespace Engine;

/// <summary>The build refuses the class in these folders, and says what to do instead.</summary>
/// <param name="folders">Their paths, with spaces between them.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NotInAttribute(string folders, string instead) : Attribute
{
    [ForScripts]
    public string Folders => folders;

    [ForScripts]
    public string Instead => instead;
}
