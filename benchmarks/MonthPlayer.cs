using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Engine;
using Game.Battle;
using Game.Save;
using LocalServer;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Benchmarks;

/// <summary>
/// Lives a player's days by asking the real server for all that a player can do there. Only the fights need not be fought: without a
/// fighter, whether a room is won depends on how strong the hero is.
/// </summary>
internal sealed partial class MonthPlayer : IDisposable
{
    public const string Runs = "runs";

    private const string Name = "Acorn";
    private const int Currencies = 64;

    /// <summary>
    /// The power with which a beginner wins chapter 1 every other time, how sharply that changes, and how much of it is attack, not life:
    /// from some 5,200 fights by bot.
    /// </summary>
    private const double Even = 343, Sharpness = 8, Attack = 0.61;

    /// <summary>
    /// What is asked of a hero grows with the monsters, but his gear and his
    /// pets soon bring him skills that are worth a fifth of his strength.
    /// </summary>
    private const double Growth = 0.9, WithSkills = 0.81;

    /// <summary>The last room counts for so many others.</summary>
    private const int Boss = 4;

    private const int Rooms = 10;

    private const int Foes = 4; // in a room

    private const int Patience = 4; // days

    private const int RunTime = 240; // seconds
    private const int Story = (int)STATION_TYPE.NORMAL, HeroRoad = (int)STATION_TYPE.ELITE;

    private readonly Clock clock = new();
    private readonly string account;
    private readonly GameServer server;
    private readonly RandomSource chance = new();
    private readonly Dictionary<(int Mode, int Stage, int Room), int> scenes;
    private readonly long[] earned = new long[Currencies];
    private Session session = null!;
    private bool isRefused;
    private int held, yesterday; // days in one chapter, and which
    private (long Attack, long Life, double Power)? strength;

    /// <param name="saved">A game in which he goes on; null for a new one.</param>
    public MonthPlayer(int seed, SavedGame? saved = null)
    {
        clock.Now = saved?.Now ?? clock.Now;
        account = saved?.Account ?? Name;
        server = new(ServerOptions.OfThisGame() with { Clock = clock, Seed = (ulong)seed, DataFile = saved?.File });
        chance.Seed((ulong)seed);
        scenes = server.Rules.Level_main.GetAllBeans().DistinctBy(static row => (row.StationType, row.StageID, row.ChildID))
            .ToDictionary(static row => (row.StationType, row.StageID, row.ChildID), static row => row.ID);
        Singletons.Get<LogBook>().Written += Hear;
        session = new(server.Packets) { Account = account };
        if (saved is null)
            Send<PDCreateChar>(PE_CREATE_CHAR_CS, static wish => wish.CharName.SetString(Name));
        Enter();
    }

    public DateTime Now => clock.Now;

    public Character Me => session.Character!;

    /// <summary>Fights his battles; null as long as chance decides them.</summary>
    public MonthFighter? Fighter { get; set; }

    /// <summary>Hears of each chapter of the story when he begins it.</summary>
    public Action<int>? SetsOut { get; set; }

    /// <summary>What each currency was earned by and spent for since the last look: amount by what was done.</summary>
    public Dictionary<(int Currency, string What), long> Flow { get; } = [];

    /// <summary>What he has improved today.</summary>
    public HashSet<string> Improved { get; } = [];

    /// <summary>What he has earned of a currency since the last question.</summary>
    public long TakeEarned(int currency)
    {
        var amount = earned[currency];
        earned[currency] = 0;
        return amount;
    }

    public int Won { get; private set; }

    public int Lost { get; private set; }

    public int Chapter => Me.Run.GetWeeksInfo(0, Me.Run.GetMaxWeeks(0)).CurStage;

    /// <summary>Attack and life, and how strong he is with all that helps him hit and be hit less.</summary>
    public (long Attack, long Life, double Power) Strength
    {
        get
        {
            if (strength is { } measured)
                return measured;
            strength = StrengthOf(Me);
            return strength.Value;
        }
    }

