using System.Numerics;

namespace Game.Battle;

/// <summary>What flies with a bullet: its trail, the elements of its shooter, and extra effects.</summary>
public partial class BulletBase
{
    private readonly List<SceneObject> trailEffects = [];
    private SceneObject? elementTrail;
    private SceneObject? elementHead;
    private SceneObject? pursuitTrail;

    /// <summary>Called when the ordinary trail appears (true) or disappears.</summary>
    public Action<bool>? OnTrailShowEvent;

    /// <summary>Hangs an effect on the bullet until it ends.</summary>
    public void AddTrail(SceneObject effect)
    {
        GameTools.SetParentNormal(effect, Transform);
        trailEffects.Add(effect);
    }

    public void TrailShow(bool show)
    {
        if (mTrailCtrl is null || mBulletTransmit is not { } shot || show == mTrailCtrl.bShow)
            return;
        mTrailCtrl.bShow = show;
        if (shot.GetThroughEnemy())
            OnThroughTrailShow(show);
        ShowElementTrail(show);
        ShowElementHead(show);
        var showsOrdinary = show && shot is { trailType: EElementType.eNone, headType: EElementType.eNone };
        mTrailCtrl.TrailShow(showsOrdinary);
        OnTrailShowEvent?.Invoke(showsOrdinary);
    }

    protected virtual TrailCtrl OnTrailCtrl(SceneObject? trail) => new(trail);

    /// <summary>Called when the trail of a bullet that flies through fighters appears or disappears.</summary>
    protected virtual void OnThroughTrailShow(bool show)
    {
    }

    /// <summary>The node on which the trail of an element hangs.</summary>
    protected virtual Transform GetTrailAttParent() => Transform;

    /// <summary>Shows the effect of the skill by which the bullet chases one enemy after the other, or the bullet itself again.</summary>
    protected void ShowArrow(bool show)
    {
        var isShown = pursuitTrail is not null;
        if (show == isShown)
            return;
        BulletModelShow(!show);
        if (!show)
        {
            GameLogic.EffectCache(pursuitTrail);
            pursuitTrail = null;
            return;
        }

        pursuitTrail = GameLogic.PlayEffectOf(m_Entity, GetPursuitEffectID(), Vector3.Zero);
        GameTools.SetParentNormal(pursuitTrail, GetTrailAttParent());
    }

    private void ShowElementTrail(bool show) =>
        ShowElement(ref elementTrail, show ? FindElementData(mBulletTransmit!.trailType)?.TrailPath : null, GetTrailAttParent());

    private void ShowElementHead(bool show) =>
        ShowElement(ref elementHead, show ? FindElementData(mBulletTransmit!.headType)?.HeadPath : null, Transform);

    private ElementDataClass? FindElementData(EElementType element)
    {
        var looksOfElements = m_Entity is { IsBaby: true } ? EntityData.BabyElementData : EntityData.ElementData;
        return looksOfElements.GetValueOrDefault(element);
    }

    private static int GetPursuitEffectID() => GameLogic.GetEntityDataArgs<int>(BoomerangBreezeSkill, "effectid");

    private void ShowElement(ref SceneObject? element, string? path, Transform parent)
    {
        if (element is not null)
            GameLogic.EffectCache(element);
        element = string.IsNullOrEmpty(path) ? null : GameLogic.Release.Effect.Take(path, parent, active: true);
        GameTools.SetParentNormal(element, parent);
        GameLogic.ShowSide(element, m_Entity);
    }

    private void CacheTrail()
    {
        foreach (var effect in trailEffects)
            GameLogic.EffectCache(effect);
        trailEffects.Clear();
    }
}
