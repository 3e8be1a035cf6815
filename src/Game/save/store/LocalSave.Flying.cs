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

    public void ResetFly(int index)
    {
        if ((uint)index < (uint)flying.Count)
            flying.RemoveAt(index);
    }

    /// <summary>The pieces of an amount such as "20+5". What is no amount is left out.</summary>
    public static List<int> GetflyCurrencyArray(string text) =>
        [.. text.Split('+').Select(piece => int.TryParse(piece, out var count) ? count : 0).Where(count => count > 0)];

    public void Modify_ShowGold(long delta) => Raise(ref userInfo.Show_Gold, userInfo.Gold, delta);

    public void Modify_ShowDiamond(long delta) => Raise(ref userInfo.Show_Diamond, userInfo.Diamond, delta);

    public void Modify_ShowForgeKey(long delta) => Raise(ref userInfo.Show_ForgeKey, userInfo.ForgeKey, delta);

    public void Modify_ShowPetFood(long delta) => Raise(ref userInfo.Show_PetFood, userInfo.PetFood, delta);

    public void Modify_ShowWoodKey(long delta) => Raise(ref userInfo.Show_WoodKey, userInfo.WoodKey, delta);

    public void Modify_ShowStoneKey(long delta) => Raise(ref userInfo.Show_StoneKey, userInfo.StoneKey, delta);

    public void Modify_ShowTalentKey(long value, bool add)
    {
        userInfo.Show_TalentKey = add ? userInfo.Show_TalentKey + value : CurrencyData[TalentKey];
        UpdateCurrencyUI();
    }

    private static void Raise(ref long shown, long real, long delta)
    {
        if (shown >= real)
            return;
        shown = Math.Min(real, shown + delta);
        UpdateCurrencyUI();
    }

    private bool FlyHead(int id) => flying is [var head, ..] && head.flyCurrencyType == id && Fly(head);

    /// <summary>A purchase brings several gains of diamonds at once, so none of them waits for its turn.</summary>
    private bool FlyAll(int id)
    {
        var any = false;
        foreach (var gain in flying.FindAll(gain => gain.flyCurrencyType == id))
            any |= Fly(gain);
        return any;
    }

    private bool Fly(CurrencyFlyClass gain)
    {
        flying.Remove(gain);
        if (PlayFly is null || gain.flyCurrencyType is NormalDraws or LargeDraws)
            return false;
        foreach (var (index, count) in GetflyCurrencyArray(gain.flyCurrencyNum).Index())
            PlayFly((CurrencyType)GetCurrencyID(gain.flyCurrencyType), count, gain.flystartpos, index > 0);
        return true;
    }
}
