namespace Common;

/// <summary>The rules for one topic of a character, such as its items.</summary>
public interface ICharacterLogic
{
    bool Init();

    void CleanUp();

    void PreLoad();

    void OnLoad();

    /// <summary>Called again and again, if <see cref="IsEnableHeartBeart"/> is true.</summary>
    void HeartBeat(uint tick);

    bool IsEnableHeartBeart();
}

/// <summary>The rules of one character, by their number.</summary>
[ForScripts]
public class ObjLogicBox(int maxLogicID)
{
    private readonly ICharacterLogic?[] rules = new ICharacterLogic?[maxLogicID];
    private readonly List<ICharacterLogic> heartBeatRules = [];

    /// <summary>Registers rules under a number, in place of those that had it before.</summary>
    public void Register(int logicID, ICharacterLogic rule)
    {
        if (rules[logicID] is { } replacedRule)
            heartBeatRules.Remove(replacedRule);
        rules[logicID] = rule;
        if (rule.IsEnableHeartBeart())
            heartBeatRules.Add(rule);
    }

    public virtual void HeartBeat(uint tick)
    {
        for (var i = 0; i < heartBeatRules.Count; i++)
            heartBeatRules[i].HeartBeat(tick);
    }

    public virtual ICharacterLogic? GetLogic(int logicID) => logicID >= 0 && logicID < rules.Length ? rules[logicID] : null;

    public virtual void CleanUp() => ForEachRule(static logic => logic.CleanUp());

    public virtual void Init() => ForEachRule(static logic => logic.Init());

    public virtual void PreLoad() => ForEachRule(static logic => logic.PreLoad());

    public virtual void OnLoad() => ForEachRule(static logic => logic.OnLoad());

    private void ForEachRule(Action<ICharacterLogic> call)
    {
        foreach (var rule in rules)
            if (rule is not null)
                call(rule);
    }
}

/// <summary>A piece of logic that its owner starts, updates and ends.</summary>
public abstract class LogicScriptBase
{
    public abstract void Init();

    public abstract void Tick(float delta);

    public abstract void Release();

    [ForScripts]
    public virtual void TmpCleanUp()
    {
    }
}
