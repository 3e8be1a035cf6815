using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>Changes the hero's fashion during a battle, and with it the body, the attributes and the skills.</summary>
public static partial class GameLogic
{
    private const int NoFashion = -1;

    private static LocalSave.BattleInBase? Run => LocalSave.Instance.BattleIn;

    /// <param name="isInit">Whether the battle has just begun: then the hero still wears the fashion from home.</param>
    public static void MainPlayerChangeFashionInBattle(int fashionID,
        int fashionLevel, int charIndex, bool isInit, Action? changeComplete = null)
    {
        if (Self is { } hero)
        {
            if (FashionRow(fashionID) is not { } row)
                return;
            RememberUse(fashionID);
            var character = charIndex >= 0 && charIndex < row.CharID.Count ? row.CharID[charIndex] : NoFashion;
            if (LocalModelManager.Instance.Character_Char.GetBeanById(character)?.ModelID is { Length: > 0 } model)
                hero.ChangeMainPlayerBody(model, _ =>
                {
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
        var wornFashion = run.SelfCurWearFashionID;
        var level = run.SelfCurWearFashionLv;
        if (wornFashion == NoFashion || isInit)
        {
            wornFashion = LocalSave.Instance.RunData.FashionBox.UseFashionID;
            level = LevelOf(wornFashion);
        }

        var changes = fashionID != wornFashion;
        if (changes)
        {
            if (isInit && run.SelfCurWearFashionID != NoFashion)
            {
                // The saved health includes what the fashion of that moment gave, and not that from home.
                ChangeHealth(run.SelfCurWearFashionID, run.SelfCurWearFashionLv, add: false);
                ChangeHealth(wornFashion, level, add: true);
            }

            if (wornFashion != NoFashion && level > 0)
            {
                UpdateFashionAttributesInBattle(wornFashion, level, isAdd: false);
                UpdateFashionSkillInBattle(wornFashion, isAdd: false);
            }

            UpdateFashionAttributesInBattle(fashionID, fashionLevel, isAdd: true);
            UpdateFashionSkillInBattle(fashionID, isAdd: true);
        }

        run.SelfCurWearFashionID = fashionID;
        run.SelfCurWearFashionLv = fashionLevel;
        run.SelfCurWearFashionCharIndex = charIndex;
        RememberUse(fashionID);
        return changes;
    }

    public static bool UpdateFashionAttributesInBattle(int fashionID, int fashionLevel, bool isAdd)
    {
        if (HeroAttribute is not { } attribute || FashionRow(fashionID) is not { } row)
            return false;
        foreach (var text in Attributes(row, fashionLevel))
        {
            if (IsHealth(text))
                Self!.SetNotShowHPMaxChangeTipOnce();
            attribute.Excute(text, isAdd);
        }

        return true;
    }

    public static bool UpdateFashionSkillInBattle(int fashionID, bool isAdd)
    {
        if (HeroAttribute is null || FashionRow(fashionID) is not { } row)
            return false;
        foreach (var skill in row.PlayerSkill ?? [])
            if (isAdd)
                Self!.AddSkill(skill.IntValue);
            else
                Self!.RemoveSkill(skill.IntValue);
        return true;
    }

    private static void ChangeHealth(int fashion, int level, bool add)
    {
        if (HeroAttribute is not { } attribute || FashionRow(fashion) is not { } row)
            return;
        foreach (var text in Attributes(row, level))
            if (IsHealth(text))
            {
                Self!.SetNotShowHPMaxChangeTipOnce();
                attribute.Excute(text, add);
            }
    }

    private static Fashion_fashion? FashionRow(int id) => LocalModelManager.Instance.Fashion_fashion.GetBeanById(id);

    private static string[] Attributes(Fashion_fashion row, int level)
    {
        foreach (var entry in row.BaseAttributes ?? [])
            if (entry.KeyInt == level)
                return Utils.ParseStringToString(entry.StrValue) ?? [];
        return [];
    }

    private static bool IsHealth(string text) => text.Split(' ')[0] is "HPMax" or "HPMax%";

    private static int LevelOf(int fashion)
    {
        foreach (var owned in LocalSave.Instance.RunData.FashionBox.FashionList.AsSpan())
            if (owned.Key == fashion)
                return owned.Value;
        return 0;
    }

    private static void RememberUse(int fashion)
    {
        if (Run is not { } run)
            return;
        if (!run.mUsedFashionIDList.Contains(fashion))
            run.mUsedFashionIDList.Add(fashion);
        run.Refresh();
    }
}
