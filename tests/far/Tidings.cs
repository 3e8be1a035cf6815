using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Services;
using Game.Ui;
using Screens.Equipment;
using static Game.Ui.WindowID;

namespace Far;

/// <summary>What the player can see of his gains. The screen is looked at ten times a second, as long as the game runs.</summary>
public sealed partial class Tidings
{
    private const int FramesPerLook = 6;

    /// <summary>How far above a picture the number of its cell can stand, in nodes.</summary>
    private const int MostAbove = 3;

    /// <summary>Windows that list what has come, each thing with its amount.</summary>
    private static readonly WindowID[] listWindows =
        [WindowID_ShowGetReward, WindowID_RewardSimple, WindowID_LevelUp, WindowID_ShouLieReward, WindowID_RewardBoxOpen];

    /// <summary>The most that stood in each list that is open now, by picture.</summary>
    private readonly Dictionary<WindowID, Dictionary<string, long>> openLists = [];

    private readonly Dictionary<string, long> listed = [], flown = [];

    /// <summary>The amounts of short messages, by their other words.</summary>
    private readonly Dictionary<string, long> said = [];

    /// <summary>What the last message with the same other words has said, and in which frame that was seen last.</summary>
    private readonly Dictionary<string, (long Amount, bool IsUnread, TipsUICtrl Tip, int Frame)> lastMessages = [];

    /// <summary>Messages that a window has interrupted come again.</summary>
    private readonly HashSet<(string Words, double ToldAt)> heard = [];

    private readonly HashSet<SceneObject> flights = [], banners = [];

    /// <summary>The numbers with which each label has begun, one after the other: behind "3/10" stands how many there can be.</summary>
    private readonly Dictionary<Label, (string Text, List<double> Numbers)> counters = [];

    /// <summary>The pictures that are seen now.</summary>
    private readonly Dictionary<Image, Sprite> pictures = [];

    /// <summary>Pictures that have come to be seen on any page, with the numbers on their cells.</summary>
    private readonly List<(string Picture, double Time, long Amount)> appeared = [];

    private int frame;

    public Tidings()
    {
        Look();
        flown.Clear(); // this has come before
        said.Clear();
        Strength = 0;
        Singletons.Get<GameLoop>().AfterFrame += () =>
        {
            frame++;
            if (frame % FramesPerLook == 0)
                Look();
        };
    }

    /// <summary>By how much the hero has become stronger, as banners say.</summary>
    public long Strength { get; private set; }

    public long SaidOf(string name) => said.Where(message => message.Key.Contains(name)).Sum(static message => message.Value);

    public long ListedOf(string picture) =>
        listed.GetValueOrDefault(picture) + openLists.Values.Sum(list => list.GetValueOrDefault(picture));

    public long FlownOf(string picture) => flown.GetValueOrDefault(picture);

    public long ShownOf(string picture, double since) =>
        appeared.Where(entry => entry.Picture == picture && entry.Time > since).Sum(static entry => entry.Amount);

    /// <summary>Whether a number somewhere has grown into another one before the eyes of the player.</summary>
    public bool HasCounted(long from, long to) => counters.Values.Any(counter => HasGrown(counter.Numbers, from, to));

    private static bool HasGrown(List<double> numbers, long from, long to)
    {
        var end = numbers.FindLastIndex(number => Writings(to).Contains(number));
        var begin = end < 1 ? -1 : numbers.FindLastIndex(end - 1, number => Writings(from).Contains(number));
        return begin >= 0 && Enumerable.Range(begin, end - begin).All(index => numbers[index] <= numbers[index + 1]);
    }

    /// <summary>An amount as it can be written: in full, or shortened.</summary>
    private static double[] Writings(long amount) =>
        [amount, ValueOf(Amounts.Shorten((int)amount, decimals: 2)), ValueOf(Amounts.Shorten((int)amount, decimals: 1))];

    private static double ValueOf(string number) => number[^1] switch
    {
        'K' => 1e3 * double.Parse(number[..^1]),
        'M' => 1e6 * double.Parse(number[..^1]),
        'B' => 1e9 * double.Parse(number[..^1]),
        _ => double.Parse(number),
    };