    public static (long Attack, long Life, double Power) StrengthOf(Character me)
    {
        var seen = LocalSave.Instance.item_lg.OtherPlayer;
        seen.Level = (ushort)me.Progress.Level;
        seen.EquipBox.CopyFrom(me.Equipment);
        seen.RunData.CopyFrom(me.Run);
        seen.RunData.BuildList.CopyFrom(me.Buildings.List);
        var sheet = GameLogic.OtherPlayerAttributeShow(isUI: false).attribute;
        var attack = sheet.GetAttrValueInt("Attack");
        var life = sheet.GetAttrValueInt("HPMax");
        var hits = attack * (1 + sheet.AttackSpeed.ValueLong / 10000.0) * (1 + sheet.CritRate.Value * (sheet.CritValue.Value - 1));
        var stands = life / (1 - sheet.MissRate.Value) / (1 - (sheet.BodyHitted.Value + sheet.BulletDef.Value) / 2);
        return (attack, life, Math.Pow(hits, Attack) * Math.Pow(stands, 1 - Attack));
    }

    /// <summary>His strength, as a part of that with which he wins every other time.</summary>
    public double ShareOf(int chapter)
    {
        var everybody = ChapterPlayer.StrengthOf(chapter);
        return Strength.Power / (Even * Math.Max(Math.Pow(everybody, Growth), everybody * WithSkills));
    }

    /// <param name="harder">By how much its monsters are stronger than those of the chapter.</param>
    public double ChanceIn(int chapter, double harder = 1) => ChanceOf(ShareOf(chapter) / harder);

    /// <summary>How likely a hero so strong wins.</summary>
    public static double ChanceOf(double share) => 1 / (1 + Math.Pow(1 / share, Sharpness));

    /// <summary>The next day begins in the morning.</summary>
    public void Sleep()
    {
        LookBack();
        StayAway(clock.Now.Date.AddDays(1).AddHours(8));
        held = Chapter == yesterday ? held + 1 : 0;
        yesterday = Chapter;
        Improved.Clear();
    }

    public void Wait(double hours) => StayAway(clock.Now.AddHours(hours));

    /// <summary>Plays the chapter that he has reached, or the one that pays him best.</summary>
    /// <returns>False without keys.</returns>
    public bool Run(bool triesNext)
    {
        var front = Math.Min(Chapter, server.LastStage(Story, Me.Run.GetMaxWeeks(Story)));
        var stage = triesNext ? front : Enumerable.Range(1, front).MaxBy(PayOf);
        if (Fight(Runs, Story, stage, ChanceIn(stage)) is not { } isWon)
            return false;
        if (isWon)
            Won++;
        else
            Lost++;
        return true;
    }

    /// <summary>What a run brings on the average: who falls has the rooms before.</summary>
    private double PayOf(int chapter)
    {
        var each = Math.Pow(ChanceIn(chapter), 1.0 / (Rooms - 1 + Boss));
        return server.Rules.Stage_Level_stagechapter.GetBeanByChapter(chapter)!.GoldRate
            * Enumerable.Range(1, Rooms).Sum(room => Math.Pow(each, room == Rooms ? room - 1 + Boss : room));
    }

    public IEnumerable<int> Qualities => Things(Worn).Select(entry => Row(entry.Item)!.Quality);

    public IEnumerable<int> PlaceLevels => Enumerable.Range(0, Places).Select(Me.Equipment.EquipBoxInfo.GetLevel);

    public int Stars => Things(Worn).Sum(static entry => entry.Item.Star);

    public void Dispose()
    {
        Singletons.Get<LogBook>().Written -= Hear;
        server.Dispose();
    }

