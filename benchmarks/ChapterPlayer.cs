using Desktop;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Services;
using Game.Ui;
using LocalServer;
using TableTool;
using Trials;

namespace Benchmarks;

/// <summary>
/// A beginner who tries a stage again and again, with a hero as strong as he is when he comes there: he grows as the monsters do.
/// What happens is told in lines: kind, player, and its values.
/// </summary>
/// <param name="stage">As <see cref="Destination"/> reads it.</param>
public sealed class ChapterPlayer(int seed, bool stands, string stage, int[] gifts, InnerServer server) : Traveller(server)
{
    /// <summary>Stands for a gift that chance picks: what any god offers.</summary>
    public const int Any = 0;

    /// <summary>With gifts from the start nearly everybody would win. Whoever has them is so much weaker, and they decide.</summary>
    private const double Early = 0.79;

    /// <summary>Seconds between two looks at what comes near: so slow are beginners.</summary>
    public const double Glance = 0.6;

    /// <summary>When nobody has been hurt for so long, the fight stands still.</summary>
    private const double Still = 15;

    /// <summary>
    /// In seconds. A weak hero fights a hundred against a boss who burrows. Whoever fights longer cannot get at somebody, or the door
    /// stays shut.
    /// </summary>
    private const double Patience = 120;

    /// <summary>In seconds. The boss of a room is there a moment before the room counts as entered.</summary>
    private const double ShortestLife = 1;

    /// <summary>Seconds until a run is over in any case. One without end takes long.</summary>
    private const int LongestRun = 6000;

    /// <summary>The gods whom one meets in the first journey.</summary>
    private static readonly int[] gods = [1, 2, 3, 4, 5, 6, 12];

    private Destination goal = null!;
    private RoomDiary diary = new();
    private long strengthened;
    private double began, changed;
    private long lives;
    private bool isFighting, isAlone, isLong, isStill, hasBar;
    private string killer = "";

    /// <summary>What the hero has brought into the room; he takes it with him when he falls.</summary>
    private List<int> skills = [];

    /// <param name="stands">He comes into a room and stays where he is, until the fight stands still.</param>
    /// <param name="gifts">Skills that he has from the start.</param>
    public static void Play(int seed, int tries, bool stands, string stage, int[] gifts)
    {
        var folder = Begin();
        using (var server = Serve())
        {
            var player = new ChapterPlayer(seed, stands, stage, gifts, server);
            try
            {
                player.Play(tries);
            }
            catch (FatalException e)
            {
                player.Tell("fault", e.Message);
            }
        }

        Singletons.Reset();
        folder.Delete(recursive: true);
    }

    private void Play(int tries)
    {
        Singletons.Get<LogBook>().Written += (level, text) =>
        {
            if (level >= LogLevel.Error)
                Tell("fault", text.ReplaceLineEndings(" "));
        };
        Arrive(seed);
        goal = Destination.Parse(stage);
        var isWon = false;
        for (var tried = 1; tried <= tries && !isWon; tried++)
        {
            if (goal.Stage > 1)
                Travel(goal, Outfit.WeaponFor(gifts));
            isWon = Try(tried);
        }
    }

    /// <summary>How strong everybody is in a chapter, 1 in the first: its traps say so.</summary>
    public static double StrengthOf(int chapter) =>
        Destination.StrengthBy(LocalModelManager.Instance.GetStageLevelChapter(chapter)?.GetAllBeans()[0].MapAttributes);

    /// <summary>Gives the hero what he has won on the way into a room.</summary>
    private void Strengthen(int entered)
    {
        var share = gifts is [] ? 1 : Early;
        var needed = (long)((goal.StrengthIn(Math.Max(1, entered)) * share - 1) * 10000);
        GameLogic.Self!.m_EntityData.ExcuteAttributes("Attack%", needed - strengthened);
        GameLogic.Self.m_EntityData.ExcuteAttributes("HPMax%", needed - strengthened);
        strengthened = needed;
    }

    /// <summary>Whose blow it is, and what he strikes with.</summary>
    public static string WhoHits(EntityBase? attacker, HitStruct hit)
    {
        var who = attacker is null ? "the room" : $"{attacker.ClassID}";
        var means = hit.bulletdata?.weapon is { } weapon ? $"weapon {weapon.WeaponID}"
            : hit.buffid > 0 ? $"buff {hit.buffid}" : hit.sourcetype.ToString()[1..].ToLowerInvariant();
        return $"{who}, {means}";
    }

    private void Learn()
    {
        var hero = GameLogic.Self!;
        foreach (var gift in gifts)
        {
            var skill = gift == Any ? Offered(hero) : gift;
            Outfit.Lend(skill);
            Outfit.Train(hero, skill);
            hero.AddSkillInternal(skill, 1);
        }
    }

    /// <summary>What any god offers first.</summary>
    private static int Offered(EntityHero hero)
    {
        hero.NeedLoadSkillList = true;
        hero.skillGrouplist.Clear();
        return hero.GetRandom9Skill(gods[GameRandom.Range(0, gods.Length)], -1);
    }

