using System.Numerics;
using Engine.Models;
using Game.Core;

namespace Game.Battle;

/// <summary>The ring under the hero's target, and the marker at its health bar.</summary>
public sealed partial class HeroAttackControl
{
    [IdOf("Fx_fx")]
    private const int BlockEffect = 1300001;

    private const float SecondsBetweenBlocks = 0.5f;

    /// <summary>So long after a shot has grazed a stone, or has hit, the next one is expected to do the same.</summary>
    private const float MemorySeconds = 1.5f;

    /// <summary>A hero who stands and has lost so many shots in a row to stones needs to be told that he can walk.</summary>
    private const int ManyBlocks = 6;

    private SceneObject? targetRing;
    private SceneObject? healthBarMarker;
    private ClipPlayer? ringClips;

    /// <summary>The two looks of the ring.</summary>
    private SceneObject? clearRing, blockedRing;

    private bool isTargetBlocked;
    private float nextBlockTime;
    private int blocksInRow;

    /// <summary>When a stone beside the line to the target last stopped a shot, and when one last hit.</summary>
    private float lastGrazeTime = float.NegativeInfinity, lastHitTime = float.NegativeInfinity;

    /// <summary>Shots are wider than the line to the target: that can be free while a stone stops them all.</summary>
    private bool IsGrazing => BattleTime.Now - lastGrazeTime < MemorySeconds && BattleTime.Now - lastHitTime >= MemorySeconds;

    /// <summary>Whether the hero stands where stones stop all that he shoots.</summary>
    public bool IsShootingInVain => blocksInRow >= ManyBlocks;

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
        clearRing = targetRing.Find("clear");
        blockedRing = targetRing.Find("blocked");
        SetBlocked(isTargetBlocked);
        return targetRing;
    }

    /// <summary>Shows the markers at the target, if it can be hit.</summary>
    public void SetCurrentTarget()
    {
        if (CanHitTarget)
            CreateTarget();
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
        if (target != lastTarget)
        {
            lastTarget = target;
            if (TargetAni is { } clips && clips.Has("TargetShow"))
                clips.Play("TargetShow");
        }

        ShowRing(target, isBlocked: IsGrazing);
        TargetRed.SetActiveSelf(target.m_HPSlider.Exists());
        AttachMarker(TargetRed, target.m_HPSlider?.SceneObject);
    }

    /// <summary>Hides the markers if the target is gone or hidden. Under one behind a stone a pale ring stays.</summary>
    public void MissTargetImage()
    {
        if (Target is not { } target || target.GetIsDead() || !target.GetMeshShow() || !target.SceneObject.ActiveInHierarchy)
        {
            HideMarkers();
            return;
        }

        ShowRing(target, isBlocked: true);
        healthBarMarker.SetActiveSelf(false);
    }

    /// <summary>
    /// Shows and sounds where a wall has stopped a shot, if the target stands behind one: whoever hurts nobody for seconds has to see why.
    /// </summary>
    public void ShowBlockedShot(Vector3 position)
    {
        if (!IsBeforeTarget(position))
            return;
        lastGrazeTime = BattleTime.Now;
        if (!(isTargetBlocked || IsGrazing) || BattleTime.Now < nextBlockTime)
            return;
        nextBlockTime = BattleTime.Now + SecondsBetweenBlocks;
        blocksInRow++;
        GameLogic.PlayEffect(BlockEffect, position);
    }

    private void OnHit(EntityBase target, Vector3 position, HitBulletStruct? bullet)
    {
        blocksInRow = 0;
        if (target == Target && bullet is not null)
            lastHitTime = BattleTime.Now;
    }

    /// <summary>Whether a position lies on the way to the target, which is as wide as the target.</summary>
    private bool IsBeforeTarget(Vector3 position)
    {
        if (Target is not { } target)
            return false;
        var toTarget = (target.position - m_EntityHero.position) with { Y = 0 };
        var toPosition = (position - m_EntityHero.position) with { Y = 0 };
        var distance = toTarget.Length();
        var ahead = Vector3.Dot(toPosition, toTarget) / distance;
        var aside = Vector3.Cross(toPosition, toTarget).Length() / distance;
        return ahead > 0 && ahead < distance && aside < target.GetCollidersSize();
    }

    private void ShowRing(EntityBase target, bool isBlocked)
    {
        TargetImage.SetActiveSelf(true);
        AttachMarker(TargetImage, target.m_Body?.SceneObject);
        if (isTargetBlocked != isBlocked)
            SetBlocked(isBlocked);
    }

    private void SetBlocked(bool isBlocked)
    {
        isTargetBlocked = isBlocked;
        clearRing.SetActiveSelf(!isBlocked);
        blockedRing.SetActiveSelf(isBlocked);
    }

    private void HideMarkers()
    {
        if (isTargetBlocked)
            SetBlocked(false); // else shots that break later would still tell of a target behind a stone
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
