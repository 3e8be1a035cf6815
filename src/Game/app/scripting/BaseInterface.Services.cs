using ClientLogic.NetPacket;
using Com.Config;
using Com.Define;
using Game.App;
using Game.Services;

namespace LuaInterfaces;

/// <summary>What scripts ask of the client: its versions and addresses, web pages, services of the game server, texts.</summary>
public static partial class BaseInterface
{
    public static string GetDeviceUniqueID() => AssetsPath.GetDeviceUniqueID();

    public static string GetPlatformID() => GameConfig.PLATFORM_ID;

    public static string GetMainUrl() => ServerConfig.MAIN_URL;

    public static string GetIdentifier() => GameConst.BundleIdentifier;

    public static string GetAppVersion() => ServerConfig.LocalAppVersion;

    public static string GetResVersion() => ServerConfig.LocalResVersion;

    /// <summary>Sends a command to a service of the game server, without waiting for an answer.</summary>
    public static void SendNpcServiceCmd(byte serverType, byte cmdID, long arg0 = -1,
        long arg1 = -1, long arg2 = -1, long arg3 = -1, long arg4 = -1, string text = "")
    {
        if (PacketPool.GetSingleton().NewPacket((ushort)GAME_PACKET_LIST.PE_NPC_SERVICE_CS) is not { } packet)
            return;
        var command = (PDNpcService)packet.Data;
        command.ServiceType = serverType;
        command.CmdID = cmdID;
        foreach (var (index, arg) in new[] { arg0, arg1, arg2, arg3, arg4 }.Index())
            command.SetArg_INT64((byte)index, arg);
        command.CmdStrArg.SetString(text);
        LogicClient.GetSingleton().SendPacket(packet);
    }

    /// <summary>Shows the text of an id for a moment.</summary>
    public static void TipsUIManagerShow(string langUIString, object[]? args = null) =>
        TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID(langUIString, args));
}
