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

    public void SetLockObjShow(bool IsShow, int Level) => SetLockObjShow2(IsShow, Text("%s1级", Level));

    public void SetLockObjShow2(bool IsShow, string unlockstr)
    {
        LockObj?.SetActive(IsShow);
        LockObj2?.SetActive(IsShow);
        UnLockLevel?.Text = unlockstr;
    }

    /// <summary>Says that the attribute holds for all outfits.</summary>
    public void SetAllObjShow(bool IsShow, bool IsLock)
    {
        AllObj?.SetActive(IsShow);
        AllText?.Text = AttributeTexts.GetStringColor(Text("所有时装"), IsLock ? Locked : Unlocked);
    }

    public void SetAllObjShow2(string textstr)
    {
        AllObj?.SetActive(textstr.Length > 0);
        AllText?.Text = textstr;
    }

    [ForScripts]
    public void SetSkillIconShow(bool value) => SkillIcon?.SceneObject.SetActive(value);

    /// <param name="Level">The stage that it belongs to; 0 shows an empty badge, and below that there is none.</param>
    public void SetStageLevel(int Level, bool IsLock)
    {
        StageParent?.SetActive(Level >= 0);
        StageLevelText?.Text = Level < 1 ? "" : Level.ToString();
        StageBgImg?.Paint = IsLock ? Paint.Gray : Paint.Normal;
    }

    public void PlayEffect() => Play(icon, IconEffect, Text_Icon?.Transform, true);

    public void PlayBabyWakeStageUp(bool IsPlay) => Play(awake, AwakeEffect, StageBgImg?.Transform, IsPlay);

    public void FashionLevelUpEffect(bool IsPlay) => Play(outfit, OutfitLevelEffect, Transform, IsPlay);

    public void FashionAttrUnLockEffect(bool IsPlay) => Play(unlock, UnlockEffect, Transform, IsPlay);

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
