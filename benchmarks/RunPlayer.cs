using ClientLogic.GameCommon;
using Com.Main;
using Desktop;
using Desktop.Drive;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Heroes;
using LocalServer;

namespace Benchmarks;

/// <summary>A hero whom nobody can beat. He closes the game whenever a door has opened, and goes on.</summary>
public class RunPlayer : IDisposable
{
    public const string Kind = "run-player";

    /// <summary>Stands in the place of a stage for who compares the hero with himself.</summary>
    public const string Skills = "skills";

    /// <summary>Behind this room he goes on on the next day.</summary>
    private const int RestRoom = 5;

    /// <summary>Seconds in which a room is won, and in which its doors open for who comes back.</summary>
    private const double Patience = 240, Arrival = 15;

    private const string GoOn = "wait CheckBattleIn 20\nrun 1\nclick CheckBattleIn/Button_Sure\nwait Battle 20\nrun 3";

    private static readonly int[] purse = [Currency.Gold, Currency.Diamonds, Currency.Offerings];

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("mirel-runs-");
    private readonly string stage;
    private Destination goal = null!;
    private int day = 1, rooms, closed;
    private InnerServer server;

    protected RunPlayer(string stage)
    {
        this.stage = stage;
        server = Open();
    }

    protected static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    private static bool IsOver => WindowUI.IsWindowOpened(WindowID.WindowID_GameOver);

    private static bool IsTaught => WindowUI.IsWindowOpened(WindowID.WindowID_BabyTalent);

    protected static int Foes => GameLogic.Release.Entity.GetActiveEntityCount();

    protected Character Me => server.Game.Players.Values.Single().Character!;

    /// <param name="stage">As <see cref="Destination"/> reads it.</param>
    public static void Play(string stage)
    {
        using var player = new RunPlayer(stage);
        player.Play();
    }

    /// <summary>Closes the game on a hero who has the skills of a group.</summary>
    public static void Compare(int group)
    {
        using var player = new RunPlayer("1");
        WholeGame.Do(WholeGame.ComeHome);
        foreach (var change in new SameHero(WholeGame.Do, player.Reopen).Changes(group))
            player.Tell("fault", $"skills {group}", change);
    }

