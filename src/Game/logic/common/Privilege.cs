namespace ClientLogic.GameCommon;

/// <summary>The advantages of the acorn pass and the month cards, as the table CardPrivilege numbers them.</summary>
public static class Privilege
{
    /// <summary>The tribe produces more. The value is in ten-thousandths.</summary>
    public const int Harvest = 20000;

    /// <summary>
    /// Advantages of the pass: more purchases of stamina, more renewals of the stall, free hunts, and room for more stamina.
    /// </summary>
    public const int StaminaPurchases = 30000, Renewals = 30001, FreeHunts = 30003, Stamina = 30004;

    /// <summary>More sweeps of the hero road, with the diamond card and with the little one.</summary>
    public const int Sweeps = 30005, LittleSweeps = 30009;

    /// <summary>The bonuses of the master come without a video.</summary>
    public const int Master = 30007;

    /// <summary>The price of ten pets from the basket, in draws for one.</summary>
    public const int TenDrawsPrice = 30008;
}
