using System.Numerics;
using Qel;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets the fighter dash up to the next wall or water, and then shoot. Its body hurts others on the way.</summary>
public class Weapon6256() : WarnedDash(sprintWeaponID: 6256, distance: 0)
{
    private const float MaxDashDistance = 30;
    private const uint ObstacleLayers = 1u << LayerManager.Waters | 1u << LayerManager.MapOutWall;

    private CapsuleCollider? body;
    private SkillAloneAttrGoodBase? area;

    protected override void OnInstall()
    {
        base.OnInstall();
        m_Entity.SprintWeaponID = SprintWeaponID;
        body = m_Entity.Child?.GetComponent<CapsuleCollider>();
        area = m_Entity.Child?.GetComponent<SkillAloneAttrGoodBase>();
        area?.Init(m_Entity, skillLevel: 1, skillType: 0, 1f);
        SetHurting(false);
        OnAttackEndStartAction = () =>
        {
            SetHurting(false);
            area?.DeInit();
        };
    }

    protected override void OnAttackStartStart()
    {
        distance = Math.Max(0, FreeDistance(Utils.GetDirection(m_Entity.eulerAngles.Y)) - (body?.Radius ?? 0));
        base.OnAttackStartStart();
    }

    protected override void OnAttackStartEnd()
    {
        base.OnAttackStartEnd();
        SetHurting(false); // the dash may have been interrupted
        // A touch hurts as much as in the dash, until the fighter takes up another weapon.
        m_Entity.SprintWeaponID = SprintWeaponID;
    }

    protected override void OnDash()
    {
        base.OnDash();
        SetHurting(true);
    }

    protected override void OnUpdateMove(float currentDistance)
    {
        if (percent == 1)
            SetHurting(false);
    }

    private void SetHurting(bool isHurting) => body?.Enabled = isHurting;

    /// <summary>How far it is to the next obstacle, up to the longest dash.</summary>
    private float FreeDistance(Vector3 direction)
    {
        var hits = ListPool<CastHit>.Get();
        var freeDistance = Singletons.Get<CollisionWorld>().RayCast(m_Entity.position, direction, MaxDashDistance, ObstacleLayers, hits) > 0
            ? hits[0].Distance
            : MaxDashDistance;
        ListPool<CastHit>.Release(hits);
        return freeDistance;
    }
}
