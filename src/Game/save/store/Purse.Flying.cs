using System.Numerics;

namespace Game.Save;

/// <summary>Gains that wait for the server's word, and then fly to their place at the top of the screen.</summary>
public sealed partial class Purse
{
    internal readonly List<LocalSave.CurrencyFlyClass> flying = [];

    /// <summary>Set while there is a bar for the icons to fly to. Without it the shown amounts change at once.</summary>
    public LocalSave.FlyAction? PlayFly { get; set; }

    public void AwaitGain(LocalSave.CurrencyFlyClass gain) => flying.Add(gain);

    /// <summary>From now on only the money among these rewards waits.</summary>
    public void Await(IEnumerable<LocalSave.RewardData> rewards, Vector3 from)
    {
        AwaitNothing();
        foreach (var money in rewards)
            if (money is { type: (int)PropType.eCurrency, id: > 0, count: > 0 })
                AwaitGain(new(money.id, money.count.ToString(), from));
    }

    public void AwaitNothing() => flying.Clear();

    /// <summary>The pieces of an amount such as "20+5". What is no amount is left out.</summary>
    public static List<int> PiecesOf(string text) =>
        [.. text.Split('+').Select(piece => int.TryParse(piece, out var count) ? count : 0).Where(count => count > 0)];

    /// <param name="add">Unset: all of them show, as the server has them.</param>
    public void LandTalentKeys(long value, bool add)
    {
        if (add)
            Land(Currency.TalentKeys, value);
        else
            SetTalentKeys(save.CurrencyData[Currency.TalentKeys]);
    }

    /// <summary>Counts a gain that has reached its place.</summary>
    public void Land(int currency, long count)
    {
        if (save.Money.Land(currency, count))
            UpdateCurrencyUI();
    }

    /// <summary>
    /// The next gain if it is one of this currency. A purchase brings several of diamonds at once, so none of them waits for its turn.
    /// </summary>
    private List<LocalSave.CurrencyFlyClass> TakeGains(int currency)
    {
        var gains = (currency == Currency.Diamonds ? flying : flying.Take(1)).Where(gain => gain.flyCurrencyType == currency).ToList();
        flying.RemoveAll(gain => gains.Exists(taken => ReferenceEquals(taken, gain)));
        return gains;
    }

    /// <param name="owned">What the player has with these gains.</param>
    private void Fly(int currency, int owned, List<LocalSave.CurrencyFlyClass> gains)
    {
        var pieces = gains.ConvertAll(static gain => PiecesOf(gain.flyCurrencyNum));
        save.Money.Receive(currency, owned, pieces.Sum(static counts => counts.Sum()));
        foreach (var (gain, counts) in gains.Zip(pieces))
            foreach (var (index, count) in counts.Index())
                PlayFly!(Currency.TypeOf(currency), count, gain.flystartpos, index > 0);
        Tweens.After(Wallet.LongestFlight, UpdateCurrencyUI).RealTime();
    }
}
