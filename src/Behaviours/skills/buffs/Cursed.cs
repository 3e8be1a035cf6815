namespace Game.Battle;

// Buffs of curses and of cold

/// <summary>
/// A curse. With one skill of the hero the curse strikes again and again. With another one a pet gets stronger with each cursed fighter,
/// up to a limit.
/// </summary>
public sealed class BuffAlone6000 : StackBuff
{
    private const string LongGrudgeSkill = "SkillAlone1001109", GravediggerSkill = "SkillAlone9004087", EndBonusKey = "proud";
    private const string GraveCubSkill = "SkillAlone9000536";
    private const int Pet = 1040151;

    protected override string Icon => "Att_Curse";

    private float HitRatio => GetArgs(0) * (1 + Math.Max(0, GetHeroValue(GraveCubSkill, "hitratio")));

    protected override void OnStart()
    {
        // Arrows and other curses read this ratio from the fighter.
        Publish("hitratio", HitRatio, fighter: m_Entity);
        var pause = GetHeroValue(LongGrudgeSkill, "time");
        if (pause > 0)
            Every(pause, Strike);
        StrengthenPet();
    }

    protected override void OnRemove()
    {
        base.OnRemove();
        if (m_Entity.GetBuffCount(BuffID) > 0 || GameLogic.GetEntityDataArgs<Action>(m_Entity, ClassName, EndBonusKey) is not { } end)
            return;
        GameLogic.RemoveEntityDataArgs(m_Entity, ClassName, EndBonusKey);
        end();
    }

    protected override void ExcuteBuff(BuffData data)
    {
        if (GetArgs(0) > 0 && data.hittype == Hit_AttackBasePercent)
            data.value = HitRatio * data.symbol;
        base.ExcuteBuff(data);
    }

    /// <summary>Of several curses on one fighter only one strikes, for all of them.</summary>
    private void Strike()
    {
        if (!TryActForAll() || GameLogic.Self is not { } hero || hero.GetIsDead())
            return;
        var hitRatio = GetHeroValue(LongGrudgeSkill, "hitratio");
        var effectId = (int)GetHeroValue(LongGrudgeSkill, "effectid");
        var area = GameLogic.PlaceArea<BulletTriggerCtrl>(effectId, m_Entity.position, hero, mSkillLevel, mSkillType, hitRatio);
        if (area is null)
            return;
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
        area.SetAttackAction(static struck =>
        {
            if (!struck.GetIsDead())
                struck.AddNetherArmorBuff();
        });
    }

    /// <summary>Strengthens the pet with the first curse of a fighter, until the last one is over.</summary>
    private void StrengthenPet()
    {
        if (m_Entity.GetBuffCount(BuffID) > 0 || GetHeroValue(GravediggerSkill, "count") >= GetHeroValue(GravediggerSkill, "max"))
            return;
        if (GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return;
        var attribute = $"Attack% + {ValueHelper.ConvertToString(GetHeroValue(GravediggerSkill, "hitratio"))}";
        ChangeAttributes(1);
        GameLogic.SetEntityDataArgs<Action>(m_Entity, ClassName, EndBonusKey, () => ChangeAttributes(-1), replace: true);

        void ChangeAttributes(int sign)
        {
            GameLogic.SetEntityDataArgs(GravediggerSkill, "count", sign, replace: false);
            GameLogic.ModifyAttributes(pet, attribute, sign < 0, force: true);
        }
    }
}

/// <summary>Walking hurts. The sender says how much each step hurts, and how long a step is.</summary>
public sealed class BuffAlone6001 : StepDamageBuff
{
    protected override void OnStart() => LetStepsHurt(GetArgs(0), GetArgs(1));

    protected override void OnEffectCreate(SceneObject effect) => effect.GetComponent<AutoFollow>()?.Init(m_Entity);
}

/// <summary>Chilled. A skill of the hero changes the fighter's attributes from its first chill until its last one ends.</summary>
public sealed class BuffAlone7000 : BuffAloneBase
{
    private const string BrittleSkill = "SkillAlone9000515", EndChangeKey = "thaw", FrostMaterial = "HanQi_01";

    private int ChillCount => m_Entity.m_HPSlider?.GetBuffCount("Att_Cold") ?? 0;

    protected override void OnStart()
    {
        if (ChillCount != 1)
            return;
        string[] attributes =
        [
            GameLogic.GetEntityDataArgs<string>(BrittleSkill, "att") ?? "",
            GameLogic.GetEntityDataArgs<string>(BrittleSkill, "att2") ?? "",
        ];
        ChangeAttributes(attributes, undo: false);
        // Another buff may be the last one: it takes the change back by this.
        GameLogic.SetEntityDataArgs<Action>(
            m_Entity, ClassName, EndChangeKey, () => ChangeAttributes(attributes, undo: true), replace: true);
    }

    protected override void OnRemove()
    {
        if (ChillCount > 0 || GameLogic.GetEntityDataArgs<Action>(m_Entity, ClassName, EndChangeKey) is not { } thaw)
            return;
        GameLogic.RemoveEntityDataArgs(m_Entity, ClassName, EndChangeKey);
        thaw();
    }

    private void ChangeAttributes(string[] attributes, bool undo)
    {
        foreach (var attribute in attributes)
            if (attribute.Length > 0)
                GameLogic.ModifyAttributes(m_Entity, attribute, undo, force: true);
        m_Entity.m_Body?.SetMaterial(!undo, FrostMaterial);
    }
}

/// <summary>The hero is safe for a while, and after that he strikes back.</summary>
public sealed class BuffAlone10003020 : BuffAloneBase
{
    private const int AfterTheStormSkillID = 1009587;
    private const float StormSeconds = 5;
    private const string AfterTheStormSkill = "SkillAlone1009587";

    protected override void OnRemove()
    {
        if (!m_Entity.Exists() || !m_Entity.IsSelf)
            return;
        var buff = GameLogic.GetEntityDataArgs<int>(m_Entity, AfterTheStormSkill, "buffid");
        if (buff == 0)
            return;
        GameLogic.SendBuff(m_Entity, m_Entity, buff);
        m_Entity.ShowSkillIcon(AfterTheStormSkillID, StormSeconds);
    }
}
