using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Ui;
using TableTool;

namespace Benchmarks;

/// <summary>
/// A hero whom nobody can beat, with a purse full of threads. At each door he has another room put behind it: it is there when he goes
/// through, with its fight and with whom its sign has named.
/// </summary>
public sealed class ThreadPlayer : RunPlayer
{
    /// <summary>Stands before the stage of a hero who follows nobody yet, and of one who follows as many gods as he can.</summary>
    public const string Free = "threads", Faithful = "threads-and-gods";

    /// <summary>Seconds in which the server has answered, and the next thread can be used.</summary>
    private const string Pause = "run 1.6";

    private readonly bool isFaithful;
    private readonly HashSet<int> givers = [];
    private int[] lastDoors = [];
    private bool hasFought, isGodEmpty;
    private int paid;

    private ThreadPlayer(string stage, bool isFaithful) : base(stage) => this.isFaithful = isFaithful;

    private static LocalSave.BattleInBase Record => LocalSave.Instance.BattleIn!;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private int Threads => Me.Purse.GetAmount(Currency.DestinyKeys);

    public static void Play(string stage, bool isFaithful)
    {
        using var player = new ThreadPlayer(stage, isFaithful);
        player.Play();
        if (!player.hasFought)
            player.Tell("fault", "the last room", "has no fight");
        player.Tell(Free, player.paid);
    }

    protected override void Pack() => Me.Purse.SetAmount(Currency.DestinyKeys, 5000);

    protected override void StandAtDoors()
    {
        CompareWithSign();
        if (isFaithful && Map.RoomID == 0)
            FollowGods();
        WholeGame.Do("run 1");
        if (WindowUI.IsWindowOpened(WindowID.WindowID_LevelUp))
            WholeGame.Do("run 1\nclick LevelUp/mCloseCtrl\nrun 1");
        for (var door = 0; door < Record.m_RoomChildList.Count && Rooms.IsDoorOpen(); door++)
            UseThread(door);
        lastDoors = [.. Record.m_RoomChildList];
        hasFought = isGodEmpty = false;
        givers.Clear();
    }

    protected override void LookAround()
    {
        hasFought |= Foes > 0;
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_GetSkillList) || GameLogic.Self is not { NowSkillType: > 0 and var giver })
            return;
        givers.Add(giver);
        isGodEmpty |= WindowUI.GetView(WindowID.WindowID_GetSkillList)?.FindDeep("GodLevelParent")?.ActiveInHierarchy == true;
    }

    /// <summary>He learns from gods who do not live here, as pets, talents and lamps can teach him.</summary>
    private static void FollowGods()
    {
        var skills = LocalModelManager.Instance.Skill_skill;
        foreach (var god in (int[])[3, 5, 6])
            GameLogic.Self!.DoLearnSkill(skills.GetSkillListByType(god)[0], -1);
    }

    private void UseThread(int door)
    {
        var before = Record.m_RoomChildList.ToArray();
        var threads = Threads;
        GameLogic.Self!.SetPosition(door switch
        {
            1 => new(-Map.width / 2, 0, 0),
            2 => new(Map.width / 2, 0, 0),
            _ => new(0, 0, (Map.height / 2 - 1) * Engine.Models.Room.CellDepth),
        });
        WholeGame.Do("run 0.8");
        SendGuestsAway();
        if (!Singletons.Get<Scene>().Objects.Any(static node => node is { Name: "RefesehBtn", ActiveInHierarchy: true }))
            return; // some signs sell nothing
        WholeGame.Do($"click RefesehBtn\n{Pause}");
        var now = Record.m_RoomChildList.ToArray();
        var isPaid = Threads < threads;
        paid += isPaid ? 1 : 0;
        if (isPaid == now.SequenceEqual(before))
            Tell("fault", $"room {Map.RoomID}", $"pays {threads - Threads} at door {door}: {string.Join(' ', before)} becomes {string.Join(' ', now)}");
        if (now.Any(static room => room < 1) || now.Distinct().Count() < now.Length)
            Tell("fault", $"room {Map.RoomID}", $"the doors lead to {string.Join(' ', now)}");
    }

    /// <summary>Somebody may stand where he does, and begin to talk.</summary>
    private static void SendGuestsAway()
    {
        foreach (var window in WindowUI.mInGameList.Concat([WindowID.WindowID_PopWindow, WindowID.WindowID_PopWindowOne])
            .Except([WindowID.WindowID_Battle, WindowID.WindowID_Currency]).ToArray())
            WindowUI.CloseWindow(window);
    }

    /// <summary>Whether the room was what its door has promised.</summary>
    private void CompareWithSign()
    {
        if (Map.RoomID == 0)
            return;
        var rooms = LocalModelManager.Instance.RoomConfig;
        var isQuiet = rooms.GetBeanById(Map.mRoomChildID)?.Type is 3 or 4;
        if (hasFought == isQuiet)
            Tell("fault", $"room {Map.RoomID}", isQuiet ? "has a fight" : "has no fight");
        var god = rooms.GetSkillRoomChildKey(Map.mRoomConfigID, Map.mRoomChildID);
        if (SkillGiver.IsGod(god) && !givers.Contains(god))
            Tell("fault", $"room {Map.RoomID}", $"god {god} does not come, but {string.Join(' ', givers)}");
        var others = rooms.GetGodSkillIDList().Values.Where(rooms.CanTeach).Except(lastDoors).ToList();
        if (isGodEmpty && others.Count > 0)
            Tell("fault", $"room {Map.RoomID}", $"god {god} has nothing left to teach, but {string.Join(' ', others)}");
    }
}
