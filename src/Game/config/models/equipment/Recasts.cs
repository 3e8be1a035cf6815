using ClientLogic.Data;

namespace TableTool;

/// <summary>The powers that an ancient recast can draw for equipment that is worn at one place.</summary>
[TableRow]
public sealed partial class ElderEquipAttribute
{
    public int ID = -1; // place + 1
    public DBCKeyValue[]? RandomAttribute; // EquipAttr_Fight=(lowest,highest); % in hundredths

    /// <summary>The slot for a new power: that of the same power, else a free one, else that of the weakest power.</summary>
    public int SlotFor(byte power, EquipExtProp powers)
    {
        var owned = powers.IDList.GetBuf();
        var sameSlot = Array.IndexOf(owned, power);
        if (sameSlot >= 0)
            return sameSlot;
        var freeSlot = Array.IndexOf(owned, byte.MaxValue);
        if (freeSlot >= 0)
            return freeSlot;
        return Enumerable.Range(0, owned.Length).MinBy(slot => ShareOfMax(owned[slot], powers.ValList[slot]));
    }

    /// <summary>The value of a power as a part of the highest one that can be drawn.</summary>
    private float ShareOfMax(byte power, int value) =>
        Array.Find(RandomAttribute ?? [], range => range.KeyInt == power)?.IntArray is [_, > 0 and var highest, ..]
            ? (float)value / highest
            : 0;
}

/// <summary>A recipe of the furnace, which turns equipment into something else.</summary>
[TableRow("Formula")]
public sealed partial class FurnaceRecipe
{
    public int ID = -1; // recipe
    public DBCKeyValue[]? SuitNeed1; // how many pieces of each kind, as "number(kind,1 if all must be for different places)"
    public DBCKeyValue[]? RewardItemList; // (Equip_equip,number)

    /// <summary>How many pieces the recipe takes.</summary>
    public int Count => (SuitNeed1 ?? []).Sum(static need => need.IntValue);

    /// <summary>The item that the recipe gives, and its number.</summary>
    public (int Item, int Count)? Reward => RewardItemList is [{ IntArray: [var item, var count, ..] }, ..] ? (item, count) : null;

    /// <summary>Whether the recipe takes these pieces.</summary>
    /// <param name="isComplete">Whether the pieces have to be complete; otherwise some may still be missing.</param>
    public bool Accepts(IReadOnlyCollection<Equip_equip> pieces, bool isComplete)
    {
        if (pieces.Count == 0 || (isComplete && pieces.Count != Count))
            return false;
        return pieces.GroupBy(static piece => piece.FurnaceKind).All(kind => AcceptsKind(kind.Key, [.. kind]));
    }

    private bool AcceptsKind(int kind, List<Equip_equip> pieces)
    {
        var entry = (SuitNeed1 ?? []).FirstOrDefault(need => need.IntArray is [var wanted, _, ..] && wanted == kind);
        if (entry is null || pieces.Count > entry.IntValue)
            return false;
        var mustDiffer = entry.IntArray![1] == 1;
        return !mustDiffer || pieces.DistinctBy(static piece => piece.Position).Count() == pieces.Count;
    }
}

/// <summary>How the battle shows the counter of a power.</summary>
[TableRow]
public sealed partial class EquipSkillTable
{
    public int ID = -1; // the number that the power reports
    [Picture] public string? IconName;
    public string? AtlasName;
    public string? LanguageID; // text id of the number; the number stands alone without it
    public int State = -1; // 0: the icon runs out; 3: it is shown while the number is above 0
    public int IsPercent = -1;
}
