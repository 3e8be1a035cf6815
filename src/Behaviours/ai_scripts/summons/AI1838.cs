/*
 * Guards with a shield whose strength lies in shared data under the key in wall, so a loss at one
 * knight shows at each knight with that key. The update polls this strength and changes the effect
 * when the stage changes. Each loaded effect gets triggers, which take strength away and note a
 * shooter as target. Fight then queues the attack, and ForgetTarget must run after it before
 * another target can be taken.
 */
namespace Game.Battle;

/// <summary>
/// A knight of the hedge. It stops shots and whoever runs into it, as long as the shield that all knights of a hedge share holds,
/// and strikes back at those who shoot. The skill that calls knights says which shield that is, how strong it is, and where they look.
/// </summary>
public sealed class AI1838 : WordedScript
{
    private const int Comes = 3500212, Goes = 3500213, Changes = 3500209, Whole = 3500204, Broken = 3500208, CounterWeapon = 6329;
    private const float AttackRange = 5, FallsAfter = 0.5f;
    private const string Key = "ShieldKey", Value = "ShieldValue", Max = "ShieldValueMax", Inside = "EntityEnterWallCount";

    private readonly OwnEffect shieldEffect = new();
    private string wall = "";
    private float faceAngle;
    private int shownStage;
    private EntityBase? target;
    private bool isCounter, inAttack;

    protected override void OnInitOnce() => GameLogic.PlayEffect(Comes, m_Entity.position);

    protected override void OnAIDeInit()
    {
        shieldEffect.End();
        GameLogic.PlayEffect(Goes, m_Entity.position);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive())
            return;
        UpdateShield();
        this.target ??= TryGetBestTarget();
        if (this.target is { } target)
            Fight(target);
        else if (m_Entity.m_AttackCtrl is { } control && Math.Abs(Angles.Between(m_Entity.eulerAngles.Y, faceAngle)) > 1)
            control.RotateHero(faceAngle);
    }

    private void Fight(EntityBase target)
    {
        // A counter waits only for an attack under way and cuts off other steps, while an ordinary
        // attack waits until the steps are done.
        if (isCounter ? inAttack : !AllActionComplete())
            return;
        ActionClear();
        m_Entity.m_HatredTarget = target;
        inAttack = true;
        Add(Say.Attack(isCounter ? CounterWeapon : Say.Weapon()),
            Say.Do(_ => ForgetTarget()),
            Say.Wait(500), Say.Do(_ => ActionClear()));
    }

    private void ForgetTarget()
    {
        target = null;
        inAttack = false;
        isCounter = false;
    }

    /// <summary>The nearest enemy; null unless the hero has learned that knights look for enemies.</summary>
    private EntityBase? TryGetBestTarget() =>
        GameLogic.GetEntityDataArgs<float>("SkillAlone1021033", "counterAttackPecent") > 0
            ? GameLogic.Release.Entity.GetNearEntity(m_Entity, AttackRange, sameTeam: false)
            : null;

    /// <summary>Shows how much of the shield is left: whole, three more stages, broken.</summary>
    private void UpdateShield()
    {
        if (wall == "")
        {
            // Until the skill has set the key, each update tries again and no shield is shown.
            if (m_Entity.m_EntityData.GetArgs<string>(Key, Key) is not { Length: > 0 } key)
                return;
            wall = Key + key;
            faceAngle = m_Entity.m_EntityData.GetArgs<float>("InitFaceAngle", "InitFaceAngle");
        }

        var most = GameLogic.GetEntityDataArgs<long>(Max, wall);
        // No maximum is set yet; going on would divide by zero below.
        if (most == 0)
            return;
        var left = GameLogic.GetEntityDataArgs<long>(Value, wall);
        // With a maximum of 100, 100 and 80 give stage 0, 60 gives 1, 30 gives 2 and 10 gives 3; 0
        // or less is Broken. The clamp is needed for a full shield, which would give -1.
        var stage = left < 1 ? Broken : Whole + Math.Clamp(3 - (int)(left * 4 / most), 0, 3);
        if (stage == shownStage)
            return;
        if (shownStage != 0)
            m_Entity.PlayEffect(Changes, onLoaded: Turn);
        // Set before the effect is played, because Arm reads it once the effect has loaded.
        shownStage = stage;
        m_Entity.PlayEffect(stage, onLoaded: Arm);
        if (stage == Broken)
            After(FallsAfter, () => GameLogic.Release.Entity.RemovePartBody(m_Entity as EntityPartBodyBase, false));
    }

    private void Turn(SceneObject? shown) => shown?.Transform.Rotation = Angles.ToRotation(new(0, faceAngle, 0));

    private void Arm(SceneObject? shown)
    {
        shieldEffect.Shown = shown;
        Turn(shown);
        // Each stage is a new effect, so the triggers are set up again each time; a broken shield
        // gets none.
        if (shownStage == Broken || shown?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } shield)
            return;
        shield.EnaleAutoDestroy(false);
        shield.Init(GameLogic.Self, 1, 0, 0, 0);
        shield.SetTriggerBullet(true, OnBulletEnter, null);
        shield.SetTriggerEntity(OnEntityEnter, OnEntityExit);
    }

    /// <summary>
    /// The amount is added to the shared value as a negative number, whatever sign the hit has.
    /// Once the value is 0 or less, nothing more is taken.
    /// </summary>
    private void Lose(long hit)
    {
        if (GameLogic.GetEntityDataArgs<long>(Value, wall) > 0)
            GameLogic.SetEntityDataArgs(Value, wall, -Math.Abs(hit), false);
    }

    private void OnBulletEnter(BulletBase bullet)
    {
        // A bullet without an owner passes this check and costs strength, but brings no counter.
        if (bullet.m_Entity is { } friend && GameLogic.IsSameTeam(friend, GameLogic.Self))
            return;
        Lose(bullet.GetBulletDamage());
        var shooter = bullet.m_Entity;
        bullet.BulletDestroy();
        if (shooter.Exists() && !shooter.GetIsDead() && !inAttack)
        {
            target = shooter;
            isCounter = true;
        }
    }

    /// <summary>A monster that runs into two knights at once costs the shield only once.</summary>
    private void OnEntityEnter(EntityBase entity)
    {
        if (GameLogic.IsSameTeam(entity, GameLogic.Self))
            return;
        // Inside counts the knights of this wall that the monster touches. Entering two gives 1,
        // then 2, and only the step from 0 costs strength, so the check must come before the
        // increase. Once it has left both, the next touch costs again.
        if (entity.m_EntityData.GetArgs<int>(Inside, wall) == 0)
            Lose(entity.m_EntityData.GetBodyHit());
        entity.m_EntityData.SetArgs(Inside, wall, 1, over: false);
    }

    private void OnEntityExit(EntityBase entity)
    {
        if (!GameLogic.IsSameTeam(entity, GameLogic.Self))
            entity.m_EntityData?.SetArgs(Inside, wall, -1, over: false);
    }
}
