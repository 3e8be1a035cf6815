using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Dashes some way in a random direction, and stops before what stands there.</summary>
public sealed class AIMove1004(EntityBase entity, float min = 5, float max = 7) : AIMoveBase(entity)
{
    private const float Gap = 0.1f;
    private const float ShortestWay = 2;
    private const int Draws = 6;

    private readonly List<CastHit> hits = [];
    private Vector3 direction;
    private float movedis, alldis;

    protected override void OnInitBase()
    {
        movedis = 0;
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        for (var draw = 0; draw < Draws; draw++)
        {
            direction = Angles.Direction(GameLogic.Random(0f, 360f));
            alldis = GameLogic.Random(min, max);
            var from = m_Entity.position - direction * Gap;
            if (Singletons.Get<CollisionWorld>().SphereCast(m_Entity.GetCollidersSize(), from, direction, alldis + Gap, (uint)LayerManager.MapAllInt, hits) == 0)
                break;
            alldis = Math.Max(0, hits[0].Distance - Gap);
            if (alldis >= ShortestWay)
                break;
        }

        m_Entity.m_AttackCtrl?.RotateHero(Angles.Heading(direction));
    }

    protected override void OnUpdate(float m_fInterpolationt)
    {
        var step = Math.Min(m_Entity!.m_EntityData.GetSpeed() * Updater.delta, alldis - movedis);
        movedis += step;
        m_Entity.SetPositionBy(direction * step);
        if (movedis >= alldis)
            End();
    }
}
