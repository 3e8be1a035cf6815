using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>How long a line of the chat can be, and how many lines are kept.</summary>
public static class CHAT_DEFINE
{
    public const int MAX_CHAT_SIZE = 120, MAX_CHAT_NUM = 40, MAX_MAIN_CHAT_NUM = 40, VOICE_EMOJI = 115;
}

/// <summary>The lines of the chat. The server of this game has no chat, so the lists stay empty and nothing is sent.</summary>
public sealed partial class ChatLogic : ClientLogicBase
{
    /// <summary>How long the items are kept that lines of the chat show.</summary>
    private const uint ItemKeptMs = 600_000;

    private readonly CustomArray<PDChat>[] channels =
        [.. Enumerable.Range(0, (int)CHAT_TYPE.CHAT_NUM).Select(_ => new CustomArray<PDChat>(CHAT_DEFINE.MAX_CHAT_NUM))];
    private readonly CustomArray<PDChat> allMessages = new(CHAT_DEFINE.MAX_MAIN_CHAT_NUM);

    private readonly List<DItem> chatItemBox = [];
    private readonly TickTimer itemTimer = new();

    public override void HeartBeat(uint tick)
    {
        if (itemTimer.IsTimeout(tick, ItemKeptMs, autoReset: true))
            chatItemBox.Clear();
    }

    public override void CleanUp()
    {
        foreach (var list in channels)
            list.CleanUp();
        allMessages.CleanUp();
    }
}
