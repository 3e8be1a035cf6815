using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The temple of music.</summary>
public sealed partial class BaseLogic
{
    private const int MaxNotes = 7;

    public void Music_DailySign() => Request(CMD_MUSIC_DAILY_SIGN);

    public void Music_GetReward(int musicID, int noteID) => Request(CMD_MUSIC_GET_REWARD, musicID, noteID);

    public void Music_GetBigReward(int musicID, bool isViewVideo) => Request(CMD_MUSIC_GET_BIG_REWARD, musicID, Flag(isViewVideo));

    public void Music_SelectMusic(int musicID) => Request(CMD_MUSIC_SELECT_MUSIC, musicID);

    public void Music_FinalReward() => Request(CMD_MUSIC_FINAL_REWARD);

    /// <summary>Answers a riddle with up to seven notes.</summary>
    public void Music_Answer(int musicID, List<int> notes)
    {
        Span<long> args = stackalloc long[1 + MaxNotes];
        args.Fill(-1);
        args[0] = musicID;
        for (var i = 0; i < Math.Min(notes.Count, MaxNotes); i++)
            args[1 + i] = notes[i];
        Request(CMD_MUSIC_ANSWER, args);
    }
}
