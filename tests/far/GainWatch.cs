using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Services;
using Game.Ui;
using Presses;
using TableTool;

namespace Far;

/// <summary>Holds what the player is told of his gains against what the server has given him since.</summary>
public sealed class GainWatch
{
    /// <summary>Some pages show what comes as soon as they have asked for it: at most so many seconds before the server has given it.</summary>
    private const int Foresight = 3;

    /// <summary>How many requests are named that have brought a gain.</summary>
    private const int MostRequests = 3;

    /// <summary>How much of a gain the player is told.</summary>
    private const string Nothing = "nothing", TooLittle = "too little", All = "all", TooMuch = "too much";

    private readonly Tidings tidings = new();
    private readonly Dictionary<(int Type, int Id), long> wealth;
    private readonly Ledger ledger;

    /// <param name="game">The player is in its world.</param>
    public GainWatch(FarGame game)
    {
        wealth = Sight.Wealth(game.Server);
        ledger = new(game.Server);
    }

    /// <summary>Another one with each gain, and whenever the hero has become stronger.</summary>
    public (int Gains, long Strength) State => (FindGains().Count, tidings.Strength);

    /// <summary>All that has come by the names that the player reads.</summary>
    private Dictionary<string, Telling> Tellings { get; set; } = [];

    /// <summary>Sums up what was told. The game still runs.</summary>
    public GainWatch Close()
    {
        Tellings = FindGains().GroupBy(static gain => Sight.NameOf(gain.Asset))
            .ToDictionary(static gains => gains.Key, gains => Sum(gains.Key, [.. gains]));
        return this;
    }

    /// <summary>What was told wrongly far from the server, or not in the same way as next to it.</summary>
    /// <returns>Each with what has led there behind a tab.</returns>
    public static IEnumerable<string> Compare(GainWatch far, GainWatch near)
    {
        foreach (var (name, telling) in far.Tellings.Where(static told => told.Value.Verdict != All))
            if (near.Tellings.GetValueOrDefault(name) is { } other && other.Amount == telling.Amount && other.Verdict != telling.Verdict)
                yield return $"the player is told {telling.Verdict} of a gain, and next to the server {other.Verdict}\t{name}: {telling}, not {other}";
            else
                yield return $"the player is told {telling.Verdict} of a gain\t{name}: {telling}";
        var hasSameGains = far.Tellings.Count == near.Tellings.Count;
        if (hasSameGains && far.tidings.Strength != near.tidings.Strength)
            yield return $"banners tell of another gain of strength than next to the server\t{far.tidings.Strength}, not {near.tidings.Strength}";
    }

    private List<Gain> FindGains()
    {
        var owned = wealth.ToDictionary();
        var gains = new List<Gain>();
        foreach (var entry in ledger.Entries)
            foreach (var (asset, change) in entry.Changes)
            {
                var before = owned.GetValueOrDefault(asset);
                owned[asset] = before + change;
                if (change > 0 && !IsPoint(asset))
                    gains.Add(new(asset, before, before + change, entry));
            }

        return gains;
    }

    /// <summary>Points are only counted on the pages for which they are. Who has left those reads of them when he comes back.</summary>
    private static bool IsPoint((int Type, int Id) asset) => asset.Type == (int)PropType.eCurrency && !GainTips.AreShownOf(asset.Id);

    private Telling Sum(string name, List<Gain> gains)
    {
        var pictures = gains.Select(static gain => gain.Asset).Distinct().SelectMany(PicturesOf).ToHashSet();
        var begin = gains[0].Entry.Time - Foresight;
        return new(
            gains.Sum(static gain => gain.After - gain.Before),
            tidings.SaidOf(name),
            pictures.Sum(tidings.ListedOf),
            pictures.Sum(tidings.FlownOf),
            pictures.Sum(picture => tidings.ShownOf(picture, begin)),
            gains.TrueForAll(gain => tidings.HasCounted(gain.Before, gain.After)),
            string.Join(' ', gains.Select(static gain => gain.Entry.Request).Distinct().Take(MostRequests)));
    }

    /// <summary>A currency has one picture in lists, and may have another one that flies.</summary>
    private static IEnumerable<string> PicturesOf((int Type, int Id) asset)
    {
        var image = new SceneObject("picture").AddComponent<Image>();
        new LocalSave.RewardData(asset.Type, asset.Id, 1).TryShowIcon(frame: null, image);
        if (image.Sprite is { } sprite)
            yield return sprite.Name;
        if (asset.Type == (int)PropType.eCurrency)
            SpriteManager.GetUICommonCurrency(Currency.TypeOf(asset.Id), image);
        if (image.Sprite is { } flying)
            yield return flying.Name;
        image.SceneObject.Destroy();
    }

    private sealed record Gain((int Type, int Id) Asset, long Before, long After, Ledger.Entry Entry);

    /// <summary>How the player was told of a thing, by each way in which he can be: no way tells of more than came, and all together of no less.</summary>
    /// <param name="Said">By messages.</param>
    /// <param name="Listed">In windows that are there for it.</param>
    /// <param name="Flown">By flights to the bar.</param>
    /// <param name="Shown">By pictures that have come to be seen elsewhere, as when a chest opens.</param>
    /// <param name="HasCounted">Whether a number has risen before his eyes.</param>
    private sealed record Telling(long Amount, long Said, long Listed, long Flown, long Shown, bool HasCounted, string Requests)
    {
        public string Verdict
        {
            get
            {
                var most = Math.Max(Said, Math.Max(Listed, Flown));
                if (most > Amount)
                    return TooMuch;
                if (Said + Listed + Flown >= Amount || Shown >= Amount || HasCounted)
                    return All;
                return most > 0 ? TooLittle : Nothing;
            }
        }

        public override string ToString() =>
            $"{Amount} came by {Requests}; {Said} in messages, {Listed} in lists, {Flown} flying, {Shown} in other pictures{(HasCounted ? ", and a number rose" : "")}";
    }
}
