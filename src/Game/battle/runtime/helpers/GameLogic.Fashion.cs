/*
 * Swaps what a fashion gives the hero during a run. MainPlayerChangeFashionInBattle loads the new
 * body first, and only its callback goes on to ChangeSelfFashionAttSkillInBattle, which takes off
 * the old attributes and skills and puts on the new ones. The run's save (SelfCurWearFashionID,
 * level and charIndex) tells what is worn now, so it must match what was last applied to the hero.
 * Attributes are texts from the fashion's row, executed to add and again with the flag reversed to
 * remove.
 */
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Changes the hero's fashion during a battle, and with it the body, the attributes and the skills.</summary>
public static partial class GameLogic
{
    /// <summary>
    /// Marks a run whose save holds no worn fashion yet; as an argument it is refused.
    /// </summary>
    private const int NoFashion = -1;

    /// <summary>Seconds for which the player can read that this is his last outfit.</summary>
    private const float LastOutfitSeconds = 3;

    private static LocalSave.BattleInBase? Run => LocalSave.Instance.BattleIn;

    /// <param name="charIndex">Which of the fashion's bodies the hero gets.</param>
    /// <param name="isInit">Whether the battle has just begun: then the hero still wears the fashion from home.</param>
    public static void MainPlayerChangeFashionInBattle(int fashionID,
        int fashionLevel, int charIndex, bool isInit, Action? changeComplete = null)
    {
        if (Self is { } hero)
        {
            // An unknown ID leaves at once, so it is neither remembered nor followed by the
            // clean-up at the end.
            if (FindFashionRow(fashionID) is null)
                return;
            RememberFashionUse(fashionID);
            // Attributes and skills change only in the callback, so without a model name the hero
            // keeps those it has.
            if (LocalSave.Instance.Wardrobe.ModelIn(fashionID, charIndex) is { Length: > 0 } model)
                hero.ChangeMainPlayerBody(model, _ =>
                {
                    // False comes back for the fashion already worn, and then changeComplete is
                    // not called.
                    if (ChangeSelfFashionAttSkillInBattle(fashionID, fashionLevel, charIndex, isInit))
                        changeComplete?.Invoke();
                });
        }

        LocalSave.Instance.CleanSaiJiFashionInfo();
    }

    /// <summary>Replaces the attributes and skills of the old fashion by those of the new one; false when both are the same.</summary>
    public static bool ChangeSelfFashionAttSkillInBattle(int fashionID, int fashionLevel, int charIndex, bool isInit)
    {
        if (Self is null || fashionID == NoFashion || Run is not { } run)
            return false;
        var wornFashionID = run.SelfCurWearFashionID;
        var wornLevel = run.SelfCurWearFashionLv;
        // At the start the hero carries the home fashion's values, even if the save names another
        // one from earlier in the run.
        if (wornFashionID == NoFashion || isInit)
        {
            wornFashionID = LocalSave.Instance.RunData.FashionBox.UseFashionID;
            wornLevel = FashionLevelOf(wornFashionID);
        }

        var isOtherFashion = fashionID != wornFashionID;
        if (isOtherFashion)
        {
            // With a saved fashion of 100 health and a home one of 40, this takes 100 and adds 40;
            // the removal below takes the 40 again, so only the new fashion's health remains.
            if (isInit && run.SelfCurWearFashionID != NoFashion)
            {
                // The saved health includes what the fashion of that moment gave, and not that from home.
                ChangeFashionHealth(run.SelfCurWearFashionID, run.SelfCurWearFashionLv, add: false);
                ChangeFashionHealth(wornFashionID, wornLevel, add: true);
            }

            // Level 0 means the home fashion is not owned, so there is nothing to take off.
            if (wornFashionID != NoFashion && wornLevel > 0)
            {
                // The level must be the worn one, because each level has its own texts and others
                // would not cancel what was added.
                UpdateFashionAttributesInBattle(wornFashionID, wornLevel, isAdd: false);
                UpdateFashionSkillInBattle(wornFashionID, isAdd: false);
            }

            UpdateFashionAttributesInBattle(fashionID, fashionLevel, isAdd: true);
            UpdateFashionSkillInBattle(fashionID, isAdd: true);
        }

        // Written only now, since the steps above still read the old values.
        run.SelfCurWearFashionID = fashionID;
        run.SelfCurWearFashionLv = fashionLevel;
        run.SelfCurWearFashionCharIndex = charIndex;
        RememberFashionUse(fashionID);
        return isOtherFashion;
    }

