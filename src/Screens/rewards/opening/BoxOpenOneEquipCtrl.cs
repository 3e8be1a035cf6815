namespace Screens.Rewards;

/// <summary>An item: title, name and words, then the item itself in a flash of light.</summary>
public sealed partial class BoxOpenOneEquipCtrl : Component
{
    private const float Flash = 0.7f;

    [View] private Label Text_Title = null!, Text_Name = null!, Text_Info = null!, Text_Count = null!;
    [View] private Transform equipparent = null!;
    [View] private Image Image_Icon = null!, Image_BG = null!, Image_White = null!;
    [View] private SceneObject fx_open = null!;

    public static Color GetColor(int level) => LocalSave.QualityColors(level);

    public Sequence Init(LocalSave.EquipOne equip, int count)
    {
        DeInit();
        Text_Count.Text = $"x{count}";
        // The more there are, the louder the title.
        var level = count < 6 ? 1 : count < 11 ? 2 : 3;
        Text_Title.Color = Text_Count.Color = GetColor(level);
        Text_Title.Text = $"{Text($"BoxOpenOne_EquipTitle{level}")}!";
        Text_Name.Text = equip.NameString;
        Text_Info.Text = equip.InfoString;
        SpriteManager.GetCharUI($"CharUI_Quality{equip.Quality}", Image_BG);
        equip.GetIcon(Image_Icon);
        Image_White.Color = Color.White.WithAlpha(Flash);
        Growing.Shrink(equipparent, Text_Title.Transform, Text_Name.Transform, Text_Info.Transform);
        return Tweens.New().Grow(Text_Title.Transform, ease: Ease.OutBack).Wait(0.3f)
            .Grow(Text_Name.Transform, ease: Ease.OutBack).Grow(Text_Info.Transform, ease: Ease.OutBack)
            .Call(() => fx_open.SetActive(true)).Grow(equipparent).Wait(0.3f)
            .Change(0.3f, done => Image_White.Color = Color.White.WithAlpha(Flash * (1 - done)));
    }

    public void DeInit() => fx_open.SetActive(false);
}
