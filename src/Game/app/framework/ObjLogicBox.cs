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
public class ObjLogicBox(int max_logic_id)
{
    private readonly ICharacterLogic?[] m_Logic = new ICharacterLogic?[max_logic_id];
    private readonly List<ICharacterLogic> m_HeartBeatLogic = [];

    /// <summary>Puts a rule in its place. One that asks for heart beats gets them.</summary>
    public void Register(int logic_id, ICharacterLogic logic)
    {
        if (m_Logic[logic_id] is { } before)
            m_HeartBeatLogic.Remove(before);
        m_Logic[logic_id] = logic;
        if (logic.IsEnableHeartBeart())
            m_HeartBeatLogic.Add(logic);
    }

    public virtual void HeartBeat(uint tick)
    {
        for (var i = 0; i < m_HeartBeatLogic.Count; i++)
            m_HeartBeatLogic[i].HeartBeat(tick);
    }

    public virtual ICharacterLogic? GetLogic(int logic_id) => (uint)logic_id < (uint)m_Logic.Length ? m_Logic[logic_id] : null;

    public virtual void CleanUp() => ForAll(static logic => logic.CleanUp());

    public virtual void Init() => ForAll(static logic => logic.Init());

    public virtual void PreLoad() => ForAll(static logic => logic.PreLoad());

    public virtual void OnLoad() => ForAll(static logic => logic.OnLoad());

    private void ForAll(Action<ICharacterLogic> call)
    {
        foreach (var logic in m_Logic)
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
