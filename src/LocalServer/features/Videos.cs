using ClientLogic.Common.ConfigBase;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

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

    public static void Register(HandlerTable on) => on.Command(Ask.CMD_VIEW_VIDEO_OPTION, PayForVideo);

    /// <summary>
    /// Tells the client again of a video that was seen and not yet rewarded, because the connection was lost between the two. The client
    /// then asks for the reward. That happens only once, since a reward that is refused (its event may be over) would be refused at each
    /// log-in.
    /// </summary>
    public static void Remind(Session session, Character player)
    {
        var memory = player.Memory;
        // What the wizard gives is only known to the client's run.
        if (memory.IsReminded || memory.SeenVideo is None or VideoFor.Wizard)
            return;
        memory.IsReminded = true;
        session.Result(Told.CMD_VIEW_VIDEO_OPTION, VideoEnds, memory.SeenVideo,
            memory.SeenFor, 0, player.Run.ViewVideoListFinish[memory.SeenVideo]);
    }

    /// <summary>Pays with a video that the player has seen.</summary>
    /// <returns>The row of the video, which says what it gives.</returns>
    public static RowData SpendVideo(this Request request, int video)
    {
        if (request.Player.Memory.SeenVideo != video)
            throw new Refusal(RefusalCode.Argument, $"video {video} was not seen");
        request.Player.Memory.SeenVideo = None;
        return Row(request, video);
    }

    private static void PayForVideo(Request request)
    {
        var message = request.Number(0, min: VideoStarts, max: MasterGives);
        var video = request.Number(1, max: 15);
        var memory = request.Player.Memory;
        if (message == MasterGives)
        {
            MeetMaster(request);
            return;
        }

        var list = request.Player.Run.ViewVideoListFinish;
        var seen = list[video] == byte.MaxValue ? 0 : list[video];
        if (seen >= Row(request, video).GetInt("Times", 0))
            throw new Refusal(RefusalCode.SoldOut, $"video {video} was seen {seen} times today");
        if (message == VideoStarts)
        {
            memory.Video = video;
            return;
        }

        if (memory.Video != video && !HasCard(request) && !request.Server.HasMasters)
            throw new Refusal(RefusalCode.Argument, $"video {video} was not begun");
        if (video == VideoFor.Jar)
            Bargains.CheckRoom(request);
        // The client doesn't ask for the rewards of these three videos: see GiveAtOnce.
        memory.Video = None;
        memory.SeenVideo = video is VideoFor.Jar or VideoFor.Skills or VideoFor.RunGold ? None : video;
        memory.SeenFor = (int)request.Raw(2);
        memory.IsReminded = false;
        list.Set((byte)video, (byte)(seen + 1));
        request.Answer(Told.CMD_VIEW_VIDEO_OPTION, VideoEnds, video, memory.SeenFor, 0, seen + 1);
        request.Count(Deed.Video);
        GiveAtOnce(request, video);
    }

    /// <summary>Gives the rewards for which the client doesn't ask.</summary>
    private static void GiveAtOnce(Request request, int video)
    {
        var memory = request.Player.Memory;
        switch (video)
        {
            case VideoFor.Jar: OpenJar(request); break;
            case VideoFor.Skills: request.Answer(Told.CMD_VIEW_VIDEO_OPTION, SkillsAreOffered, video); break;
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
        var isAll = request.Flag(3);
        var choice = isAll ? AllGifts : request.Number(2, max: byte.MaxValue);
        if (!isCounted || !memory.HasMetMaster)
        {
            if (isAll)
                request.SpendVideo(VideoFor.Master);
            memory.HasMetMaster = isCounted;
            memory.MasterGift = choice;
        }

        request.Answer(Told.CMD_VIEW_VIDEO_OPTION, MasterGives, VideoFor.Master, memory.MasterGift, memory.MasterGift == AllGifts ? 1 : 0);
    }

    /// <summary>Gives the player one of the gifts in the lucky jar.</summary>
    private static void OpenJar(Request request)
    {
        var journey = request.Player.Run.GetMaxWeeks(Station.Story);
        var gifts = request.Server.Rules.ViewVideo.GetBeanById(VideoFor.Jar)?.JarOf(journey) ?? [];
        if (gifts.Count == 0)
            return;
        var won = request.Player.Draw(0, gifts.Count - 1);
        request.GiveOrSend(gifts[won].type, gifts[won].id, gifts[won].count);
        request.Answer(Told.CMD_VIEW_VIDEO_OPTION, JarGives, VideoFor.Jar, request.Raw(2), 0, won);
    }

    /// <summary>Whether the player has a card that gives him the rewards without the videos.</summary>
    private static bool HasCard(Request request)
    {
        foreach (var card in (ReadOnlySpan<int>)[PaidCard.Diamond, PaidCard.Little])
            if (request.Player.Vip.MonthCardList[card].IsValidTime(card, request.Server.Now))
                return true;
        return false;
    }

    private static RowData Row(Request request, int video)
    {
        var row = request.Server.Rules.Store.GetRow("ViewVideo", video);
        if (row is null || row.GetInt("IsOpen", 0) != 1)
            throw new Refusal(RefusalCode.Closed, $"there is no video {video}");
        return row;
    }
}
