using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>Packet 520: the server places the character in a scene.</summary>
[PacketBody]
public sealed partial class PDEnterSceneNotify
{
    [Wire] public readonly SCENE_KEY SceneKey = new();
    [Wire] public uint SceneID = uint.MaxValue;
    [Wire] public readonly SCENE_POS ScenePos = new();
    [Wire] public uint SceneThreadBlockIdx = uint.MaxValue;
    [Wire] public int TransmissionID = -1;
}

/// <summary>Packet 521: the client has come into the scene.</summary>
[PacketBody]
public sealed partial class PDEnterSceneConfirm
{
    [Wire] public uint SceneID = uint.MaxValue;

    /// <summary>SceneID of a new packet is 0 until it is cleared or read.</summary>
    public PDEnterSceneConfirm() => SceneID = 0;
}

/// <summary>Packet 522: the server knows that the client is in the scene.</summary>
public sealed class PDEnterSceneComplete : PDCommonCmd;

/// <summary>Packet 515: the player is about to leave.</summary>
public sealed class PDCharPreLogout : PDCommonCmd;

/// <summary>Packet 516: the player stays after all.</summary>
public sealed class PDCharCancelLogout : PDCommonCmd;

/// <summary>Packet 517: the player leaves.</summary>
public sealed class PDCharConfirmLogout : PDCommonCmd;

/// <summary>Packet 518: the character leaves the world.</summary>
[PacketBody]
public sealed partial class PDCharLogout
{
    [Wire] public long CharGUID = -1;
}

/// <summary>Packet 519: the character has left the world.</summary>
public sealed class PDCharLogoutResult : PDCommonCmd;
