using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>
/// All that a piece of equipment gives, from top to bottom: attributes, stars, ancient powers, skills, its suit and its sockets.
/// </summary>
public sealed partial class EquipSheet : Component
{
    private const string GemView = "UIPanel/CharUI/equipgemone";
    private const float LeastSocket = 64, NarrowSheet = 400;

    [View] private ColumnLayout attributeContent = null!;
    /// <summary>From top to bottom: what makes the piece special, its ancient powers, what it can become, its skills.</summary>
    [View] private Label Text_AttributeDes = null!, Text_AttributeDes3 = null!, Text_AttributeDes4 = null!, Text_AttributeDes2 = null!;
    [View] private SceneObject EquipSultIconParent = null!, SultIconCopyItem = null!;

    private readonly List<EquipGemOne> gems = [];
    private readonly List<SceneObject> suitIcons = [];
    private EquipAttributes attributes = null!;

    /// <summary>How much of the piece is shown, and beside what.</summary>
    public sealed record Options
    {
        /// <summary>A piece that has no drawn attributes yet shows what a recast can give.</summary>
        public bool ShowsRanges { get; init; }

        /// <summary>Icons mark what is better and what is worse than in this piece.</summary>
        public LocalSave.EquipOne? Beside { get; init; }

        /// <summary>The piece has just been forged, and is shown as it was before.</summary>
        public bool WasBefore { get; init; }

        /// <summary>Shown in place of the skills that the piece has now; empty for those.</summary>
        public string Skills { get; init; } = "";

        /// <summary>Takes the gem out of a socket; without it sockets are only looked at.</summary>
        public Action<int>? RemoveGem { get; init; }

        /// <summary>The socket that a gem has just been set into.</summary>
        public int NewestGem { get; init; } = -1;
    }

    /// <summary>Runs when the icon of a tier of the suit is pressed; gets the tier.</summary>
    public Action<int>? OnTier { get; set; }

    /// <summary>How high the sheet has to be to show all of it.</summary>
    public float PreferredLength => attributeContent.PreferredLength;

    public Transform PowersTran => Text_AttributeDes3.Transform;

    public Transform SkillsTran => Text_AttributeDes2.Transform;

    public void Show(LocalSave.EquipOne equip, DItem? item, Options options)
    {
        attributes.Clear();
        Write(Text_AttributeDes, equip.SpecialInfoString);
        attributes.ShowOwn(equip, item, options.ShowsRanges, isUpgrade: false, beside: options.Beside);
        if (item is { Star: > 0 and var star })
            attributes.ShowStars(equip, star);
        var shownID = options.WasBefore ? AncientTexts.GetElderEquipLastID(equip.EquipID) : equip.EquipID;
        var powers = AncientTexts.GetEquipElderAttrText(item, shownID);
        Write(Text_AttributeDes3, powers.Length == 0 ? "" : Text("远古属性：%s1", powers));
        Write(Text_AttributeDes4, item is null ? "" : AncientTexts.GetHint(equip, powers.Length > 0, options.WasBefore));
        var skills = options.Skills.Length > 0
            ? options.Skills
            : string.Join('\n', Tables.Equip_equip.GetEquipShowSkillAttributes(item, equip));
        Write(Text_AttributeDes2, skills);
        OnCreateSultIconItem(equip);
        ShowGems(equip, options);
    }

    public void Clear() => attributes.Clear();

    /// <summary>Points out all that the piece gives.</summary>
    public void Flash() => attributes.Flash(onlyStars: false);

    protected override void Awake() =>
        attributes = new(attributeContent.SceneObject, isNarrow: Text_AttributeDes.Rect.Size.X < NarrowSheet);

    /// <summary>A text is as high as its words; an empty one is hidden. The last one written stands at the bottom.</summary>
    private static void Write(Label label, string text)
    {
        label.SceneObject.SetActive(text.Length > 0);
        label.Text = text;
        label.Rect.Size = label.Rect.Size with { Y = label.PreferredHeight + 8 };
        label.Transform.SetAsLastSibling();
    }

    private void OnCreateSultIconItem(LocalSave.EquipOne equip)
    {
        var suit = Suits.GetSultData(equip);
        EquipSultIconParent.SetActive(suit is not null);
        EquipSultIconParent.Transform.SetAsLastSibling();
        if (suit is null)
            return;
        foreach (var (cell, tier) in Suits.Fill(suitIcons, SultIconCopyItem, suit.Tiers))
        {
            Suits.ShowTier(cell, suit, tier, equip.Quality);
            cell.GetComponent<ButtonCtrl>()?.onClick = () => OnTier?.Invoke(tier);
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
            var gem = equip.GemList?[socket] ?? 0;
            var rect = (RectTransform)row.Transform;
            rect.Size = new(width, LeastSocket);
            row.Init(gem == uint.MaxValue ? 0 : (int)gem, Gem_gemModel.GetGemPos(equip.Position),
                socket, equip.data?.StepLevel ?? 0, socket == options.NewestGem);
            rect.Size = new(width, MathF.Max(row.GetTextHeight(), LeastSocket));
            rect.SetAsLastSibling();
        }
    }
}
