namespace Game.Battle;

/// <summary>
/// A knight of the hedge. It stops shots and whoever runs into it, as long as the shield that all knights of a hedge share holds,
/// and strikes back at those who shoot. The skill that calls knights says which shield that is, how strong it is, and where they look.
/// </summary>
public sealed class AI1838 : WordedScript
{
    private const int ComeEffect = 3500212, LeaveEffect = 3500213, CrackEffect = 3500209;

    // The effects of the shield lie side by side: whole, three stages of damage, broken.
    private const int WholeEffect = 3500204, BrokenEffect = 3500208;
    private const int CounterWeapon = 6329;
    private const int NoDamage = 0, NoBuff = 0;
    private const float AttackRange = 5, FallDelaySeconds = 0.5f;
    private const string ShieldIDKey = "ShieldKey", ShieldLeftKey = "ShieldValue",
        MaxShieldKey = "ShieldValueMax", InsideCountKey = "EntityEnterWallCount";
    private const string KnightsHitBackSkill = "SkillAlone1021033";

    private readonly OwnEffect shieldEffect = new();
    private string shieldKey = "";
    private float faceAngle;
    private int shownEffectID;
    private EntityBase? target;
    private bool isCounterAttack, isAttacking;

    protected override void OnInitOnce() => GameLogic.PlayEffectOf(m_Entity, ComeEffect, m_Entity.position);

    protected override void OnAIDeInit()
    {
        shieldEffect.End();
        GameLogic.PlayEffectOf(m_Entity, LeaveEffect, m_Entity.position);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive())
            return;
        UpdateShield();
        target ??= TryGetBestTarget();
        if (target is not null)
            Fight(target);
        else if (m_Entity.m_AttackCtrl is { } control && Math.Abs(Angles.Between(m_Entity.eulerAngles.Y, faceAngle)) > 1)
            control.RotateHero(faceAngle);
    }

    private void Fight(EntityBase target)
    {
        // A counter-blow interrupts whatever it does, except another blow.
        var isBusy = isCounterAttack ? isAttacking : !AllActionComplete();
        if (isBusy)
            return;
        ActionClear();
        m_Entity.m_HatredTarget = target;
        isAttacking = true;
        Add(Say.Attack(isCounterAttack ? CounterWeapon : Say.Weapon()),
            Say.Do(_ => ForgetTarget()),
            Say.Wait(500), Say.Do(_ => ActionClear()));
    }

    private void ForgetTarget()
    {
        target = null;
        isAttacking = false;
        isCounterAttack = false;
    }

    /// <summary>The nearest enemy; null unless the hero has learned that knights look for enemies.</summary>
    private EntityBase? TryGetBestTarget() =>
        GameLogic.GetEntityDataArgs<float>(KnightsHitBackSkill, "counterAttackPecent") > 0
            ? GameLogic.Release.Entity.GetNearEntity(m_Entity, AttackRange, sameTeam: false)
            : null;

    /// <summary>Shows how much of the shield is left.</summary>
    private void UpdateShield()
    {
        if (shieldKey == "")
        {
            if (m_Entity.m_EntityData.GetArgs<string>(ShieldIDKey, ShieldIDKey) is not { Length: > 0 } key)
                return;
            shieldKey = ShieldIDKey + key;
            faceAngle = m_Entity.m_EntityData.GetArgs<float>("InitFaceAngle", "InitFaceAngle");
        }

        var maxShield = GameLogic.GetEntityDataArgs<long>(MaxShieldKey, shieldKey);
        if (maxShield == 0)
            return;
        var shieldLeft = GameLogic.GetEntityDataArgs<long>(ShieldLeftKey, shieldKey);
        var quartersLeft = (int)(shieldLeft * 4 / maxShield);
        var damageStage = Math.Clamp(3 - quartersLeft, 0, 3);
        var effectID = shieldLeft < 1 ? BrokenEffect : WholeEffect + damageStage;
        if (effectID == shownEffectID)
            return;
        if (shownEffectID != 0)
            m_Entity.PlayEffect(CrackEffect, onLoaded: TurnToFaceAngle);
        shownEffectID = effectID;
        m_Entity.PlayEffect(effectID, onLoaded: ArmShield);
        if (effectID == BrokenEffect)
            After(FallDelaySeconds, () => GameLogic.Release.Entity.RemovePartBody(m_Entity as EntityPartBodyBase, goesToNextRoom: false));
    }

    private void TurnToFaceAngle(SceneObject? effect) => effect?.Transform.Rotation = Angles.ToRotation(new(0, faceAngle, 0));

    private void ArmShield(SceneObject? loadedEffect)
    {
        shieldEffect.Shown = loadedEffect;
        TurnToFaceAngle(loadedEffect);
        if (shownEffectID == BrokenEffect || loadedEffect?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } shield)
            return;
        shield.EnaleAutoDestroy(false);
        shield.Init(GameLogic.Self, skillLevel: 1, skillType: 0, NoDamage, NoBuff);
        shield.SetTriggerBullet(true, OnBulletEnter, onBulletExit: null);
        shield.SetTriggerEntity(OnEntityEnter, OnEntityExit);
    }

    private void DamageShield(long damage)
    {
        if (GameLogic.GetEntityDataArgs<long>(ShieldLeftKey, shieldKey) > 0)
            GameLogic.SetEntityDataArgs(ShieldLeftKey, shieldKey, -Math.Abs(damage), replace: false);
    }

    private void OnBulletEnter(BulletBase bullet)
    {
        if (bullet.m_Entity is { } friend && GameLogic.IsSameTeam(friend, GameLogic.Self))
            return;
        DamageShield(bullet.GetBulletDamage());
        var shooter = bullet.m_Entity;
        bullet.BulletDestroy();
        if (shooter.IsAlive() && !isAttacking)
        {
            target = shooter;
            isCounterAttack = true;
        }
    }

    /// <summary>A monster that runs into two knights at once costs the shield only once.</summary>
    private void OnEntityEnter(EntityBase entity)
    {
        if (GameLogic.IsSameTeam(entity, GameLogic.Self))
            return;
        if (entity.m_EntityData.GetArgs<int>(InsideCountKey, shieldKey) == 0)
            DamageShield(entity.m_EntityData.GetBodyHit());
        entity.m_EntityData.SetArgs(InsideCountKey, shieldKey, 1, replace: false);
    }

    private void OnEntityExit(EntityBase entity)
    {
        if (!GameLogic.IsSameTeam(entity, GameLogic.Self))
            entity.m_EntityData?.SetArgs(InsideCountKey, shieldKey, -1, replace: false);
    }
}
