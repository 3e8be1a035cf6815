using Screens.Pets;

namespace Screens.Rewards;

/// <summary>Shows how a pet hatches: first its egg, then the pet with its name and what it does.</summary>
public sealed partial class BoxOpenOnePetCtrl : Component
{
    private const float EggSeconds = 1, FlashSeconds = 0.35f, LookSeconds = 1;

    [View] private Label Text_Title = null!, Text_Name = null!, Text_Info = null!;
    [View] private PetBody Guest = null!;
    [View] private Image Image_White = null!;
    [View] private SceneObject fx_open = null!;

    public Sequence Init(int petID)
    {
        DeInit();
        if (Tables.Character_Baby.GetBeanById(petID) is not { } row)
            return Tweens.New();
        Text_Title.Text = Text("宠物入住", Text(row.Name!));
        Text_Name.Text = PetTalents.FirstOf(row);
        Image_White.Color = Color.White.WithAlpha(0);
        Growing.Shrink(Guest.Transform, Text_Title.Transform, Text_Name.Transform, Text_Info.Transform);
        Guest.Show(PetBody.EggId);
        return Tweens.New()
            .Grow(Guest.Transform, ease: Ease.OutBack).Wait(EggSeconds)
            .Call(() => Hatch(row))
            .Grow(Guest.Transform, fromScale: 0.5f, ease: Ease.OutBack)
            .AlsoChange(FlashSeconds, progress => Image_White.Color = Color.White.WithAlpha(1 - progress))
            .Grow(Text_Title.Transform, ease: Ease.OutBack)
            .Grow(Text_Name.Transform, ease: Ease.OutBack)
            .Grow(Text_Info.Transform, ease: Ease.OutBack).Wait(LookSeconds);
    }

    public void DeInit()
    {
        fx_open.SetActive(false);
        Guest.Hide();
    }

    private void Hatch(Character_Baby row)
    {
        SoundManager.Instance?.PlayUI(Sounds.Reveal5);
        fx_open.SetActive(true);
        Guest.Show(row.BabyID);
        Text_Info.Text = Save.GetCombatBabyList().Contains(row.BabyID) ? Text("宠物同行") : "";
    }
}
