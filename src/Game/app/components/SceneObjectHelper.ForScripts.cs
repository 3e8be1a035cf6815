using System.Collections;

namespace Components;

public sealed partial class SceneObjectHelper
{
    /// <summary>Seconds for which such an object shows.</summary>
    private const float ShownTime = 0.2f;

    /// <summary>The one on a collider's object, if there is one.</summary>
    public static SceneObjectHelper? GetSceneObj(Collider other) => Helpers.GetValueOrDefault(other.SceneObject);

    public static void PlayAllAnimotor()
    {
        foreach (var helper in Helpers.Values.ToList())
            helper.PlayAnimotor();
    }

    public static void SetAllActive(bool active)
    {
        foreach (var helper in Helpers.Values.ToList())
            helper.SetObjActive(active);
    }

    public void PlayAnimotor()
    {
        if (!clipPlayer.Exists() || aniName.Length == 0)
            return;
        // One that plays already begins again.
        clipPlayer.Stop();
        clipPlayer.Play(aniName);
    }

    /// <summary>Shows or hides the object, which is hidden in any case a moment later.</summary>
    public void SetObjActive(bool active)
    {
        if (!SceneObject.Exists())
            return;
        SceneObject.SetActive(active);
        Routines.Run(Hide(), this);
    }

    private IEnumerator Hide()
    {
        yield return ShownTime;
        SceneObject.SetActive(false);
    }
}
