using ClientLogic.Data;
using Game.Battle;

namespace Game.Save;

/// <summary>What the server has decided that the running battle will give, in the forms that map and screen need.</summary>
public sealed partial class LocalSave
{
    private const int OblationSkill = 15;

    public List<DGameRunKeyValue> PreRewardData { get; private set; } = [];

    /// <summary>The items among it.</summary>
    public List<RewardData> PreRewardList { get; } = [];

    /// <summary>The amounts by currency that monsters have still to drop.</summary>
    public Dictionary<int, int> DropGoldDict { get; } = [];

    /// <summary>The same amounts, which the screen counts up to.</summary>
    public Dictionary<int, int> DropGoldDict2 { get; } = [];

    /// <summary>What the player will own with it, by currency; 0 where the screen shows no amount.</summary>
    public Dictionary<int, int> NextGoldDict { get; } = [];

    public int DropExpNum, DropOblationGold, DropOblationGold2;

    /// <summary>What the treasure monster gives when only such a share of its hit points is left.</summary>
    public Dictionary<float, List<RewardData>> TreasureRewardDict { get; } = [];

    public void InitPreRewardData(params ReadOnlySpan<DGameRunKeyValue> list)
    {
        PreRewardData = [.. list];
        PreRewardList.Clear();
        DropGoldDict.Clear();
        DropGoldDict2.Clear();
        DropExpNum = DropOblationGold = DropOblationGold2 = 0;
        foreach (var reward in PreRewardData)
            switch ((int)reward.DataType)
            {
                case 0:
                case 1 when reward.Key == FineFood:
                    PreRewardList.Add(new((int)reward.DataType, reward.Key, reward.Value));
                    break;
                case 1:
                    // The server may name a currency twice.
                    DropGoldDict[reward.Key] = DropGoldDict.GetValueOrDefault(reward.Key) + reward.Value;
                    break;
                case 3:
                    DropExpNum += reward.Value;
                    break;
            }

        foreach (var (currency, amount) in DropGoldDict)
        {
            DropGoldDict2[currency] = amount;
            NextGoldDict[currency] = Owned(currency) is { } owned ? (int)(owned + amount) : 0;
        }

        DropOblationGold = GetExtrasBattleGoldNum(DropGoldDict.GetValueOrDefault(Currency.Offerings));
        DropOblationGold2 = GetExtrasBattleGoldNum(DropGoldDict.GetValueOrDefault(Currency.Spoils));
    }

    /// <summary>An amount of oblation gold with what the hero's skills add.</summary>
    public int GetExtrasBattleGoldNum(int amount)
    {
        if (amount < 1 || GameLogic.Self is not { } hero)
            return amount;
        var bonus = 0f;
        foreach (var skill in hero.GetSkillList())
            if (SkillRow(skill) is { SkillType: OblationSkill, SelfBuffIDs: { } buffs })
                foreach (var buff in buffs)
                    foreach (var attribute in LocalModelManager.Instance.Buff_alone.GetBeanById(buff.IntValue)?.Attributes ?? [])
                        if (Qel.Util.Utils.ParseStringToString(attribute.StrValue)?.FirstOrDefault()?.Split(' ') is ["GainOblationPercent%", "+", var value]
                            && ValueHelper.ConvertFloat(value, out var percent))
                            bonus += percent / 100;
        return amount + (int)MathF.Floor(bonus * amount);
    }

    public void InitTreasureMonsterReward(params ReadOnlySpan<DPlayerGameRewardDataChild> children)
    {
        TreasureRewardDict.Clear();
        for (var i = 0; i < children.Length; i++)
            TreasureRewardDict[(100 - (i + 1) * (100 / children.Length)) / 100f] =
                [.. children[i].PreRewardData.AsSpan().ToArray().Select(reward => new RewardData((int)reward.DataType, reward.Key, reward.Value))];
    }

    /// <summary>Whether the screen may still count up: it never shows more than the player will own.</summary>
    public bool CanAddShowGold(int currency) =>
        !NextGoldDict.TryGetValue(currency, out var next) || (Shown(currency) is { } shown ? (int)shown < next : next > 0);

    private long? Owned(int currency) => IsCounted(currency) || currency == Currency.DestinyKeys ? Money[currency] : null;

    private long? Shown(int currency) => IsCounted(currency) ? Money.Shown(currency) : null;

    /// <summary>Whether the screen shows how much of it there is.</summary>
    private static bool IsCounted(int currency) => currency is Currency.Gold or >= Currency.StoneKeys and <= Currency.PetFood;
}
