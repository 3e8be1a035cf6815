namespace Game.Battle;

// Curses of the god below, and the cold.

/// <summary>With a skill of the hero the nether strikes again and again. A pet is proud of some of the cursed.</summary>
public sealed class BuffAlone6000 : StackBuff
{
    private const string Grudge = "SkillAlone1001109", Praise = "SkillAlone9004087", Proud = "proud";
    private const int Pet = 1040151;

    protected override string Icon => "Att_Curse";

    private float Ratio => GetArgs(0) * (1 + Math.Max(0, Hero("SkillAlone9000536", "hitratio")));

    protected override void OnStart()
    {
        // Arrows and other curses look for it.
        Publish("hitratio", Ratio, on: m_Entity);
        if (Hero(Grudge, "time") is > 0 and var pause)
            Every(pause, Strike);
        if (m_Entity.GetBuffCount(BuffID) > 0 || Hero(Praise, "count") >= Hero(Praise, "max")
            || GameLogic.Self?.m_EntityData.GetBaby(Pet) is not { } pet)
            return;
        var att = $"Attack% + {ValueHelper.ConvertToString(Hero(Praise, "hitratio"))}";
        Change(1);
        GameLogic.SetEntityDataArgs<Action>(m_Entity, ClassName, Proud, () => Change(-1), true);

        void Change(int sign)
        {
            GameLogic.SetEntityDataArgs(Praise, "count", sign, false);
            GameLogic.ModifyAttributes(pet, att, sign < 0, true);
        }
    }

    /// <summary>The pet is proud until the last curse is over.</summary>
    protected override void OnRemove()
    {
        base.OnRemove();
        if (m_Entity.GetBuffCount(BuffID) > 0 || GameLogic.GetEntityDataArgs<Action>(m_Entity, ClassName, Proud) is not { } end)
            return;
        GameLogic.RemoveEntityDataArgs(m_Entity, ClassName, Proud);
        end();
    }

    protected override void ExcuteBuff(BuffData data)
    {
        if (GetArgs(0) > 0 && data.hittype == "AttackBase%")
            data.value = Ratio * data.symbol;
        base.ExcuteBuff(data);
    }

    /// <summary>Of several cursed fighters only one strikes, for all of them.</summary>
    private void Strike()
    {
        if (!ActForAll() || GameLogic.Self is not { } hero || hero.GetIsDead())
            return;
        var ratio = Hero(Grudge, "hitratio");
        if (GameLogic.PlaceArea<BulletTriggerCtrl>((int)Hero(Grudge, "effectid"),
            m_Entity.position, hero, mSkillLevel, mSkillType, ratio) is not { } area)
            return;
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(ratio), true);
        area.SetAttackAction(static struck =>
        {
            if (!struck.GetIsDead())
                struck.AddNetherArmorBuff();
        });
    }
}

/// <summary>Itchy feet: its sender says how much each step hurts, and how long a step is.</summary>
public sealed class BuffAlone6001 : StepsHurt
{
    protected override void OnStart() => Hurt(GetArgs(0), GetArgs(1));

    protected override void OnEffectCreate(SceneObject effect) => effect.GetComponent<AutoFollow>()?.Init(m_Entity);
}

/// <summary>Chilled: the first chill brings what a skill of the hero adds, and the last one takes it along.</summary>
public sealed class BuffAlone7000 : BuffAloneBase
{
    private const string Skill = "SkillAlone9000515", Thaw = "thaw", Frost = "HanQi_01";

    private int Chills => m_Entity.m_HPSlider?.GetBuffCount("Att_Cold") ?? 0;

    protected override void OnStart()
    {
        if (Chills != 1)
            return;
        var first = GameLogic.GetEntityDataArgs<string>(Skill, "att") ?? "";
        var second = GameLogic.GetEntityDataArgs<string>(Skill, "att2") ?? "";
        string[] brittle = [first, second];
        Change(brittle, false);
        GameLogic.SetEntityDataArgs<Action>(m_Entity, ClassName, Thaw, () => Change(brittle, true), true);
    }

    protected override void OnRemove()
    {
        if (Chills > 0 || GameLogic.GetEntityDataArgs<Action>(m_Entity, ClassName, Thaw) is not { } thaw)
            return;
        GameLogic.RemoveEntityDataArgs(m_Entity, ClassName, Thaw);
        thaw();
    }

    private void Change(string[] atts, bool del)
    {
        foreach (var att in atts)
            if (att.Length > 0)
                GameLogic.ModifyAttributes(m_Entity, att, del, true);
        m_Entity.m_Body?.SetMaterial(!del, Frost);
    }
}

/// <summary>The hero is safe for a while, and after that he strikes back.</summary>
public sealed class BuffAlone10003020 : BuffAloneBase
{
    private const int Storm = 1009587;
    private const float Seconds = 5;

    protected override void OnRemove()
    {
        if (!m_Entity.Exists() || !m_Entity.IsSelf)
            return;
        var buff = GameLogic.GetEntityDataArgs<int>(m_Entity, "SkillAlone1009587", "buffid");
        if (buff == 0)
            return;
        GameLogic.SendBuff(m_Entity, m_Entity, buff, 1, 0);
        m_Entity.OnEquipSkillBuffUpdate?.Invoke(Storm, 1, -1, Seconds);
    }
}
