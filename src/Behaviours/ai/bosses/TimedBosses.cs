/*
 * Runs bosses whose skills come due on timers. Each class hands its skills, with the seconds to
 * the first use and between uses, to TimedBoss; Choose picks what to do, and UseSkill or
 * CreateMonster carries it out, mostly by queueing steps. MoveWhileIdle fills the gaps, and is
 * empty for bosses that stay where they are. Two bosses also watch their health in OnTick through
 * CheckStage, which calls OnStageReached. What a boss leaves in the room or hooks up on itself,
 * such as minions, effects and event handlers, is taken back in OnDeadBefore or OnAIDeInit.
 */
using System.Numerics;

namespace Game.Battle;

// Bosses that do things by the clock

/// <summary>Gathers a crowd around it, which dies with it. It walks through all other fighters.</summary>
public sealed class AI5110() : TimedBoss(
    Call(4067, firstSeconds: 3, repeatSeconds: 5), Skill(FirstStageSkill, firstSeconds: 3, repeatSeconds: 10))
{
    private const int FirstStageSkill = 0, SecondStageSkill = 1;
    private const int MaxMinions = 11;
    private const float SecondStageHealth = 0.3f;

    /// <summary>
    /// Keeps the minions that fell earlier too, so whoever goes through it has to test whether they
    /// are alive.
    /// </summary>
    private readonly List<EntityBase> minions = [];

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        // Must be undone in OnAIDeInit, which does so with the same entity.
        GameLogic.Release.Entity.AddIgnoreCollisionToOther(m_Entity);
    }

    protected override void OnAIDeInit() => GameLogic.Release.Entity.RemoveIgnoreCollisionToOther(m_Entity);

    /// <summary>
    /// With a single limit the stage can only be 0 or 1, and CheckStage ignores 0. The second stage
    /// is thus entered once, at 30 percent of health or less, and healing does not take it back.
    /// </summary>
    protected override void OnTick() => CheckStage(SecondStageHealth);

    protected override void OnStageReached(int stage)
    {
        // Takes out only the timer of the first attack; the pattern leaves the timer that calls
        // minions alone. The second attack comes 3 seconds later at first, and then with pauses of
        // 5 seconds instead of 10.
        timeUseSkillList.RemoveAll(static skill => skill.Info is { Type: SkillType.UseSkill, IDList: [FirstStageSkill] });
        timeUseSkillList.Add(Skill(SecondStageSkill, firstSeconds: 3, repeatSeconds: 5));
    }

    protected override void MoveWhileIdle()
    {
    }

    protected override bool CreateMonster([IdOf("Character_Char")] int id)
    {
        // With 10 minions one more is called, with 11 none. The call queues no steps for the boss,
        // so false is returned either way.
        if (GetCreateMonsterNum(id) < MaxMinions)
            CreateEntityCall(id, FindPlace(), showCallEffect: true, effectID: 0, OnMinionCame, hasShield: false);
        return false;
    }

    protected override bool UseSkill(int id)
    {
        Add(id == FirstStageSkill ? [Say.Attack(), Say.Wait(3500)] : [Say.Attack(Say.Weapon(0, 6295)), Say.Wait(6500)]);
        return true;
    }

    /// <summary>The pause of a skill begins only when the skill has ended.</summary>
    protected override void SetPause(TimedSkill used)
    {
        // The delegate queues up behind the steps of the skill. In the second stage the pause of 5
        // seconds therefore starts after the attack and its wait of 6.5 seconds. Calls queue no
        // steps, so their pause starts at once.
        if (used.Info.Type == SkillType.UseSkill)
            AddAction(GetActionDelegate(() => base.SetPause(used)));
        else
            base.SetPause(used);
    }

    protected override void OnDeadBefore()
    {
        foreach (var minion in minions)
            if (minion.IsAlive())
                minion.KillSelf(showHpChange: true);
        minions.Clear();
    }

    private void OnMinionCame(EntityMonsterBase minion)
    {
        // A minion may appear only after the boss has died. OnDeadBefore has then already gone
        // through the list, so the latecomer has to be killed here.
        if (GetIsAlive())
            minions.Add(minion);
        else
            minion.KillSelf(showHpChange: true);
    }
}

