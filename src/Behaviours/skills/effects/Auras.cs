namespace Game.Battle;

// Areas that belong to the fighter: they go where it goes.

/// <summary>Keeps an area around the fighter, as wide as the skill's "size".</summary>
public abstract class Aura : SkillAloneBase
{
    /// <summary>The part of the hero's attack with which the area hits. The item with the skill has rolled it.</summary>
    protected float Strength { get; private set; }

    protected override void OnInitData() => Strength = RolledNumbers().first / 100;

    /// <summary>Places the area around the fighter.</summary>
    /// <param name="buff">The buff that it gives, which then does the damage; 0 for an area that hits by itself.</param>
    protected BulletTriggerCtrl? PlaceAreaAround([IdOf("Fx_fx")] int effectId, float size, int buff)
    {
        BulletTriggerCtrl? area = null;
        m_Entity.PlayEffect(effectId, useMap: false, onLoaded: shownArea =>
        {
            effect = shownArea;
            area = shownArea?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true);
        });
        area?.Init(m_Entity, skillLevel: 1, skillType: 0, Strength, buff, size);
        area?.EnaleAutoDestroy(false);
        area?.SetBuffArgs(-GameLogic.GetHeroAttackBase(Strength));
        return area;
    }
}

/// <summary>Hurts enemies that come near.</summary>
public sealed class SkillAlone1009565 : Aura
{
    protected override void OnInstall()
    {
        var buff = GetBuffID(9007);
        PlaceAreaAround(GetInt("effectid", 10008334), GetFloat("size", 10), buff);
        On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
        {
            if (hit.buffid == buff && target.IsAlive())
                PlayEffect(GetInt("hittedEffectID", 10008338), target.position);
        });
    }
}

/// <summary>Hits all who are near again and again. The pause is a whole number of seconds.</summary>
public sealed class SkillAlone1009563 : Aura
{
    private const float MinPauseSeconds = 1;

    protected override void OnInstall() => Every(Math.Max(MinPauseSeconds, MathF.Ceiling(mHitTime)), () =>
    {
        var area = GameLogic.PlaceArea(GetInt("effectid", 10008333), m_Entity.position, m_Entity,
            Strength, GetBuffID(9006), GetFloat("size", 1));
        area?.SetBuffArgs(-GameLogic.GetHeroAttackBase(Strength));
    });
}

/// <summary>
/// A storm around the fighter. Critical hits make it larger and stronger; it ends when the fighter hits nobody for a while.
/// </summary>
public sealed class SkillAlone1009566 : SkillAloneBase
{
    private const float HitPauseSeconds = 0.5f;
    private const int MaxLayers = 3;

    private readonly List<SceneObject> layers = [];
    private BulletTriggerCtrl? storm;
    private int stackCount;

    private float HitRatio => RolledNumbers(100).first / 100;

    protected override void OnInstall()
    {
        var stormBuff = GetBuffID(9012);
        On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
        {
            var isBulletHit = hit.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2;
            if (target == m_Entity || hit.source != m_Entity || hit.before_hit >= 0 || !isBulletHit)
                return;
            var isNew = !m_Entity.HaveBuff(stormBuff);
            if (isNew || (hit.type == HitType.Crit && GetRatioIntResult((int)RolledNumbers().second)))
                stackCount = Math.Min(stackCount + 1, GetInt("maxnum", 3));
            GameLogic.SendBuff(m_Entity, m_Entity, stormBuff);
        });
        On(fighter => ref fighter.OnBuffUpdate, (holder, buff, isAdded) =>
        {
            if (holder != m_Entity || buff != stormBuff)
                return;
            if (!isAdded)
                stackCount = 0;
            UpdateEffect();
        });
        AtEnd(() =>
        {
            stackCount = 0;
            UpdateEffect();
        });
    }

    /// <summary>Shows a layer of the storm for each stack, up to a limit. Only the first layer hits enemies.</summary>
    private void UpdateEffect()
    {
        if (stackCount == 0)
        {
            foreach (var layer in layers)
                GameLogic.EffectCache(layer);
            layers.Clear();
            storm = null;
            HideCount();
            return;
        }

        while (layers.Count < Math.Min(stackCount, MaxLayers) && ShowLayer(layers.Count) is { } newLayer)
            layers.Add(newLayer);
        var scale = GetFloat("basesize", 3) + GetFloat("addsize", 1) * (stackCount - 1);
        foreach (var layer in layers)
            layer.Transform.LocalScale = new(scale);
        storm?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(HitRatio * stackCount), force: true);
        ShowCount(stackCount, GetInt("maxnum", 3), GetFloat("holdtime", 5));
    }

    private SceneObject? ShowLayer(int layer)
    {
        SceneObject? shownLayer = null;
        var effectId = layer switch
        {
            0 => GetInt("effectid1", 10008336),
            1 => GetInt("effectid2", 10008352),
            _ => GetInt("effectid3", 10008370),
        };
        m_Entity.PlayEffect(effectId, useMap: false, onLoaded: loaded => shownLayer = loaded);
        if (layer > 0 || shownLayer?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return shownLayer;
        const float FullHitRatio = 1;
        storm = area;
        area.Init(m_Entity, skillLevel: 1, skillType: 0, FullHitRatio);
        area.EnaleAutoDestroy(false);
        area.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        area.SetHitTime(HitPauseSeconds, firstHit: false);
        return shownLayer;
    }
}
