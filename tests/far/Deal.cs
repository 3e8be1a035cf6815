using System.Text.RegularExpressions;
using ClientLogic.GameCommon;
using Engine.Ui;
using Game.Ui;
using Presses;

namespace Far;

/// <summary>What a player agrees to with a press, and what changes hands then.</summary>
/// <param name="Terms">What he reads when his finger lands.</param>
/// <param name="Read">All that stands in the same window then, and in the one before it: a question need not repeat it.</param>
/// <param name="Changes">How much more he has afterwards, as <see cref="Ledger.Entry.Changes"/> tells it.</param>
/// <param name="HasNews">Whether he reads something new afterwards, or is led to it.</param>
public sealed partial record Deal(Terms Terms, string Read, IReadOnlyDictionary<(int Type, int Id), long> Changes, bool HasNews)
{
    /// <summary>What is spent and earned in many windows. Other currencies are points, which come for what he does.</summary>
    public static readonly int[] Money =
    [
        Currency.Stamina, Currency.Gold, Currency.Diamonds, Currency.SmallDraws, Currency.GreatDraws, Currency.PetDraws, Currency.PetFood,
    ];

    public bool IsNone => Changes.Count == 0;

    /// <summary>Whether he has paid for a single thing, and has read no such amount of it. The first purchase may bring something more.</summary>
    public bool HasUnreadAmount
    {
        get
        {
            var gains = Changes.Where(static change => change.Value > 0 && (change.Key.Type != 1 || Money.Contains(change.Key.Id))).ToList();
            if (gains is not [{ Value: > 1 and var gain }] || Changes.Values.All(static change => change > 0))
                return false;
            var numbers = Number().Matches(Read).Select(static number => long.Parse(number.Value)).ToHashSet();
            return !numbers.Contains(gain) && !numbers.Any(number => numbers.Contains(gain - number) || IsTimes(number));

            bool IsTimes(long number) => number > 0 && gain % number == 0 && numbers.Contains(gain / number); // as when he opens three
        }
    }

    /// <summary>What is wrong when the same press brings another deal, since something has changed before it; null if nothing is.</summary>
    public string? FindFault(Deal other)
    {
        if (other.IsNone)
            return other.HasNews ? null : "nothing changes hands, and nothing says why";
        if (other.Terms != Terms)
            return other.Changes.Any(change => IsUnread(change.Value, other.Terms) && !IsUnread(Changes.GetValueOrDefault(change.Key), Terms))
                ? "he pays what he has not read" : null;
        if (other.Changes.Any(change => change.Value < Math.Min(0, Changes.GetValueOrDefault(change.Key))))
            return "the same words cost more";
        return Changes.Any(change => Terms.Promise(change.Value) && other.Changes.GetValueOrDefault(change.Key) != change.Value)
            ? "the same words bring something else" : null;

        static bool IsUnread(long change, Terms terms) => change < -1 && !Sight.HasPrice(terms.Words, -change);
    }

    public override string ToString()
    {
        var changes = Changes.OrderBy(static change => change.Key).Select(static change => $"{change.Value:+0;-0} {Sight.NameOf(change.Key)}");
        return $"{(IsNone ? "nothing" : string.Join(", ", changes))} for '{Terms.Words}'";
    }

    [GeneratedRegex(@"(?<![\d=])\d{1,18}")]
    private static partial Regex Number();
}

/// <summary>What a question says, or what stands beside a button of a larger window.</summary>
/// <param name="Pictures">Their names: a single thing is shown without its name.</param>
public sealed partial record Terms(string Words, string Pictures, bool IsQuestion)
{
    /// <summary>Says in how many seconds a question says yes by itself.</summary>
    private const string Countdown = "CountDownText";

    public static Terms Beside(Control button)
    {
        var view = WindowUI.GetView(Presser.Front)!;
        var graphics = Sight.Beside<Graphic>(button, view).FindAll(static graphic => graphic.SceneObject.Name != Countdown);
        return new(string.Join('|', graphics.OfType<Label>().Select(static label => PassingTime().Replace(label.Text, ""))),
            string.Join('|', graphics.OfType<Image>().Select(static image => image.Sprite?.Name)), Sight.IsQuestion(view));
    }

    /// <summary>Whether a question has told that he gets so much. A single thing shows its picture in place of a number.</summary>
    public bool Promise(long amount) => IsQuestion && (amount == 1 || amount > 0 && Sight.HasPrice(Words, amount));

    [GeneratedRegex(@"\d+(:\d+)+|\d+ ?(d|h|m|min|s)\b")]
    private static partial Regex PassingTime();
}
