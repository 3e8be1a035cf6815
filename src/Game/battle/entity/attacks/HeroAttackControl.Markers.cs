using System.Numerics;
using Engine.Models;
using Game.Core;

namespace Game.Battle;

/// <summary>The ring under the hero's target, and the sign at its health.</summary>
public sealed partial class HeroAttackControl
{
    private SceneObject? m_TargetImageP, m_TargetRedP;
    private ClipPlayer? _TargetAni;
    private bool showTarget = true;

    public SceneObject? TargetImage => m_TargetImageP.Exists() ? m_TargetImageP : CreateTargetImage();

    public SceneObject? TargetRed => m_TargetRedP.Exists() ? m_TargetRedP : m_TargetRedP = Marker("Game/UI/Target_Red", "TargetRed");

    public ClipPlayer? TargetAni => _TargetAni.Exists() ? _TargetAni : _TargetAni = TargetImage?.GetComponentInChildren<ClipPlayer>(alsoInactive: true);

    public SceneObject? CreateTargetImage() => m_TargetImageP = Marker("Effect/Target", "Target");

    /// <summary>Marks the target if it can be hit.</summary>
    public void SetCurrentTarget()
    {
        if (Target is { } target && GameLogic.GetCanHit(m_EntityHero, target))
            CreateTarget();
        else
            MissTargetImage();
    }

    public void CheckCurrentTarget()
    {
        if (Target is not { } target || !GameLogic.GetCanHit(m_EntityHero, target))
            MissTargetImage();
    }

    public void CreateTarget()
    {
        if (Target is not { } target)
            return;
        if (!showTarget || target != m_LastTarget)
        {
            showTarget = true;
            if (target != m_LastTarget)
            {
                m_LastTarget = target;
                if (TargetAni is { } clips && clips.Has("TargetShow"))
                    clips.Play("TargetShow");
            }

            TargetImage.SetActiveSelf(true);
            TargetRed.SetActiveSelf(true);
        }

        Hang(TargetImage, target.m_Body?.SceneObject);
        if (target.m_HPSlider.Exists())
            Hang(TargetRed, target.m_HPSlider.SceneObject);
        else
            TargetRed.SetActiveSelf(false);
    }

    public void MissTargetImage()
    {
        if (Target is not { } target || target.GetIsDead() || !target.SceneObject.ActiveInHierarchy)
            HideMarkers();
        showTarget = false;
    }

    private void HideMarkers()
    {
        m_TargetImageP.SetActiveSelf(false);
        m_TargetRedP.SetActiveSelf(false);
    }

    private void DestroyMarkers()
    {
        m_TargetImageP?.Destroy();
        m_TargetRedP?.Destroy();
        (m_TargetImageP, m_TargetRedP, _TargetAni) = (null, null, null);
    }

    private static void Hang(SceneObject? marker, SceneObject? below)
    {
        if (!marker.Exists() || !below.Exists() || marker.Transform.Parent == below.Transform)
            return;
        GameTools.SetParentNormal(marker, below);
    }

    /// <summary>A marker far outside the room, until it is used.</summary>
    private static SceneObject Marker(string path, string name)
    {
        var marker = Singletons.Get<Templates>().Make(path, GameNode.m_Root?.SceneObject);
        marker.Name = name;
        (marker.Transform.LocalScale, marker.Transform.LocalPosition) = (Vector3.One, new(10000, 0, 0));
        marker.SetActive(false);
        return marker;
    }
}