/// <summary>
/// With each quarter of its health that it loses it flashes to the middle of the room and attacks from there for a long time.
/// </summary>
public sealed class AI5111() : TimedBoss(Skill(ShortAttackSkill, firstSeconds: 0, repeatSeconds: 5))
{
    private const int ShortAttackSkill = 0, LongAttackSkill = 1;
    private const int FlashEffect = 3500084, ShieldBuff = 9046;

    /// <summary>How many long attacks from the middle are still to come.</summary>
    private int longAttacksDue;
    /// <summary>
    /// True while the last thing chosen was an idle walk, which may be broken off; a skill may not.
    /// </summary>
    private bool isWandering;

    protected override void OnTick()
    {
        // A fall past two limits at once counts as one change: from 80 to 40 percent the stage
        // goes from 0 to 2, and one long attack becomes due.
        CheckStage(0.75f, 0.5f, 0.25f);
        if (longAttacksDue == 0 || !isWandering)
            return;
        // Cleared before the queue is emptied, so that the next tick does not throw away the steps
        // chosen in the meantime.
        isWandering = false;
        ActionClear();
    }

    /// <summary>
    /// A counter and not a flag, so a limit reached during a long attack adds another one after it.
    /// </summary>
    protected override void OnStageReached(int stage) => longAttacksDue++;

    protected override bool Choose()
    {
        // Reset with each choice; MoveWhileIdle sets it again if the choice ends in a walk. A long
        // attack that is due goes ahead of the timers.
        isWandering = false;
        if (longAttacksDue == 0)
            return base.Choose();
        longAttacksDue--;
        return UseSkill(LongAttackSkill);
    }

    protected override void MoveWhileIdle()
    {
        base.MoveWhileIdle();
        isWandering = true;
    }

    protected override bool UseSkill(int id)
    {
        if (id == ShortAttackSkill)
        {
            Add(Say.Attack(Say.Weapon(0, 6302)));
            return true;
        }

        TeleportTo(Vector3.Zero);
        // The shield buff is put on when these steps begin and taken off when they end, so it
        // covers the attack and the 21.5 seconds after it.
        Add(Say.During(
            () => GameLogic.SendBuff(m_Entity, m_Entity, ShieldBuff),
            () => GameLogic.SendRemoveBuff(m_Entity, m_Entity, ShieldBuff),
            Say.Attack(Say.Weapon(1, 6304)), Say.Wait(21500)));
        return true;
    }

    private void TeleportTo(Vector3 position)
    {
        var isInTheAir = m_Entity.position.Y > 0;
        // The limit applies to the squared distance, so it means 0.00001 units. In the air or
        // already there, the boss stays where it is, and the long attack still follows.
        var isThereAlready = Vector3.DistanceSquared(m_Entity.position, position) < 1e-10f;
        if (isInTheAir || isThereAlready)
            return;
        m_Entity.PlayEffect(FlashEffect, m_Entity.position);
        m_Entity.SetPosition(position);
        m_Entity.PlayEffect(FlashEffect, position);
        // Raised after the move, so listeners find the boss at its new place.
        m_Entity.Event_OnFlash?.Invoke();
    }
}

/// <summary>Balls circle around it and hurt whoever touches them.</summary>
public sealed class AI5112() : TimedBoss(Skill(0, firstSeconds: 0, repeatSeconds: 5), Skill(1, firstSeconds: 0, repeatSeconds: 20))
{
    private const int BallsEffect = 3500155, BallWeapon = 6311;

