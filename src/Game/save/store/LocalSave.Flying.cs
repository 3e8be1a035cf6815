using System.Numerics;

namespace Game.Save;

/// <summary>Gains that wait for the server's word, and then fly to their place at the top of the screen.</summary>
public sealed partial class LocalSave
{
    /// <summary>A gain on the screen: the currency, its amount or several with + between them, and where it starts.</summary>
    public sealed record CurrencyFlyClass(int flyCurrencyType, string flyCurrencyNum, Vector3 flystartpos);

    /// <summary>Shows icons flying.</summary>
    /// <param name="isReward">Set for all pieces of a gain but the first.</param>
    public delegate void FlyAction(CurrencyType type, int count, Vector3 start, bool isReward);

    private readonly List<CurrencyFlyClass> flying = [];

    /// <summary>Set while there is a bar for the icons to fly to. Without it the shown amounts change at once.</summary>
    public FlyAction? PlayFly { get; set; }

    public void AddFlyCurrency(CurrencyFlyClass gain) => flying.Add(gain);

    /// <summary>From now on only the money among these rewards waits.</summary>
    public void AwaitFly(IEnumerable<RewardData> rewards, Vector3 from)
    {
        ClearFly();
        foreach (var money in rewards)
            if (money is { type: (int)PropType.eCurrency, id: > 0, count: > 0 })
                AddFlyCurrency(new(money.id, money.count.ToString(), from));
    }

    public void ClearFly() => flying.Clear();

    /// <summary>The pieces of an amount such as "20+5". What is no amount is left out.</summary>
    public static List<int> GetflyCurrencyArray(string text) =>
        [.. text.Split('+').Select(piece => int.TryParse(piece, out var count) ? count : 0).Where(count => count > 0)];

    public void Modify_ShowGold(long delta) => Land(Currency.Gold, delta);

    public void Modify_ShowForgeKey(long delta) => Land(Currency.ForgeKeys, delta);

    public void Modify_ShowPetFood(long delta) => Land(Currency.PetFood, delta);

    public void Modify_ShowWoodKey(long delta) => Land(Currency.WoodKeys, delta);

    public void Modify_ShowStoneKey(long delta) => Land(Currency.StoneKeys, delta);

    /// <param name="add">Unset: all of them show, as the server has them.</param>
    public void Modify_ShowTalentKey(long value, bool add)
    {
        if (add)
            Land(Currency.TalentKeys, value);
        else
            UserInfo_SetTalentKey(CurrencyData[Currency.TalentKeys]);
    }

    /// <summary>A gain has reached its place.</summary>
    public void Land(int currency, long count)
    {
        if (Money.Land(currency, count))
            UpdateCurrencyUI();
    }

    /// <summary>The next gain if it is one of this currency. A purchase brings several of diamonds at once, so none of them waits for its turn.</summary>
    private List<CurrencyFlyClass> TakeGains(int currency)
    {
        var gains = (currency == Currency.Diamonds ? flying : flying.Take(1)).Where(gain => gain.flyCurrencyType == currency).ToList();
        flying.RemoveAll(gain => gains.Exists(taken => ReferenceEquals(taken, gain)));
        return gains;
    }

    /// <param name="owned">What the player has with these gains.</param>
    private void Fly(int currency, int owned, List<CurrencyFlyClass> gains)
    {
        var pieces = gains.ConvertAll(static gain => GetflyCurrencyArray(gain.flyCurrencyNum));
        Money.Receive(currency, owned, pieces.Sum(static counts => counts.Sum()));
        foreach (var (gain, counts) in gains.Zip(pieces))
            foreach (var (index, count) in counts.Index())
                PlayFly!(Currency.TypeOf(currency), count, gain.flystartpos, index > 0);
        Tweens.After(Wallet.LongestFlight, UpdateCurrencyUI).RealTime();
    }
}
