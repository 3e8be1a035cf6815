namespace LuaInterfaces;

/// <summary>Small steps on nodes: showing them, hanging them elsewhere, laying them out. What is missing is passed over.</summary>
public static partial class UIInterface
{
    public static bool IsNull(object? value) => value switch
    {
        SceneObject go => !go.Exists(),
        Component component => !component.Exists(),
        Transform transform => !transform.Exists(),
        _ => value is null,
    };
}
