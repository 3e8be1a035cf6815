using Screens.Shared;

namespace Screens.Shop;

/// <summary>A section of the shop with wares, three in a row. Its height depends on their number.</summary>
public abstract partial class WareSection : ShopOneBase
{
    private const int Columns = 3, Top = 96, RowHeight = 302, Foot = 20;

    [View] private Label Text_Title = null!;
    [View] private SceneObject goldparent = null!;
    [View] private WareCard ShopItemCopy = null!;

    private CopiedCells<WareCard> cells = null!;

    /// <summary>The number at the end of the section's key, such as the id of a currency; -1 for none.</summary>
    protected int Number { get; private set; } = -1;

    protected abstract string Title { get; }

    protected abstract IReadOnlyList<Ware> Wares { get; }

    public override void OnLanguageChange() => Fill();

    public override void UpdateNet()
    {
        foreach (var cell in cells.Shown)
            cell.Refresh();
    }

    protected override void Awake() => cells = new(ShopItemCopy, goldparent);

    protected override void OnInit(int id)
    {
        Number = id;
        Fill();
    }

    private void Fill()
    {
        var wares = Wares;
        Text_Title.Text = Title;
        cells.Show(wares, static (cell, ware) => cell.Show(ware));
        // If there are only one or two wares, they stand in the middle.
        goldparent.GetComponent<GridLayout>()?.Columns = Math.Clamp(wares.Count, 1, Columns);
        mRectTransform.Size = mRectTransform.Size with { Y = Top + ((wares.Count + Columns - 1) / Columns) * RowHeight + Foot };
    }
}

/// <summary>Sells one currency for others.</summary>
public sealed class ShopFestCurrency : WareSection
{
    protected override string Title => Text($"货币名称_{Number}商城");

    protected override IReadOnlyList<Ware> Wares =>
        [.. FestivalWare.Materials.Where(ware => ware.Rewards[0] is { type: (int)PropType.eCurrency } money && money.id == Number)];
}

/// <summary>Sells items for currencies of the game.</summary>
public sealed class ShopFestItem : WareSection
{
    protected override string Title => Text("道具商店");

    protected override IReadOnlyList<Ware> Wares =>
        [.. FestivalWare.Materials.Where(static ware => ware.Rewards[0].type != (int)PropType.eCurrency)];
}
