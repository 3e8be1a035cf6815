namespace Screens.Equipment;

/// <summary>A gem in a list: either one in the bag, with how many there are, or one that can be made of lesser gems.</summary>
public sealed partial class GemComOneCtrl : Component
{
    [View] private Image gem_Icon = null!, Bg_Icon = null!;
    [View] private Button gem_Btn = null!;
    [View] private Label Name_Text = null!, Num_Text = null!, Tip_Text = null!, LevelText = null!;
    [View] private SceneObject LockObj = null!;

    /// <summary>Runs when the cell is pressed.</summary>
    public Action? OnClickEvent { get; set; }

    /// <summary>The level of a gem: the last two digits of its id.</summary>
    public static int LevelOf(int gemID) => gemID % 100;

    /// <param name="gemNum">How many the player has; -1 for a gem that can be made.</param>
    /// <param name="isLocked">Whether the forge needs a higher level to make it.</param>
    public void Init(int gemID, int gemNum, bool isLocked)
    {
        var item = new LocalSave.EquipOne { EquipID = gemID };
        item.GetIcon(gem_Icon);
        SpriteManager.GetCharUI($"CharUI_Quality{item.Quality}", Bg_Icon);
        Name_Text.Text = item.NameOnlyString;
        LevelText.Text = LevelOf(gemID).ToString();
        Num_Text.Text = gemNum < 0 ? "" : $"x{gemNum}";
        Tip_Text.Text = Text("可合成");
        Tip_Text.SceneObject.SetActive(gemNum < 0 && !isLocked && CanMake(gemID));
        LockObj.SetActive(isLocked);
    }

    private static bool CanMake(int gemID) =>
        Tables.ItemCompound.GetBeanById(gemID) is { MaterialNum: > 0 } recipe && Save.Missing(recipe.MaterialSet.Costs()).Count == 0;

    protected override void Awake() => gem_Btn.Click = () => OnClickEvent?.Invoke();
}

/// <summary>The list of gems in the bag.</summary>
public sealed class GemComInfinity : InfinityBase<GemComOneCtrl>;
