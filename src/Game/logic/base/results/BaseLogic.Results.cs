using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>What comes of the player's operations, and what the server changes by itself, by number.</summary>
public sealed partial class BaseLogic
{
    private readonly Refresh[] refreshes = [];

    private void WorldClientToClient_OnResult(PDWorldClientToClientSC result)
    {
        // SOON
    }
}
