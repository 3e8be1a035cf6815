using ClientLogic.Common.ConfigBase;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Videos. The player watches one to get a gift for it. Each one that he has seen to its end pays for one gift.</summary>
internal static class Videos
{
    // What a message about a video says.
    private const int VideoStarts = 0;
    private const int VideoEnds = 1;
    private const int MasterGives = 2;
    private const int JarGives = 3;
    private const int SkillsAreOffered = 4;

    private const int None = -1;
    private const int LastVideo = 15;

    public static void Register(HandlerTable on) => on.Command(Command.CMD_VIEW_VIDEO_OPTION, PayForVideo);

    /// <summary>
    /// Tells the client again of a video that was seen and not yet rewarded, because the connection was lost between the two. The client
    /// then asks for the reward. That happens only once, since a reward that is refused (its event may be over) would be refused at each
    /// log-in.
    /// </summary>
    public static void ResendSeenVideo(Session session, Character player)
    {
        var memory = player.Memory;
        // What the wizard gives is only known to the client's run.
        if (memory.IsReminded || memory.SeenVideo is None or VideoFor.Wizard)
            return;
        memory.IsReminded = true;
        var seenCounts = player.Run.ViewVideoListFinish;
        seenCounts.Set((byte)memory.SeenVideo, seenCounts[memory.SeenVideo]); // as the client does, also if it was seen yesterday
        session.SendResult(Result.CMD_VIEW_VIDEO_OPTION, VideoEnds, memory.SeenVideo, memory.SeenFor, 0, seenCounts[memory.SeenVideo]);
    }

    /// <summary>Pays with a video that the player has seen.</summary>
    /// <returns>The row of the video, which says what it gives.</returns>
    public static RowData SpendVideo(this Request request, int video)
    {
        if (request.Player.Memory.SeenVideo != video)
            throw new Refusal(RefusalCode.Argument, $"video {video} was not seen");
        request.Player.Memory.SeenVideo = None;
        return FindRow(request, video);
    }

    private static void PayForVideo(Request request)
    {
        var message = request.Argument(0, min: VideoStarts, max: MasterGives);
        var video = request.Argument(1, max: LastVideo);
        var memory = request.Player.Memory;
        if (message == MasterGives)
        {
            MeetMaster(request);
            return;
        }

        var seenCounts = request.Player.Run.ViewVideoListFinish;
        var seenCount = seenCounts[video] == byte.MaxValue ? 0 : seenCounts[video];
        if (seenCount >= FindRow(request, video).GetInt("Times", 0))
            throw new Refusal(RefusalCode.SoldOut, $"video {video} was seen {seenCount} times today");
        if (message == VideoStarts)
        {
            memory.Video = video;
            return;
        }

        if (memory.Video != video && !HasSkipCard(request) && !request.Server.HasMasters)
            throw new Refusal(RefusalCode.Argument, $"video {video} was not begun");
        if (video == VideoFor.Jar)
            Bargains.CheckInRoom(request);
        // The client doesn't ask for the rewards of these three videos: see GiveUnasked.
        memory.Video = None;
        memory.SeenVideo = video is VideoFor.Jar or VideoFor.Skills or VideoFor.RunGold ? None : video;
        memory.SeenFor = (int)request.RawArgument(2);
        memory.IsReminded = false;
        seenCounts.Set((byte)video, (byte)(seenCount + 1));
        request.Answer(Result.CMD_VIEW_VIDEO_OPTION, VideoEnds, video, memory.SeenFor, 0, seenCount + 1);
        request.Count(Deed.Video);
        GiveUnasked(request, video);
    }

    /// <summary>Gives the rewards for which the client doesn't ask.</summary>
    private static void GiveUnasked(Request request, int video)
    {
        var memory = request.Player.Memory;
        switch (video)
        {
            case VideoFor.Jar: OpenJar(request); break;
            case VideoFor.Skills: request.Answer(Result.CMD_VIEW_VIDEO_OPTION, SkillsAreOffered, video); break;
            case VideoFor.RunGold:
                request.Credit(Currency.Gold, memory.RunGold / 2);
                memory.RunGold = 0;
                break;
        }
    }

    /// <summary>
    /// Gives one bonus of the master, or all of them for a video, once in a run. A client that asks again has not got the answer, and gets
    /// the same one. Modes without chapters have no runs to count, so there he gives each time.
    /// </summary>
    private static void MeetMaster(Request request)
    {
        const int AllGifts = -1;
        var memory = request.Player.Memory;
        var isCounted = request.Player.Journey.IsRunning;
        var isAll = request.FlagArgument(3);
        var choice = isAll ? AllGifts : request.Argument(2, max: byte.MaxValue);
        if (!isCounted || !memory.HasMetMaster)
        {
            if (isAll)
                request.SpendVideo(VideoFor.Master);
            memory.HasMetMaster = isCounted;
            memory.MasterGift = choice;
        }

        request.Answer(Result.CMD_VIEW_VIDEO_OPTION, MasterGives, VideoFor.Master,
            memory.MasterGift, memory.MasterGift == AllGifts ? 1 : 0);
    }

    /// <summary>Gives the player one of the gifts in the lucky jar.</summary>
    private static void OpenJar(Request request)
    {
        var journey = request.Player.Run.GetMaxWeeks(Station.Story);
        var gifts = request.Server.Rules.ViewVideo.GetBeanById(VideoFor.Jar)?.JarRewards(journey) ?? [];
        if (gifts.Count == 0)
            return;
        var wonIndex = request.Player.Draw(0, gifts.Count - 1);
        request.GiveOrMail(gifts[wonIndex].type, gifts[wonIndex].id, gifts[wonIndex].count);
        request.Answer(Result.CMD_VIEW_VIDEO_OPTION, JarGives, VideoFor.Jar, request.RawArgument(2), 0, wonIndex);
    }

    /// <summary>Whether the player has a card that gives him the rewards without the videos.</summary>
    private static bool HasSkipCard(Request request)
    {
        foreach (var card in (ReadOnlySpan<int>)[PaidCard.Diamond, PaidCard.Little])
            if (request.Player.Vip.MonthCardList[card].IsValidTime(card, request.Server.Now))
                return true;
        return false;
    }

    private static RowData FindRow(Request request, int video)
    {
        var row = request.Server.Rules.Store.GetRow("ViewVideo", video);
        if (row is null || row.GetInt("IsOpen", 0) != 1)
            throw new Refusal(RefusalCode.Closed, $"there is no video {video}");
        return row;
    }
}
