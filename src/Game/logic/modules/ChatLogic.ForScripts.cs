using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public sealed partial class ChatLogic
{
    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 1;

    /// <summary>All channels together.</summary>
    public CustomArray<PDChat> GetChatList() => allMessages;

    public CustomArray<PDChat>? GetChatList(byte char_type) => char_type < channels.Length ? channels[char_type] : null;

    /// <summary>The line of that number, or an empty one.</summary>
    public PDChat? GetChat(int index) => index == -1 ? null : allMessages.FindItem(new PDChat { Index = index });

    /// <summary>The items to which lines refer.</summary>
    public List<DItem> GetChatItemBox() => chatItemBox;

    public DItem? GetChatItemByIndex(uint box_idx) => box_idx < chatItemBox.Count ? chatItemBox[(int)box_idx] : null;

    /// <summary>Says something, to one character or to a channel. The server of this game takes no such packet, so it is dropped.</summary>
    public void OnChat_Request(byte chat_type, string chat_msg, long target_guid, string char_name, string target_name) =>
        Send<PDChat>(GAME_PACKET_LIST.PE_CHAT2_CS, chat =>
        {
            var player = GetMainPlayer();
            chat.CharName.SetString(char_name.Length > 0 ? char_name : player.GetName());
            chat.TargetCharName.SetString(target_name);
            chat.Msg.SetString(chat_msg);
            chat.ChatType = chat_type;
            chat.TargetCharGUID = target_guid;
            chat.OwnerCharGUID = player.GetCharGUID();
            chat.CharLevel = (ushort)player.GetLevel();
            chat.WorldID = player.GetLocalWorldID();
        });

    // Without lines nobody refers to an item, and no line comes that could be added.

    public void GetChatItem_Request(ulong item_id, Action<int, DItem>? callback)
    {
    }

    public void OnGetChatItemResult_Error(ulong item_guid)
    {
    }

    public void AddMsg(PDChat input)
    {
    }

    public void OnGMCmd_Request(string cmdstr)
    {
    }

    /// <summary>Takes away all lines that hold a text.</summary>
    public void RemoveMsg(string msg)
    {
        foreach (var list in channels.Append(allMessages))
        {
            for (var i = list.GetSize() - 1; i >= 0; i--)
                if (list[i].GetMsg() is { Length: > 0 } line && line.Contains(msg))
                    list.Remove(i);
            list.Shrink();
        }
    }
}
