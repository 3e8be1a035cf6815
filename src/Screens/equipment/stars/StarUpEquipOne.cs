namespace Screens.Equipment;

/// <summary>An item in a list of those that can get stars, be taken apart or be stored.</summary>
public sealed class StarUpEquipOne : EquipListCell
{
    private const int StarEffect = 10008139, StageEffect = 10008138;

    private readonly EffectLoader effect = new();

    /// <param name="isStarUp">Not used, since the cell looks the same in all lists.</param>
    public void InitData(LocalSave.EquipOne equip, bool isSelected, bool isStarUp)
    {
        Init(equip, isSelected);
        effect.StopLoad();
    }

    /// <summary>Shows a free place of a box.</summary>
    public void InitEmptyEquipBg()
    {
        Empty();
        HideIcon();
        SpriteManager.GetCharUI("CharUI_Quality0", Image_BG);
        Image_BG.Color = new(63 / 255f, 63 / 255f, 63 / 255f, 53 / 255f);
    }

    public void PlayStarUpEffect() => effect.PlayUIEffect(StarEffect, Transform);

    public void PlayStageUpEffect() => effect.PlayUIEffect(StageEffect, Transform);

    [ForScripts]
    public void OnClose() => effect.StopLoad();

    protected override bool ShowsLevelOf(LocalSave.EquipOne other) =>
        other.PropType == (int)EquipType.eGem && GemTexts.IsBright(other.data);

    protected override bool ShowsLockOf(LocalSave.EquipOne item) => item.PropType == (int)EquipType.eEquip;
}

/// <summary>A list of items that can get stars, be taken apart or be stored.</summary>
public sealed class StarUpEquipOneInfinity : InfinityBase<StarUpEquipOne>;
