namespace ClientLogic.Data;

/// <summary>
/// A box of items: bag, equipment, bank ... Its slots also keep values of their own, which stay when items move; in the
/// equipment box they are the upgrades of each position.
/// </summary>
public partial class DItemBox(int maxNum) : ICustomArray
{
    /// <summary>The sizes of the boxes.</summary>
    public const int EQUIP_BOX_SIZE = 32, PLAYER_ALL_EQUIP_SLOT_NUM = EQUIP_BOX_SIZE,
        BAG_SIZE = 300, BANK_SIZE = 500, SPIRIT_BAG_SIZE = 40, RUNE_MINE_BOX_SIZE = 100;

    /// <summary>The time of a slot that never had one.</summary>
    public const uint BOX_SLOT_TIME_INVALID = 0;

    private DItem[] items = MakeItems(maxNum);
    private uint[] validTime = new uint[maxNum];
    private int[] exp = new int[maxNum];
    private int[] level = new int[maxNum];
    private int[] star = new int[maxNum];
    private int[] stage = new int[maxNum];

    public DItemBox(DItemBox source) : this(source.GetMaxNum()) => CopyFrom(source);

    public int GetMaxNum() => items.Length;

    public void CleanUp()
    {
        foreach (var item in items)
            item.CleanUp();
        validTime.AsSpan().Fill(BOX_SLOT_TIME_INVALID);
        exp.AsSpan().Clear();
        level.AsSpan().Clear();
        star.AsSpan().Clear();
        stage.AsSpan().Clear();
    }

    /// <summary>Takes over the items and the size of another box. Items that somebody still holds from before do not change.</summary>
    public void CopyFrom(DItemBox source)
    {
        items = MakeItems(source.items.Length);
        for (var i = 0; i < items.Length; i++)
            items[i].CopyFrom(source.items[i]);
        validTime = [.. source.validTime];
        exp = [.. source.exp];
        level = [.. source.level];
        star = [.. source.star];
        stage = [.. source.stage];
    }

    void ICustomArray.CopyFrom(ICustomArray source) => CopyFrom((DItemBox)source);

    private static DItem[] MakeItems(int count)
    {
        var newItems = new DItem[count];
        for (var i = 0; i < count; i++)
            newItems[i] = new DItem();
        return newItems;
    }
}
