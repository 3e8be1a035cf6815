using System.Collections;
using Com.Base;
using Engine.Models;

namespace Components;

/// <summary>Makes an object one of those whose animations scripts play, and which are shown and hidden together.</summary>
public sealed class SceneObjectHelper : BaseComponent
{
    /// <summary>Seconds for which such an object shows.</summary>
    private const float ShownTime = 0.2f;

    private ClipPlayer? objAnimator;

    /// <summary>The clip that it plays; the object's own name unless its template says otherwise.</summary>
    public string aniName { get; set; } = "";

    /// <summary>Whether it shows from the start.</summary>
    public bool isAwakeActive { get; set; } = true;

    private static Dictionary<SceneObject, SceneObjectHelper> objList => Singletons.Get<Registry>().Objects;

    public static void AddObject(SceneObjectHelper obj) => objList[obj.SceneObject] = obj;

    /// <summary>The one on a collider's object, if there is one.</summary>
    public static SceneObjectHelper? GetSceneObj(Collider other) => objList.GetValueOrDefault(other.SceneObject);

    public static void PlayAllAnimotor()
    {
        foreach (var thing in objList.Values.ToList())
            thing.PlayAnimotor();
    }

    public static void SetAllActive(bool active)
    {
        foreach (var thing in objList.Values.ToList())
            thing.SetObjActive(active);
    }

    public void PlayAnimotor()
    {
        if (!objAnimator.Exists() || aniName.Length == 0)
            return;
        // One that plays already begins again.
        objAnimator.Stop();
        objAnimator.Play(aniName);
    }

    /// <summary>Shows or hides the object, which is hidden in any case a moment later.</summary>
    public void SetObjActive(bool active)
    {
        if (!SceneObject.Exists())
            return;
        SceneObject.SetActive(active);
        Routines.Run(Hide(), this);
    }

    protected override void Awake()
    {
        base.Awake();
        objAnimator = SceneObject.GetComponent<ClipPlayer>();
        if (aniName.Length == 0 && objAnimator is not null)
            aniName = SceneObject.Name;
        AddObject(this);
        SceneObject.SetActive(isAwakeActive);
    }

    protected override void OnDestroy()
    {
        objList.Remove(SceneObject);
        base.OnDestroy();
    }

    private IEnumerator Hide()
    {
        yield return ShownTime;
        SceneObject.SetActive(false);
    }

    private sealed class Registry
    {
        public Dictionary<SceneObject, SceneObjectHelper> Objects { get; } = [];
    }
}
