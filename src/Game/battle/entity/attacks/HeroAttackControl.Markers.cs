using System.Numerics;
using Engine.Models;
using Game.Core;

namespace Game.Battle;

/// <summary>The ring under the hero's target, and the red marker at its health bar.</summary>
public sealed partial class HeroAttackControl
{
    private SceneObject? targetRing;
    private SceneObject? healthBarMarker;
    private ClipPlayer? ringClips;

    /// <summary>Whether the markers may have been hidden, and have to be shown again at the next target.</summary>
    private bool mustShowMarkers;

    private bool CanHitTarget => Target is { } target && GameLogic.GetCanHit(m_EntityHero, target);

    public SceneObject? TargetImage => targetRing.Exists() ? targetRing : CreateTargetImage();

    public SceneObject? TargetRed
    {
        get
        {
            if (!healthBarMarker.Exists())
                healthBarMarker = MakeMarker("Game/UI/Target_Red", "TargetRed");
            return healthBarMarker;
        }
    }

    public ClipPlayer? TargetAni
    {
        get
        {
            if (!ringClips.Exists())
                ringClips = TargetImage?.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
            return ringClips;
        }
    }

    public SceneObject? CreateTargetImage()
    {
        targetRing = MakeMarker("Effect/Target", "Target");
        return targetRing;
    }

    /// <summary>Shows the markers at a target that can be hit. Otherwise they go, if the target is gone.</summary>
    public void SetCurrentTarget()
    {
        if (CanHitTarget)
            CreateTarget();
        else
            MissTargetImage();
    }

    public void CheckCurrentTarget()
    {
        if (!CanHitTarget)
            MissTargetImage();
    }

    /// <summary>Shows the markers at the target. The ring plays its clip when the target is a new one.</summary>
    public void CreateTarget()
    {
        if (Target is not { } target)
            return;
        var isNewTarget = target != lastTarget;
        if (isNewTarget)
        {
            lastTarget = target;
            if (TargetAni is { } clips && clips.Has("TargetShow"))
                clips.Play("TargetShow");
        }

        if (isNewTarget || mustShowMarkers)
        {
            mustShowMarkers = false;
            TargetImage.SetActiveSelf(true);
            TargetRed.SetActiveSelf(true);
        }

        AttachMarker(TargetImage, target.m_Body?.SceneObject);
        if (target.m_HPSlider.Exists())
            AttachMarker(TargetRed, target.m_HPSlider.SceneObject);
        else
            TargetRed.SetActiveSelf(false);
    }

    /// <summary>Hides the markers if the target is gone or hidden. At any other target they stay.</summary>
    public void MissTargetImage()
    {
        if (Target is not { } target || target.GetIsDead() || !target.GetMeshShow() || !target.SceneObject.ActiveInHierarchy)
            HideMarkers();
        mustShowMarkers = true;
    }

    private void HideMarkers()
    {
        targetRing.SetActiveSelf(false);
        healthBarMarker.SetActiveSelf(false);
    }

    private void DestroyMarkers()
    {
        targetRing?.Destroy();
        healthBarMarker?.Destroy();
        targetRing = null;
        healthBarMarker = null;
        ringClips = null;
    }

    private static void AttachMarker(SceneObject? marker, SceneObject? parent)
    {
        if (!marker.Exists() || !parent.Exists() || marker.Transform.Parent == parent.Transform)
            return;
        GameTools.SetParentNormal(marker, parent);
    }

    /// <summary>Makes a marker. It lies far outside the room until it is used.</summary>
    private static SceneObject MakeMarker(string path, string name)
    {
        var marker = Singletons.Get<Templates>().Make(path, GameNode.m_Root?.SceneObject);
        marker.Name = name;
        marker.Transform.LocalScale = Vector3.One;
        marker.Transform.LocalPosition = new(10000, 0, 0);
        marker.SetActive(false);
        return marker;
    }
}
