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
    private readonly ICharacterLogic?[] logic = new ICharacterLogic?[maxLogicID];
    private readonly List<ICharacterLogic> heartBeatLogic = [];

    /// <summary>Puts a rule in its place. One that asks for heart beats gets them.</summary>
    public void Register(int logicID, ICharacterLogic logic)
    {
        if (this.logic[logicID] is { } before)
            heartBeatLogic.Remove(before);
        this.logic[logicID] = logic;
        if (logic.IsEnableHeartBeart())
            heartBeatLogic.Add(logic);
    }

    public virtual void HeartBeat(uint tick)
    {
        for (var i = 0; i < heartBeatLogic.Count; i++)
            heartBeatLogic[i].HeartBeat(tick);
    }

    public virtual ICharacterLogic? GetLogic(int logicID) => (uint)logicID < (uint)logic.Length ? logic[logicID] : null;

    public virtual void CleanUp() => ForAll(static logic => logic.CleanUp());

    public virtual void Init() => ForAll(static logic => logic.Init());

    public virtual void PreLoad() => ForAll(static logic => logic.PreLoad());

    public virtual void OnLoad() => ForAll(static logic => logic.OnLoad());

    private void ForAll(Action<ICharacterLogic> call)
    {
        foreach (var logic in logic)
            if (logic is not null)
                call(logic);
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
