namespace LuaInterfaces;

/// <summary>What scripts do with the picture.</summary>
public static partial class BaseInterface
{
}
