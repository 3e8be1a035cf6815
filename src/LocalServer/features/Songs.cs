using ClientLogic.Data;
using TableTool;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The temple of music. The player learns a note each day. When he knows a whole melody he opens its chest, and the next one begins.
/// </summary>
internal static class Songs
{
    private const int FirstMelody = 1;

    public static void Register(HandlerTable on)
    {
        on.Command(Ask.CMD_MUSIC_SELECT_MUSIC, Select);
        on.Command(Ask.CMD_MUSIC_DAILY_SIGN, LearnNote);
        on.Command(Ask.CMD_MUSIC_GET_REWARD, TakeGift);
        on.Command(Ask.CMD_MUSIC_ANSWER, Play);
        on.Command(Ask.CMD_MUSIC_GET_BIG_REWARD, OpenChest);
        on.Command(Ask.CMD_MUSIC_FINAL_REWARD, TakeLastGift);
    }

    /// <summary>Shows the gift for all melodies, even before the player has learned any.</summary>
    public static void Prepare(Character player)
    {
        if (player.Run.MusicData.FinalRewardStatus != DGodMusic.Ready)
            player.Run.MusicData.FinalRewardStatus = DGodMusic.Shown;
    }

    /// <summary>How many seconds the player has been online today.</summary>
    public static uint Online(Character player, Session session, uint now)
    {
        var since = Math.Max(session.Since, now / TimeOfDay.Day * TimeOfDay.Day);
        return player.Run.MusicData.OneDayTime + (now > since ? now - since : 0); // clocks can be set back
    }

    private static void Select(Request r)
    {
        var music = r.Player.Run.MusicData;
        var current = Current(r);
        var id = r.Raw(0) == -1 ? current : r.Number(0, min: FirstMelody);
        if (id != current && !music.MusicList[Song(r, id).ID])
            throw new Refusal(RefusalCode.Closed, $"melody {id} is not known yet");
        music.CurMusicID = id;
        r.Answer(Told.CMD_MUSIC_SELECT_MUSIC, id);
    }

    private static void LearnNote(Request r)
    {
        var music = r.Player.Run.MusicData;
        var today = r.Player.Progress.Day;
        if (music.LastDaily >= today || Online(r.Player, r.Session, r.Server.Now) < r.Server.Constant(Tuning.SongMinutes) * 60)
            throw new Refusal(RefusalCode.TooEarly, "the next note is not ready");
        var song = Song(r, Current(r));
        var note = song.SignRewardList.Find(note => !music.StoriesList[Flag(r, note)])
            ?? throw new Refusal(RefusalCode.Taken, $"all notes of melody {song.ID} are known");
        music.StoriesList[Flag(r, note)] = true;
        music.LastDaily = today;
        music.ProcessID = song.ID;
        r.Answer(Told.CMD_MUSIC_DAILY_SIGN, today, note.StoryID, song.ID, Flag(r, note));
    }

    /// <summary>Gives the gift of the story that belongs to a note.</summary>
    private static void TakeGift(Request r)
    {
        var music = r.Player.Run.MusicData;
        var song = Song(r, r.Number(0, min: FirstMelody));
        var story = r.Number(1);
        var note = song.SignRewardList.Find(note => note.StoryID == story);
        if (note is null || !music.StoriesList[Flag(r, note)] || music.StoriesRewardList[Flag(r, note)])
            throw new Refusal(RefusalCode.NotDone, $"story {story} has nothing to give");
        music.StoriesRewardList[Flag(r, note)] = true;
        r.GiveTogether(Rewards.Read(song.Reward[song.SignRewardList.IndexOf(note)]));
        r.Answer(Told.CMD_MUSIC_GET_REWARD, song.ID, story, Flag(r, note));
    }

    /// <summary>Checks the notes of a melody that the player has played. The melody counts as known then.</summary>
    private static void Play(Request r)
    {
        var music = r.Player.Run.MusicData;
        var song = Song(r, r.Number(0, min: FirstMelody));
        foreach (var (index, note) in song.SignRewardList.Index())
            if (!music.StoriesList[Flag(r, note)] || r.Raw((byte)(1 + index)) != note.NoteID)
                throw new Refusal(RefusalCode.NotDone, $"this is not melody {song.ID}");
        music.MusicList[song.ID] = true;
        r.Answer(Told.CMD_MUSIC_ANSWER, song.ID);
    }

    /// <summary>Gives the gift for all melodies. After it the player can learn them again.</summary>
    private static void TakeLastGift(Request r)
    {
        var music = r.Player.Run.MusicData;
        var today = r.Player.Run.MusicData.LastDaily;
        if (music.FinalRewardStatus != DGodMusic.Ready)
            throw new Refusal(RefusalCode.NotDone, "there are melodies to learn");
        r.GiveTogether(Rewards.Read(r.Server.Rules.God_Music.GetFinalReward()));
        music.CleanUp();
        music.FinalRewardStatus = DGodMusic.Shown;
        music.LastDaily = today;
        music.CurMusicID = FirstMelody;
        music.ProcessID = FirstMelody;
        r.Answer(Told.CMD_MUSIC_FINAL_REWARD, DGodMusic.Shown, today, FirstMelody);
    }

    private static void OpenChest(Request r)
    {
        var music = r.Player.Run.MusicData;
        var song = Song(r, r.Number(0, min: FirstMelody));
        var forVideo = r.Flag(1);
        if (!music.MusicList[song.ID] || music.BigRewardList[song.ID])
            throw new Refusal(RefusalCode.NotDone, $"the chest of melody {song.ID} does not open");
        if (forVideo)
            r.SpendVideo(VideoFor.Melody);
        music.BigRewardList[song.ID] = true;
        r.GiveTogether(Rewards.Read(forVideo ? song.BigReward : song.GenBigReward));
        r.Answer(Told.CMD_MUSIC_GET_BIG_REWARD, song.ID, forVideo ? 1 : 0);
        if (song.ID != Current(r))
            return;
        if (r.Server.Rules.God_Music.GetBeanById(song.ID + 1) is { } next)
        {
            music.ProcessID = next.ID;
            r.Answer(Told.CMD_MUSIC_UPDATE_MUSIC_ID, next.ID);
        }
        else
        {
            music.FinalRewardStatus = DGodMusic.Ready;
            r.Answer(Told.CMD_MUSIC_UPDATE_FINAL_REWARD, DGodMusic.Ready);
        }
    }

    private static int Current(Request r) => Math.Max(FirstMelody, r.Player.Run.MusicData.ProcessID);

    private static God_Music Song(Request r, int id) =>
        r.Server.Rules.God_Music.GetBeanById(id) ?? throw new Refusal(RefusalCode.Argument, $"there is no melody {id}");

    private static int Flag(Request r, God_Music.SignReward note) => r.Server.Rules.God_MusicStories.GetBeanById(note.StoryID)?.Flag
        ?? throw new Refusal(RefusalCode.Argument, $"there is no story {note.StoryID}");
}
