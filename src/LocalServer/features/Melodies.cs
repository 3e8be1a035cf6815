/*
 * Keeps the player's progress through the melodies in MusicData and answers the music commands,
 * which build on one another. LearnNote sets the StoriesList flag of a note, CheckMelody needs
 * those flags to set MusicList, and OpenChest needs MusicList to move ProcessID on. The chest of
 * the last melody makes the final reward ready instead, and TakeLastGift then starts again from
 * the first melody. Gifts of single notes stand beside this chain: they can be taken at once or
 * left to TakeLastGift. A request that does not fit the progress throws a Refusal before its
 * handler changes MusicData.
 */
using ClientLogic.Data;
using Game.Save;
using TableTool;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The temple of music. The player learns a note each day. When he knows a whole melody he opens its chest, and the next one begins.
/// </summary>
internal static class Melodies
{
    private const int FirstMelody = 1;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_MUSIC_SELECT_MUSIC, SelectMelody);
        on.Command(Command.CMD_MUSIC_DAILY_SIGN, LearnNote);
        on.Command(Command.CMD_MUSIC_GET_REWARD, TakeGift);
        on.Command(Command.CMD_MUSIC_ANSWER, CheckMelody);
        on.Command(Command.CMD_MUSIC_GET_BIG_REWARD, OpenChest);
        on.Command(Command.CMD_MUSIC_FINAL_REWARD, TakeLastGift);
    }

    /// <summary>Shows the gift for all melodies, even before the player has learned any.</summary>
    public static void PrepareEntry(Character player)
    {
        // A status of ready must survive a new entry. Only the opening of the last chest sets it,
        // and an open chest is refused, so overwriting it here would keep TakeLastGift closed.
        if (player.Run.MusicData.FinalRewardStatus != DGodMusic.FinalRewardReady)
            player.Run.MusicData.FinalRewardStatus = DGodMusic.FinalRewardShown;
    }

    /// <summary>How many seconds the player has been online today.</summary>
    public static uint OnlineSeconds(Character player, Session session, uint now)
    {
        // Counts from the later of the entry and the start of today, to which the division rounds
        // down. A player who entered two hours before midnight and asks one hour after it gets one
        // hour, plus OneDayTime. The comparison below keeps the unsigned subtraction from wrapping
        // to a huge number.
        var countedFrom = Math.Max(session.EnteredAt, now / TimeOfDay.Day * TimeOfDay.Day);
        return player.Run.MusicData.OneDayTime + (now > countedFrom ? now - countedFrom : 0); // clocks can be set back
    }

    private static void SelectMelody(Request request)
    {
        var music = request.Player.Run.MusicData;
        var current = CurrentMelody(request);
        // -1 asks for the current melody. It is read raw because it lies below the minimum of the
        // other read.
        var id = request.RawArgument(0) == -1 ? current : request.Argument(0, min: FirstMelody);
        // The current melody can be chosen while it is still being learned. For any other,
        // FindMelody refuses an id without a row before it is used as an index.
        if (id != current && !music.MusicList[FindMelody(request, id).ID])
            throw new Refusal(RefusalCode.Closed, $"melody {id} is not known yet");
        music.CurMusicID = id;
        request.Answer(Result.CMD_MUSIC_SELECT_MUSIC, id);
    }

    private static void LearnNote(Request request)
    {
        var music = request.Player.Run.MusicData;
        var today = request.Player.Progress.Day;
        if (music.LastDaily >= today
            || OnlineSeconds(request.Player, request.Session, request.Server.Now) < request.Server.Constant(Tuning.NoteMinutes) * 60)
            throw new Refusal(RefusalCode.TooEarly, "the next note is not ready");
        var melody = FindMelody(request, CurrentMelody(request));
        // Takes the first note in list order that is not known. When none is left, learning stops
        // until the chest is opened and, after the last melody, the final gift is taken.
        var note = melody.SignRewardList.Find(note => !music.StoriesList[FlagOf(request, note)])
            ?? throw new Refusal(RefusalCode.Taken, $"all notes of melody {melody.ID} are known");
        music.StoriesList[FlagOf(request, note)] = true;
        music.LastDaily = today;
        music.ProcessID = melody.ID;
        request.Answer(Result.CMD_MUSIC_DAILY_SIGN, today, note.StoryID, melody.ID, FlagOf(request, note));
    }

    /// <summary>Gives the gift of the story that belongs to a note.</summary>
    private static void TakeGift(Request request)
    {
        var music = request.Player.Run.MusicData;
        var melody = FindMelody(request, request.Argument(0, min: FirstMelody));
        var story = request.Argument(1);
        var note = melody.SignRewardList.Find(note => note.StoryID == story);
        if (note is null || !HasGift(request, note))
            throw new Refusal(RefusalCode.NotDone, $"story {story} has nothing to give");
        music.StoriesRewardList[FlagOf(request, note)] = true;
        // Reward runs parallel to SignRewardList: the third note has index 2 and gets Reward[2].
        request.GiveWithMessage(Rewards.Read(melody.Reward[melody.SignRewardList.IndexOf(note)]));
        request.Answer(Result.CMD_MUSIC_GET_REWARD, melody.ID, story, FlagOf(request, note));
    }

    /// <summary>Checks the notes of a melody that the player has played. The melody counts as known then.</summary>
    private static void CheckMelody(Request request)
    {
        var music = request.Player.Run.MusicData;
        var melody = FindMelody(request, request.Argument(0, min: FirstMelody));
        // Argument 0 is the melody, so the note at index 0 is compared with argument 1, the next
        // with argument 2, and so on. One note that is wrong or not learned refuses the whole
        // melody.
        foreach (var (index, note) in melody.SignRewardList.Index())
            if (!music.StoriesList[FlagOf(request, note)] || request.RawArgument((byte)(1 + index)) != note.NoteID)
                throw new Refusal(RefusalCode.NotDone, $"this is not melody {melody.ID}");
        music.MusicList[melody.ID] = true;
        request.Answer(Result.CMD_MUSIC_ANSWER, melody.ID);
    }

    /// <summary>
    /// Gives the gift for all melodies, with those of notes that still wait. After it the player can learn the melodies again.
    /// </summary>
    private static void TakeLastGift(Request request)
    {
        var music = request.Player.Run.MusicData;
        // Kept across CleanUp and written back below, so that a note learned today still blocks
        // another one until tomorrow.
        var lastNoteDay = music.LastDaily;
        if (music.FinalRewardStatus != DGodMusic.FinalRewardReady)
            throw new Refusal(RefusalCode.NotDone, "there are melodies to learn");
        // This must come before CleanUp. WaitingGifts is a lazy query over the flags in MusicData,
        // and the spread runs it here, while they still tell which gifts wait.
        request.GiveWithMessage([.. Rewards.Read(request.Server.Rules.God_Music.GetFinalReward()), .. WaitingGifts(request)]);
        music.CleanUp();
        music.FinalRewardStatus = DGodMusic.FinalRewardShown;
        music.LastDaily = lastNoteDay;
        music.CurMusicID = FirstMelody;
        music.ProcessID = FirstMelody;
        request.Answer(Result.CMD_MUSIC_FINAL_REWARD, DGodMusic.FinalRewardShown, lastNoteDay, FirstMelody);
    }

    private static void OpenChest(Request request)
    {
        var music = request.Player.Run.MusicData;
        var melody = FindMelody(request, request.Argument(0, min: FirstMelody));
        var isForVideo = request.FlagArgument(1);
        if (!music.MusicList[melody.ID] || music.BigRewardList[melody.ID])
            throw new Refusal(RefusalCode.NotDone, $"the chest of melody {melody.ID} does not open");
        // The video is spent before the chest is marked, so a refusal there leaves the chest
        // closed.
        if (isForVideo)
            request.SpendVideo(VideoFor.Melody);
        music.BigRewardList[melody.ID] = true;
        request.GiveWithMessage(Rewards.Read(isForVideo ? melody.BigReward : melody.GenBigReward));
        request.Answer(Result.CMD_MUSIC_GET_BIG_REWARD, melody.ID, isForVideo ? 1 : 0);
        if (melody.ID != CurrentMelody(request))
            return;
        // The ids of melodies must follow one another without gaps, because a missing next id
        // counts as the end of the list.
        if (request.Server.Rules.God_Music.GetBeanById(melody.ID + 1) is { } nextMelody)
        {
            music.ProcessID = nextMelody.ID;
            request.Answer(Result.CMD_MUSIC_UPDATE_MUSIC_ID, nextMelody.ID);
        }
        else
        {
            music.FinalRewardStatus = DGodMusic.FinalRewardReady;
            request.Answer(Result.CMD_MUSIC_UPDATE_FINAL_REWARD, DGodMusic.FinalRewardReady);
        }
    }

    /// <summary>The gifts of all notes that the player knows, as far as he has not taken them.</summary>
    private static IEnumerable<LocalSave.RewardData> WaitingGifts(Request request) =>
        from melody in request.Server.Rules.God_Music.GetAllBeans()
        from note in melody.SignRewardList.Index()
        where HasGift(request, note.Item)
        from reward in Rewards.Read(melody.Reward[note.Index])
        select reward;

    private static bool HasGift(Request request, God_Music.SignReward note)
    {
        var music = request.Player.Run.MusicData;
        var flag = FlagOf(request, note);
        return music.StoriesList[flag] && !music.StoriesRewardList[flag];
    }

    /// <summary>
    /// A ProcessID of 0, before any progress is stored, counts as the first melody.
    /// </summary>
    private static int CurrentMelody(Request request) => Math.Max(FirstMelody, request.Player.Run.MusicData.ProcessID);

    private static God_Music FindMelody(Request request, int id) =>
        request.Server.Rules.God_Music.GetBeanById(id) ?? throw new Refusal(RefusalCode.Argument, $"there is no melody {id}");

    /// <summary>
    /// Gives the index of a note in both StoriesList and StoriesRewardList. It is the Flag of the
    /// story's row and not the StoryID, so both lists must be read and written through it.
    /// </summary>
    private static int FlagOf(Request request, God_Music.SignReward note) =>
        request.Server.Rules.God_MusicStories.GetBeanById(note.StoryID)?.Flag
        ?? throw new Refusal(RefusalCode.Argument, $"there is no story {note.StoryID}");
}
