using ClientLogic.NetPacket;
using Com.Define;
using Com.Main;

namespace Client;

/// <summary>What happens at the game server, as far as scripts have to know it.</summary>
public sealed class LogicGraphicInterface
{
    // LATER: its base GraphicInterface, by which the modules of the logic call it; OnNewMainPlayerModel, which opens the way from the login into the game

    private const int Connected = 0;
    private const int Failed = 1;

    public LogicGraphicInterface(NetHandler net)
    {
        net.ConnectSuccess += () => OnConnect(Connected);
        net.ConnectFail += () => OnConnect(Failed);
        net.Disconnected += OnDisconnect;
    }

    public void OnConnect(int err) => Tell(UI_EVENT_TYPE.UI_EVENT_SOCKET_CONNECT_RESULT, err);

    /// <summary>A connection that the client ended itself is no news.</summary>
    public void OnDisconnect(int err)
    {
        if ((SOCKET_CLOSE_REASON)err is not (SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP_INITIATIVE or SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP
            or SOCKET_CLOSE_REASON.SCR_CLIENT_CONNECT_RESET))
            Tell(UI_EVENT_TYPE.UI_EVENT_SOCKET_CONNECT_RESULT, err);
    }

    public void OnCharCreate(PDCreateCharResult input) =>
        Tell(UI_EVENT_TYPE.UI_EVENT_CREATE_PLAYER, input.NewChar.CharGUID, input.NewChar.Name.GetString());

    public void OnUpdateMainPlayerCharName() => Tell(UI_EVENT_TYPE.UI_EVENT_RE_CHAR_NAME);

    public void OnLevelUp(int level) => Tell(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP, level);

    private static void Tell(UI_EVENT_TYPE what, params ReadOnlySpan<object?> values) => AppFacade.getInstance().UIEventMgr?.OnGameEvent(what, values);
}
