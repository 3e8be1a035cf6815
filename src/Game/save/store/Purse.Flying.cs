using System.Numerics;
using Game.App;
using Game.Services;
using Game.Ui;

namespace Game.Save;

/// <summary>Gains that fly to the bar at the top of the screen as soon as the server has confirmed them.</summary>
public sealed partial class Purse
{
    /// <summary>How long money is withheld if no show tells of it: longer than any show lasts.</summary>
    private const float MaxShowSeconds = 40;

    /// <summary>What the bar does not show before the show that tells of it is over, by currency.</summary>
    private readonly Dictionary<int, long> withheld = [];

    internal readonly List<LocalSave.CurrencyFlyClass> awaitedGains = [];

    /// <summary>Set while there is a bar for the icons to fly to. Without it the shown amounts change at once.</summary>
    public LocalSave.FlyAction? PlayFly { get; set; }

    /// <summary>Whether the player has pressed on a page with the bar, and opened a window without it before the server has answered.</summary>
    private bool HasLeftBar => PlayFly is null && ServerWait.IsPageAnswered;

    /// <summary>The middle of the control whose press the server is answering now. What the answer brings flies from there.</summary>
    internal Vector3? PressedAt { get; set; }

    /// <summary>What a press has brought so far that a window will list, equal things as one; null while no window waits for it.</summary>
    private List<LocalSave.RewardData>? listedGains;

    /// <summary>Claims or buys what a window lists, so that no single messages are needed.</summary>
    /// <param name="onAnswered">
    /// Gets all that has come, once the server has given it or could not be reached. If the player has claimed more meanwhile, all is listed
    /// with that, and this gets nothing.
    /// </param>
    public void ListGains(Action claim, Action<List<LocalSave.RewardData>>? onAnswered = null)
    {
        List<LocalSave.RewardData> gains = [.. listedGains ?? []];
        listedGains = gains;
        claim();
        save.base_lg.AfterAnswerOrLoss(() =>
        {
            var isLast = listedGains == gains;
            if (isLast)
                listedGains = null;
            onAnswered?.Invoke(isLast ? gains : []);
        });
    }

    /// <summary>Does the same, and opens the window. Gold, diamonds and the like need none: they fly to their places in the bar.</summary>
    public void ShowGains(Action claim) => ListGains(claim, static gains =>
    {
        if (gains.Exists(static gain => gain.type == 0 || !IsInBar(gain.id)))
            Notice.Send(NotifyConst.Windows.Gains, gains);
    });

    /// <summary>Adds a gain to the list; false when no window waits for it.</summary>
    internal bool TryList(LocalSave.RewardData gain)
    {
        if (listedGains is null)
            return false;
        var same = listedGains.FindIndex(listed => listed.type == gain.type && listed.id == gain.id);
        if (same < 0)
            listedGains.Add(gain);
        else
            listedGains[same] = gain with { count = gain.count + listedGains[same].count };
        return true;
    }

    public void AwaitGain(LocalSave.CurrencyFlyClass gain) => awaitedGains.Add(gain);

    /// <summary>Awaits what a press at home has just brought, unless somebody does so already. What cannot fly is told in a message.</summary>
    /// <param name="isTold">Whether there was a message already.</param>
    internal void AwaitGainOfPress(int currency, int count, bool isTold)
    {
        if (count < 1 || PressedAt is not { } from || LocalSave.IsInBattle || awaitedGains.Exists(gain => gain.flyCurrencyType == currency))
            return;
        var hasIcon = !Enum.IsDefined(Currency.TypeOf(currency)); // some numbers mean another one
        if (IsInBar(currency))
            awaitedGains.Insert(0, new(currency, count.ToString(), from));
        else if (hasIcon && GainTips.AreShownOf(currency))
            PlayFly?.Invoke(Currency.TypeOf(currency), count, from, isReward: false);
        else if (!hasIcon && !isTold)
            GainTips.ShowCurrency(currency, count);
    }

    /// <summary>Forgets the gains that were awaited, and awaits the currencies among these rewards.</summary>
    public void AwaitRewards(IEnumerable<LocalSave.RewardData> rewards, Vector3 from) => AwaitRewards(rewards, _ => from);

    /// <inheritdoc cref="AwaitRewards(IEnumerable{LocalSave.RewardData}, Vector3)"/>
    /// <param name="positionOf">Returns from where the reward with an index flies.</param>
    public void AwaitRewards(IEnumerable<LocalSave.RewardData> rewards, Func<int, Vector3> positionOf)
    {
        ForgetAwaited();
        foreach (var (index, money) in rewards.Index())
            if (money is { type: (int)PropType.eCurrency, count: > 0 } && IsInBar(money.id))
                AwaitGain(new(money.id, money.count.ToString(), positionOf(index)));
    }

