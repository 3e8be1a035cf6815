using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>The lines of the chat. The server of this game has none, so the lists stay empty and nothing is sent.</summary>
public sealed class ChatLogic : ClientLogicBase
{
    private const int MAX_CHAT_NUM = 40;

    private readonly CustomArray<PDChat>[] channels = [.. Enumerable.Range(0, (int)CHAT_TYPE.CHAT_NUM).Select(_ => new CustomArray<PDChat>(MAX_CHAT_NUM))];
    private readonly CustomArray<PDChat> all = new(MAX_CHAT_NUM);

    /// <summary>All channels together.</summary>
    public CustomArray<PDChat> GetChatList() => all;

    public CustomArray<PDChat>? GetChatList(byte char_type) => char_type < channels.Length ? channels[char_type] : null;

    /// <summary>The line of that number, or an empty one.</summary>
    public PDChat? GetChat(int index) => index == -1 ? null : all.FindItem(new PDChat { Index = index });

    /// <summary>Takes away all lines that hold a text.</summary>
    public void RemoveMsg(string msg)
    {
        foreach (var list in channels.Append(all))
        {
            for (var i = list.GetSize() - 1; i >= 0; i--)
                if (list[i].GetMsg() is { Length: > 0 } line && line.Contains(msg))
                    list.Remove(i);
            list.Shrink();
        }
    }

    public override void CleanUp()
    {
        foreach (var list in channels)
            list.CleanUp();
        all.CleanUp();
    }
}
