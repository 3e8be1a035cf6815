using System.Numerics;
using ClientLogic;
using Engine;
using Game.Battle;
using Game.Save;

namespace Lives;

/// <summary>
/// Whether what comes out of a pool lives as a new one does. Each thing
/// lives several times in the same fight: in one game as it is used again,
/// in another made anew for each life, while all else is the same, clocks
/// and luck too. From the first frame to the last nothing may differ.
/// </summary>
public static partial class SecondLives
{
    /// <summary>Frames of a whole life. Areas that their makers do not end fall apart after ten seconds.</summary>
    public const int Whole = 540;

    /// <summary>Where the hero walks to and fro in each life: in the way, out of reach, and near again.</summary>
    private static readonly Vector3[] places = [new(0, 0, -1), new(3, 0, -8), new(-1, 0, 1)];

    private static readonly List<SceneObject> seen = [];

    /// <summary>Frames that a first life has at least, and those between two.</summary>
    private const int First = 90, Rest = 120;

    private static int frames = Whole;

    /// <summary>A frame of a life: of which thing, the how many-th, and when.</summary>
    private readonly record struct Moment(int Thing, int Life, int Frame);

    /// <summary>What lives differently the second time, some lines each.</summary>
    /// <param name="longest">So many frames of each life at most.</param>
    public static IEnumerable<string> Differences(IReadOnlyList<string> things, int longest = Whole)
    {
        const int Together = 100;
        frames = longest;
        foreach (var part in things.Chunk(Together))
            for (var left = part; FirstDifference(left) is { } moment; left = left[(moment.Thing + 1)..])
                foreach (var line in Explain(left, moment))
                    yield return $"{left[moment.Thing]}, life {moment.Life + 1}, frame {moment.Frame}: {line}";
    }

    private static Moment? FirstDifference(IReadOnlyList<string> things)
    {
        var anew = new List<(Moment, long)>();
        Play(things, isAnew: true, moment =>
        {
            anew.Add((moment, Sum()));
            return true;
        });
        var i = 0;
        Moment? first = null;
        Play(things, isAnew: false, moment =>
        {
            if (i < anew.Count && anew[i++] == (moment, Sum()))
                return true;
            first = moment;
            return false;
        });
        return first;
    }

    /// <summary>What is the same in both games says nothing; what is left is compared by its name.</summary>
    private static List<string> Explain(IReadOnlyList<string> things, Moment at)
    {
        const int Most = 12;
        var anew = Told(isAnew: true);
        var again = Told(isAnew: false);
        foreach (var entry in anew.ToArray())
            if (again.FindIndex(other => other.Imprint == entry.Imprint) is >= 0 and var same)
            {
                anew.Remove(entry);
                again.RemoveAt(same);
            }

        var lines = new List<string>();
        foreach (var (name, _, words) in anew)
        {
            var same = again.FindIndex(other => other.Name == name);
            var others = same < 0 ? [] : again[same].Words;
            lines.AddRange(same < 0 ? [$"{name} is gone"] : words.Keys.Union(others.Keys)
                .Where(key => words.GetValueOrDefault(key) != others.GetValueOrDefault(key))
                .Select(key => $"{name}{key}: {words.GetValueOrDefault(key, "nothing")} -> {others.GetValueOrDefault(key, "nothing")}"));
            if (same >= 0)
                again.RemoveAt(same);
        }

        lines.AddRange(again.Select(static entry => $"{entry.Name} is new"));
        return lines is [] ? ["the hero's life"] : [.. lines.Take(Most)];

        List<(string Name, long Imprint, Dictionary<string, string> Words)> Told(bool isAnew)
        {
            List<(string, long, Dictionary<string, string>)> all = [];
            Play(things, isAnew, moment =>
            {
                if (moment == at)
                    all = [.. Seen().Select(static sceneObject => (sceneObject.Name, Imprint.Of(sceneObject), Imprint.Words(sceneObject)))];
                return moment != at;
            });
            return all;
        }
    }

