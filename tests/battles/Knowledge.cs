/*
 * Turns the running game's state into a table from ways to texts, so that two such tables can be
 * compared. The constructor notes the active scene objects with their components, then the
 * instances that Singletons holds, and then works through a queue of things whose fields are still
 * unread. Note decides whether a value is written down, unfolded or queued, so it and the
 * constructor feed each other until the queue is empty. After that the game is not read again:
 * Differences works on the finished tables and the clocks of both sides, and passes over moments
 * that agree and ways that contain a text from the list of free ones.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using ClientNet.Common;
using Engine;
using Engine.Ui;

namespace Battles;

/// <summary>
/// All that the game knows of a battle at one moment: every number, switch and listener that can be reached from what is seen and from
/// the single instances, which hold all that outlives a call. Each stands under the shortest way that leads to it.
/// </summary>
public sealed class Knowledge
{
    /// <summary>
    /// Static fields are not asked for. DeclaredOnly keeps a field from being listed twice, since
    /// Fields climbs through the base classes itself.
    /// </summary>
    private const BindingFlags DeclaredMembers = BindingFlags.Public
        | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Found by its name as text, so renaming that field in Singletons still compiles, but fails
    /// here at run time.
    /// </summary>
    private static readonly FieldInfo singles = typeof(Singletons).GetField("made", BindingFlags.Static | BindingFlags.NonPublic)!;

    /// <summary>Projects whose classes are looked into.</summary>
    private static readonly string[] projects = ["Game", "Behaviours", "Screens"];

    /// <summary>Parts of ways whose values no battle has to begin with, and why that does no harm.</summary>
    private static readonly (string Way, string Reason)[] free =
    [
        ("BattleRoot/Room/Monster", "whoever fights is made for this battle, and does not the same in each"),
        ("PoolParent", "whoever fights is made for this battle, and does not the same in each"),
        ("PoolMapParent", "whoever fights is made for this battle, and does not the same in each"),
        ("Main/Sound", "a voice that is about to end"),
        ("ringCells", "filled before each use"),
        ("aroundCells", "filled before each use"),
        ("HPChanger.framesToDrift", "set anew with each number that rises"),
        ("BattleState.nRandom", "whoever fights draws from it"),
        ("ObjID", "things are numbered for the whole game"),
        ("BulletID", "things are numbered for the whole game"),
        ("LocalSave.CurrencyData", "the player's own, which changes with his days"),
        ("LocalSave.CustomData", "the player's own, which changes with his days"),
        ("LocalSave.CardPreciseIDList", "the player's own, which changes with his days"),
        ("LocalSave.ForwardPreciseID", "an offer that waits at home"),
        ("LocalSave.GameEndTime", "when the last stage was won"),
        ("LocalSave.mSaveData", "the player's own, which changes with his days"),
        ("CollectionPool", "what waits for its next use"),
        ("LoginTime.", "the player comes at another moment into the game that is started anew"),
        ("Loader.lastId", "what is loaded is numbered for the whole game"),
        ("UIEventManager.scripts.began", "read from a real watch"),
        ("SoundManager.lastStepTime", "the last step is long past"),
        ("SoundManager.ScreenSoundCount", "asked whether it grows during a press"),
        ("bossBar.", "read only while a bar shrinks"),
        ("BattleData.bossHP.Body", "what was told last"),
        ("CameraShake", "the last one is long past"),
        ("CameraControlM.leftHeroTime", "the last look aside is long past"),
        ("PlayerPrefsMgr.gametime", "whole seconds, which begin before the battle does"),
        ("LocalSave.BattleIn.GameStartTime", "only a run that can be taken up has one"),
        ("MatchDefenceTimeSocketCtrl.OtherName", "the last opponent, until there is another"),
        ("MatchDefenceTimeSocketCtrl.Seed", "the last opponent, until there is another"),
        ("MatchDefenceTimeSocketCtrl.myname", "the last opponent, until there is another"),
        ("MatchDefenceTimeSocketCtrl.otheruserid", "the last opponent, until there is another"),
        ("BattleMatchDefenceTime_DeadCtrl.", "set anew when the hero falls"),
        ("Guide_Arrow", "small talk at home"),
        ("SaiJiChengJiuManager.cards", "made when the first task of a season is done"),
        ("MoreMarks.secondsToCheck", "lists are looked at a few times a second"),
        ("FilmReel.turn", "films take turns for the whole game"),
        ("ButtonAni.", "how a press moves a button that was asleep when its view first opened"),
    ];

    /// <summary>
    /// Fields of each type already met, shared by all instances, because reflection would otherwise
    /// be repeated for each object.
    /// </summary>
    private static readonly Dictionary<Type, FieldInfo[]> known = [];

    /// <summary>
    /// From way to text. A way that is missing stands for null, a default value or something that
    /// was not reached, and Differences treats these alike.
    /// </summary>
    private readonly Dictionary<string, string> found = [];
    /// <summary>
    /// Things whose fields are still to be read. Note adds at the end and the constructor takes
    /// from the front.
    /// </summary>
    private readonly Queue<(string Way, object Thing)> next = [];

    /// <summary>What the game's clocks show.</summary>
    private readonly double[] clocks = [GameTime.Now, GameTime.RealNow, TimeAPI.GetTime(), GameTime.FrameCount];

    /// <summary>
    /// The clocks are field initializers, so they are read before the first line here. The game
    /// must not run a frame while this works, or values and clocks would belong to different
    /// moments.
    /// </summary>
    public Knowledge()
    {
        foreach (var sceneObject in Singletons.Get<Scene>().Objects)
            if (sceneObject.ActiveInHierarchy)
                See(sceneObject);
        // An instance keeps the first way by which it is met, so the order must not depend on when
        // each was made. Sorting by full type name gives the same object the same way in both
        // tables.
        foreach (var single in ((IEnumerable)singles.GetValue(null)!).Cast<object>()
            .Select(static instance => instance.GetType().GetField("Item1")!.GetValue(instance)!)
            .OrderBy(static instance => instance.GetType().FullName, StringComparer.Ordinal))
            Note(single.GetType().Name, single);
        // Compares by reference, so that two separate objects which call themselves equal are both
        // read, while circles of references still come to an end.
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        // First in, first out: everything one step away is read before anything two steps away,
        // which makes the first way to an object its shortest. Structs arrive as boxed copies
        // without an identity of their own, so they are read each time.
        while (next.TryDequeue(out var entry))
            if (entry.Thing.GetType().IsValueType || seen.Add(entry.Thing))
                foreach (var field in Fields(entry.Thing.GetType()))
                    Note($"{entry.Way}.{Name(field)}", field.GetValue(entry.Thing));
    }

    public int Count => found.Count;

    /// <summary>What is not as it is there, a line each. A moment is the same if it is as long ago.</summary>
    public IEnumerable<string> Differences(Knowledge other) =>
        from path in found.Keys.Union(other.found.Keys).Order()
        let here = found.GetValueOrDefault(path)
        let there = other.found.GetValueOrDefault(path)
        where here != there && !IsSameMoment(here, there, other) && !Array.Exists(free, part => path.Contains(part.Way))
        select $"{path}: {here ?? "nothing"}, not {there ?? "nothing"}";

    /// <summary>
    /// Compares distances to a clock instead of the values. With 12.500 at clock 10 and 52.510 at
    /// clock 50, both lie about 2.5 ahead and differ by 0.010, which is close enough.
    /// </summary>
    private bool IsSameMoment(string? here, string? there, Knowledge other)
    {
        // A value that is missing on one side is null and does not parse, so it remains a
        // difference.
        if (!double.TryParse(here, CultureInfo.InvariantCulture, out var momentHere)
            || !double.TryParse(there, CultureInfo.InvariantCulture, out var momentThere))
            return false;
        // Note writes fractions with a point, so a point means a fraction of a second may matter.
        // Whole numbers may be one apart, as they can be cut off on either side of a step.
        var most = here.Contains('.') ? 0.03 : 1;
        // Nothing tells which clock a value was taken from, so agreement with a single one is
        // enough.
        return clocks.Zip(other.clocks, (now, then) => Math.Abs(momentHere - now - (momentThere - then))).Any(apart => apart <= most);
    }

    private void See(SceneObject sceneObject)
    {
        var path = sceneObject.Path;
        // An object without components leaves no entry. One with a label is compared by its text,
        // and others only by being there.
        if (sceneObject.Components.Length > 0)
            found[path] = sceneObject.GetComponent<Label>()?.Text ?? "there";
        foreach (var component in sceneObject.Components)
            Note($"{path} {component.GetType().Name}", component);
    }

    /// <summary>
    /// Calls itself for the elements of collections, but only queues objects, so that nesting of
    /// objects does not disturb the order of ways.
    /// </summary>
    private void Note(string path, object? value)
    {
        switch (value)
        {
            // What has its first value may as well not have been made yet.
            case null or false or 0 or 0L or 0u or 0f or 0d or "" or (byte)0 or (short)0 or 0ul:
            // It waits for its next use.
            case Component component when !component.Exists() || !component.SceneObject.ActiveInHierarchy:
                break;
            // Only the number is kept: a listener that was left behind or added twice shows, but
            // one exchanged for another does not.
            case Delegate listeners:
                found[path] = $"{listeners.GetInvocationList().Length} listeners";
                break;
            case float or double:
                // Three decimals hide tiny rounding differences, and the invariant culture writes
                // the point that IsSameMoment looks for and parses.
                found[path] = string.Create(CultureInfo.InvariantCulture, $"{value:F3}");
                break;
            case bool or int or long or short or byte or uint or ulong or Enum or string:
                found[path] = string.Create(CultureInfo.InvariantCulture, $"{value}");
                break;
            case IEnumerable many and (Array or IList or IDictionary):
                // The index also advances over elements that leave no entry, so the others keep
                // their true place: in [0, 7] the 7 stands under [1].
                var index = 0;
                foreach (var each in many)
                    if (each is DictionaryEntry entry)
                        Note($"{path}[{entry.Key}]", entry.Value);
                    else
                        Note($"{path}[{index++}]", each);
                break;
            default:
                if (IsLookedInto(value.GetType()))
                    next.Enqueue((path, value));
                break;
        }
    }

    /// <summary>
    /// Private fields of a base class are not reported for the class derived from it, so each level
    /// is asked by itself.
    /// </summary>
    private static FieldInfo[] Fields(Type type)
    {
        if (known.TryGetValue(type, out var fields))
            return fields;
        var all = new List<FieldInfo>();
        // Stops at the first base class from another assembly, so the insides of the engine or the
        // platform are not read.
        for (var at = type; at is not null && projects.Contains(at.Assembly.GetName().Name); at = at.BaseType)
            all.AddRange(at.GetFields(DeclaredMembers));
        return known[type] = [.. all];
    }

    /// <summary>Not into tables, and not into what travels to the server and back.</summary>
    private static bool IsLookedInto(Type type) => projects.Contains(type.Assembly.GetName().Name)
        && type.Namespace is { } space && space != "TableTool" && !space.StartsWith("Client", StringComparison.Ordinal);

    /// <summary>
    /// The field behind an automatic property is named like &lt;Count&gt;k__BackingField, and
    /// becomes Count.
    /// </summary>
    private static string Name(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
}
