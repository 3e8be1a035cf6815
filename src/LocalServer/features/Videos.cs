using ClientLogic.Common.ConfigBase;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Some things are given for a video. A video that was watched to its end pays for one of them.</summary>
internal static class Videos
{
    private const int Start = 0, End = 1, Masters = 2, Jar = 3, Skills = 4;
    private const int None = -1;

    public static void Register(HandlerTable on) => on.Command(Ask.CMD_VIEW_VIDEO_OPTION, Watch);

    /// <summary>
    /// Whoever loses the connection between a video and its reward is told of the video again, and asks for the reward. He is told once:
    /// what he is refused by now, as when its event is over, he would be refused at each log-in.
    /// </summary>
    public static void Remind(Session session, Character player)
    {
        var memory = player.Memory;
        // What the wizard gives for his, only the run knows.
        if (memory.IsReminded || memory.SeenVideo is None or VideoFor.Wizard)
            return;
        memory.IsReminded = true;
        session.Result(Told.CMD_VIEW_VIDEO_OPTION, End, memory.SeenVideo,
            memory.SeenFor, 0, player.Run.ViewVideoListFinish[memory.SeenVideo]);
    }

    /// <summary>Pays with a video, and says what its row offers.</summary>
    public static RowData SpendVideo(this Request r, int video)
    {
        if (r.Player.Memory.SeenVideo != video)
            throw new Refusal(RefusalCode.Argument, $"video {video} was not seen");
        r.Player.Memory.SeenVideo = None;
        return Row(r, video);
    }

    private static void Watch(Request r)
    {
        var phase = r.Number(0, Start, Masters);
        var video = r.Number(1, 0, 15);
        var memory = r.Player.Memory;
        if (phase == Masters)
        {
            MeetMaster(r);
            return;
        }

        var list = r.Player.Run.ViewVideoListFinish;
        var seen = list[video] == byte.MaxValue ? 0 : list[video];
        if (seen >= Row(r, video).GetInt("Times", 0))
            throw new Refusal(RefusalCode.SoldOut, $"video {video} was seen {seen} times today");
        if (phase == Start)
        {
            memory.Video = video;
            return;
        }

        if (memory.Video != video && !HasCard(r) && !r.Server.HasMasters)
            throw new Refusal(RefusalCode.Argument, $"video {video} was not begun");
        if (video == VideoFor.Jar)
            Bargains.CheckRoom(r);
        // For these nothing more is asked: they are paid out below.
        memory.Video = None;
        memory.SeenVideo = video is VideoFor.Jar or VideoFor.Skills or VideoFor.RunGold ? None : video;
        memory.SeenFor = (int)r.Raw(2);
        memory.IsReminded = false;
        list.Set((byte)video, (byte)(seen + 1));
        r.Answer(Told.CMD_VIEW_VIDEO_OPTION, End, video, memory.SeenFor, 0, seen + 1);
        r.Count(Deed.Video);
        switch (video)
        {
            case VideoFor.Jar: OpenJar(r); break;
            case VideoFor.Skills: r.Answer(Told.CMD_VIEW_VIDEO_OPTION, Skills, video); break;
            case VideoFor.RunGold:
                r.Earn(Currency.Gold, memory.RunGold / 2);
                memory.RunGold = 0;
                break;
        }
    }

    /// <summary>
    /// The master gives one of his bonuses, or for a video all, once in a run. Who asks again has not heard the answer, and gets the same.
    /// Beside the chapters nobody counts runs.
    /// </summary>
    private static void MeetMaster(Request r)
    {
        const int All = -1;
        var memory = r.Player.Memory;
        var isCounted = r.Player.Journey.IsRunning;
        var isAll = r.Flag(3);
        var choice = isAll ? All : r.Number(2, 0, byte.MaxValue);
        if (!isCounted || !memory.HasMetMaster)
        {
            if (isAll)
                r.SpendVideo(VideoFor.Master);
            memory.HasMetMaster = isCounted;
            memory.MasterGift = choice;
        }

        r.Answer(Told.CMD_VIEW_VIDEO_OPTION, Masters, VideoFor.Master, memory.MasterGift, memory.MasterGift == All ? 1 : 0);
    }

    /// <summary>Gives the player one of the gifts in it.</summary>
    private static void OpenJar(Request r)
    {
        if (r.Server.Rules.ViewVideo.GetBeanById(VideoFor.Jar)?.JarOf(r.Player.Run.GetMaxWeeks(Station.Story)) is not { Count: > 0 } gifts)
            return;
        var won = r.Player.Draw(0, gifts.Count - 1);
        r.Bring(gifts[won].type, gifts[won].id, gifts[won].count);
        r.Answer(Told.CMD_VIEW_VIDEO_OPTION, Jar, VideoFor.Jar, r.Raw(2), 0, won);
    }

    /// <summary>Whoever has one of these cards need not watch.</summary>
    private static bool HasCard(Request r)
    {
        foreach (var card in (ReadOnlySpan<int>)[PaidCard.Diamond, PaidCard.Little])
            if (r.Player.Vip.MonthCardList[card].IsValidTime(card, r.Server.Now))
                return true;
        return false;
    }

    private static RowData Row(Request r, int video)
    {
        var row = r.Server.Rules.Store.GetRow("ViewVideo", video);
        if (row is null || row.GetInt("IsOpen", 0) != 1)
            throw new Refusal(RefusalCode.Closed, $"there is no video {video}");
        return row;
    }
}
