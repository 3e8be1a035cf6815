using Com.Base;
using Engine.Models;

namespace Components;

/// <summary>Makes an object one of those whose animations scripts play, and which are shown and hidden together.</summary>
public sealed partial class SceneObjectHelper : BaseComponent
{
    private ClipPlayer? clipPlayer;

    /// <summary>The name of the clip to play. It is the name of the object, unless the template says otherwise.</summary>
    public string aniName { get; set; } = "";

    /// <summary>Whether it shows from the start.</summary>
    public bool isAwakeActive { get; set; } = true;

    private static Dictionary<SceneObject, SceneObjectHelper> Helpers => Singletons.Get<Registry>().Objects;

    public static void AddObject(SceneObjectHelper helper) => Helpers[helper.SceneObject] = helper;

    protected override void Awake()
    {
        base.Awake();
        clipPlayer = SceneObject.GetComponent<ClipPlayer>();
        if (aniName.Length == 0 && clipPlayer is not null)
            aniName = SceneObject.Name;
        AddObject(this);
        SceneObject.SetActive(isAwakeActive);
    }

    protected override void OnDestroy()
    {
        Helpers.Remove(SceneObject);
        base.OnDestroy();
    }

    private sealed class Registry
    {
        public Dictionary<SceneObject, SceneObjectHelper> Objects { get; } = [];
    }
}
