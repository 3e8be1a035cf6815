using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The temple of music.</summary>
public sealed partial class BaseLogic
{
    private const int MaxNotes = 7;

    public void Music_DailySign() => Request(CMD_MUSIC_DAILY_SIGN);

    public void Music_GetReward(int music_id, int note_id) => Request(CMD_MUSIC_GET_REWARD, music_id, note_id);

    public void Music_GetBigReward(int music_id, bool is_view_video) => Request(CMD_MUSIC_GET_BIG_REWARD, music_id, Flag(is_view_video));

    public void Music_SelectMusic(int music_id) => Request(CMD_MUSIC_SELECT_MUSIC, music_id);

    public void Music_FinalReward() => Request(CMD_MUSIC_FINAL_REWARD);

    /// <summary>Answers a riddle with up to seven notes.</summary>
    public void Music_Answer(int music_id, List<int> argArray)
    {
        Span<long> args = stackalloc long[1 + MaxNotes];
        args.Fill(-1);
        args[0] = music_id;
        for (var i = 0; i < Math.Min(argArray.Count, MaxNotes); i++)
            args[1 + i] = argArray[i];
        Request(CMD_MUSIC_ANSWER, args);
    }
}
