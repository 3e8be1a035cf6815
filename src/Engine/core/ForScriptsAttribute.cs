namespace Engine;

/// <summary>
/// Nothing in the game calls it: scripts or other programs do. Where a class has several of them, they stand in a file
/// of their own, Name.ForScripts.cs, and need no mark. A test looks after both.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Method | AttributeTargets.Property)]
public sealed class ForScriptsAttribute : Attribute;
