using System.Numerics;
using Qel.Util;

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
                GameLogic.PlayEffect(GetInt("hittedEffectID", 10008338), target.position);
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

/// <summary>With a spear: walking charges the next shot, which ends in a blast at its target.</summary>
public sealed class SkillAlone1009530 : WalkCharge
{
    private const float Height = 1.5f, FlashSeconds = 0.5f;

    private readonly List<EntityBase> nearEnemies = [];

    protected override int MaxCharge => GetCount(5);

    protected override void OnInstall()
    {
        base.OnInstall();
        On<Action<int>>(fighter => ref fighter.OnBulletOnceRmove, OnBullet);
    }

    protected override void ShowCharge()
    {
        if (effect is null)
            ShowLastingEffect(GetInt("effectid2", 10007058));
        Show(effect);
        m_Entity.PlayEffect(GetInt("fadeid", 10007060), onLoaded: flash =>
        {
            Show(flash);
            GameLogic.EffectCache(flash, FlashSeconds);
        });
    }

    private void Show(SceneObject? charge)
    {
        if (charge is null)
            return;
        charge.Transform.LocalPosition = charge.Transform.LocalPosition with { Y = Height };
        charge.Transform.LocalScale = new(Size);
    }

    private void OnBullet(int id)
    {
        if (ChargeSteps == 0 || Data.mLastBullet is not { } lastBullet || lastBullet.IsSpecialBullet() || !CanBullet(id))
            return;
        var size = GetRange(0.5f) * ChargeSteps;
        var damage = MathQel.CeilToInt(GetHiratio(0.35f) * ChargeSteps * Data.GetAttackBase());
        var center = FindBlastCenter();
        GameLogic.PlayEffect(GetInt("effectid", 10007057), center, onLoaded: blast => blast.Transform.LocalScale = new(size));
        ChargeSteps = 0;
        RemoveEffect();
        nearEnemies.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearEnemies, center, size, m_Entity);
        foreach (var entity in nearEnemies)
            GameLogic.SendHit_Skill(entity, m_Entity, -damage, soundID: 0, mSkillType);
    }

    /// <summary>A place ahead of the fighter: as far away as its target, or without one as far as a spear reaches.</summary>
    private Vector3 FindBlastCenter()
    {
        var distance = m_Entity.m_HatredTarget is { } target && target.Exists()
            ? Vector3.Distance(target.position, m_Entity.position)
            : LocalModelManager.Instance.Config_config.GetValue<float>((int)HeldWeapon.Spear);
        return m_Entity.position + (m_Entity.m_MoveCtrl?.GetForwardDir() ?? default) * distance;
    }
}