    /// <param name="isAnew">Nothing waits in a pool when a life begins.</param>
    /// <param name="look">Told each frame of the later lives; ends the game with false.</param>
    private static void Play(IReadOnlyList<string> things, bool isAnew, Func<Moment, bool> look)
    {
        Begin();
        for (var i = 0; i < things.Count; i++)
        {
            var ground = SparringGround.Open(1);
            LocalSave.Instance.BattleIn_Init();
            if (!Live(ground, things[i], isAnew, (life, frame) => look(new(i, life, frame))))
                return;
            ground.Close();
            Run(1);
        }
    }

    private static bool Live(SparringGround ground, string subject, bool isAnew, Func<int, int, bool> look)
    {
        var hero = ground.AddHero();
        hero.ChangeWeapon(0);
        hero.m_EntityData.ExcuteAttributes("HPMax", 2000000000);
        var bring = subject.Split(' ') is [var kind, var id] ? kinds[kind].Bring(int.Parse(id)) : throw new ArgumentException(subject);
        Run(2);
        for (var life = 0; life < places.Length; life++)
        {
            // They are gone at the end of the frame, in which nobody may take one.
            GameTime.Scale = 0;
            if (isAnew)
                ForgetIdle();
            Run(1);
            GameTime.Scale = 1;
            GameRandom.Seed((ulong)life);
            GameLogic.nRandom.setSeed(life);
            hero.SetPosition(places[life]);
            var before = Seen().Count;
            var end = bring(hero);
            var longest = life == 0 ? Math.Max(First, frames) : frames;
            for (var frame = 0; frame < longest && (frame < 2 || Seen().Count > before); frame++)
            {
                // He goes in and out of whatever is there.
                hero.SetPosition(places[life] with { X = places[life].X + (2 * MathF.Sin(frame / 30f)) });
                Run(1);
                if (life > 0 && !look(life, frame))
                    return false;
            }

            end?.Invoke();
            EndRoom();
        }

        return true;
    }

    /// <summary>What still flies or burns goes with the room.</summary>
    private static void EndRoom()
    {
        Run(1);
        GameLogic.Release.Bullet.BulletCleanUp();
        GameLogic.Release.MapEffect.Clear();
        GameLogic.Release.MapCreatorCtrl.SequencePool.Clear();
        GameLogic.Release.MapCreatorCtrl.ClearCurrentyFoods();
        Run(Rest);
    }

    private static long Sum()
    {
        var sum = GameLogic.Self!.m_EntityData.CurrentHP;
        foreach (var sceneObject in Seen())
            sum += Imprint.Of(sceneObject);
        return sum;
    }

    /// <summary>Who and what is there.</summary>
    private static List<SceneObject> Seen()
    {
        seen.Clear();
        foreach (var parent in (ReadOnlySpan<Transform>)[.. Pools(), GameNode.m_Monster.Transform])
            for (var i = 0; i < parent.ChildCount; i++)
                if (parent.GetChild(i).SceneObject is { ActiveSelf: true } sceneObject)
                    seen.Add(sceneObject);
        var map = GameLogic.Release.MapCreatorCtrl;
        seen.AddRange(map.mGoodsList);
        foreach (var pickup in map.mFoodsList)
            if (pickup.Exists() && pickup.ActiveSelf && !seen.Contains(pickup))
                seen.Add(pickup);
        return seen;
    }

    private static void ForgetIdle()
    {
        foreach (var pool in Pools())
            for (var i = 0; i < pool.ChildCount; i++)
                if (pool.GetChild(i).SceneObject is { ActiveSelf: false } sceneObject)
                    sceneObject.Destroy();
    }

    private static Transform[] Pools() =>
        [GameNode.m_PoolParent, GameNode.m_PoolMapParent, GameNode.m_PlayerBullet, GameNode.m_BulletParent];

    private static void Begin()
    {
        Singletons.Reset();
        Catalogue.Register();
        Desktop.Catalogues.Register();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        while (!ready)
            Run(1);
    }

    private static void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Singletons.Get<GameLoop>().Frame();
    }
}
