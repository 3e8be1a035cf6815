namespace ClientLogic.GameCommon;

/// <summary>Cards that bring something each day while they last, as the server numbers them.</summary>
public static class PaidCard
{
    public const int Week = 0, Diamond = 1, Little = 2;

    /// <summary>The first and the last of the cards whose rewards the player chooses. Each has more places than the one before.</summary>
    public const int FirstChoice = 3, LastChoice = 5;
}