    /// <summary>
    /// Its Shown stays null until the balls are loaded, which tells AfterSoldierUpSolder whether
    /// there is a ring yet.
    /// </summary>
    private readonly OwnEffect ring = new();

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        m_Entity.AfterSoldierUpSolder += AfterSoldierUpSolder;
    }

    protected override void OnAIDeInit()
    {
        // Takes back the handler added in OnInitOnce, so the entity no longer calls this script,
        // and then removes the balls.
        m_Entity.AfterSoldierUpSolder -= AfterSoldierUpSolder;
        ring.End();
    }

    protected override void MoveWhileIdle()
    {
    }

    protected override bool UseSkill(int id)
    {
        Add(Say.Attack(id == 0 ? Say.Weapon(0, 6305) : Say.Weapon(1, 6306)));
        return true;
    }

    /// <summary>Called when the boss has its final attack value, on which the damage of the balls depends.</summary>
    private void AfterSoldierUpSolder()
    {
        // The event may come more than once; a ring that is already there is kept, with the damage
        // worked out when it was loaded.
        if (ring.Shown is null)
            m_Entity.PlayEffect(BallsEffect, useMap: false, onLoaded: ArmBalls);
    }

    private void ArmBalls(SceneObject? balls)
    {
        // If loading gave null, Shown stays null and the list of balls below stays empty, so a
        // later event tries again.
        ring.Shown = balls;
        var damage = 0L;
        if (LocalModelManager.Instance.Weapon_weapon.GetBeanById(BallWeapon) is { } weapon)
        {
            var weaponAttack = m_Entity.IsBoos ? weapon.GetBossAttack() : weapon.Attack;
            // Rounded up, so an attack of 12.1 becomes 13. Without a row for the weapon the damage
            // stays 0.
            damage = (long)MathF.Ceiling(m_Entity.m_EntityData.GetAttack(weaponAttack));
        }

        var ballAreas = new List<BulletTriggerCtrl>();
        balls?.GetComponentsInChildren(ballAreas, alsoInactive: true);
        foreach (var ball in ballAreas)
        {
            // Turned off so that the balls go on circling; they end with the ring in OnAIDeInit.
            ball.EnaleAutoDestroy(false);
            ball.Init(m_Entity, skillLevel: 1, skillType: 0);
            // The damage goes in as a negative number, a change of health: 13 becomes -13.
            ball.SetEntityBeforehit(-damage, force: true);
            ball.SetHitType(DamageKind.Bullet);
        }
    }
}

/// <summary>Has a shadow that fights beside it. When the shadow falls, another one comes after a while.</summary>
public sealed class AI5115() : TimedBoss(Skill(0, firstSeconds: 3, repeatSeconds: 3), Skill(1, firstSeconds: 0, repeatSeconds: 22))
{
    private const int ShadowMonster = 3267, FlashEffect = 3500164;
    private const float FirstShadowPauseSeconds = 2, NextShadowPauseSeconds = 20;

    private EntityBase? shadow;
    /// <summary>
    /// Set by a timer and used up by Choose, so a shadow that comes due during a skill waits for
    /// the next choice.
    /// </summary>
    private bool isShadowDue;

    protected override bool CanChoose => !m_Entity.m_EntityData.IsDizzy();

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        After(FirstShadowPauseSeconds, () => isShadowDue = true);
    }

    protected override void OnDeadBefore()
    {
        Sequences.Clear();
        if (!shadow.IsAlive())
            return;
        // Unhooked before the kill; otherwise the shadow's death would start the countdown for
        // another one while the boss is dying.
        shadow.OnWillDead -= OnShadowDies;
        shadow.KillSelf(showHpChange: true);
    }

    protected override bool Choose()
    {
        // A shadow that is due goes ahead of the timed skills.
        if (!isShadowDue)
            return base.Choose();
        isShadowDue = false;
        return CreateMonster(ShadowMonster);
    }

    protected override bool CreateMonster([IdOf("Character_Char")] int id)
    {
        // The clip starts at once, the shadow is created a second later as a queued step, and half
        // a second of rest follows.
        PlayClip(AnimationCtrlBase.Skill);
        Add(Say.Wait(1000),
            Say.Do(_ => CreateEntityCall(id, FindPlace(), showCallEffect: false, effectID: 0, OnShadowCame, hasShield: false)),
            Say.Wait(500));
        return true;
    }

    protected override bool UseSkill(int id)
    {
        Add(id == 0 ? [Say.Attack(Say.Weapon(0, 6318))] : [Say.Attack(Say.Weapon(1, 6319)), Say.Wait(3000)]);
        return true;
    }

    /// <summary>The shadow has appeared beside the boss, and the boss flashes to another place.</summary>
    private void OnShadowCame(EntityMonsterBase newShadow)
    {
        shadow = newShadow;
        // The death of this shadow starts the countdown for the next, so there is one at a time.
        newShadow.OnWillDead += OnShadowDies;
        GameLogic.PlayEffect(FlashEffect, newShadow.position);
        GameLogic.PlayEffect(FlashEffect, m_Entity.position);
        m_Entity.SetPosition(FindPlace(minCells: 3, maxCells: 10));
        // Reads the position again after the move, so this flash shows at the new place, while the
        // one before marked the old.
        GameLogic.PlayEffect(FlashEffect, m_Entity.position);
    }

    private void OnShadowDies()
    {
        // The shadow cannot be null here, as OnShadowCame stores it before it adds this handler.
        shadow!.OnWillDead -= OnShadowDies;
        After(NextShadowPauseSeconds, () => isShadowDue = true);
    }
}

