namespace LuaInterfaces;

/// <summary>Where nodes are on the screen, in its units, and where lists stand.</summary>
public static partial class UIInterface
{
}
