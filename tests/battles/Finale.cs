using ClientLogic.GameCommon;
using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Ui;
using TableTool;

namespace Battles;

/// <summary>A way in which battles are decided.</summary>
/// <param name="IsVictory">Whether the hero wins, if he gets up where he can.</param>
public abstract record Finale(Mode Mode, bool IsVictory)
{
    /// <summary>Seconds in which a hero whom nobody can beat gets to the end.</summary>
    protected const int Longest = 200;

    private const int Dares = 12;

    /// <summary>Whether nothing can change the result any more, though it is not shown yet.</summary>
    public abstract bool IsDecided { get; }

    protected static BattleModuleData Run => GameLogic.Hold.BattleData;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    protected static EntityManager Fighters => GameLogic.Release.Entity;

    /// <summary>Each way for each mode in which the hero can get up again.</summary>
    public static IReadOnlyList<Finale> All()
    {
        var activities = LocalModelManager.Instance.Stage_Level_activity;
        var dares = Enumerable.Range(Stage_Level_activity.BeforeChallenges + 1, Dares).Select(activities.GetBeanById);
        return
        [
            .. Enum.GetValues<STATION_TYPE>().Except([STATION_TYPE.TRAINING]).Select(static mode => new LastFoe(Mode.Of(mode))),
            new FallenHut(Mode.Of(STATION_TYPE.GUARD_TRIBE)),
            new LostRace(Mode.Of(STATION_TYPE.NORMAL)),
            new KiteTime(Mode.Of(STATION_TYPE.FESTIVAL)),
            new LastFoe(Mode.Of(Trail(GameMode.eGold1)), Arrival: 20),
            new LastGuard(Mode.Of(Trail(GameMode.eChest1))),
            .. dares.Select(static dare => Of(dare!)),
        ];

        Stage_Level_activity Trail(GameMode mode) => activities.GetAllBeans().First(row => row.Type == (int)mode);
    }

    /// <summary>Done at home, before the battle begins.</summary>
    public virtual void Prepare()
    {
    }

    /// <summary>Fights until <see cref="LastMoments.Before"/> frames before the end.</summary>
    public abstract void Approach(Campaign campaign);

    /// <summary>Called in each frame from the end on.</summary>
    public virtual void Decide()
    {
        // What the hero has shot still flies, though he lies there.
        foreach (var monster in Fighters.GetEntities().ToArray())
            monster.OnReduceHP(GameLogic.Self, -monster.m_EntityData.CurrentHP);
    }

    public sealed override string ToString() => $"{Mode} {GetType().Name}";

    /// <summary>What the player reads of his dare.</summary>
    protected static string ShownText(string label) =>
        WindowUI.GetView(WindowID.WindowID_Battle)!.FindDeep("parent")!.Find(label)!.GetComponent<Label>()!.Text;

    /// <summary>Beats one group of monsters after the other, until the last one is there.</summary>
    protected void MeetLast(Campaign campaign)
    {
        var monsters = LocalModelManager.Instance.Level_monsterMain;
        campaign.Wait(() =>
        {
            if (monsters.GetRanCount() > 0)
                Decide();
            return monsters.GetRanCount() == 0 && Map.GetInCreateEntityCount() == 0 && Fighters.GetActiveEntityCount() > 0;
        }, Longest);
    }

    private static Finale Of(Stage_Level_activity dare)
    {
        var mode = Mode.Of(dare) with { Name = $"dare {dare.ID - Stage_Level_activity.BeforeChallenges}" };
        return dare.Args![0].Split(':')[0] switch
        {
            "101" => new DareTime(mode, dare, IsVictory: false),
            "102" or "105" => new DareTime(mode, dare, IsVictory: true),
            "103" => new LastKill(mode),
            _ => new LastFoe(mode),
        };
    }
}

/// <summary>The last monster of the last room falls.</summary>
/// <param name="Arrival">Seconds after which all groups of that room are there.</param>
public record LastFoe(Mode Mode, int Arrival = 3) : Finale(Mode, IsVictory: true)
{
    public override bool IsDecided => Rooms.CanOpenDoor();

    public override void Approach(Campaign campaign)
    {
        var last = Run.mModeData!.GetMaxLayer();
        Rooms.SetCurrentRoomID(last - 1);
        campaign.Fight(() => Rooms.GetCurrentRoomID() == last, Longest);
        MeetLast(campaign);
        campaign.Rest(Arrival);
    }
}

