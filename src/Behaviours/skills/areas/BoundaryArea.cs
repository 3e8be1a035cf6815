namespace Game.Battle;

/// <summary>
/// Slows down fighters and bullets of the other side. Areas of the same kind add up only to a limit. When a fighter leaves one of them,
/// the slowness of one area is taken back, whether it came from that area or not.
/// </summary>
public sealed class BoundaryArea : SkillAloneAttrGoodBase
{
    private readonly List<EntityBase> slowFighters = [];
    private readonly List<BulletBase> slowBullets = [];
    private string? slownessAttribute;
    private float bulletSpeedFactor;
    [IdOf("Fx_fx")] private int slowFighterEffect;
    private int kind, maxAtOnce = 1;

    /// <summary>Sets how areas add up.</summary>
    /// <param name="type">The kind of this area, from 0 to 3. Only areas of the same kind are counted together.</param>
    /// <param name="limit">How many areas of that kind slow a fighter at a time.</param>
    public void SetBoundaryAreaType(int type, int limit)
    {
        kind = type;
        maxAtOnce = limit;
    }

    /// <summary>Arguments: hit ratio, size, the fighters' attribute, the factor on bullets, seconds, the effect on who is slow.</summary>
    protected override void OnInit()
    {
        SetCheckBullet(true);
        SetSize(GetArgs<int>(1));
        slownessAttribute = GetArgs<string>(2);
        bulletSpeedFactor = GetArgs<float>(3);
        slowFighterEffect = GetArgs<int>(5);
        var seconds = GetArgs<float>(4);
        if (seconds > 0)
            SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(seconds, OnAutoDestroy);
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity == m_Entity || slowFighters.Contains(entity) || entity.GetIsDead())
            return;
        slowFighters.Add(entity);
        if (slownessAttribute is null || entity.m_EntityData.GetBoundaryCount(kind) >= maxAtOnce)
            return;
        if (slowFighterEffect != 0 && entity.effectGo is null)
            entity.PlayEffect(slowFighterEffect, onLoaded: effect => Wear(entity, effect));
        GameLogic.ModifyAttributes(entity, slownessAttribute, undo: false, force: false);
        entity.m_EntityData.Modify_BoundaryCount(kind, 1);
    }

    protected override void TriggerExit(EntityBase entity)
    {
        if (!slowFighters.Remove(entity) || !entity.Exists() || slownessAttribute is null)
            return;
        var count = entity.m_EntityData.GetBoundaryCount(kind);
        if (count < 1 || count > maxAtOnce)
            return;
        if (count == 1)
        {
            GameLogic.EffectCache(entity.effectGo);
            entity.effectGo = null;
        }

        GameLogic.ModifyAttributes(entity, slownessAttribute, undo: true, force: true);
        entity.m_EntityData.Modify_BoundaryCount(kind, -1);
    }

    protected override void TriggerBulletEnter(BulletBase? bullet)
    {
        var isNeverSlow = bullet?.m_Data?.BulletID is 1046 or 1242;
        if (bullet is not { BoundarySpeedRatio: 1 } || isNeverSlow)
            return;
        slowBullets.Add(bullet);
        bullet.BoundarySpeedRatio = bulletSpeedFactor;
    }

    protected override void TriggerBulletExit(BulletBase? bullet)
    {
        if (bullet is null || bullet.BoundarySpeedRatio == 1)
            return;
        bullet.BoundarySpeedRatio = 1;
        slowBullets.Remove(bullet);
    }

    protected override void OnDisable() => OnAutoDestroy();

    protected override void OnAutoDestroy()
    {
        for (var i = slowFighters.Count - 1; i >= 0; i--)
            TriggerExit(slowFighters[i]);
        for (var i = slowBullets.Count - 1; i >= 0; i--)
            TriggerBulletExit(slowBullets[i]);
        slowFighters.Clear();
        slowBullets.Clear();
    }

    private static void Wear(EntityBase entity, SceneObject? effect)
    {
        if (entity.effectGo is null)
            entity.effectGo = effect;
        else
            GameLogic.EffectCache(effect);
    }
}
