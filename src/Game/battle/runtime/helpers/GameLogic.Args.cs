namespace Game.Battle;

/// <summary>Values that skills, bullets and monsters leave for each other on a fighter, and arguments of buffs.</summary>
public static partial class GameLogic
{
    private const int AzureDragonMark = 9051;

    /// <param name="over">Replaces what is there; else numbers add up.</param>
    public static void SetEntityDataArgs<T>(string clss_name, string key, T value, bool over) => SetEntityDataArgs(Self, clss_name, key, value, over);

    public static void SetEntityDataArgs<T>(EntityBase? entity, string clss_name, string key, T value, bool over) =>
        entity?.m_EntityData?.SetArgs(clss_name, key, value, over);

    public static T? GetEntityDataArgs<T>(string clss_name, string key) => GetEntityDataArgs<T>(Self, clss_name, key);

    public static T? GetEntityDataArgs<T>(EntityBase? entity, string clss_name, string key) =>
        entity?.m_EntityData is { } data ? data.GetArgs<T>(clss_name, key) : default;

    public static void RemoveEntityDataArgs(string clss_name, string key) => RemoveEntityDataArgs(Self, clss_name, key);

    public static void RemoveEntityDataArgs(EntityBase? entity, string clss_name, string key) => entity?.m_EntityData?.DelArgs(clss_name, key);

    public static DBCKeyValue? GetBuffArgsContentDBC([IdOf("Buff_alone")] int buff_id, string arg)
    {
        foreach (var entry in LocalModelManager.Instance.Buff_alone.GetBeanById(buff_id)?.ArgsContent ?? [])
            if (entry.KeyStr == arg)
                return entry;
        return null;
    }

    public static bool IsFearBuff([IdOf("Buff_alone")] int buff_id) => GetBuffArgsContentDBC(buff_id, "[fear]")?.IntValue == 1;

    public static bool IsGiddinessBuff([IdOf("Buff_alone")] int buff_id) => GetBuffArgsContentDBC(buff_id, "[giddiness]")?.IntValue == 1;

    /// <summary>Puts a mark of the azure dragon on a fighter, if the hero's skill allows one more.</summary>
    public static bool TryAddAzureDragonMark(EntityBase? target)
    {
        if (!target.Exists() || target.GetIsDead() || !Self.Exists() || Self.GetIsDead()
            || AzureDragonMarkCount >= GetEntityDataArgs<int>("SkillAlone9000528", "azureDragonMarkMaxNum")
            || (GetEntityDataArgs<int>("SkillAlone9000529", "canSuperimpose") != 1 && target.HaveBuff(AzureDragonMark)))
            return false;
        AzureDragonMarkCount++;
        SendBuff(target, Self, AzureDragonMark, 1, 0);
        return true;
    }

    /// <summary>Calls back after some seconds of battle; at once, without an answer, for 0.</summary>
    public static Sequence? SequenceDelayCall(float time, Action? callback)
    {
        if (time > 0 && callback is not null)
            return Tweens.After(time, callback);
        callback?.Invoke();
        return null;
    }
}
