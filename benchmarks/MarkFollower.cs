using System.Security.Cryptography;
using ClientLogic.GameCommon;
using ClientNet.Common.Collection;
using ClientNet.Network;
using Desktop.Drive;
using Engine;
using Engine.Ui;
using Game.Ui;
using LocalServer;
using Presses;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Benchmarks;

/// <summary>
/// Who knows nothing of the game: at home he presses what has a mark, the brightest first, and the large button of what that opens.
/// </summary>
internal sealed class MarkFollower(GameServer server)
{
    private const int MostPresses = 500;

    /// <summary>So often he presses what brings him nothing.</summary>
    private const int Patience = 2;

    private const int LastSteps = 4; // that are told of a way

    private const int LongestFilm = 4000; // frames

    private readonly Hands hands = new();

    /// <summary>How often each mark has brought him nothing since it last brought something.</summary>
    private readonly Dictionary<string, int> disappointments = [];

    /// <summary>All that he has had and done today. What only leads back there, as taking off what he has just put on, brings nothing.</summary>
    private readonly HashSet<string> seenPossessions = [];

    /// <summary>What he has pressed since he last stood before a page of home without a window.</summary>
    private readonly List<string> way = [];

    /// <summary>What he has pressed since it last brought something.</summary>
    private readonly List<string> attempts = [];

    /// <summary>The marks that lead to a battle, which he fights apart from these visits.</summary>
    private readonly HashSet<string> waysToBattles = [];

    private (double Power, long Diamonds, long Gold) worthBefore;
    private bool mayChoose;

    /// <summary>What each way from home has cost and brought.</summary>
    public List<Way> Ways { get; } = [];

    /// <summary>Hears what he presses.</summary>
    public Action<string>? Pressed { get; init; }

    /// <summary>The marks that shine on though they lead to nothing, each with how he came upon it again.</summary>
    public Dictionary<string, string> Duds { get; } = [];

    /// <summary>The marks on pages of home to which no mark on the bar leads.</summary>
    public List<string> Hidden { get; } = [];

    private LocalServer.Character Me => server.Players.Values.Single().Character!;

    /// <summary>Presses until nothing that shines brings him anything any more, or until a battle begins.</summary>
    public void Follow()
    {
        EndWay();
        for (var presses = 0; presses < MostPresses; presses++)
        {
            Settle();
            if (!WindowUI.IsWindowOpened(WindowID_Main))
                break;
            if (Choose() is { } mark)
                Press(mark);
            else if (Marks.Front != WindowID_Main)
                Close();
            else
                break;
        }

        EndWay();
        if (Marks.Front == WindowID_Main)
            FindHidden();
    }

    private void FindHidden()
    {
        foreach (var page in Enum.GetValues<PAGE_TYPE>())
        {
            Marks.TurnTo(page);
            Run(40);
            if (Marks.Page == page && !Marks.HasBadge(page))
                Hidden.AddRange(Marks.Find().Where(static mark => !Marks.IsOnAllPages(mark)).Select(static mark => mark.Name));
        }
    }

    private Mark? Choose()
    {
        if (Sight.Parts<ButtonCtrl>(WindowID_GuideChat).FirstOrDefault() is { } chat)
            return new("the chief's words", chat, MarkGlow.Hand);
        var marks = Marks.Find();
        // Where nothing shines, the light behind a button of the bar draws him to another page.
        if (!marks.Exists(mark => mark.Glow > MarkGlow.None && IsPromising(mark))
            && Marks.FindPages().FirstOrDefault(static page => page.Glow > MarkGlow.None) is { } brightPage && IsPromising(brightPage))
            return brightPage;
        if (Marks.OffersBattle)
            waysToBattles.UnionWith(way);
        foreach (var dud in marks.Where(mark => !IsPromising(mark) && !waysToBattles.Contains(mark.Name)))
            Duds.TryAdd(dud.Name, string.Join(" > ", way.TakeLast(LastSteps)));
        // Whoever has pressed a mark first looks for the green button to which it leads.
        return (mayChoose ? null : Marks.FindLargeButtons(alsoYellow: false).FirstOrDefault(IsPromising))
            ?? marks.Find(mark => IsPromising(mark) && Marks.IsInSight(mark.Control))
            ?? Marks.FindLargeButtons(alsoYellow: true).FirstOrDefault(IsPromising)
            ?? Marks.FindClosings().FirstOrDefault(IsPromising)
            ?? marks.Find(IsPromising)
            ?? Marks.FindPages().FirstOrDefault(IsPromising);
    }

