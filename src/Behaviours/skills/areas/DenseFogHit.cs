namespace Game.Battle;

/// <summary>
/// A fog that hits whoever comes into it, and gives all inside a buff at a steady beat. Skills of the hero let lightning strike out of
/// the fog, and strengthen him while he stands in it.
/// </summary>
public sealed class DenseFogHit : BeatingArea
{
    private const string StormInTheFogSkill = "SkillAlone1000210", FogCoatSkill = "SkillAlone1007200", Icon = "Att_Attack";
    private const int HeroEffect = 1000944, LightningSize = 1;

    private float[] buffArgs = [];
    private float lightningRatio;
    [IdOf("Fx_fx")] private int lightningEffect;
    [IdOf("Buff_alone")] private int buff;
    private bool hasLightning;

    /// <summary>What the hero has been given for as long as he stands in the fog; null while he stands outside.</summary>
    private (string Attack, string MissRate)? givenAttributes;
    private SceneObject? shownHeroEffect;

    protected override void OnInit()
    {
        base.OnInit();
        m_Entity ??= GameLogic.Self;
    }

    /// <summary>Arguments: hit ratio, size, seconds, seconds between two beats, the buff, the lightning's effect.</summary>
    protected override void OnArgs()
    {
        buffArgs = [GetArgs<float>(0)];
        buff = GetArgs<int>(4);
        lightningEffect = GetArgs<int>(5);
        hasLightning = m_Entity?.m_EntityData.GetArgs<bool>(StormInTheFogSkill, "learned") == true;
        lightningRatio = m_Entity?.m_EntityData.GetArgs<float>(StormInTheFogSkill, "hitratio") ?? 0;
        SetSize(GetArgs<float>(1));
        HitEvery(GetArgs<float>(3));
        SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(GetArgs<float>(2));
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity.Type == EntityType.PartBody)
            return;
        if (entity == GameLogic.Self)
        {
            StrengthenHero();
            return;
        }

        AttackByArg(entity);
        base.TriggerEnter(entity);
    }

    protected override void TriggerExit(EntityBase entity)
    {
        if (entity == GameLogic.Self)
            WeakenHero();
        else
            base.TriggerExit(entity);
    }

    protected override void OnAttack()
    {
        for (var i = entityList.Count - 1; i >= 0; i--)
            if (IsAliveAt(i))
                GameLogic.SendBuff(entityList[i], m_Entity, buff, mSkillLevel, mSkillType, buffArgs);
        if (entityList.Count > 0 && hasLightning)
            OnThunder(entityList[GameRandom.Range(0, entityList.Count)]);
    }

    protected override void OnDeInit()
    {
        WeakenHero();
        base.OnDeInit();
    }

    private void OnThunder(EntityBase target)
    {
        if (!target.IsAlive())
            return;
        var bolt = GameLogic.PlaceArea<ThunderHit>(
            lightningEffect, target.position, m_Entity, mSkillLevel, skillType: 1, lightningRatio, LightningSize);
        bolt?.SetFilterPlayer(true);
    }

    private void StrengthenHero()
    {
        if (givenAttributes is not null || GameLogic.Self is not { } hero)
            return;
        var attack = GameLogic.GetEntityDataArgs<string>(FogCoatSkill, "Attack");
        var missRate = GameLogic.GetEntityDataArgs<string>(FogCoatSkill, "MissRate");
        if (string.IsNullOrEmpty(attack) || string.IsNullOrEmpty(missRate))
            return;
        givenAttributes = (attack, missRate);
        ChangeAttributes(hero, givenAttributes.Value, undo: false);
        GameLogic.AddUIBuffEffect(Icon);
        var startEffect = GameLogic.GetEntityDataArgs<int>(FogCoatSkill, "effectid");
        if (startEffect > 0)
            hero.PlayEffect(startEffect);
        m_Entity?.PlayEffect(HeroEffect, useMap: false, onLoaded: effect => shownHeroEffect = effect);
    }

    /// <summary>Takes back exactly what the hero has been given, since the skill may name other attributes by now.</summary>
    private void WeakenHero()
    {
        if (givenAttributes is not { } attributes || GameLogic.Self is not { } hero)
            return;
        ChangeAttributes(hero, attributes, undo: true);
        givenAttributes = null;
        GameLogic.RemoveUIBuffEffect(Icon);
        GameLogic.EffectCache(shownHeroEffect);
        shownHeroEffect = null;
    }

    private static void ChangeAttributes(EntityBase hero, (string Attack, string MissRate) attributes, bool undo)
    {
        GameLogic.ModifyAttributes(hero, attributes.Attack, undo, force: true);
        GameLogic.ModifyAttributes(hero, attributes.MissRate, undo, force: true);
    }
}
