using System.Globalization;
using Game.Services;

namespace Game.Battle;

/// <summary>Something that a skill leaves in the room, and that acts there by itself for a while.</summary>
public abstract class SkillCreateBase : Component
{
    private Action<SkillCreateBase>? callback;
    private Sequence? expiry;

    protected EntityBase m_Entity { get; private set; } = null!;

    /// <summary>How many seconds it stays in the room.</summary>
    protected float time { get; set; }

    /// <param name="args">Numbers as the skill's row writes them.</param>
    public void Init(EntityBase entity, string[] args)
    {
        m_Entity = entity;
        OnInit([.. args.Select(static text => float.Parse(text, CultureInfo.InvariantCulture))]);
        if (time == 0)
            SdkManager.CrashReport("SkillCreateBase", $"Init {GetType().Name} time is 0");
        expiry = Tweens.After(time, () => callback?.Invoke(this));
    }

    /// <summary>Called when its time is over.</summary>
    public void SetTimeCallback(Action<SkillCreateBase>? callback) => this.callback = callback;

    /// <summary>Ends it, and gives it back to its pool.</summary>
    public void Deinit()
    {
        expiry?.Kill();
        expiry = null;
        OnDeinit();
        GameLogic.EffectCache(SceneObject);
    }

    protected abstract void OnInit(float[] args);

    protected virtual void OnDeinit()
    {
    }
}

/// <summary>A thunder cloud: now and then it strikes the enemy that is nearest to its maker.</summary>
public sealed class SkillCreate1003 : SkillCreateBase
{
    private const int LightningEffect = 10007015;

    private Sequence? cloudSequence;
    private float hitRatio, range;

    private Transform Cloud => field ??= SceneObject.Find("child/cloud")?.Transform ?? Transform;

    /// <summary>Arguments: seconds, seconds between two strikes, hit ratio, how far it reaches.</summary>
    protected override void OnInit(float[] args)
    {
        time = args[0];
        hitRatio = args[2];
        range = args[3];
        cloudSequence = Tweens.Every(args[1], OnStepUpdate);
    }

    protected override void OnDeinit()
    {
        cloudSequence?.Kill();
        cloudSequence = null;
    }

    private void OnStepUpdate()
    {
        if (!m_Entity.Exists() || GameLogic.Release.Entity.GetNearEntity(m_Entity, range, sameTeam: false) is not { } target)
            return;
        var data = m_Entity.m_EntityData;
        GameLogic.SendHit_Damage(data.GetDamageType(DamageKind.Skill), target, m_Entity,
            -(long)(hitRatio * data.GetAttackBase()));
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(LightningEffect) is null)
            SdkManager.CrashReport("SkillCreate1003", $"PlayEffect[{LightningEffect}] is null.");
        else
            GameLogic.PlayEffect(LightningEffect, Cloud.Position)?.GetComponent<LightingLineCtrl>()?.Init(Cloud, target);
    }
}

/// <summary>A device that sends a turning beam around itself.</summary>
public sealed class SkillCreate1012 : SkillCreateBase
{
    private const int BeamWeapon = 1056;

    private BulletBase? bullet;

    /// <summary>Arguments: seconds, length of the beam, hit ratio.</summary>
    protected override void OnInit(float[] args)
    {
        time = args[0];
        var position = (SceneObject.Find("child")?.Transform ?? Transform).Position;
        bullet = GameLogic.Release.Bullet.CreateBullet(m_Entity, BeamWeapon, position, angle: 0);
        (bullet as Bullet1056)?.InitData(args[1], args[2]);
    }

    protected override void OnDeinit()
    {
        bullet?.DeInit();
        bullet = null;
    }
}

/// <summary>A cloud that gives a buff to enemies that touch it.</summary>
public sealed class SkillCreate1022 : SkillCreateBase, IContacts
{
    private const int TouchBuff = 1031;

    public void OnContactEnter(Collider ownBody, Collider other)
    {
        if (other.SceneObject.Layer == LayerManager.Player
            && GameLogic.Release.Entity.GetEntityByChild(other.SceneObject) is { } entity
            && !GameLogic.IsSameTeam(entity, m_Entity))
            GameLogic.SendBuff(entity, m_Entity, TouchBuff);
    }

    public void OnContactExit(Collider ownBody, Collider other)
    {
    }

    protected override void OnInit(float[] args) => time = args[0];
}
