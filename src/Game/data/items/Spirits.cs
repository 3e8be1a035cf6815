namespace ClientLogic.Data;

/// <summary>The spirit heart: 40 places for gems.</summary>
[DataRecord]
public sealed partial class DBSpiritHeartBox
{
    [Wire] public readonly CArray<uint> InsetGemList = new(40, uint.MaxValue); // gem inset in each of the 40 places
    [Wire] public readonly CArrayEx<EquipExtProp> PropList = new(40); // properties that each place gives
    [Wire] public readonly CustomBitArray ActiveFlag = new(40); // place activated
    [Wire] public readonly CArray<uint> RandCountList = new(40, defaultVal: 0); // random-roll count of each place
}

/// <summary>The bag of one spirit.</summary>
public sealed class SpiritBag() : DItemBox(SPIRIT_BAG_SIZE);

/// <summary>The four spirits of the player.</summary>
[DataRecord]
public sealed partial class PlayerDBSpiritBox
{
    [Wire] public readonly CArray<int> SpiritLevel = new(4, defaultVal: 0);
    [Wire] public readonly CArray<int> SpiritExp = new(4, defaultVal: 0);
    [Wire] public readonly CArrayEx<SpiritBag> SpiritBag = new(4);
    [Wire] public readonly DBSpiritHeartBox SpiritHeartBox = new();
}
