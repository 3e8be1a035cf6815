/*
 * Queues a random call or dash attack and, in every other round, three jumps behind it. OnInitOnce
 * sets a call limit for each kind of minion, which GetCanCall checks later. In OnInit the weights
 * 60, 20 and 20 decide between calling and two weapons, while movePicker decides apart from that
 * whether jumps follow. Each jump is a chain of steps that speeds up the animation, draws
 * headings, shoots along them and restores the speed.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Calls others or dashes and shoots; every second time it jumps on the spot, and each jump bursts into shots all around.
/// </summary>
public sealed class AI5016 : WordedScript
{
    private const int JumpCount = 3, QuarterCount = 4, ShotsPerQuarter = 3;
    private const float MuzzleHeight = 0.5f;

    private static readonly int[] minions = [3025, 3027];

    /// <summary>
    /// With two ids and no repeats allowed, the draw can only alternate, which is what makes the
    /// jumps come every second time.
    /// </summary>
    private readonly WeightRandomCount movePicker = new(maxInARow: 1, idCount: 2);

    protected override void OnInitOnce()
    {
        IsDelayTime = false;
        bReRandom = true;
        m_Entity.mAniCtrlBase?.SetDontPlayHittedAction();
        foreach (var minion in minions)
            InitCallData(minion, maxAlive: 1, count: int.MaxValue, countPerCall: 1, minRadius: 2, maxRadius: 3);
    }

    protected override void OnInit()
    {
        // Drawn once per round, so that the condition and the call below speak of the same minion.
        var minion = minions[GameLogic.Random(0, minions.Length)];
        AddAction(new ActionChooseRandom { ConditionBase = GetHaveHatred }
            .AddAction(60, new ActionSequence(GetActionCall(minion)) { ConditionBase = () => GetCanCall(minion) })
            .AddAction(20, DashAndShoot(Say.Weapon()))
            .AddAction(20, DashAndShoot(Say.Weapon(0, 5033))));
        var isJumping = movePicker.GetRandom() == 0;
        if (!isJumping)
            return;
        for (var i = 0; i < JumpCount; i++)
            AddJump();
        Add(Say.Wait(1000));
    }

    private ActionBase DashAndShoot([IdOf("Weapon_weapon")] int weapon) =>
        Say.Seq(Say.Approach(15), Say.Seq(Say.Attack(weapon), Say.Wait(200)));

    /// <summary>
    /// The last step takes back the speed that Jump has added. Without it, each of the three jumps
    /// would play faster than the one before.
    /// </summary>
    private void AddJump() => Add(
        Say.Wait(200), Say.Do(_ => Jump()), Say.Aim(400, DrawHeadings, (_, headings) => ShootAllAround(headings)),
        Say.Wait(1000), Say.Do(_ => ChangeSpeed(-1)));

    private void Jump()
    {
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, "Jump");
        ChangeSpeed(1);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }

    private void ChangeSpeed(float change) => m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, change);

    /// <summary>The same number into each quarter of the circle, there in random directions.</summary>
    private static float[] DrawHeadings() => [.. Enumerable.Range(0, QuarterCount * ShotsPerQuarter)
        .Select(static shot => (shot / ShotsPerQuarter + GameLogic.Random(0f, 1f)) * 360 / QuarterCount)];

    /// <summary>
    /// Fires twelve shots, three per quarter. The quarter comes from integer division: shot 4 gives
    /// 4 / 3 = 1, and with a random part of 0.5 its heading is 1.5 * 360 / 4 = 135 degrees.
    /// </summary>
    private void ShootAllAround(float[] headings)
    {
        var weapon = Say.Weapon(1, 5034);
        foreach (var angle in headings)
        {
            var muzzle = m_Entity.position + Angles.Direction(angle) + new System.Numerics.Vector3(0, MuzzleHeight, 0);
            GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, muzzle, angle);
        }
    }
}
