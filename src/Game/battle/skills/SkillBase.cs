namespace Game.Battle;

/// <summary>Something that a fighter has learned: all the effects and buffs that its row names, as long as it has it.</summary>
public sealed class SkillBase
{
    /// <summary>Above this number the effects of one family may share the class that ends with 0.</summary>
    private const int Families = 9000000;

    private readonly List<SkillAloneBase> effects = [];
    private EntityBase m_Entity = null!;
    private object[] mArgs = [];

    public Skill_skill m_Data { get; private set; } = null!;

    public int mSkillLevel { get; private set; } = 1;

    public int mSkillType { get; private set; }

    public void Install(EntityBase entity, Skill_skill data, int skill_lv, params object[] args)
    {
        m_Entity = entity;
        m_Data = data;
        mSkillLevel = skill_lv;
        mSkillType = data.SkillType;
        mArgs = args;
        InstallEffects(args);
    }

    /// <summary>Begins anew at another level: nothing of the old one stays.</summary>
    public void UpdateSkillLevel(int new_level)
    {
        if (new_level == mSkillLevel)
            return;
        Uninstall();
        mSkillLevel = new_level;
        InstallEffects(mArgs);
    }

    public void Uninstall()
    {
        UpdateAttributes(-1);
        for (var i = effects.Count - 1; i >= 0; i--)
            Guard.Call(effects[i], static effect => effect.Uninstall());
        foreach (var debuff in m_Data.Debuffs ?? [])
            m_Entity.RemoveDebuff(debuff);
        foreach (var buff in m_Data.Buffs ?? [])
            GameLogic.SendRemoveBuff(m_Entity, m_Entity, buff);
        effects.Clear();
    }

    /// <summary>Gives the fighter the skill's own buffs, or takes them with a symbol below 1.</summary>
    public void UpdateAttributes(int symbol)
    {
        foreach (var buff in m_Data.SelfBuffIDs ?? [])
            if (symbol >= 1)
                GameLogic.SendBuff(m_Entity, buff.IntValue, mSkillLevel, 0);
            else
                GameLogic.SendRemoveBuff(m_Entity, buff.IntValue);
    }

    /// <summary>The effect of exactly that class, or null.</summary>
    public T? TryGetEffect<T>() where T : class
    {
        foreach (var effect in effects)
            if (effect.GetType() == typeof(T))
                return effect as T;
        return null;
    }

    private void InstallEffects(object[] args)
    {
        UpdateAttributes(1);
        foreach (var id in m_Data.Effects ?? [])
            if (MakeEffect(id) is { } effect)
            {
                // One that fails half way is kept: what it did is taken back with the others.
                effects.Add(effect);
                Guard.Call((effect, skill: this, args), static e => e.effect.Install(e.skill.m_Entity, e.skill.m_Data, e.skill.mSkillLevel, e.skill.mSkillType, e.args));
            }

        foreach (var buff in m_Data.Buffs ?? [])
            GameLogic.SendBuff(m_Entity, buff, mSkillLevel, 0);
        foreach (var debuff in m_Data.Debuffs ?? [])
            m_Entity.AddDebuff(debuff, mSkillLevel, mSkillType);
        if (m_Data.LearnEffectID is not (0 or -1))
            m_Entity.PlayEffect(m_Data.LearnEffectID);
    }

    private static SkillAloneBase? MakeEffect(int id)
    {
        var effect = SkillAloneBase.Create($"SkillAlone{id}");
        if (effect is not null)
            return effect;
        if (id > Families)
            effect = SkillAloneBase.Create($"SkillAlone{id = id / 10 * 10}");
        if (effect is null)
            Debug.LogWarningFormat("InstallEffects type is null:{0}", $"SkillAlone{id}");
        return effect;
    }
}
