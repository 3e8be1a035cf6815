namespace ClientNet.Network;

/// <summary>Why a connection has ended. Scripts see the number.</summary>
public enum SOCKET_CLOSE_REASON
{
    SCR_DEFAULT = 0,
    SCR_NOTIFY_CLOSE_ALL = 1,
    SCR_REGISTER_RECV_FAIL = 2,
    SCR_IOCP_SENDING_QUEUE_BEGINDEAL_SEND_FAIL = 3,

    /// <summary>The connection could not be started; the system's error code stands in the thousands.</summary>
    SCR_IOCP_NOTIFY_CLOSE = 4,
    SCR_IOCP_ON_SEND_DATA_FAIL = 5,
    SCR_IOCP_ON_RECV_DATA_FAIL = 6,
    SCR_IOCP_POST_RECV_NEXT_FAIL = 7,
    SCR_POST_SEND_NEXT_FAIL = 8,
    SCR_PROC_OUTPUT_FAIL1 = 9,
    SCR_PROC_OUTPUT_FAIL2 = 10,
    SCR_PROC_OUTPUT_FAIL3 = 11,
    SCR_DEAL_CLOSE_NOTIFY = 12,
    SCR_SOCKET_SEND_TO_NET_FAIL = 13,
    SCR_SOCKET_RECV_FAIL = 14,
    SCR_SOCKET_RECV_WRITE_TO_BUF_FAIL = 15,

    /// <summary>The server cannot be reached.</summary>
    SCR_CLIENT_SOCKET_CONNECT_FAIL = 16,
    SCR_CLIENT_SOCKET_PROC_INPUT_FAIL = 17,
    SCR_CLIENT_SOCKET_PROC_OUTPUT_FAIL = 18,
    SCR_CLIENT_SOCKET_PROC_EXCEPTION_FAIL = 19,
    SCR_CLIENT_SOCKET_PROC_SELECT_FAIL = 20,
    SCR_NET_SERVER_PROC_CLOSING_SOCKET = 21,

    /// <summary>Sending failed; the system's error code stands in the hundreds.</summary>
    SCR_CLIENT_SOCKET_SEND_FAIL = 22,

    /// <summary>Too much waits to be sent.</summary>
    SCR_CLIENT_SOCKET_SEND_FAIL2 = 23,

    /// <summary>The server sent something that makes no sense.</summary>
    SCR_SOCKET_PROC_INPUT_FAIL = 24,
    SCR_KICK_BY_SERVER = 25,
    SCR_GATE_NOT_WORKING = 26,

    /// <summary>The server has been silent for too long.</summary>
    SCR_CLIENT_PING_TIME_OUT = 27,

    /// <summary>The client gave up because the connection had failed.</summary>
    SCR_CLIENT_LOGIC_STOP = 28,
    SCR_CLIENT_CONNECT_FAIL = 29,

    /// <summary>A new connection takes the place of this one.</summary>
    SCR_CLIENT_CONNECT_RESET = 30,
    SCR_IOCP_ON_RECV_DATA_FAIL2 = 31,

    /// <summary>The server has closed the connection.</summary>
    SCR_CLIENT_NOTIFY_DISCONNECT = 32,
    SCR_KICK_INACTIVE_SOCKET = 33,
    SCR_KICK_INACTIVE_SOCKET2 = 34,
    SCR_KICK_ON_REG_CLIENT_ERROR = 35,
    SCR_CLOSE_WORLD = 36,

    /// <summary>The player has left the game.</summary>
    SCR_CLIENT_LOGIC_STOP_INITIATIVE = 37,
    SCR_NUM = 38,
}
