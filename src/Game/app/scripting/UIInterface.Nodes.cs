namespace LuaInterfaces;

public static partial class UIInterface
{
    /// <summary>Whether a value from a script is null, or something of the scene that has been destroyed.</summary>
    public static bool IsNull(object? value) => value switch
    {
        SceneObject sceneObject => !sceneObject.Exists(),
        Component component => !component.Exists(),
        Transform transform => !transform.Exists(),
        _ => value is null,
    };
}
