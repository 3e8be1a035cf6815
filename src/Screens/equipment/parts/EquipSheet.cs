using System.Numerics;
using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// A sheet with everything that a piece of equipment gives. From top to bottom, it shows attributes, stars, ancient powers, skills, the
/// suit, and the sockets.
/// </summary>
public sealed partial class EquipSheet : Component
{
    private const string GemView = "UIPanel/CharUI/equipgemone";
    private const float MinSocketHeight = 64;
    private const float NarrowWidth = 400;
    private const float TextMargin = 8;

    [View] private ColumnLayout attributeContent = null!;

    /// <summary>
    /// From top to bottom: the special text of the piece, its ancient powers, what it can be forged into, and its skills.
    /// </summary>
    [View] private Label Text_AttributeDes = null!, Text_AttributeDes3 = null!, Text_AttributeDes4 = null!, Text_AttributeDes2 = null!;
    [View] private SceneObject EquipSultIconParent = null!, SultIconCopyItem = null!;

    private readonly List<EquipGemOne> gems = [];
    private readonly List<SceneObject> suitIcons = [];
    private EquipAttributes attributes = null!;
    private ScrollView scroll = null!;

    /// <summary>How a piece is shown.</summary>
    public sealed record Options
    {
        /// <summary>Whether a piece without attributes shows the ranges of what a recast can give.</summary>
        public bool ShowsRanges { get; init; }

        /// <summary>
        /// The worn piece to compare with: the first line says which is better, and icons mark single lines. Null for none.
        /// </summary>
        public LocalSave.EquipOne? ComparedPiece { get; init; }

        /// <summary>Whether the piece has just been forged, and is still shown as it was before.</summary>
        public bool ShowsFormerPiece { get; init; }

        /// <summary>A text in place of the current skills of the piece; empty to show these.</summary>
        public string Skills { get; init; } = "";

        /// <summary>Takes the gem out of a socket; null to show the sockets without buttons.</summary>
        public Action<int>? RemoveGem { get; init; }

        /// <summary>The socket into which a gem has just been set; -1 for none.</summary>
        public int NewestGemSocket { get; init; } = -1;
    }

    /// <summary>Runs when the icon of a tier of the suit is pressed; gets the tier and the icon.</summary>
    public Action<int, Transform>? TierPressed { get; set; }

    /// <summary>How high the sheet has to be to show all of it.</summary>
    public float PreferredLength => attributeContent.PreferredLength;

    public RectTransform PowersTransform => Text_AttributeDes3.Rect;

    public RectTransform SkillsTransform => Text_AttributeDes2.Rect;

    public void Show(LocalSave.EquipOne equip, DItem? item, Options options)
    {
        attributes.Clear();
        var isTried = options.ComparedPiece is not null;
        var stars = isTried ? Pieces.StarsOnceWorn(equip) : item?.Star ?? 0;
        string[] notes =
        [
            isTried ? CompareStrength(equip, options.ComparedPiece!) : "",
            isTried && Pieces.HasFewerStars(equip) ? Text("换装_星星") : "",
            isTried ? Suits.GainFor(equip) : "",
            isTried ? Suits.LossFor(equip) : "",
            equip.SpecialInfoString,
        ];
        Write(Text_AttributeDes, string.Join('\n', notes.Where(static note => note.Length > 0)));
        attributes.ShowPiece(equip, item, options.ShowsRanges, isUpgrade: false, options.ComparedPiece);
        if (stars > 0)
            attributes.ShowStars(equip, stars);
        var shownId = options.ShowsFormerPiece ? AncientTexts.GetElderEquipLastID(equip.EquipID) : equip.EquipID;
        var powers = AncientTexts.GetEquipElderAttrText(item, shownId);
        Write(Text_AttributeDes3, powers.Length == 0 ? "" : Text("远古属性：%s1", powers));
        Write(Text_AttributeDes4, item is null ? "" : AncientTexts.GetForgeHint(equip, powers.Length > 0, options.ShowsFormerPiece));
        var skills = options.Skills.Length > 0
            ? options.Skills
            : string.Join('\n', Tables.Equip_equip.GetEquipShowSkillAttributes(item ?? Pieces.SampleOf(equip), equip));
        Write(Text_AttributeDes2, skills);
        ShowSuitTiers(equip, isTried);
        ShowGems(equip, options);
    }

