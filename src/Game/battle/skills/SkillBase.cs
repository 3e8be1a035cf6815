namespace Game.Battle;

/// <summary>A skill that a fighter has, with all effects and buffs that its row names.</summary>
public sealed class SkillBase
{
    /// <summary>Effects with higher numbers may share the class whose number ends with 0.</summary>
    private const int FirstFamilyNumber = 9000000;

    private readonly List<SkillAloneBase> effects = [];
    private EntityBase entity = null!;
    private object[] effectArgs = [];

    public Skill_skill m_Data { get; private set; } = null!;

    public int mSkillLevel { get; private set; } = 1;

    public int mSkillType { get; private set; }

    public void Install(EntityBase entity, Skill_skill data, int skillLevel, params object[] args)
    {
        this.entity = entity;
        m_Data = data;
        mSkillLevel = skillLevel;
        mSkillType = data.SkillType;
        effectArgs = args;
        InstallEffects(args);
    }

    /// <summary>Installs the skill anew at another level.</summary>
    public void UpdateSkillLevel(int newLevel)
    {
        if (newLevel == mSkillLevel)
            return;
        entity.m_EntityData.ChangeAtOnce(() =>
        {
            Uninstall();
            mSkillLevel = newLevel;
            InstallEffects(effectArgs);
        });
    }

    public void Uninstall()
    {
        UpdateAttributes(-1);
        for (var i = effects.Count - 1; i >= 0; i--)
            Guard.Call(effects[i], static effect => effect.Uninstall());
        foreach (var debuff in m_Data.Debuffs ?? [])
            entity.RemoveDebuff(debuff);
        foreach (var buff in m_Data.Buffs ?? [])
            GameLogic.SendRemoveBuff(entity, entity, buff);
        effects.Clear();
    }

    /// <summary>Ends the skill, and what it has counted: who learns it again begins anew.</summary>
    public void Forget()
    {
        var forgotten = effects.ToArray();
        Uninstall();
        foreach (var effect in forgotten)
            effect.ForgetCount();
    }

    /// <summary>Gives the fighter the skill's own buffs for a symbol of 1, and takes them back for -1.</summary>
    public void UpdateAttributes(int symbol)
    {
        foreach (var buff in m_Data.SelfBuffIDs ?? [])
            if (symbol >= 1)
                GameLogic.SendBuff(entity, buff.IntValue, mSkillLevel);
            else
                GameLogic.SendRemoveBuff(entity, buff.IntValue);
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
                // An effect that fails half way is kept too, so that what it did is undone with the others.
                effects.Add(effect);
                Guard.Call((effect, skill: this, args),
                    static e => e.effect.Install(e.skill.entity, e.skill.m_Data, e.skill.mSkillLevel, e.skill.mSkillType, e.args));
            }

        foreach (var buff in m_Data.Buffs ?? [])
            GameLogic.SendBuff(entity, buff, mSkillLevel);
        foreach (var debuff in m_Data.Debuffs ?? [])
            entity.AddDebuff(debuff, mSkillLevel, mSkillType);
        if (m_Data.LearnEffectID is not (0 or -1))
            entity.PlayEffect(m_Data.LearnEffectID);
    }

    private static SkillAloneBase? MakeEffect(int id)
    {
        var name = $"SkillAlone{id}";
        if (SkillAloneBase.Create(name) is { } ownEffect)
            return ownEffect;
        if (id > FirstFamilyNumber)
        {
            name = $"SkillAlone{id / 10 * 10}";
            if (SkillAloneBase.Create(name) is { } sharedEffect)
                return sharedEffect;
        }

        Debug.LogWarningFormat("InstallEffects type is null:{0}", name);
        return null;
    }
}
