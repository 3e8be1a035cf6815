using ClientLogic.Logic;

namespace ClientLogic;

/// <summary>The modules of the client's logic. A packet goes to the first that deals with its kind.</summary>
public sealed class LogicBox(LogicClient client) : IPacketEventContainer
{
    private readonly List<ClientLogicBase> modules = [];

    // LATER: BaseLogic, ChatLogic, ItemLogic, MailLogic, NPCLogic, RankLogic, CarnivalLogic, QuestLogic and AchieveLogic, in this order

    public void RegisterLogic(ClientLogicBase logic)
    {
        logic.Init(client);
        modules.Add(logic);
        RegisterChildPacketEvents(logic);
    }

    /// <summary>The module of that class, or null.</summary>
    public T? GetLogic<T>() where T : ClientLogicBase
    {
        foreach (var module in modules)
            if (module is T found)
                return found;
        return null;
    }

    public void CleanUp() => modules.ForEach(module => module.CleanUp());

    public void HeartBeat(uint tick)
    {
        foreach (var module in modules)
            module.HeartBeat(tick);
    }

    public void OnConnect(bool isSuccess) => modules.ForEach(module => module.OnConnect(isSuccess));

    public void OnReceived()
    {
        foreach (var module in modules)
            module.OnReceived();
    }

    public void OnPreEnterScene(int flag) => modules.ForEach(module => module.OnPreEnterScene(flag));

    public void OnLeaveScene(int flag) => modules.ForEach(module => module.OnLeaveScene(flag));
}