    /// <summary>Scrolls down just so far that all of a part can be read.</summary>
    public void ScrollTo(RectTransform part)
    {
        var sheet = attributeContent.Rect;
        var hiddenHeight = scroll.Rect.Rect.Min.Y - (sheet.LocalPosition.Y + part.LocalPosition.Y + part.Rect.Min.Y);
        if (part.SceneObject.ActiveSelf)
            sheet.AnchoredPosition += new Vector2(0, MathF.Max(0, hiddenHeight));
    }

    /// <summary>Plays an effect on all attributes.</summary>
    public void Flash() => attributes.Flash(onlyStars: false);

    protected override void Awake()
    {
        attributes = new(attributeContent.SceneObject, isNarrow: Text_AttributeDes.Rect.Size.X < NarrowWidth);
        scroll = attributeContent.SceneObject.GetComponentInParent<ScrollView>()!;
    }

    /// <summary>Says first which piece is the better one, by the strength that also the marks in the bag go by.</summary>
    private static string CompareStrength(LocalSave.EquipOne tried, LocalSave.EquipOne worn)
    {
        var wornStrength = worn.DItemData is { } item ? WornEquipment.PowerOf(item) : worn.ItemFight;
        if (wornStrength == 0)
            return "";
        var strength = Pieces.StrengthOnceWorn(tried);
        var change = strength.CompareTo(wornStrength);
        var verdict = Text(change switch { > 0 => "换装_更强", < 0 => "换装_更弱", _ => "换装_一样强" });
        return $"{AttributeTexts.Join(verdict, AttributeTexts.GetChangeArrow(change))}\n{Text("换装_实力", strength, wornStrength)}";
    }

    /// <summary>Writes a text and moves it to the bottom of the sheet. An empty text is hidden.</summary>
    private static void Write(Label label, string text)
    {
        label.SceneObject.SetActive(text.Length > 0);
        label.Text = text;
        label.Rect.Size = label.Rect.Size with { Y = label.PreferredHeight + TextMargin };
        label.Transform.SetAsLastSibling();
    }

    /// <param name="isTried">Whether the piece counts as if the hero wore it.</param>
    private void ShowSuitTiers(LocalSave.EquipOne equip, bool isTried)
    {
        var suit = Suits.GetSultData(equip);
        EquipSultIconParent.SetActive(suit is not null);
        EquipSultIconParent.Transform.SetAsLastSibling();
        if (suit is null)
            return;
        foreach (var (cell, tier) in Suits.FillCells(suitIcons, SultIconCopyItem, suit.Tiers))
        {
            cell.Name = $"Tier{tier}";
            Suits.ShowTier(cell, suit, tier, equip.Quality, isTried ? equip : null);
            cell.GetComponent<ButtonCtrl>()?.onClick = () => TierPressed?.Invoke(tier, cell.Transform);
        }
    }

    private void ShowGems(LocalSave.EquipOne equip, Options options)
    {
        while (gems.Count < equip.OpenSoltNum)
            gems.Add(Singletons.Get<Templates>().Make(GemView, attributeContent.SceneObject).GetComponent<EquipGemOne>()!);
        var width = Text_AttributeDes.Rect.Size.X;
        foreach (var (socket, row) in gems.Index())
        {
            row.SceneObject.Name = $"Socket{socket}";
            row.SceneObject.SetActive(socket < equip.OpenSoltNum);
            if (socket >= equip.OpenSoltNum)
                continue;
            row.SetBtnCanClick(options.RemoveGem is not null);
            row.OnClickEvent = options.RemoveGem;
            var storedGem = equip.GemList?[socket] ?? 0;
            var gemId = storedGem == uint.MaxValue ? 0 : (int)storedGem; // both numbers stand for an empty socket
            var rect = (RectTransform)row.Transform;
            rect.Size = new(width, MinSocketHeight);
            row.Init(gemId, placeKind: Gem_gemModel.GetGemPos(equip.Position), socket,
                equipLevel: equip.data?.StepLevel ?? 0, showEffect: socket == options.NewestGemSocket);
            rect.Size = new(width, MathF.Max(row.GetTextHeight(), MinSocketHeight));
            rect.SetAsLastSibling();
            // With its text, the gem may reach below the lower edge.
            if (socket == options.NewestGemSocket)
                Tweens.After(Rows.LayoutSeconds, () => ScrollTo(rect)).InRealTime();
        }
    }
}
