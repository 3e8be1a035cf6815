namespace ClientLogic.Data;

/// <summary>The two funds that the player can buy.</summary>
[DataRecord]
public sealed partial class PlayerDBWelfare
{
    [Wire] public readonly FundBox Fund = new();
    [Wire] public readonly FeedbackBox Feedback = new();

    /// <summary>Does nothing: both funds go on over the days.</summary>
    [ForScripts]
    public void OnDaliyReset()
    {
    }
}

/// <summary>The growth fund and the rewards taken from it.</summary>
[DataRecord]
public sealed partial class FundBox
{
    [Wire] public readonly CustomBitArray FundList = new(30);
    [Wire] public int BuyTime = -1;

    /// <summary>There is one kind of fund, 0.</summary>
    [ForScripts]
    public CustomBitArray? GetFundList(byte fundType) => fundType == 0 ? FundList : null;
}

/// <summary>The feedback fund and the rewards taken from it.</summary>
[DataRecord]
public sealed partial class FeedbackBox
{
    [Wire] public readonly CustomBitArray FeedbackList = new(30);
    [Wire] public int BuyTime = -1;

    [ForScripts]
    public CustomBitArray? GetFundList(byte fundType) => fundType == 0 ? FeedbackList : null;
}
