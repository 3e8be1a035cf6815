/*
 * Gives callers drops read from text, summed by currency, shuffled for display or drawn from
 * boxes. The static helpers work only on the lists passed to them. The box methods go through
 * DrawBox, which picks a drop id by the player's stage and leaves the draw itself to GetDropList.
 * They also share one stored mark for each user, so the first box of either kind uses up the
 * special first draw.
 */
using Game.Battle;
using Game.Core;

namespace TableTool;

public sealed partial class Drop_DropModel
{
    /// <summary>Where the first thing in a player's first box must not be worn.</summary>
    private const int NotAtFirst = 1;
    private const int MostTries = 20;

    /// <summary>Reads "type,id,count"; whatever follows does not matter.</summary>
    public static DropData GetDropData(string text)
    {
        var entry = DropSaveOneData.Read(string.Join(',', text.Split(',').Take(3)));
        // The amount is the entry's min as it stands; unlike GetDropOne, nothing is drawn here.
        return new((PropType)entry.type, entry.id, entry.min);
    }

    public static int GetDropGold(List<DropData>? list) => Sum(list, CurrencyType.Gold);

    public static int GetDropDiamond(List<DropData>? list) => Sum(list, CurrencyType.Diamond);

    public static int GetDropKey(List<DropData>? list) => Sum(list, CurrencyType.Key);

    public static int GetDropExp(List<DropData>? list) => Sum(list, CurrencyType.LevelExp);

    public static int GetDropDiamondBoxNormal(List<DropData>? list) => Sum(list, CurrencyType.DiamondBoxNormal);

    public static int GetDropDiamondBoxLarge(List<DropData>? list) => Sum(list, CurrencyType.DiamondBoxLarge);

    public static List<DropData> GetDropEquips(List<DropData>? list) => [.. (list ?? []).Where(drop => drop.type == PropType.eEquip)];

    /// <summary>Mixes the equipment and puts everything else behind it, the last first.</summary>
    public static void RandomList(List<DropData> list)
    {
        // ToList must run before the removal below, as the lazy query would otherwise find nothing
        // left.
        var others = list.Where(drop => drop.type != PropType.eEquip).Reverse().ToList();
        list.RemoveAll(drop => drop.type != PropType.eEquip);
        for (var i = 0; i < list.Count; i++)
        {
            var moved = list[i];
            list.RemoveAt(i);
            list.Insert(GameLogic.Random(0, list.Count), moved);
        }

        list.AddRange(others);
    }

    public List<DropData> GetDiamondBoxNormal() => DrawBox(Tables.Box_SilverNormalBox);

    public List<DropData> GetDiamondBoxLarge() => DrawBox(Tables.Box_SilverBox);

    /// <summary>Adds a drop to a list, and a gift of which the same things are added up.</summary>
    public void GetDiamondBox_ExcuteOne(List<DropData> list, int single, int gift)
    {
        list.AddRange(GetDropList(single));
        // Single draws are appended unmerged; a gift raises the count of the first equal entry,
        // which may be one of them.
        GetDiamondBox_ExcuteHave(list, GetDropList(gift));
    }

    public static void GetDiamondBox_ExcuteHave(List<DropData> list, List<DropData> gifts)
    {
        // Gifts join the list one by one, so equal gifts also merge with each other.
        foreach (var gift in gifts)
            if (list.Find(gift.Equals) is { } same)
                same.count += gift.count;
            else
                list.Add(gift);
    }

    /// <summary>
    /// The type is checked as well as the id, because other types have ids of their own. A null
    /// list gives 0.
    /// </summary>
    private static int Sum(List<DropData>? list, CurrencyType currency) =>
        (list ?? []).Where(drop => drop.type == PropType.eCurrency && drop.id == (int)currency).Sum(drop => drop.count);

    /// <summary>Draws from the chest of the player's chapter; most chapters have the first one.</summary>
    private List<DropData> DrawBox(Box_SilverBoxModel boxes)
    {
        // Without any row the id is -1, for which GetDropList gives an empty list unless the table
        // has such a drop.
        var drop = (boxes.GetBeanById(Tables.Player.Stage) ?? boxes.GetBeanById(1))?.SingleDrop ?? -1;
        var key = $"GetDiamondBox1_FirstGet_{Tables.Player.ServerUserID}";
        var isFirst = !PlayerPrefsEncrypt.HasKey(key);
        // Only the presence of the key counts, not its value.
        if (isFirst)
            PlayerPrefsEncrypt.SetInt(key, 0);
        var drawn = GetDropList(drop);
        // After the first draw come at most 20 more; the last one is kept even if it is still
        // unfit.
        for (var tries = 0; isFirst && tries < MostTries && IsUnfit(drawn); tries++)
            drawn = GetDropList(drop);
        return drawn;
    }

    /// <summary>
    /// Only the first drop is judged: an empty draw, another type or unknown equipment passes.
    /// </summary>
    private bool IsUnfit(List<DropData> drawn) =>
        drawn is [{ type: PropType.eEquip } first, ..] && Tables.Equip_equip.GetBeanById(first.id)?.Position == NotAtFirst;
}
