using System.Numerics;
using Engine;
using Qel.Util;

namespace Game.Battle;

/// <summary>Leaps to a place beside its target; it may land with a burst of eight shots.</summary>
/// <param name="range">How far from the target it lands, in cells.</param>
/// <param name="attackid">The weapon of the burst; 0 for none.</param>
/// <param name="effectid">What is seen where it lands; 0 for nothing.</param>
public sealed class AIMove1040(EntityBase entity, int range, int attackid, int effectid) : AIMoveBase(entity)
{
    private const float Height = 6;
    private const float JumpTime = 0.65f;
    private const int CurveID = 100010;
    private const int Shots = 8;

    private Vector3 startpos, endpos;
    private float starttime;
    private bool bJumpEnd;

    protected override void OnInitBase()
    {
        (bJumpEnd, starttime, startpos) = (false, Updater.AliveTime, m_Entity!.position);
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity.m_HatredTarget ?? m_Entity, range, range, out var x, out var z, auto_add_range: true);
        endpos = new(x, 0, z);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        m_Entity.m_AttackCtrl?.RotateHero(Utils.getAngle(endpos.X - startpos.X, endpos.Z - startpos.Z));
        m_Entity.OnSkillActionEnd += End;
    }

    protected override void OnUpdate(float m_fInterpolationt)
    {
        if (bJumpEnd)
            return;
        var percent = Math.Clamp((Updater.AliveTime - starttime) / JumpTime, 0, 1);
        var arc = LocalModelManager.Instance.Curve_curve.GetCurve(CurveID)?.Evaluate(percent) ?? 4 * percent * (1 - percent);
        m_Entity!.SetPosition(Vector3.Lerp(startpos, endpos, percent) + Vector3.UnitY * arc * Height);
        if (percent < 1)
            return;
        bJumpEnd = true;
        if (attackid == 0)
        {
            End();
            return;
        }

        for (var shot = 0; shot < Shots; shot++)
            GameLogic.Release.Bullet.CreateBullet(m_Entity!, attackid, m_Entity.position + Vector3.UnitY, shot * 360f / Shots);
    }

    protected override void OnEnd()
    {
        if (!m_Entity.Exists())
            return;
        m_Entity.OnSkillActionEnd -= End;
        if (effectid != 0)
            m_Entity.PlayEffect(effectid, m_Entity.position with { Y = 0 });
    }
}
