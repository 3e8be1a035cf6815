namespace Screens.Rewards;

/// <summary>Shows an item from a chest: first a title, its name and its description, then the item in a flash of light.</summary>
public sealed partial class BoxOpenOneEquipCtrl : Component
{
    private const float FlashAlpha = 0.7f, FlashSeconds = 0.3f, PauseSeconds = 0.3f;

    [View] private Label Text_Title = null!, Text_Name = null!, Text_Info = null!, Text_Count = null!;
    [View] private Transform equipparent = null!;
    [View] private Image Image_Icon = null!, Image_BG = null!, Image_White = null!;
    [View] private SceneObject fx_open = null!;

    public static Color GetColor(int level) => LocalSave.QualityColors(level);

    public Sequence Init(LocalSave.EquipOne equip, int count)
    {
        DeInit();
        Text_Count.Text = $"x{count}";
        var titleNumber = TitleNumberOf(count);
        Text_Title.Color = Text_Count.Color = GetColor(titleNumber);
        Text_Title.Text = $"{Text($"BoxOpenOne_EquipTitle{titleNumber}")}!";
        Text_Name.Text = equip.NameString;
        Text_Info.Text = equip.InfoString;
        SpriteManager.GetCharUI($"CharUI_Quality{equip.Quality}", Image_BG);
        equip.GetIcon(Image_Icon);
        Image_White.Color = Color.White.WithAlpha(FlashAlpha);
        Growing.Shrink(equipparent, Text_Title.Transform, Text_Name.Transform, Text_Info.Transform);
        return Tweens.New()
            .Grow(Text_Title.Transform, ease: Ease.OutBack).Wait(PauseSeconds)
            .Grow(Text_Name.Transform, ease: Ease.OutBack)
            .Grow(Text_Info.Transform, ease: Ease.OutBack)
            .Call(() => fx_open.SetActive(true))
            .Grow(equipparent).Wait(PauseSeconds)
            .Change(FlashSeconds, progress => Image_White.Color = Color.White.WithAlpha(FlashAlpha * (1 - progress)));
    }

    public void DeInit() => fx_open.SetActive(false);

    /// <summary>The number of the title, from 1 to 3. The more items there are, the more enthusiastic it sounds.</summary>
    private static int TitleNumberOf(int count)
    {
        if (count < 6)
            return 1;
        return count < 11 ? 2 : 3;
    }
}
