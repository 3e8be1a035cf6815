namespace ClientLogic.Data;

/// <summary>
/// A pass: a season of rewards by level, one free row and two that are bought. A buy time below 1 means not bought.
/// </summary>
[DataRecord]
public abstract partial class TieredPass
{
    // The rewards taken by level: of the free row, of the row bought with game currency, of the row bought with money.
    [Wire] public readonly CustomBitArray FreeFlagList = new(256);
    [Wire] public readonly CustomBitArray CurFlagList = new(256);
    [Wire] public readonly CustomBitArray PayFlagList = new(256);
    [Wire] public int CurBuyTime = -1;
    [Wire] public int BuyTime = -1;
    [Wire] public int Level;
    [Wire] public int GainLevel; // rewards past the last level are taken up to here
    [Wire] public int Exp;
    [Wire] public readonly CarnivalKey CannivalKey = new();

    [ForScripts]
    public bool IsValid() => CannivalKey.IsValid();

    public void Begin(CarnivalKey key)
    {
        CannivalKey.CopyFrom(key);
        OnReset();
    }

    /// <summary>Forgets what the player has reached and bought. The caller sets the key of the new season.</summary>
    public void OnReset()
    {
        FreeFlagList.CleanUp();
        CurFlagList.CleanUp();
        PayFlagList.CleanUp();
        CurBuyTime = -1;
        BuyTime = -1;
        Level = 0;
        GainLevel = 0;
        Exp = 0;
    }
}

/// <summary>The pass of the small festival.</summary>
public sealed class PlayerDBSmallFestivalPassport : TieredPass;

/// <summary>The second pass of the festival.</summary>
public sealed class PlayerDBFestivalPassport2 : TieredPass;

/// <summary>The dye pass.</summary>
public sealed class PlayerDBDyingPassport : TieredPass;

/// <summary>The fine-food pass. Its level is not sent with it: results tell it.</summary>
[DataRecord]
public sealed partial class PlayerDBPassportFineFood
{
    [Wire] public readonly CustomBitArray FreeFlagList = new(256);
    [Wire] public readonly CustomBitArray CurFlagList = new(256);
    [Wire] public readonly CustomBitArray PayFlagList = new(256);
    [Wire] public int CurBuyTime = -1;
    [Wire] public int BuyTime = -1;
    [Wire] public readonly CarnivalKey CannivalKey = new();

    public int Level { get; set; }

    public int Exp { get; set; }

    [ForScripts]
    public bool IsValid() => CannivalKey.IsValid();

    /// <summary>Begins a new season. The level stays until a result tells the new one.</summary>
    public void OnReset()
    {
        FreeFlagList.CleanUp();
        CurFlagList.CleanUp();
        PayFlagList.CleanUp();
        CurBuyTime = -1;
        BuyTime = -1;
    }

    partial void OnCleaned()
    {
        Level = 0;
        Exp = 0;
    }
}

/// <summary>The elite pass, with one row that is bought.</summary>
[DataRecord]
public sealed partial class PlayerDBPassport
{
    [Wire] public readonly CustomBitArray FreeFlagList = new(256);
    [Wire] public readonly CustomBitArray PayFlagList = new(256);
    [Wire] public int BuyTime = -1;
    [Wire] public int Level;
    [Wire] public int GainLevel;
    [Wire] public int Exp;
    [Wire] public readonly CarnivalKey CannivalKey = new();
    [Wire] public int BuyCount;
    [Wire] public int CanivalCount; // seasons so far
    [Wire] public byte IsOldServer;

    public bool IsValid() => CannivalKey.IsValid();

    /// <summary>Forgets what the player has reached and bought. The caller sets the key of the new season.</summary>
    public void OnReset()
    {
        FreeFlagList.CleanUp();
        PayFlagList.CleanUp();
        BuyTime = -1;
        Level = 0;
        GainLevel = 0;
        Exp = 0;
    }
}
