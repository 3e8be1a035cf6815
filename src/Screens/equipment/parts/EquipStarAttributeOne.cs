namespace Screens.Equipment;

/// <summary>A line about an attribute that is unlocked or raised by stars, by an outfit, or by the awakening of a pet.</summary>
public sealed partial class EquipStarAttributeOne : AttributeRow
{
    private const int OutfitLevelEffect = 10008165, UnlockEffect = 10008164, AwakeningEffect = 10008342;
    private const string LockedColor = "C9DAFF", UnlockedColor = "FFFFFF";

    [View(Optional = true)] private SceneObject? LockObj, LockObj2, AllObj, StageParent;
    [View(Optional = true)] private Label? UnLockLevel, AllText, StageLevelText;
    [View(Optional = true)] private Image? SkillIcon, StageBgImg;

    private readonly EffectLoader iconEffect = new(), outfitEffect = new(), unlockEffect = new(), awakeEffect = new();

    public void SetLockObjShow(bool isShown, int level) => SetLockObjShow2(isShown, Text("%s1级", level));

    public void SetLockObjShow2(bool isShown, string condition)
    {
        LockObj?.SetActive(isShown);
        LockObj2?.SetActive(isShown);
        UnLockLevel?.Text = condition;
    }

    /// <summary>Marks an attribute that counts whatever outfit the hero wears.</summary>
    public void SetAllObjShow(bool isShown, bool isLocked)
    {
        AllObj?.SetActive(isShown);
        AllText?.Text = AttributeTexts.GetStringColor(Text("所有时装"), isLocked ? LockedColor : UnlockedColor);
    }

    /// <summary>Shows a badge with any text in the same place; an empty text hides it.</summary>
    public void SetAllObjShow2(string text)
    {
        AllObj?.SetActive(text.Length > 0);
        AllText?.Text = text;
    }

    [ForScripts]
    public void SetSkillIconShow(bool isShown) => SkillIcon?.SceneObject.SetActive(isShown);

    /// <param name="level">The stage to which the attribute belongs; 0 for an empty badge, -1 for none.</param>
    public void SetStageLevel(int level, bool isLocked)
    {
        StageParent?.SetActive(level >= 0);
        StageLevelText?.Text = level < 1 ? "" : level.ToString();
        StageBgImg?.PaintMode = isLocked ? PaintMode.Gray : PaintMode.Normal;
    }

    public void PlayEffect() => Play(iconEffect, IconEffect, Text_Icon?.Transform, isPlayed: true);

    /// <summary>Plays the effect for a higher stage of a pet's awakening, or stops it.</summary>
    public void PlayBabyWakeStageUp(bool isPlaying) => Play(awakeEffect, AwakeningEffect, StageBgImg?.Transform, isPlaying);

    /// <summary>Plays the effect for a higher level of an outfit, or stops it.</summary>
    public void FashionLevelUpEffect(bool isPlaying) => Play(outfitEffect, OutfitLevelEffect, Transform, isPlaying);

    /// <summary>Plays the effect for an attribute that an outfit has unlocked, or stops it.</summary>
    public void FashionAttrUnLockEffect(bool isPlaying) => Play(unlockEffect, UnlockEffect, Transform, isPlaying);

    public override void DestroyEffect()
    {
        foreach (var effect in (EffectLoader[])[iconEffect, outfitEffect, unlockEffect, awakeEffect])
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