/// <summary>The guard of the last treasure chest falls.</summary>
public sealed record LastGuard(Mode Mode) : LastFoe(Mode)
{
    public override void Approach(Campaign campaign)
    {
        base.Approach(campaign);
        Decide();
        Rooms.SendEvent(RoomGenerateChest1.Event_TurnTable_Boss);
        MeetLast(campaign);
        campaign.Rest(Arrival);
    }
}

/// <summary>The last of so many monsters falls, and others are left.</summary>
public sealed record LastKill(Mode Mode) : Finale(Mode, IsVictory: true)
{
    private const int Kills = 12;

    public override bool IsDecided => CountKills() == Kills;

    public override void Approach(Campaign campaign)
    {
        for (var kills = 0; kills < Kills; kills++)
        {
            campaign.Wait(static () => Fighters.GetActiveEntityCount() > 0, Longest);
            if (CountKills() < Kills - 1)
                Decide();
        }
    }

    public override void Decide()
    {
        if (Fighters.GetEntities().Find(static monster => !monster.GetIsDead()) is { } monster)
            monster.OnReduceHP(GameLogic.Self, -monster.m_EntityData.CurrentHP);
    }

    private static int CountKills() => int.Parse(ShownText("Condition2/Text_Value").Split('/')[0]);
}

/// <summary>Monsters tear the hut down that the hero defends.</summary>
public sealed record FallenHut(Mode Mode) : Finale(Mode, IsVictory: false)
{
    private const int Room = 4;

    public override bool IsDecided => !Map.CanTowerDoor();

    public override void Approach(Campaign campaign)
    {
        Rooms.SetCurrentRoomID(Room - 1);
        campaign.Fight(static () => Rooms.GetCurrentRoomID() == Room, Longest);
        campaign.Wait(static () => Fighters.GetActiveEntityCount() > 0, Longest);
    }

    public override void Decide()
    {
        if (!IsDecided)
            Map.ShowTowerResult(success: false, isLastMap: false);
    }
}

/// <summary>The hero's rival has hunted more than he.</summary>
public sealed record LostRace(Mode Mode) : Finale(Mode, IsVictory: false)
{
    private const int Room = 7, Always = 100;

    public override bool IsDecided => Rooms.CanOpenDoor();

    public override void Prepare()
    {
        var rows = LocalModelManager.Instance.Level_main.GetAllBeans();
        var race = rows.First(static row => row.HuntingType is [{ KeyInt: MapCreator.KnockoutRace }, ..]);
        race.HuntingType![0].IntValue = Always;
        foreach (var row in rows.Where(static row => row is { StationType: Station.Story, ChildID: Room }))
            (row.HuntingType, row.HuntingRoomID) = (race.HuntingType, race.HuntingRoomID);
    }

    public override void Approach(Campaign campaign)
    {
        Rooms.SetCurrentRoomID(Room - 1);
        campaign.Fight(static () => Rooms.GetCurrentRoomID() == Room, Longest);
        campaign.Wait(static () => Map.GetSkywalker() is not null, Longest);
        MeetLast(campaign);
        LocalSave.Instance.SetPlayerPrefs("OnKillTarget", "OnKill", int.MaxValue);
    }
}

/// <summary>The time of a run with kites is over.</summary>
public sealed record KiteTime(Mode Mode) : Finale(Mode, IsVictory: false)
{
    private const int SecondsLeft = 2;

    public override bool IsDecided => false;

    public override void Approach(Campaign campaign)
    {
        campaign.Fight(static () => Rooms.GetCurrentRoomID() > 0 && Fighters.GetActiveEntityCount() > 0, Longest);
        LocalSave.Instance.BattleIn!.EndlessLeftTime = SecondsLeft;
        Notice.Send(NotifyConst.On_Set_EndlessTime_OnCall);
        Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, body: true);
    }

    public override void Decide()
    {
    }
}

/// <summary>The time of a dare is over.</summary>
public sealed record DareTime(Mode Mode, Stage_Level_activity Dare, bool IsVictory) : Finale(Mode, IsVictory)
{
    private const int Seconds = 9, SecondsLeft = 2;

    public override bool IsDecided => false;

    /// <summary>Without a long wait for its end.</summary>
    public override void Prepare() => Dare.Args![0] = $"{Dare.Args[0].Split(':')[0]}:{Seconds}";

    public override void Approach(Campaign campaign)
    {
        campaign.Fight(static () => !Rooms.IsDoorOpen(), Longest); // in front of an open door the time may stand still
        campaign.Wait(static () => int.Parse(ShownText("Text_Value").Split(':')[^1]) == SecondsLeft, Seconds);
    }

    public override void Decide()
    {
    }
}