    /// <summary>
    /// Returns true even if the row has no texts for this level; false means no hero or an unknown
    /// fashion.
    /// </summary>
    public static bool UpdateFashionAttributesInBattle(int fashionID, int fashionLevel, bool isAdd)
    {
        if (HeroAttribute is not { } attribute || FindFashionRow(fashionID) is not { } row)
            return false;
        foreach (var text in GetFashionAttributes(row, fashionLevel))
        {
            // The tip is held back for one change only, so it is asked for before each health
            // text.
            if (IsHealthText(text))
                Self!.SetNotShowHPMaxChangeTipOnce();
            attribute.Excute(text, isAdd);
        }

        return true;
    }

    public static bool UpdateFashionSkillInBattle(int fashionID, bool isAdd)
    {
        // The attribute itself is not needed here; its presence proves that Self exists for the
        // calls below.
        if (HeroAttribute is null || FindFashionRow(fashionID) is not { } row)
            return false;
        foreach (var skill in row.PlayerSkill ?? [])
            if (isAdd)
                Self!.AddSkill(skill.IntValue);
            else
                Self!.RemoveSkill(skill.IntValue);
        return true;
    }

    /// <summary>
    /// Applies just the health texts of a fashion, leaving its other attributes and its skills
    /// alone.
    /// </summary>
    private static void ChangeFashionHealth(int fashionID, int level, bool add)
    {
        if (HeroAttribute is not { } attribute || FindFashionRow(fashionID) is not { } row)
            return;
        foreach (var text in GetFashionAttributes(row, level))
            if (IsHealthText(text))
            {
                Self!.SetNotShowHPMaxChangeTipOnce();
                attribute.Excute(text, add);
            }
    }

    private static Fashion_fashion? FindFashionRow(int id) => LocalModelManager.Instance.Fashion_fashion.GetBeanById(id);

    /// <summary>
    /// The level must match an entry exactly: with entries for 1 and 2, level 3 gives an empty
    /// array.
    /// </summary>
    private static string[] GetFashionAttributes(Fashion_fashion row, int level)
    {
        foreach (var entry in row.BaseAttributes ?? [])
            if (entry.KeyInt == level)
                return Utils.ParseStringToString(entry.StrValue) ?? [];
        return [];
    }

    /// <summary>
    /// Compares the whole first word, so "HPMax% + 10" counts, but "HPMax+10" without spaces does
    /// not.
    /// </summary>
    private static bool IsHealthText(string text) => text.Split(' ')[0] is "HPMax" or "HPMax%";

    private static int FashionLevelOf(int fashionID)
    {
        foreach (var owned in LocalSave.Instance.RunData.FashionBox.FashionList.AsSpan())
            if (owned.Key == fashionID)
                return owned.Value;
        return 0;
    }

    /// <summary>
    /// The list takes each ID once, so the last-outfit tip can show only at a fashion's first use
    /// in the run; Refresh follows either way.
    /// </summary>
    private static void RememberFashionUse(int fashionID)
    {
        if (Run is not { } run)
            return;
        if (!run.mUsedFashionIDList.Contains(fashionID))
        {
            run.mUsedFashionIDList.Add(fashionID);
            if (!LocalSave.Instance.IsShowSelectFashion(needNum: 1))
                TipsUIManager.Instance.ShowTime(LanguageManager.Instance.GetLanguageByTID("没有别的衣服"), LastOutfitSeconds);
        }

        run.Refresh();
    }
}
