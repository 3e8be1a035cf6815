using ClientLogic.Logic;
using ClientLogic.NetPacket;
using Com.Define;
using Com.Main;

namespace Client;

/// <summary>What happens at the game server, as far as scripts have to know it.</summary>
public sealed class LogicGraphicInterface : GraphicInterface
{
    public override void OnConnect(int err) => Tell(UI_EVENT_TYPE.UI_EVENT_SOCKET_CONNECT_RESULT, err);

    /// <summary>A connection that the client ended itself is no news.</summary>
    public override void OnDisconnect(int err)
    {
        if ((SOCKET_CLOSE_REASON)err is not (SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP_INITIATIVE or SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP
            or SOCKET_CLOSE_REASON.SCR_CLIENT_CONNECT_RESET))
            Tell(UI_EVENT_TYPE.UI_EVENT_SOCKET_CONNECT_RESULT, err);
    }

    /// <summary>A new account gets a character of its own name; the player chooses a better one later.</summary>
    public override void OnCharGetList(bool is_need_create)
    {
        LogicClient.GetSingleton().GetLogicBox().GetLogic<BaseLogic>().CreateChar_Request(LuaInterfaces.AccountInterface.GetUserName(), true);
        Tell(UI_EVENT_TYPE.UI_EVENT_UPDATE_PLAYER_LIST, is_need_create);
    }

    public override void OnCharCreate(PDCreateCharResult input) =>
        Tell(UI_EVENT_TYPE.UI_EVENT_CREATE_PLAYER, input.NewChar.CharGUID, input.NewChar.Name.GetString());

    // SOON OnNewMainPlayerModel

    public override void OnUpdateMainPlayerCharName() => Tell(UI_EVENT_TYPE.UI_EVENT_RE_CHAR_NAME);

    public override void OnLevelUp(int level) => Tell(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP, level);

    private static void Tell(UI_EVENT_TYPE what, params ReadOnlySpan<object?> values) => AppFacade.getInstance().UIEventMgr?.OnGameEvent(what, values);
}
