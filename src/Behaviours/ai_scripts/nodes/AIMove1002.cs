using System.Numerics;
using Engine;
using Qel.Util;

namespace Game.Battle;

/// <summary>Wanders: one straight leg towards a free place a few cells away.</summary>
/// <param name="min">How long at least, in milliseconds.</param>
/// <param name="max">How long at most; -1 for exactly the first.</param>
/// <param name="rang">How far away the place may be, in cells; 0 for 3 to 5.</param>
public class AIMove1002(EntityBase entity, int min, int max, int rang) : AIMoveBase(entity)
{
    private const int Nearest = 3;

    private float end;
    private Vector3 nextpos;

    protected override void OnInitBase()
    {
        end = Updater.AliveTime + GameLogic.Random(min / 1000f, (max == -1 ? min : max) / 1000f);
        var place = m_Entity!;
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(place, Nearest, rang == 0 ? (int)GameRandom.Range(3f, 6f) : rang, out var x, out var z, auto_add_range: true);
        nextpos = new(x, 0, z);
        var path = GameLogic.Release.Path.FindingPath(place.position, nextpos);
        if (path.Count > 0 && path[GameRandom.Range(0, path.Count)] is var cell)
            nextpos = GameLogic.Release.MapCreatorCtrl.GetWorldPosition(cell.x, cell.y);
    }

    protected override void OnUpdate(float m_fInterpolationt)
    {
        if (!m_Entity.Exists() || m_Entity.m_AttackCtrl?.GetAttacking() != false)
            return;
        if (Updater.AliveTime >= end)
        {
            End();
        }
        else if (m_Entity.m_MoveCtrl?.GetMoving() == true)
        {
            GoOn();
        }
        else
        {
            Aim(nextpos - m_Entity.position);
            StartWalk();
        }
    }

    protected override void OnEnd() => Stand();
}
