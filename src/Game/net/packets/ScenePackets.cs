using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>520: the server places the character in a scene.</summary>
[PacketBody]
public sealed partial class PDEnterSceneNotify
{
    [Wire] public readonly SCENE_KEY SceneKey = new();
    [Wire] public uint SceneID = uint.MaxValue;
    [Wire] public readonly SCENE_POS ScenePos = new();
    [Wire] public uint SceneThreadBlockIdx = uint.MaxValue;
    [Wire] public int TransmissionID = -1;
}

/// <summary>521: the client has come into the scene.</summary>
[PacketBody]
public sealed partial class PDEnterSceneConfirm
{
    [Wire] public uint SceneID = uint.MaxValue;

    /// <summary>SceneID of a new packet is 0 until it is cleared or read.</summary>
    public PDEnterSceneConfirm() => SceneID = 0;
}

/// <summary>522: the server knows that the client is in the scene.</summary>
public sealed class PDEnterSceneComplete : PDCommonCmd;

/// <summary>515: the player is about to leave.</summary>
public sealed class PDCharPreLogout : PDCommonCmd;

/// <summary>516: the player stays after all.</summary>
public sealed class PDCharCancelLogout : PDCommonCmd;

/// <summary>517: the player leaves.</summary>
public sealed class PDCharConfirmLogout : PDCommonCmd;

/// <summary>518: the character leaves the world.</summary>
[PacketBody]
public sealed partial class PDCharLogout
{
    [Wire] public long CharGUID = -1;
}

/// <summary>519: the character has left the world.</summary>
public sealed class PDCharLogoutResult : PDCommonCmd;
