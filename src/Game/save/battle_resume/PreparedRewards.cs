using ClientLogic.Data;
using Game.Battle;
using Qel.Util;

namespace Game.Save;

/// <summary>The rewards that the server has prepared for the running battle, in the forms that the map and the screen need.</summary>
public sealed class PreparedRewards(LocalSave save)
{
    /// <summary>The SkillType of skills that add to offerings.</summary>
    private const int OfferingSkill = 15;

    /// <summary>The kinds of rewards, as the server numbers them.</summary>
    private const int ItemReward = 0, CurrencyReward = 1, ExperienceReward = 3;

    /// <summary>What the player will own after these rewards, by currency; 0 where the screen shows no amount.</summary>
    public Dictionary<int, int> AmountsAfter { get; } = [];

    public List<DGameRunKeyValue> All { get; private set; } = [];

    public List<LocalSave.RewardData> Items { get; } = [];

    /// <summary>The amounts by currency that monsters have still to drop.</summary>
    public Dictionary<int, int> Money { get; } = [];

    /// <summary>The amounts that the screen counts up to.</summary>
    public Dictionary<int, int> AmountsToShow { get; } = [];

    /// <summary>What the treasure monster gives, by the share of its hit points that is left then.</summary>
    public Dictionary<float, List<LocalSave.RewardData>> TreasureRewards { get; } = [];

    public int Experience { get; set; }

    /// <summary>The offerings that monsters have still to drop, with what the hero's skills add.</summary>
    public int Offerings { get; set; }

    public int Spoils { get; set; }

    private Wallet Wallet => save.userInfo.Money;

    public void Prepare(params ReadOnlySpan<DGameRunKeyValue> rewards)
    {
        All = [.. rewards];
        Items.Clear();
        Money.Clear();
        AmountsToShow.Clear();
        Experience = 0;
        foreach (var reward in All)
            switch ((int)reward.DataType)
            {
                case ItemReward:
                case CurrencyReward when reward.Key == Currency.Cookies:
                    Items.Add(new((int)reward.DataType, reward.Key, reward.Value));
                    break;
                case CurrencyReward:
                    // The server may name a currency twice.
                    Money[reward.Key] = Money.GetValueOrDefault(reward.Key) + reward.Value;
                    break;
                case ExperienceReward:
                    Experience += reward.Value;
                    break;
            }

        foreach (var (currency, amount) in Money)
        {
            AmountsToShow[currency] = amount;
            AmountsAfter[currency] = IsShownOnScreen(currency) || currency == Currency.DestinyKeys ? (int)(Wallet[currency] + amount) : 0;
        }

        Offerings = AmountWithBonus(Money.GetValueOrDefault(Currency.Offerings));
        Spoils = AmountWithBonus(Money.GetValueOrDefault(Currency.Spoils));
    }

    public void PrepareTreasure(params ReadOnlySpan<DPlayerGameRewardDataChild> parts)
    {
        TreasureRewards.Clear();
        for (var i = 0; i < parts.Length; i++)
        {
            var percentLost = (i + 1) * (100 / parts.Length);
            var shareLeft = (100 - percentLost) / 100f;
            TreasureRewards[shareLeft] = [.. parts[i].PreRewardData.AsSpan().ToArray()
                .Select(static reward => new LocalSave.RewardData((int)reward.DataType, reward.Key, reward.Value))];
        }
    }

    /// <summary>Whether the screen may count a currency further up: it never shows more than the player will own.</summary>
    public bool CanShowMore(int currency) =>
        !AmountsAfter.TryGetValue(currency, out var owned)
            || (IsShownOnScreen(currency) ? (int)Wallet.ShownAmount(currency) < owned : owned > 0);

    /// <summary>An amount of offerings with what the hero's skills add.</summary>
    public static int AmountWithBonus(int amount)
    {
        if (amount < 1 || GameLogic.Self is not { } hero)
            return amount;
        var bonus = 0f;
        foreach (var skill in hero.GetSkillList())
            if (LocalModelManager.Instance.Skill_skill.GetBeanById(skill) is { SkillType: OfferingSkill, SelfBuffIDs: { } buffs })
                foreach (var buff in buffs)
                    foreach (var attribute in LocalModelManager.Instance.Buff_alone.GetBeanById(buff.IntValue)?.Attributes ?? [])
                        bonus += BonusOf(attribute.StrValue);
        return amount + (int)MathF.Floor(bonus * amount);
    }

    /// <summary>The share that an attribute adds to offerings, written as "GainOblationPercent% + 20".</summary>
    private static float BonusOf(string? attribute) =>
        Utils.ParseStringToString(attribute)?.FirstOrDefault()?.Split(' ') is ["GainOblationPercent%", "+", var value]
        && ValueHelper.ConvertFloat(value, out var percent)
            ? percent / 100
            : 0;

    /// <summary>Whether the screen shows how much of a currency the player has.</summary>
    private static bool IsShownOnScreen(int currency) => currency is Currency.Gold or >= Currency.StoneKeys and <= Currency.PetFood;
}
