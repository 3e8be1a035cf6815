namespace Game.Battle;

/// <summary>Values that skills, bullets and monsters keep at a fighter for each other, and arguments of buffs.</summary>
public static partial class GameLogic
{
    private const string InkDragonSkill = "SkillAlone9000528";
    private const string DragonHiccupSkill = "SkillAlone9000529";

    /// <param name="replace">Whether the value replaces an earlier one; otherwise numbers are added.</param>
    public static void SetEntityDataArgs<T>(string className, string key, T value, bool replace) =>
        SetEntityDataArgs(Self, className, key, value, replace);

    public static void SetEntityDataArgs<T>(EntityBase? entity, string className, string key, T value, bool replace) =>
        entity?.m_EntityData?.SetArgs(className, key, value, replace);

    public static T? GetEntityDataArgs<T>(string className, string key) => GetEntityDataArgs<T>(Self, className, key);

    public static T? GetEntityDataArgs<T>(EntityBase? entity, string className, string key) =>
        entity?.m_EntityData is { } data ? data.GetArgs<T>(className, key) : default;

    public static void RemoveEntityDataArgs(string className, string key) => RemoveEntityDataArgs(Self, className, key);

    public static void RemoveEntityDataArgs(EntityBase? entity, string className, string key) =>
        entity?.m_EntityData?.DelArgs(className, key);

    public static DBCKeyValue? GetBuffArgsContentDBC([IdOf("Buff_alone")] int buffID, string arg)
    {
        foreach (var entry in LocalModelManager.Instance.Buff_alone.GetBeanById(buffID)?.ArgsContent ?? [])
            if (entry.KeyStr == arg)
                return entry;
        return null;
    }

    public static bool IsFearBuff([IdOf("Buff_alone")] int buffID) => GetBuffArgsContentDBC(buffID, "[fear]")?.IntValue == 1;

    public static bool IsGiddinessBuff([IdOf("Buff_alone")] int buffID) => GetBuffArgsContentDBC(buffID, "[giddiness]")?.IntValue == 1;

    /// <summary>Puts a mark of the azure dragon on a fighter, if the hero's skill allows one more. Returns whether it does.</summary>
    public static bool TryAddAzureDragonMark(EntityBase? target)
    {
        if (!target.IsAlive() || !Self.IsAlive())
            return false;
        if (AzureDragonMarkCount >= GetEntityDataArgs<int>(InkDragonSkill, "azureDragonMarkMaxNum"))
            return false;
        var canStack = GetEntityDataArgs<int>(DragonHiccupSkill, "canSuperimpose") == 1;
        if (!canStack && target.HaveBuff(EntityBase.DragonMarkBuff))
            return false;
        AzureDragonMarkCount++;
        SendBuff(target, Self, EntityBase.DragonMarkBuff);
        return true;
    }

    /// <summary>Calls back after some seconds of battle. With 0 seconds it calls at once, and returns null.</summary>
    public static Sequence? SequenceDelayCall(float seconds, Action? callback)
    {
        if (seconds > 0 && callback is not null)
            return Tweens.After(seconds, callback);
        callback?.Invoke();
        return null;
    }
}