    private bool IsPromising(Mark mark) => disappointments.GetValueOrDefault(mark.Name) < Patience;

    private void Press(Mark mark)
    {
        if (Marks.Front == WindowID_Main)
            EndWay();
        way.Add(mark.Name);
        Pressed?.Invoke(mark.Name);
        attempts.Add(mark.Name);
        mayChoose = mark.Glow == MarkGlow.None;
        disappointments[mark.Name] = disappointments.GetValueOrDefault(mark.Name) + 1;
        seenPossessions.Add(Possessions());
        TakeAll();
        if (Marks.IsInSight(mark.Control))
            Tap(mark.Control);
        else if (mark.Control is ButtonCtrl button)
            button.Press(); // he drags the island, or the list
        else if (mark.Control is Toggle tab)
            tab.IsOn = true;
        Run(20);
        Settle();
        if (seenPossessions.Contains(Possessions()))
            return;
        // What he has pressed twice in vain in between has not helped.
        foreach (var (step, times) in attempts.CountBy(static step => step))
            if (times == 1)
                disappointments[step] = 0;
        disappointments[Marks.NameOf(Marks.Page)] = 0;
        attempts.Clear();
    }

    private void Tap(Control control)
    {
        foreach (var seconds in hands.Tap(control.SceneObject))
            Run(Math.Max(1, (int)MathF.Round(seconds / GameTime.FrameSeconds)));
    }

    /// <summary>Pulls the slider that asks how many.</summary>
    private static void TakeAll()
    {
        if (WindowUI.GetView(Marks.Front)?.FindDeep("InputSlider") is { ActiveInHierarchy: true } node && node.GetComponent<Slider>() is { } slider)
            slider.Value = slider.Max;
    }

    /// <summary>All that he has and has done, but not what he has looked at.</summary>
    private string Possessions()
    {
        var stream = new PacketStream();
        var buffer = new byte[NetDefine.MAX_PACKET_SIZE * 4];
        stream.Init(buffer, buffer.Length);
        ICustomArray[] records =
        [
            Me.Purse, Me.Run, Me.Buildings, Me.Quests, Me.Achievements, Me.Vip, Me.Shop, Me.SignIns, Me.Welfare, Me.Events, Me.Equipment,
        ];
        foreach (var record in records)
            record.Write(stream);
        foreach (var item in Me.Bag.GetItemList().Where(static item => item.IsValid()))
        {
            stream.Write(item.ItemID);
            stream.Write(item.StackCount);
        }

        return Convert.ToHexString(SHA256.HashData(buffer.AsSpan(0, stream.GetWriteSize())));
    }

    private void EndWay()
    {
        var worth = (MonthPlayer.StrengthOf(Me).Power, Diamonds: Me.Purse.GetAmount(Currency.Diamonds), Gold: Me.Purse.GetAmount(Currency.Gold));
        if (way.Count > 0)
            Ways.Add(new([.. way], worth.Power / worthBefore.Power - 1,
                worth.Diamonds - worthBefore.Diamonds, worth.Gold - worthBefore.Gold));
        worthBefore = worth;
        way.Clear();
        attempts.Clear();
    }

    private static void Close()
    {
        var window = Marks.Front;
        BackKey.Instance.Press();
        Run(20);
        if (Marks.Front == window)
            WindowUI.CloseWindow(window);
    }

    /// <summary>Waits until all has come, and films are over.</summary>
    private static void Settle()
    {
        Run(30);
        for (var frame = 0; frame < LongestFilm && WindowUI.IsWindowOpened(WindowID_AdInside); frame++)
            Run(1);
    }

    private static void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Singletons.Get<GameLoop>().RunFrame();
    }

    /// <param name="Steps">What he has pressed, from the first mark on.</param>
    /// <param name="Power">By which part it has made him stronger.</param>
    public sealed record Way(IReadOnlyList<string> Steps, double Power, long Diamonds, long Gold);
}