/// <summary>Four lamps stand in the corners. Now and then one of them sends it a light that heals.</summary>
public sealed class AI5116() : TimedBoss(
    Skill(FirstWeaponSkill, firstSeconds: 1, repeatSeconds: 10),
    Skill(LongWeaponSkill, firstSeconds: 20, repeatSeconds: 20),
    Skill(HealSkill, firstSeconds: 30, repeatSeconds: 30),
    Skill(ThirdWeaponSkill, firstSeconds: 3, repeatSeconds: 3))
{
    // Its skills
    private const int FirstWeaponSkill = 0, LongWeaponSkill = 1, HealSkill = 2, ThirdWeaponSkill = 3;

    private const int LampEffect = 3500166, HealingBullet = 6324;
    private const int WarningSeconds = 3;
    private const float HealingSeconds = 10;

    /// <summary>
    /// Filled in step with lamps, one entry for each corner, one unit above the floor.
    /// </summary>
    private readonly List<Vector3> lampPositions = [];
    private readonly List<OwnEffect> lamps = [];
    private bool isHealing;

    protected override bool CanChoose => !m_Entity.m_EntityData.IsDizzy();

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        var map = GameLogic.Release.MapCreatorCtrl;
        // The last cell is one less than the size: in a room of 11 by 21 the corners are (0, 20),
        // (0, 0), (10, 0) and (10, 20).
        foreach (var (x, y) in ((int, int)[])[(0, map.height - 1), (0, 0), (map.width - 1, 0), (map.width - 1, map.height - 1)])
        {
            var position = map.GetWorldPosition(x, y) + Vector3.UnitY;
            // Made anew for each corner and caught by the callback, so an effect that loads late
            // still lands in its own holder.
            var lamp = new OwnEffect();
            lampPositions.Add(position);
            lamps.Add(lamp);
            m_Entity.PlayEffect(LampEffect, position, Quaternion.Identity, useMap: false, onLoaded: loaded => lamp.Shown = loaded);
        }
    }

    protected override void OnDeadBefore() => PutOutLamps();

    /// <summary>
    /// Runs the same clean-up as OnDeadBefore, so lamps go out also when the script ends without a
    /// death. Both may run for one boss.
    /// </summary>
    protected override void OnAIDeInit() => PutOutLamps();

    protected override void MoveWhileIdle()
    {
    }

    protected override bool UseSkill(int id)
    {
        // The long attack is refused while the light is healing; false reports that nothing was
        // started.
        if (id == LongWeaponSkill && isHealing)
            return false;
        switch (id)
        {
            case FirstWeaponSkill:
                Add(Say.Attack(Say.Weapon(0, 6322)));
                break;
            case LongWeaponSkill:
                Add(Say.Attack(Say.Weapon(1, 6323)), Say.Wait(3000));
                break;
            case HealSkill:
                // Queues no steps: the light is shot at once, and the boss is free for its next
                // choice.
                ShootHealingLight();
                break;
            default:
                Add(Say.Attack(Say.Weapon(2, 6325)));
                break;
        }

        return true;
    }

    private void ShootHealingLight()
    {
        GameLogic.Warn("向日葵预警1", WarningSeconds, m_Entity);
        isHealing = true;
        var position = lampPositions[GameRandom.Range(0, lampPositions.Count)];
        // Taken from the lamp towards the boss, so the light flies at where the boss stands now.
        var angle = Qel.Util.Utils.getAngle(m_Entity.position - position);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, HealingBullet, position, angle, light =>
        {
            light.Transform.LocalPosition = position;
            light.Transform.LocalRotation = Angles.ToRotation(new(0, angle, 0));
        });
        // The flag falls after 10 seconds, whether or not the light has arrived. The skill repeats
        // after 30 seconds, so two such spans do not overlap.
        After(HealingSeconds, () => isHealing = false);
    }

    private void PutOutLamps()
    {
        foreach (var lamp in lamps)
            lamp.End();
    }
}
