namespace Common;

/// <summary>One of the rules by which a character lives.</summary>
public interface ICharacterLogic
{
    bool Init();

    void CleanUp();

    void PreLoad();

    void OnLoad();

    void HeartBeat(uint tick);

    bool IsEnableHeartBeart();
}

/// <summary>The rules of one character, by their number.</summary>
[ForScripts]
public class ObjLogicBox(int maxLogicID)
{
    private readonly ICharacterLogic?[] rules = new ICharacterLogic?[maxLogicID];
    private readonly List<ICharacterLogic> heartBeatRules = [];

    /// <summary>Puts a rule in its place. One that asks for heart beats gets them.</summary>
    public void Register(int logicID, ICharacterLogic rule)
    {
        if (this.rules[logicID] is { } replacedRule)
            heartBeatRules.Remove(replacedRule);
        this.rules[logicID] = rule;
        if (rule.IsEnableHeartBeart())
            heartBeatRules.Add(rule);
    }

    public virtual void HeartBeat(uint tick)
    {
        for (var i = 0; i < heartBeatRules.Count; i++)
            heartBeatRules[i].HeartBeat(tick);
    }

    public virtual ICharacterLogic? GetLogic(int logicID) => (uint)logicID < (uint)rules.Length ? rules[logicID] : null;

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

/// <summary>Something with a beginning, turns and an end, which its owner calls.</summary>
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
