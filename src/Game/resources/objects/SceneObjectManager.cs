using Common;

namespace Com.Res;

/// <summary>Makes objects from resources, and holds each resource as long as an object made from it lives.</summary>
public sealed class SceneObjectManager : SingletonComponent<SceneObjectManager>
{
    private readonly Dictionary<SceneObject, int> claimsByObject = [];

    /// <summary>Makes an object from a resource; null when the resource is not loaded, or makes no objects.</summary>
    public SceneObject? Creat(int id)
    {
        var claim = EngineObjectManager.Instance.GetEngineObject<ITemplate>(id, out var template);
        if (template is null)
        {
            // Something that makes no objects was claimed all the same.
            EngineObjectManager.Instance.ReturnEngineObject(ref claim);
            return null;
        }

        var sceneObject = template.Make(id.ToString(), active: true);
        claimsByObject.Add(sceneObject, claim);
        return sceneObject;
    }

    /// <param name="delay">Seconds for which the resource stays after the last object.</param>
    [ForScripts]
    public void Destroy(ref SceneObject? sceneObject, float delay)
    {
        if (sceneObject is null)
            return;
        if (claimsByObject.Remove(sceneObject, out var claim))
            EngineObjectManager.Instance.ReturnEngineObject(ref claim, delay);
        sceneObject.Destroy();
        sceneObject = null;
    }

    /// <summary>Gives back the resources of objects that were destroyed elsewhere.</summary>
    [ForScripts]
    public void ClearNoUse()
    {
        foreach (var gone in claimsByObject.Keys.Where(static sceneObject => !sceneObject.Exists()).ToArray())
            if (claimsByObject.Remove(gone, out var claim))
                EngineObjectManager.Instance.ReturnEngineObject(ref claim);
    }
}
