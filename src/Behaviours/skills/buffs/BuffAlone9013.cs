namespace Game.Battle;

/// <summary>
/// Charged by thunder. After a warning the fighter explodes, together with all charged fighters that stand near each other in a chain.
/// This buff only finds the group; the hero's skill makes it explode.
/// </summary>
public sealed class BuffAlone9013 : BuffAloneBase
{
    private const string FirecrackerStringSkill = "SkillAlone9000520", FirecrackerFanSkill = "SkillAlone9004055";
    private const string HoldStillSkill = "SkillAlone9004056";
    private const string RaincloudScarfSkill = "SkillAlone9003002";
    private const int Pet = 1040143;

    private float explodesAt;

    protected override void OnStart()
    {
        explodesAt = Qel.Util.Updater.AliveTime + GetHeroValue(FirecrackerStringSkill, "waringtime");
        m_Entity.PlayElectricExplodeWaringEffect();
        AtEnd(() =>
        {
            Data.IsExplode = false;
            m_Entity.CacheElectricExplodeWaringEffect();
            m_Entity.UpdateElectirExplodeCD();
        });
        StrengthenPet();
        var buff = (int)GetHeroValue(HoldStillSkill, "buffID");
        if (buff > 0)
            Hold(() => GameLogic.SendBuff(m_Entity, GameLogic.Self, buff),
                () => GameLogic.SendRemoveBuff(m_Entity, GameLogic.Self, buff));
    }

    protected override void OnBuffUpdate(float delta)
    {
        if (Qel.Util.Updater.AliveTime < explodesAt || !CanJoin(m_Entity) || GameLogic.Self is not { } hero)
            return;
        var group = new EntityData.ElectriExpoder { source = m_Entity };
        var range = GetHeroValue(FirecrackerStringSkill, "exploderange");
        Join(group, m_Entity);
        // The list grows while it is walked through: each member looks for others around it.
        for (var i = 0; i < group.ExploderList.Count; i++)
            foreach (var neighbour in GameLogic.Release.Entity.GetRoundEntities(group.ExploderList[i], range, includesSelf: false))
                if (CanJoin(neighbour))
                    Join(group, neighbour);
        group.AddExtraExplodeTimes(Math.Max(0, GameLogic.GetEntityDataArgs<int>(RaincloudScarfSkill, "morehitnum")));
        hero.AddNewElectriExpoder(group);
    }

    private bool CanJoin(EntityBase entity) =>
        entity.IsAlive() && !entity.m_EntityData.IsExplode && entity.HaveBuff(BuffID);

    private static void Join(EntityData.ElectriExpoder group, EntityBase entity)
    {
        entity.m_EntityData.IsExplode = true;
        group.AddExploder(entity);
    }

    /// <summary>Strengthens the pet for all charged enemies together, up to a limit.</summary>
    private void StrengthenPet()
    {
        const string Given = "addPecent";
        var bonusLeft = GetHeroValue(FirecrackerFanSkill, "maxPecent") - GetHeroValue(FirecrackerFanSkill, Given);
        var bonus = Math.Min(GetHeroValue(FirecrackerFanSkill, "morePecent"), bonusLeft);
        if (bonus <= 0 || GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return;
        var attribute = $"Attack% + {ValueHelper.ConvertToString(bonus)}";
        Hold(sign =>
        {
            GameLogic.ModifyAttributes(pet, attribute, sign < 0, force: true);
            GameLogic.SetEntityDataArgs(FirecrackerFanSkill, Given, sign * bonus, replace: false);
        });
    }
}
