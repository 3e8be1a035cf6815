namespace Screens.Equipment;

/// <summary>A sheet with the pieces of a suit, and with what each tier gives.</summary>
public sealed partial class SuitSheet : Component
{
    private const string WornColor = "946142", MissingColor = "9F9F9F";
    private const float MinTierHeight = 72, TitleHeight = 40;

    [View] private Label SultAttrName = null!;
    [View] private SceneObject SultPartCopyItem = null!, SultDescAttrCopyItem = null!;
    [View] private ColumnLayout SultScroll = null!;

    private readonly List<SceneObject> suitParts = [], tierLines = [];

    /// <summary>How high the sheet has to be to show all of it.</summary>
    public float PreferredLength => SultScroll.PreferredLength;

    /// <summary>Shows a suit.</summary>
    /// <param name="triedPiece">A piece that counts as if the hero wore it; null for none.</param>
    public void GetSultAttr(Equip_equipSult suit, int quality, LocalSave.EquipOne? triedPiece = null)
    {
        SultAttrName.Text = Text($"套装名称_{suit.ID}");
        var wornPlaces = WornEquipment.SuitPlaces([.. Save.Equipment().RowsWith(triedPiece?.data).Select(static piece => piece.Id)]);
        var parts = (suit.ItemIDSet ?? []).Select(static entry => Tables.Equip_equip.GetBeanById(entry.IntValue)).OfType<Equip_equip>();
        foreach (var (cell, part) in Suits.FillCells(suitParts, SultPartCopyItem, parts.ToList()))
        {
            SpriteManager.GetCharUI($"equip_type_{part.Position}", cell.Find("Icon")?.GetComponent<Image>());
            // Any piece of this suit for the same place counts, even one of another quality.
            var isWorn = WornEquipment.SuitPlaces([part.Id]).Exists(wornPlaces.Contains);
            var name = AttributeTexts.GetStringColor(Text($"装备名称{part.EquipIcon}"), isWorn ? WornColor : MissingColor);
            cell.Find("Text")?.GetComponent<Label>()?.Text = name;
        }

        foreach (var (cell, tier) in Suits.FillCells(tierLines, SultDescAttrCopyItem, suit.Tiers))
        {
            Suits.ShowTier(cell.Find("Item")!, suit, tier, quality, triedPiece);
            cell.Find("Title")?.GetComponent<Label>()?.Text = Suits.TierTitle(tier);
            var description = cell.Find("Desc")!.GetComponent<Label>()!;
            description.Text = Suits.TierText(suit, tier, triedPiece);
            description.Rect.Size = description.Rect.Size with { Y = description.PreferredHeight };
            var rect = (RectTransform)cell.Transform;
            rect.Size = rect.Size with { Y = MathF.Max(MinTierHeight, description.PreferredHeight + TitleHeight) };
        }
    }
}
