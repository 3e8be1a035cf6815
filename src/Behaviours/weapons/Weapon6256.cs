using System.Numerics;
using Qel;
using Qel.Util;

namespace Game.Battle;

/// <summary>Dashes up to the next wall or water, however far that is, and then shoots. Its body hurts all the way.</summary>
public class Weapon6256() : WarnedDash(6256, 0)
{
    private const float Sight = 30;
    private const uint Obstacles = 1u << LayerManager.Waters | 1u << LayerManager.MapOutWall;

    private CapsuleCollider? body;
    private SkillAloneAttrGoodBase? area;

    protected override void OnInstall()
    {
        base.OnInstall();
        m_Entity.SprintWeaponID = SprintWeaponID;
        body = m_Entity.Child?.GetComponent<CapsuleCollider>();
        area = m_Entity.Child?.GetComponent<SkillAloneAttrGoodBase>();
        area?.Init(m_Entity, 1, 0, 1f);
        Hurt(false);
        OnAttackEndStartAction = () =>
        {
            Hurt(false);
            area?.DeInit();
        };
    }

    protected override void OnAttackStartStart()
    {
        distance = Math.Max(0, FreeDistance(Utils.GetDirection(m_Entity.eulerAngles.Y)) - (body?.Radius ?? 0));
        base.OnAttackStartStart();
    }

    protected override void OnDash()
    {
        base.OnDash();
        Hurt(true);
    }

    protected override void OnUpdateMove(float currentdis)
    {
        if (percent == 1)
            Hurt(false);
    }

    private void Hurt(bool value) => body?.Enabled = value;

    /// <summary>Without an obstacle in sight it dashes as far as it sees.</summary>
    private float FreeDistance(Vector3 direction)
    {
        var hits = ListPool<CastHit>.Get();
        var free = Singletons.Get<CollisionWorld>().RayCast(m_Entity.position, direction, Sight, Obstacles, hits) > 0
            ? hits[0].Distance
            : Sight;
        ListPool<CastHit>.Release(hits);
        return free;
    }
}
