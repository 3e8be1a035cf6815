using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Letters in a line, and lines that are kept.</summary>
public static class CHAT_DEFINE
{
    public const int MAX_CHAT_SIZE = 120, MAX_CHAT_NUM = 40, MAX_MAIN_CHAT_NUM = 40, VOICE_EMOJI = 115;
}

/// <summary>The lines of the chat. The server of this game has none, so the lists stay empty and nothing is sent.</summary>
public sealed partial class ChatLogic : ClientLogicBase
{
    /// <summary>How long an item is kept to which a line refers, in milliseconds.</summary>
    private const uint ItemTime = 600_000;

    private readonly CustomArray<PDChat>[] channels =
        [.. Enumerable.Range(0, (int)CHAT_TYPE.CHAT_NUM).Select(_ => new CustomArray<PDChat>(CHAT_DEFINE.MAX_CHAT_NUM))];
    private readonly CustomArray<PDChat> all = new(CHAT_DEFINE.MAX_MAIN_CHAT_NUM);

    private readonly List<DItem> chatItemBox = [];
    private readonly TickTimer itemTimer = new();

    public override void HeartBeat(uint tick)
    {
        if (itemTimer.IsTimeout(tick, ItemTime, autoReset: true))
            chatItemBox.Clear();
    }

    public override void CleanUp()
    {
        foreach (var list in channels)
            list.CleanUp();
        all.CleanUp();
    }
}
