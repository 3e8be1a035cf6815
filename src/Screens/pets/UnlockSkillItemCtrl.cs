namespace Screens.Pets;

/// <summary>A skill in the list of a pet; or, while the place is empty, the star that opens it.</summary>
public sealed partial class UnlockSkillItemCtrl : MediatorCtrlBase
{
    private const int UnlockEffect = 10008002;

    [View] private SceneObject window = null!;
    [View] private Image icon = null!;
    [View(Optional = true)] private Label? babyLevel;

    private readonly EffectLoader unlockEffect = new();
    private int skillIcon, skillLevel;
    private bool playsUnlockEffect;

    public UnlockSkillItemCtrl() => bInitSize = false;

    public override void OnLanguageChange()
    {
        // Stars are counted in all languages alike.
    }

    /// <param name="args">The icon, or 0 for none; the star, counted from 0; whether it has just been unlocked.</param>
    protected override void OnSetArgs(object?[] args)
    {
        if (args is [int picture, ..])
            skillIcon = picture;
        if (args is [_, int star, ..])
            skillLevel = star;
        if (args is [_, _, bool isNew, ..])
            playsUnlockEffect = isNew;
    }

    protected override void OnInit() => window.SetActive(false);

    protected override void OnOpen()
    {
        window.SetActive(true);
        icon.SceneObject.SetActive(skillIcon != 0);
        babyLevel?.Text = skillIcon == 0 ? $"Star.\n{skillLevel + 1}" : "";
        if (skillIcon == 0)
            return;
        SpriteManager.GetSkillIcon(skillIcon, icon);
        if (playsUnlockEffect)
            unlockEffect.PlayUIEffect(UnlockEffect, icon.Transform);
    }

    protected override void OnClose()
    {
        unlockEffect.StopLoad();
        window.SetActive(false);
    }
}
