namespace Game.Battle;

/// <summary>
/// Slows down fighters and bullets of the other side. A fighter feels only so many areas of one kind at a time, and leaves their
/// effect behind with the first of them that it leaves.
/// </summary>
public sealed class BoundaryArea : SkillAloneAttrGoodBase
{
    private readonly List<EntityBase> targetList = [];
    private readonly List<BulletBase> bulletList = [];
    private string? allspeed;
    private float bulletspeed;
    [IdOf("Fx_fx")] private int speedeffectid;
    private int boundaryAreaType, maxSuperimposedNum = 1;

    /// <param name="type">The kind, 0 to 3.</param>
    /// <param name="num">How many of that kind a fighter feels at a time.</param>
    public void SetBoundaryAreaType(int type, int num) => (boundaryAreaType, maxSuperimposedNum) = (type, num);

    /// <summary>Hit ratio, size, the fighters' attribute, the factor on bullets, seconds, the effect on who is slow.</summary>
    protected override void OnInit()
    {
        SetCheckBullet(true);
        SetSize(GetArgs<int>(1));
        allspeed = GetArgs<string>(2);
        bulletspeed = GetArgs<float>(3);
        speedeffectid = GetArgs<int>(5);
        if (GetArgs<float>(4) is > 0 and var time)
            SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(time, OnAutoDestroy);
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity == m_Entity || targetList.Contains(entity) || entity.GetIsDead())
            return;
        targetList.Add(entity);
        if (allspeed is null || entity.m_EntityData.GetBoundaryCount(boundaryAreaType) >= maxSuperimposedNum)
            return;
        if (speedeffectid != 0 && entity.effectGo is null)
            entity.PlayEffect(speedeffectid, onLoaded: effect => Wear(entity, effect));
        GameLogic.ModifyAttributes(entity, allspeed, false, false);
        entity.m_EntityData.Modify_BoundaryCount(boundaryAreaType, 1);
    }

    protected override void TriggerExit(EntityBase entity)
    {
        if (!targetList.Remove(entity) || !entity.Exists() || allspeed is null)
            return;
        var count = entity.m_EntityData.GetBoundaryCount(boundaryAreaType);
        if (count < 1 || count > maxSuperimposedNum)
            return;
        if (count == 1)
        {
            GameLogic.EffectCache(entity.effectGo);
            entity.effectGo = null;
        }

        GameLogic.ModifyAttributes(entity, allspeed, true, true);
        entity.m_EntityData.Modify_BoundaryCount(boundaryAreaType, -1);
    }

    protected override void TriggerBulletEnter(BulletBase? bullet)
    {
        if (bullet is not { BoundarySpeedRatio: 1 } || bullet.m_Data?.BulletID is 1046 or 1242)
            return;
        bulletList.Add(bullet);
        bullet.BoundarySpeedRatio = bulletspeed;
    }

    protected override void TriggerBulletExit(BulletBase? bullet)
    {
        if (bullet is null || bullet.BoundarySpeedRatio == 1)
            return;
        bullet.BoundarySpeedRatio = 1;
        bulletList.Remove(bullet);
    }

    protected override void OnDisable() => OnAutoDestroy();

    protected override void OnAutoDestroy()
    {
        for (var i = targetList.Count - 1; i >= 0; i--)
            TriggerExit(targetList[i]);
        for (var i = bulletList.Count - 1; i >= 0; i--)
            TriggerBulletExit(bulletList[i]);
        targetList.Clear();
        bulletList.Clear();
    }

    private static void Wear(EntityBase entity, SceneObject? effect)
    {
        if (entity.effectGo is null)
            entity.effectGo = effect;
        else
            GameLogic.EffectCache(effect);
    }
}