    /// <returns>Whether he has won; null when he could not begin.</returns>
    private bool? Fight(string activity, int mode, int stage, double odds)
    {
        bool? isWon = null;
        Note(activity, () =>
        {
            var run = Me.Run;
            var journey = server.Rules.CarnivalWeeks.GetAllBeans()
                .Find(row => row.StationType == mode && row.BeginStageIndex <= stage && stage <= row.MaxStage);
            if (journey is not null && run.GetCurWeeks(mode) != journey.WeekID)
                Ask(CMD_CARNIVAL_WEEKS_SWITCH, journey.WeekID, mode);
            if (!Ask(GAME_BEHAVIOR_PRE_STAR_GAME, 0, -1, 1, mode, stage))
                return;
            if (mode == Story)
                SetsOut?.Invoke(stage);
            isWon = true;
            // Who has been held by a chapter for days gets up again for diamonds.
            var isStuck = mode == Story && stage == Chapter && held >= Patience;
            var last = mode == Story ? Fighter?.Fight(Me, stage, ShareOf(stage)) : null;
            for (var room = 0; room <= Rooms && isWon == true; room++)
            {
                if (room > 0)
                    isWon = last is null ? Wins(room) || (isStuck && Ask(GAME_BEHAVIOR_RELIVE) && Wins(room)) : room <= last;
                var scene = scenes.GetValueOrDefault((mode, stage, room));
                Ask(GAME_BEHAVIOR_START_GAME, room == 0 ? 1 : 0, scene, 0, 0, 0, 0, room | stage << 16);
                clock.Now = clock.Now.AddSeconds(RunTime / (double)Rooms);
                Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.RoomKills, room == 0 ? 0 : Foes, 0);
                Ask(GAME_BEHAVIOR_END_GAME, isWon == true ? 1L << 32 : 0, room);
            }

            if (isWon == true && (mode == Dream || run.GetCurWeeksInfo(mode).CurStage == stage))
                Ask(CMD_REPORT_STAGE_SUCCESS, stage + 1, mode);
            if (isWon == true && mode == Dream)
                TeachPets();
            Ask(GAME_BEHAVIOR_END_GAME_FINAL);
        });
        return isWon;

        bool Wins(int room) => chance.Next() < ulong.MaxValue * Math.Pow(odds, (room == Rooms ? Boss : 1.0) / (Rooms - 1 + Boss));
    }

    private void StayAway(DateTime until)
    {
        server.RemovePlayer(session);
        clock.Now = until;
        session = new(server.Packets) { Account = account };
        Enter();
    }

    private void Enter() => Send<PDCharLogin>(PE_CHAR_LOGIN_CS, wish => wish.CharGUID = server.Characters.ModelsOf(account).Chars[0].CharGUID);

    private void Hear(LogLevel level, string text)
    {
        isRefused |= text.Contains("Refused", StringComparison.Ordinal);
        if (level >= LogLevel.Error)
            Console.WriteLine(text);
    }

    /// <summary>Does it, and notes what it has brought and cost.</summary>
    private void Note(string activity, Action act)
    {
        var before = Enumerable.Range(0, Currencies).Select(Me.Purse.GetAmount).ToArray();
        var things = CountThings();
        var isTreat = treats.Contains(activity);
        act();
        if (isTreat)
            NoteGifts(activity, things);
        for (var currency = 0; currency < Currencies; currency++)
        {
            var change = Me.Purse.GetAmount(currency) - before[currency];
            if (change == 0)
                continue;
            Flow[(currency, activity)] = Flow.GetValueOrDefault((currency, activity)) + change;
            earned[currency] += Math.Max(0, change);
            if (isTreat && change > 0)
                CountUse(activity, isUsed: true); // money never lies there for long
        }
    }

    private bool Ask(GAME_BEHAVIOR_TYPE option, params ReadOnlySpan<long> args) => Ask(CMD_GAME_OPTION, [(int)option, .. args]);

    private bool Ask(GAME_BUILD_LIST_OPTION_TYPE option, params ReadOnlySpan<long> args) =>
        Ask(CMD_BUILD_LIST_OPTION, [(int)option, .. args]);

    private bool Ask(PDClientToWorldClientCS.CMD_DEFINE command, params ReadOnlySpan<long> args)
    {
        var packet = server.Packets.NewPacket((ushort)PE_CLIENT_TO_WORLD_CLIENT_CS)!;
        var body = (PDClientToWorldClientCS)packet.Data;
        body.Cmd = (int)command;
        for (byte i = 0; i < args.Length; i++)
            body.SetArg_INT64(i, args[i]);
        return Send(packet);
    }

    private bool Send<T>(GAME_PACKET_LIST id, Action<T>? fill = null)
    {
        var packet = server.Packets.NewPacket((ushort)id)!;
        fill?.Invoke((T)packet.Data);
        return Send(packet);
    }

    /// <returns>False when the server refuses it.</returns>
    private bool Send(ClientNet.Network.Packet packet)
    {
        isRefused = false;
        strength = null;
        server.Handle(session, packet);
        packet.QuickDispose();
        return !isRefused;
    }

    /// <summary>The file of a game, its player, and the time at which he comes home.</summary>
    public sealed record SavedGame(string File, string Account, DateTime Now);

    private sealed class Clock : TimeProvider
    {
        public DateTime Now { get; set; } = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

        public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);
    }
}
