using ClientLogic.Logic;

namespace ClientLogic;

/// <summary>The modules of the client's logic. A packet goes to the first module that has a handler for it.</summary>
public sealed class LogicBox : IPacketEventContainer
{
    private readonly LogicClient client;
    private readonly List<ClientLogicBase> modules = [];

    public LogicBox(LogicClient logicClient)
    {
        client = logicClient;
        RegisterLogic(new BaseLogic());
        RegisterLogic(new ChatLogic());
        RegisterLogic(new ItemLogic());
        RegisterLogic(new MailLogic());
        RegisterLogic(new NPCLogic());
        RegisterLogic(new RankLogic());
        RegisterLogic(new CarnivalLogic());
        RegisterLogic(new QuestLogic());
        RegisterLogic(new AchieveLogic());
    }

    public void RegisterLogic(ClientLogicBase logic)
    {
        logic.Init(client);
        modules.Add(logic);
        RegisterChildPacketEvents(logic);
    }

    /// <summary>The module of a class. Throws when there is none.</summary>
    public T GetLogic<T>() where T : ClientLogicBase
    {
        foreach (var module in modules)
            if (module is T found)
                return found;
        throw new ArgumentException($"There is no module {typeof(T).Name}.");
    }

    /// <summary>A module by its number, which follows the order in which the modules were registered.</summary>
    [ForScripts]
    public T GetLogic<T>(int moduleIndex) where T : ClientLogicBase => (T)modules[moduleIndex];

    public void Init() => modules.ForEach(module => module.Init());

    public void CleanUp() => modules.ForEach(module => module.CleanUp());

    public void HeartBeat(uint tick)
    {
        foreach (var module in modules)
            module.HeartBeat(tick);
    }

    public void OnPreEnterScene(int flag) => modules.ForEach(module => module.OnPreEnterScene(flag));

    public void OnLeaveScene(int flag) => modules.ForEach(module => module.OnLeaveScene(flag));
}