    private bool Try(int tried)
    {
        SetOff(goal, seed * 100 + tried);
        strengthened = 0;
        Strengthen(entered: 0);
        GameLogic.Self!.OnHitted += (attacker, _, hit) => killer = WhoHits(attacker, hit);
        Learn();
        diary = new();
        diary.Watch(GameLogic.Self);
        isFighting = true;
        Do($"bot {LongestRun} {(stands ? -1 : Glance)}");
        isFighting = false;
        LeaveGod();
        // The last shot may hit him after the chapter is won: home celebrates the next one all the same.
        // Who loses a race for his place goes home alive, too.
        var isWon = diary.Room >= GameLogic.Hold.BattleData.mModeData!.GetMaxLayer()
            && (LocalSave.Instance.Stage_GetFirstIn()
                || (GameLogic.Self?.GetIsDead() == false && WindowUI.IsWindowOpened(WindowID.WindowID_GameOver)));
        var result = isWon ? "won" : "lost";
        Leave(isWon ? "left" : "died");
        Tell("try", tried, result, diary.Room);
        foreach (var skill in skills)
            if (LocalModelManager.Instance.Skill_skill.GetBeanById(skill) is { SkillIcon: > 0 })
                Tell("skill", LanguageManager.Instance.GetSkillName(skill), result);
        GoHome();
        if (GameLogic.Release.Entity.GetEntities().Any() || GameLogic.Self is not null)
            Tell("fault", "somebody still lives after the battle");
        return isWon;
    }

    protected override void Watch()
    {
        if (!isFighting)
            return;
        diary.Look();
        var entered = GameLogic.Release.Mode.GetCurrentRoomID();
        if (entered != diary.Room)
        {
            Leave("left");
            Strengthen(entered);
            diary.Open(entered);
            began = GameTime.RealNow;
            skills = [.. GameLogic.Self?.GetSkillList() ?? []];
            isLong = false;
        }

        // A chest, or a room beside this one, brings another fight; who may leave, stays as long as he likes.
        var wasAlone = isAlone;
        isAlone = GameLogic.Release.Entity.GetActiveEntityCount() == 0;
        if (wasAlone && !isAlone || GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() == true)
        {
            began = GameTime.RealNow;
            isLong = false;
        }

        WatchLives();
        WatchBar();

        if (!isLong && GameTime.RealNow - began > Patience)
            TellWhoIsLeft();
    }

    /// <summary>Tells when nobody has been hurt, come or gone for long.</summary>
    private void WatchLives()
    {
        var sum = LifeOf(GameLogic.Self);
        var foes = GameLogic.Release.Entity.GetActiveEntityCount();
        // Who carries a treasure runs from the hero.
        var isChase = GameLogic.Release.Entity.GetEntities().TrueForAll(static foe => foe.IsTreasure);
        foreach (var entity in GameLogic.Release.Entity.m_EntityAllList.Values)
            if (entity.Exists() && entity != GameLogic.Self)
                sum += LifeOf(entity) * 31 + 7;
        // Who never moves need not meet somebody at the other end of the room.
        var isApart = stands && !GameLogic.Release.Entity.GetEntities().Exists(static foe => foe.Exists() && foe.GetIsInCamera());
        if (sum != lives || foes == 0 || isApart || isChase || GameLogic.Paused)
        {
            lives = sum;
            changed = GameTime.RealNow;
            isStill = false;
        }
        else if (!isStill && GameTime.RealNow - changed > Still)
        {
            isStill = true;
            Tell("still", diary.Room, $"map {GameLogic.Release.MapCreatorCtrl.MapID}, {WhoIsLeft()}");
        }
    }

    /// <summary>Health, and the shield that is hit in its place.</summary>
    private static long LifeOf(EntityBase? entity) =>
        entity?.m_EntityData is { } data ? data.CurrentHP + data.GetShield_CurrentHitValue() : 0;

    /// <summary>When a room is won, the bar of its bosses is empty.</summary>
    private void WatchBar()
    {
        var hadBar = hasBar;
        var left = GameLogic.Hold.BattleData.GetBossHPPercent();
        hasBar = isAlone && GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() == true && left > 0;
        if (hasBar && !hadBar)
            Tell("fault", $"room {diary.Room} is won, and {left:P1} of its bosses' health are left on their bar");
    }

    private void TellWhoIsLeft()
    {
        isLong = true;
        Tell("fault", $"room {diary.Room} takes long on map {GameLogic.Release.MapCreatorCtrl.MapID}: {WhoIsLeft()}");
    }

    /// <summary>Where the hero stands, and what is in the way.</summary>
    public static string WhoIsLeft()
    {
        var left = GameLogic.Release.Entity.GetEntities()
            .Select(static entity => $"{entity.ClassID} at {entity.position:F1} with {entity.m_EntityData.CurrentHP}");
        var things = GameLogic.Release.MapCreatorCtrl.mGoodsList.Select(static good => good.Name);
        return $"hero at {GameLogic.Self?.position:F1}, {string.Join(", ", left)}; "
            + $"doors open: {GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen()}; things: {string.Join(", ", things)}";
    }

    private void Leave(string how)
    {
        var room = diary.Room;
        if (room < 0)
            return;
        Tell("room", room, Math.Round(diary.Seconds, 1), (int)(diary.Lost * 100), how);
        if (how == "died")
            Tell("killed", room, killer);
        foreach (var (who, hurt) in diary.Hurts)
            Tell("hurt", room, who, (int)(hurt.Share * 100));
        Tell("blow", room, diary.WorstBlow.Who, (int)(diary.WorstBlow.Share * 100));
        Tell("second", room, diary.WorstSecond.Who, (int)(diary.WorstSecond.Share * 100));
        double[] fight = [diary.Fought, diary.Calm, diary.Hunted, diary.Foes];
        Tell("fight", [room, .. fight.Select(static value => Math.Round(value, 1))]);
        foreach (var boss in diary.Bosses)
            if (boss.Lived > ShortestLife)
                Tell("boss", room, boss.Kind, (int)boss.Lived, (int)boss.Walked, boss.Attacks, (int)(boss.Taken * 100));
    }

    private void Tell(string kind, params object[] values) => Console.WriteLine($"{kind}\t{seed}\t{string.Join('\t', values)}");
}