    private void Look()
    {
        foreach (var window in listWindows)
            LookAtList(window);
        foreach (var image in pictures.Keys.Where(static image => !image.SceneObject.ActiveInHierarchy).ToArray())
            pictures.Remove(image);
        foreach (var node in Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy))
            foreach (var part in node.Components)
                LookAt(part);
    }

    private void LookAt(Component part)
    {
        switch (part)
        {
            case TipsUICtrl { IsPlay: true } message:
                Hear(message);
                break;
            case PowerUpdateCtrl when banners.Add(part.SceneObject):
                Strength += NumberIn(part.SceneObject.FindDeep("Text_Change")!.GetComponent<Label>()!.Text);
                break;
            case Image { Sprite: { } sprite } when part.Transform.Parent?.SceneObject is { Name: "CurrencyFly" } flight:
                if (flights.Add(flight) && flight.Find("Text") is { ActiveSelf: true } amount)
                    Add(flown, sprite.Name, NumberIn(amount.GetComponent<Label>()!.Text));
                break;
            case Image { Sprite: { } sprite } image when pictures.GetValueOrDefault(image) != sprite:
                pictures[image] = sprite;
                if (part.SceneObject.GetComponentInParent<EquipOneCtrl>() is null) // what lies in the bag is no news
                    appeared.Add((sprite.Name, GameTime.RealNow, NumberBeside(image) is { } amountLabel ? NumberIn(amountLabel.Text) : 1));
                break;
            case Label label when counters.GetValueOrDefault(label).Text != label.Text:
                var numbers = counters.GetValueOrDefault(label).Numbers ?? [];
                if (Numbers().Match(label.Text) is { Success: true, Value: var number })
                    numbers.Add(ValueOf(number));
                counters[label] = (label.Text, numbers);
                break;
        }
    }

    /// <summary>Further gains are added to what still stands there, or what the player has had no time to read.</summary>
    private void Hear(TipsUICtrl tip)
    {
        var text = Marks().Replace(tip.Text1.Text, "");
        var words = Numbers().Replace(text, "");
        var before = lastMessages.GetValueOrDefault(words);
        var hasStayed = before.Tip == tip && before.Frame == frame - FramesPerLook;
        lastMessages[words] = (NumberIn(text), TipsUIManager.IsUnread(tip), tip, frame);
        if (tip.Message.Figure.Length > 0 && heard.Add((words, tip.Message.ToldAt)))
            Add(said, words, NumberIn(text) - (before.IsUnread || hasStayed ? before.Amount : 0));
    }

    /// <summary>What comes while a list is open is listed anew, together with the rest.</summary>
    private void LookAtList(WindowID window)
    {
        if (WindowUI.IsWindowOpened(window))
        {
            if (!openLists.TryGetValue(window, out var list))
                openLists[window] = list = [];
            foreach (var (picture, amount) in ReadList(WindowUI.GetView(window)!))
                list[picture] = Math.Max(list.GetValueOrDefault(picture), amount);
        }
        else if (openLists.Remove(window, out var closed))
        {
            foreach (var (picture, amount) in closed)
                Add(listed, picture, amount);
        }
    }

    private static Dictionary<string, long> ReadList(SceneObject view)
    {
        var images = new List<Image>();
        view.GetComponentsInChildren(images);
        var amounts = new Dictionary<string, long>();
        var cells = new HashSet<(string Picture, Label Number)>(); // a fine piece is also shown large
        foreach (var image in images.Where(static image => image.SceneObject.ActiveInHierarchy))
            if (image.Sprite is { Name: var picture } && NumberBeside(image) is { } number && cells.Add((picture, number)))
                Add(amounts, picture, NumberIn(number.Text));
        return amounts;
    }

    /// <summary>The amount on the cell of a picture; null where there is none.</summary>
    private static Label? NumberBeside(Image image)
    {
        var labels = new List<Label>();
        var node = image.Transform.Parent;
        for (var height = 0; height < MostAbove && node is not null; height++)
        {
            node.SceneObject.GetComponentsInChildren(labels);
            labels.RemoveAll(static label => !label.SceneObject.ActiveInHierarchy || !Amount().IsMatch(label.Text));
            if (labels.Count > 0)
                return labels.Count == 1 ? labels[0] : null;
            node = node.Parent;
        }

        return null;
    }

    private static void Add(Dictionary<string, long> sums, string key, long amount) => sums[key] = sums.GetValueOrDefault(key) + amount;

    /// <summary>The last number of a text; 0 without one.</summary>
    private static long NumberIn(string text)
    {
        var number = Numbers().Matches(text) is [.., var last] ? (long)ValueOf(last.Value) : 0;
        return text.StartsWith('-') ? -number : number;
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Marks();

    [GeneratedRegex(@"\d+(?:\.\d+)?[KMB]?")]
    private static partial Regex Numbers();

    /// <summary>A cell says only how many there are.</summary>
    [GeneratedRegex(@"^(?:x|\+|\D*: ?)?\d+$")]
    private static partial Regex Amount();
}
