namespace Screens.Equipment;

/// <summary>An artifact in the list. It is grey until the player has it.</summary>
public sealed partial class GongJiangItemOne : Component
{
    private static readonly Color grey = new(147 / 255f, 147 / 255f, 147 / 255f);

    [View] private Image QualityBg = null!, IconImg = null!;
    [View] private Button ItemBtn = null!, IconBtn = null!;
    [View] private Label NameText = null!, WearText = null!;
    [View] private SceneObject WearObj = null!;

    private TextLook? outline;
    private int artifactID = -1;

    /// <summary>Called with the id of the artifact that the player wants to know more about.</summary>
    public Action<int>? OnShowInfoAction { get; set; }

    public void Init(int artifactID)
    {
        this.artifactID = artifactID;
        var isOwned = Artifacts.IsOwned(artifactID);
        var quality = Artifacts.QualityOf(artifactID);
        Artifacts.ShowIcon(artifactID, IconImg);
        SpriteManager.GetCharUI($"CharUI_Quality{quality}", QualityBg);
        QualityBg.PaintMode = IconImg.PaintMode = isOwned ? PaintMode.Normal : PaintMode.Gray;
        NameText.Text = Artifacts.NameOf(artifactID);
        NameText.Color = isOwned ? LocalSave.QualityColors(quality) : grey;
        outline ??= NameText.Look;
        NameText.Look = isOwned ? outline : TextLook.Plain; // grey letters cannot be read within a dark outline
        WearObj.SetActive(Artifacts.IsWorn(artifactID));
        WearText.Text = Text("已装备");
    }

    protected override void Awake() => ItemBtn.Click = IconBtn.Click = () => OnShowInfoAction?.Invoke(artifactID);
}

/// <summary>The list of artifacts for a place.</summary>
public sealed class GongJiangItemInfinity : InfinityBase<GongJiangItemOne>;

/// <summary>A list of pieces of equipment to choose from.</summary>
public sealed class EquipInfinity : InfinityBase<EquipOneCtrl>;
