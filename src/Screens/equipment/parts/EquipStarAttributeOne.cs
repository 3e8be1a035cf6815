namespace Screens.Equipment;

/// <summary>An attribute that something raises or unlocks: stars, outfits, the awakening of a pet.</summary>
public sealed partial class EquipStarAttributeOne : AttributeRow
{
    private const int OutfitLevelEffect = 10008165, UnlockEffect = 10008164, AwakeEffect = 10008342;
    private const string Locked = "C9DAFF", Unlocked = "FFFFFF";

    [View(Optional = true)] private SceneObject? LockObj, LockObj2, AllObj, StageParent;
    [View(Optional = true)] private Label? UnLockLevel, AllText, StageLevelText;
    [View(Optional = true)] private Image? SkillIcon, StageBgImg;

    private readonly EffectLoader icon = new(), outfit = new(), unlock = new(), awake = new();

    public void SetLockObjShow(bool isShow, int level) => SetLockObjShow2(isShow, Text("%s1级", level));

    public void SetLockObjShow2(bool isShow, string unlockstr)
    {
        LockObj?.SetActive(isShow);
        LockObj2?.SetActive(isShow);
        UnLockLevel?.Text = unlockstr;
    }

    /// <summary>Says that the attribute holds for all outfits.</summary>
    public void SetAllObjShow(bool isShow, bool isLock)
    {
        AllObj?.SetActive(isShow);
        AllText?.Text = AttributeTexts.GetStringColor(Text("所有时装"), isLock ? Locked : Unlocked);
    }

    public void SetAllObjShow2(string textstr)
    {
        AllObj?.SetActive(textstr.Length > 0);
        AllText?.Text = textstr;
    }

    [ForScripts]
    public void SetSkillIconShow(bool value) => SkillIcon?.SceneObject.SetActive(value);

    /// <param name="level">The stage that it belongs to; 0 shows an empty badge, and below that there is none.</param>
    public void SetStageLevel(int level, bool isLock)
    {
        StageParent?.SetActive(level >= 0);
        StageLevelText?.Text = level < 1 ? "" : level.ToString();
        StageBgImg?.Paint = isLock ? Paint.Gray : Paint.Normal;
    }

    public void PlayEffect() => Play(icon, IconEffect, Text_Icon?.Transform, true);

    public void PlayBabyWakeStageUp(bool isPlay) => Play(awake, AwakeEffect, StageBgImg?.Transform, isPlay);

    public void FashionLevelUpEffect(bool isPlay) => Play(outfit, OutfitLevelEffect, Transform, isPlay);

    public void FashionAttrUnLockEffect(bool isPlay) => Play(unlock, UnlockEffect, Transform, isPlay);

    public override void DestroyEffect()
    {
        foreach (var effect in (EffectLoader[])[icon, outfit, unlock, awake])
            effect.StopLoad();
    }

    private static void Play(EffectLoader effect, [IdOf("Fx_fx")] int id, Transform? parent, bool isPlayed)
    {
        if (isPlayed && parent is not null)
            effect.PlayUIEffect(id, parent);
        else
            effect.StopLoad();
    }
}
