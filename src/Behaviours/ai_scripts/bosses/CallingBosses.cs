/*
 * Queues a call for helpers or a dash with shots, and on some rounds adds a series of jumps.
 * OnInitOnce registers both kinds of helpers, which the later checks with GetCanCall rely on.
 * OnInit builds the queue, GetJump only adds steps to it, and JumpAction fires the shots when its
 * step is reached.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Calls others or dashes and shoots; every second time it jumps on the spot, and each jump bursts into shots all around.
/// </summary>
public sealed class AI5016 : AIBase
{
    private const int Jumps = 3, Quarters = 4, ShotsAQuarter = 3;
    private const float MuzzleHeight = 0.5f;

    private static readonly int[] calls = [3025, 3027];

    private readonly WeightRandomCount weight = new(1, 2);

    protected override void OnInitOnce()
    {
        IsDelayTime = false;
        bReRandom = true;
        m_Entity.mAniCtrlBase?.SetDontPlayHittedAction();
        foreach (var callid in calls)
            InitCallData(callid, 1, int.MaxValue, 1, 2, 3);
    }

    protected override void OnInit()
    {
        // Drawn once and kept in a local, so that the condition checks the same kind of helper
        // that the action calls.
        var callid = calls[GameLogic.Random(0, calls.Length)];
        AddAction(new ActionChooseRandom { ConditionBase = GetHaveHatred }
            .AddAction(60, new ActionSequence(GetActionCall(callid)) { ConditionBase = () => GetCanCall(callid) })
            .AddAction(20, GetDash(m_Entity.m_Data!.WeaponID))
            .AddAction(20, GetDash(m_Entity.m_Data.GetWeaponID(0, 5033))));
        // Jumps follow only when the draw gives 0; otherwise the round ends with the call or dash.
        if (weight.GetRandom() != 0)
            return;
        for (var i = 0; i < Jumps; i++)
            GetJump();
        AddAction(GetActionWait("", 1000));
    }

    private ActionSequence GetDash([IdOf("Weapon_weapon")] int weapon) =>
        new(new AIMove1022(m_Entity, 15, 1000), GetActionAttackWait(weapon, 200));

    private void GetJump()
    {
        AddAction(GetActionWait("", 200));
        // The Hurry(1) here is matched by Hurry(-1) in the last step of the jump, so the two have
        // to stay paired. The shots come after a wait of 400, once the animation is under way.
        AddAction(GetActionDelegate(() =>
        {
            m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, "Jump");
            Hurry(1);
            m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        }));
        AddAction(GetActionWait("", 400));
        AddAction(GetActionDelegate(JumpAction));
        AddAction(GetActionWait("", 1000));
        AddAction(GetActionDelegate(() => Hurry(-1)));
    }

    private void Hurry(float speed) => m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, speed);

    private void JumpAction()
    {
        var weapon = m_Entity.m_Data!.GetWeaponID(1, 5034);
        for (var shot = 0; shot < Quarters * ShotsAQuarter; shot++)
        {
            // The integer division gives the quarter, and the random part the place in it. Shots 0
            // to 2 fall between 0 and 90 degrees; shot 7 is in quarter 2, and a draw of 0.5 makes
            // it 225. So each quarter gets three shots, however the draws fall.
            var angle = (shot / ShotsAQuarter + GameLogic.Random(0f, 1f)) * 360 / Quarters;
            GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon,
                m_Entity.position + Angles.Direction(angle) + new System.Numerics.Vector3(0, MuzzleHeight, 0), angle);
        }
    }
}
