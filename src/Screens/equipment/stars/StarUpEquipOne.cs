using Engine;
using Engine.Ui;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>A piece of equipment in the lists of what can be upgraded, or the empty place of one.</summary>
public sealed partial class StarUpEquipOne : Component
{
    private const int StarEffect = 10008139, StageEffect = 10008138;

    [View] private ButtonCtrl mBtn = null!;
    [View] private Image Image_BG = null!, Image_Icon = null!, ElderImg = null!;
    [View] private SceneObject LevelObj = null!, StarObj = null!, Choose = null!, LockObj = null!;
    [View] private Label LevelText = null!, StarNumText = null!;
    [View] private RedNodeCtrl mStarUpRed = null!;

    private readonly EffectLoader effect = new();

    public LocalSave.EquipOne? mEquipOne { get; private set; }

    /// <summary>Told when the cell is pressed.</summary>
    public Action? OnClickCall { get; set; }

    public void InitData(LocalSave.EquipOne equip, bool isChosen)
    {
        mEquipOne = equip;
        var (stage, star) = (equip.data?.StepLevel ?? 0, equip.DItemData?.Star ?? 0);
        SpriteManager.GetCharUI($"CharUI_Quality{equip.Quality}", Image_BG);
        equip.GetIcon(Image_Icon);
        (Image_Icon.Tint, LevelText.Text, StarNumText.Text) = (null, stage.ToString(), star.ToString());
        LevelObj.SetActive(stage > 0);
        StarObj.SetActive(star > 0);
        Choose.SetActive(isChosen);
        LockObj.SetActive(equip.DItemData?.Locker.IsLock(1) == true);
        ElderImg.SceneObject.SetActive(equip.Quality is 8 or 9);
        Save.SetEquipElderSprite(ElderImg, equip.EquipID);
        ShowRed(Save.EquipCanStarUp(equip));
    }

    /// <summary>Nothing is worn there.</summary>
    public void InitEquipBg(int WearIndex)
    {
        (mEquipOne, OnClickCall) = (null, null);
        SpriteManager.GetCharUI("EquipPlace", Image_BG);
        SpriteManager.GetCharUI($"equip_type_{WearIndex}", Image_Icon);
        Image_Icon.Tint = (new(0xA1 / 255f, 0x7B / 255f, 0x56 / 255f), new(0xE2 / 255f, 0xC3 / 255f, 0x96 / 255f));
        foreach (var part in (SceneObject[])[LevelObj, StarObj, Choose, LockObj, ElderImg.SceneObject])
            part.SetActive(false);
        ShowRed(false);
    }

    public void PlayStarUpEffect() => effect.PlayUIEffect(StarEffect, Transform);

    public void PlayStageUpEffect() => effect.PlayUIEffect(StageEffect, Transform);

    public void OnClose() => effect.StopLoad();

    protected override void Awake() => mBtn.onClick = () => OnClickCall?.Invoke();

    private static LocalSave Save => LocalSave.Instance;

    private void ShowRed(bool value)
    {
        mStarUpRed.SceneObject.SetActive(true);
        mStarUpRed.SetType(RedNodeType.eWarning);
        mStarUpRed.SetValue(value);
    }
}

/// <summary>A list of what can be upgraded.</summary>
public sealed class StarUpEquipOneInfinity : InfinityBase<StarUpEquipOne>;