    public void Dispose()
    {
        Close();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Plays the stage to its end.</summary>
    protected void Play()
    {
        try
        {
            SetOff();
            Walk();
        }
        catch (FatalException e)
        {
            Tell("fault", $"room {rooms}", e.Message.ReplaceLineEndings(" "));
        }
    }

    /// <summary>What the player has before he sets off.</summary>
    protected virtual void Pack()
    {
    }

    /// <summary>What he does when the doors of a room are open.</summary>
    protected virtual void StandAtDoors() => CloseAtDoors();

    /// <summary>Looks about in each frame.</summary>
    protected virtual void LookAround()
    {
    }

    private void SetOff()
    {
        WholeGame.Do(WholeGame.ComeHome);
        goal = Destination.Parse(stage);
        day = goal.Day;
        WholeGame.Do($"day {day}\nrun 1");
        goal.OpenFor(Me);
        Pack();
        server.Game.Characters.NoteChanges(Me);
        Reopen();
        if (!goal.Begin())
            throw new FatalException("it is not open");
        WholeGame.Do("wait Battle 20\nrun 4");
        if (!goal.IsReached)
            throw new FatalException("another stage has begun");
    }

    private void Walk()
    {
        for (var room = -1; !IsOver; room = rooms)
        {
            if (!PlayUntil(() => IsOver || IsTaught || Rooms.GetCurrentRoomID() != room && Rooms.IsDoorOpen(), Patience))
                throw new FatalException($"is stuck: {ChapterPlayer.WhoIsLeft()}");
            rooms = Rooms.GetCurrentRoomID();
            if (IsTaught)
                Leave();
            else if (!IsOver)
                StandAtDoors();
        }

        var isWon = GameLogic.Self?.GetIsDead() == false && rooms >= GameLogic.Hold.BattleData.mModeData?.GetMaxLayer();
        // A rival who has felled more monsters ends the run of a hero whom nobody can hurt.
        var isOutrun = GameLogic.Self?.GetIsDead() == false && GameLogic.Release.MapCreatorCtrl.HuntingType == MapCreator.KnockoutRace;
        Tell("run", rooms, closed, isWon ? "won" : isOutrun ? "lost a race" : "lost");
    }

    /// <summary>Takes no lessons from the god behind the realm.</summary>
    private static void Leave()
    {
        WholeGame.Do("run 1\nclick LeaveBtn\nrun 1");
        if (IsTaught)
            WholeGame.Do("click Button_Sure\nrun 1");
    }

    private void CloseAtDoors()
    {
        WholeGame.Do("run 3"); // whoever has given something goes
        if (Rooms.GetCurrentRoomID() != rooms) // he was on his way out
            return;
        var before = Owned();
        var waited = Waiting();
        closed++;
        if (rooms == RestRoom)
            day++;
        Reopen();
        var away = Me.Memory.Away;
        WholeGame.Do(GoOn);
        var gathered = Absence.Gold(away - Me.Memory.Away, Me.Run);
        if (Rooms.GetCurrentRoomID() != rooms)
            Tell("fault", $"room {rooms}", $"comes back to room {Rooms.GetCurrentRoomID()}");
        if (Foes > 0)
            Tell("fault", $"room {rooms}", $"meets {Foes} again");
        if (Waiting() is var waits && waits != waited)
            Tell("fault", $"room {rooms}", $"there was {waited}, there is {waits}");
        if (!PlayUntil(static () => Rooms.IsDoorOpen(), Arrival))
            throw new FatalException($"finds shut doors: {ChapterPlayer.WhoIsLeft()}");
        var now = Owned(gathered);
        if (now != before)
            Tell("fault", $"room {rooms}", $"had {before}, has {now}");
    }

    /// <summary>Who and what waits for him in the room and behind its doors.</summary>
    private static string Waiting()
    {
        var things = Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy).SelectMany(static node => node.Components).ToList();
        var hosts = things.OfType<EventWindowBase>().Select(static host => host.GetType().Name).Order();
        var hearts = things.OfType<FoodBase>().Count(static food => food.FoodID == (int)FoodOneType.eHP0020);
        return $"{string.Join(' ', hosts)}, {hearts} hearts, behind doors {string.Join(' ', LocalSave.Instance.BattleIn!.m_RoomChildList)}";
    }

    /// <summary>What the server and the run know of his gains.</summary>
    /// <param name="gathered">Gold that the village had for him when he came back. It doesn't count.</param>
    private string Owned(int gathered = 0)
    {
        var money = purse.Select(currency => Me.Purse.GetAmount(currency) - (currency == Currency.Gold ? gathered : 0));
        var finds = LocalSave.Instance.BattleIn!.RewardDataDict.Values.Select(static find => $"{find.id}:{find.count}");
        return $"{string.Join(' ', money)}, found {string.Join(' ', finds)}";
    }

    /// <summary>False when the time is over.</summary>
    private bool PlayUntil(Func<bool> isSo, double seconds)
    {
        GameLogic.Self!.m_EntityData.ExcuteAttributes("Attack% + 1000000");
        GameLogic.Self.m_EntityData.Modify_Invincible(true);
        var end = GameTime.RealNow + seconds;
        using var driver = new Driver(new("bench", new StringReader($"bot {seconds}"), waitsForInput: true), static _ => { });
        while (!isSo() && !driver.IsDone && GameTime.RealNow < end)
        {
            Singletons.Get<GameLoop>().RunFrame();
            LookAround();
        }

        return isSo();
    }

    private void Reopen()
    {
        Close();
        server = Open();
        WholeGame.Do($"wait Account 30\nrun 0.5\nday {day}\nclick enterGameButton\nwait Main 30\nrun 1");
    }

    private InnerServer Open()
    {
        WholeGame.Prepare(folder.FullName);
        var opened = new InnerServer(ServerOptions.OfThisGame() with
        {
            Clock = new FrameClock(new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero)),
            Seed = 1,
            DataFile = Path.Combine(folder.FullName, "server.db"),
        });
        AppStartUp.StartUp();
        WaitingOffers.Instance.QuietUntil = double.MaxValue;
        return opened;
    }

    private void Close()
    {
        server.Dispose();
        Singletons.Reset();
    }

    protected void Tell(string kind, params object[] values) => Console.WriteLine($"{kind}\t{stage}\t{string.Join('\t', values)}");
}