    public void ForgetAwaited() => awaitedGains.Clear();

    /// <summary>The parts of an amount such as "20+5". Parts that are no amount are left out.</summary>
    public static List<int> AmountsIn(string text) =>
        [.. text.Split('+').Select(piece => int.TryParse(piece, out var count) ? count : 0).Where(count => count > 0)];

    /// <summary>Shows talent keys that have reached the bar.</summary>
    /// <param name="add">False shows all keys that the player has, whatever the value is.</param>
    public void LandTalentKeys(long value, bool add)
    {
        if (add)
            Land(Currency.TalentKeys, value);
        else
            SetTalentKeys(save.CurrencyData[Currency.TalentKeys]);
    }

    /// <summary>Receives money that the bar does not show before <see cref="ShowWithheld"/>.</summary>
    /// <returns>False for a payment, and for money that has no place in the bar.</returns>
    public bool TryWithhold(int currency, int owned, int gain)
    {
        if (gain < 1 || !IsInBar(currency))
            return false;
        withheld[currency] = withheld.GetValueOrDefault(currency) + gain;
        save.Money.Receive(currency, owned, gain, MaxShowSeconds);
        UpdateCurrencyUI();
        UpdateCurrencyUIAfter(MaxShowSeconds);
        return true;
    }

    /// <summary>Shows the money that was withheld, since the show that tells of it is over.</summary>
    public void ShowWithheld()
    {
        foreach (var (currency, count) in withheld)
            Land(currency, count);
        withheld.Clear();
    }

    /// <summary>Lets what a run has brought fly to the bar, side by side. It was counted in the fight, where there is no bar.</summary>
    public void BringHome(IEnumerable<LocalSave.RewardData> finds)
    {
        const float gap = 130;
        var money = finds.Where(static find => find is { type: (int)PropType.eCurrency, id: > Currency.Stamina and <= Currency.PetFood, count: > 0 })
            .ToList();
        if (PlayFly is null || money.Count == 0)
            return;
        foreach (var (index, find) in money.Index())
        {
            save.Money.Receive(find.id, save.Money[find.id], find.count);
            PlayFly(Currency.TypeOf(find.id), find.count, new((index - (money.Count - 1) / 2f) * gap, 0, 0), isReward: false);
        }

        UpdateCurrencyUI();
        UpdateCurrencyUIAfter(Wallet.MaxFlightSeconds);
    }

    /// <summary>Adds a gain that has reached the bar to the shown amount.</summary>
    public void Land(int currency, long count)
    {
        if (save.Money.Land(currency, count))
            UpdateCurrencyUI();
    }

    /// <summary>Whether a currency has a place in the bar, where its gains can be seen to arrive.</summary>
    private static bool IsInBar(int currency) =>
        currency is > 0 and <= Currency.PetFood and not (Currency.SmallDraws or Currency.GreatDraws);

    /// <summary>
    /// Takes the next awaited gain, if it is of this currency. Of diamonds all gains are taken, since a purchase brings several at once.
    /// </summary>
    private List<LocalSave.CurrencyFlyClass> TakeGains(int currency)
    {
        var candidates = currency == Currency.Diamonds ? awaitedGains : awaitedGains.Take(1);
        var gains = candidates.Where(gain => gain.flyCurrencyType == currency).ToList();
        awaitedGains.RemoveAll(gain => gains.Exists(taken => ReferenceEquals(taken, gain)));
        return gains;
    }

    /// <summary>Lets gains fly to the bar.</summary>
    /// <param name="owned">How much the player has, these gains included.</param>
    private void Fly(int currency, int owned, List<LocalSave.CurrencyFlyClass> gains)
    {
        var pieces = gains.ConvertAll(static gain => AmountsIn(gain.flyCurrencyNum));
        var bonus = owned - save.Money[currency] - pieces.Sum(static counts => counts.Sum());
        if (bonus > 0 && gains is [.., { HasBonus: true }])
            pieces[^1].Add((int)bonus);
        save.Money.Receive(currency, owned, pieces.Sum(static counts => counts.Sum()));
        foreach (var (gain, counts) in gains.Zip(pieces))
            foreach (var (index, count) in counts.Index())
                PlayFly!(Currency.TypeOf(currency), count, gain.flystartpos, index > 0);
        UpdateCurrencyUIAfter(Wallet.MaxFlightSeconds);
    }

    /// <summary>Shows all of the money, a moment after the last part of it has been due.</summary>
    private static void UpdateCurrencyUIAfter(float seconds)
    {
        const float moment = 0.1f;
        Tweens.After(seconds + moment, UpdateCurrencyUI).InRealTime();
    }
}
