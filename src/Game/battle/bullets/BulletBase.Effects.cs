using System.Numerics;

namespace Game.Battle;

/// <summary>Flashes and sounds where a bullet begins and ends.</summary>
public partial class BulletBase
{
    private bool hasShownDeadEffect;
    private SceneObject? deadEffect;
    private BulletLine? bulletLine;

    /// <summary>Where the effect of its end plays.</summary>
    protected virtual Vector3 EndPosition => Transform.Position;

    /// <summary>Links this bullet with the one before, if the shooter has that ability.</summary>
    public void SetLastBullet(BulletBase? previousBullet)
    {
        if (previousBullet is { bInit: true } && previousBullet != this && previousBullet.Exists() && m_Entity?.m_EntityData.GetBulletLine() == true)
            bulletLine = new(this, previousBullet);
    }

    /// <summary>Plays the effect at the end of the bullet, once for each flight.</summary>
    /// <param name="scale">The size of the effect; 0 for its own.</param>
    public void ShowDeadEffect(float scale = 0, Action<SceneObject>? onLoaded = null)
    {
        if (hasShownDeadEffect)
            return;
        hasShownDeadEffect = true;
        if (m_Data is not { DeadEffectID: > 0 and var effectID } || GameLogic.PlayEffectOf(m_Entity, effectID, EndPosition) is not { } effect)
            return;
        deadEffect = effect;
        effect.Transform.Rotation = Quaternion.Identity;
        if (scale > 0)
            effect.Transform.LocalScale = new(scale);
        OnDeadEffect(effect);
        onLoaded?.Invoke(effect);
        if (effect.GetComponent<AutoDestroy>() is { } countdown)
            countdown.ReturnsToPool = true;
    }

    public void ClearDeadEffect()
    {
        GameLogic.EffectCache(deadEffect);
        deadEffect = null;
    }

    /// <summary>Called when the effect of the bullet's end plays. An explosion in that effect hits with the strength of the shot.</summary>
    protected virtual void OnDeadEffect(SceneObject effect)
    {
        if (m_Entity is null || mBulletTransmit is not { } shot)
            return;
        var area = effect.GetComponentInChildren<SkillAloneAttrGoodBase>(alsoInactive: true);
        area?.Init(m_Entity, shot.mSkillLevel, shot.mSkillType, shot.mHitratio);
    }

    protected virtual void PlayBulletSound() => PlaySound(m_Data?.CreateSoundID);

    /// <summary>Plays the flash at the muzzle, which stays where the bullet began.</summary>
    private void CreateBulletEffect()
    {
        if (m_Data?.FlashPath is not { } flash)
            return;
        var effect = GameLogic.Release.Effect.Take(m_BulletConf?.FlashPath ?? flash, GameNode.m_PoolParent, active: true);
        effect.Transform.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        effect.Transform.Position = Transform.Position;
        effect.Transform.Rotation = Transform.Rotation;
        effect.Transform.LocalScale = Vector3.One;
    }

    private void EndBulletLine()
    {
        bulletLine?.DeInit();
        bulletLine = null;
    }
}
