using Game.Battle;

namespace Game.Save;

/// <summary>What gods, pets and springs take from a hero on his way.</summary>
public static class RunPrices
{
    /// <summary>
    /// The level at which a god punishes, by how many punishments the hero has had: level 1 from "FirstGod" on, and one more for each
    /// further "God".
    /// </summary>
    public static int PunishmentLevel(RowData? skillGods, int currentPunish)
    {
        if (skillGods is null)
            return 0;
        var first = skillGods.GetInt("FirstGod", -1);
        var step = skillGods.GetInt("God", -1);
        if (step <= 0)
            step = first;
        var level = 0;
        if (currentPunish >= first)
            level = step == 0 ? 1 : 1 + (currentPunish - first) / step;
        Debug.Log($"punish level:{level}");
        return level;
    }

    /// <summary>What a pet's skill costs after the hero's discounts; at least 1.</summary>
    public static int PetSkillPrice(int basePrice)
    {
        if (GameLogic.Self?.m_EntityData.attribute is not { } attribute)
            return basePrice;
        var cost = (int)(attribute.DeductDiscountPct.ValueLong * basePrice / 10000 + attribute.DeductDiscount.Value);
        return Math.Max(1, cost);
    }

    /// <summary>The price of a spring that is paid with hit points. What changes the prices in offerings does not change it.</summary>
    public static long HpPriceOf(God_Spring spring, int offer) =>
        (GameLogic.Self?.m_EntityData.MaxHP ?? 0) * spring.NeedCoins.GetValueOrDefault(offer) / 100;
}
