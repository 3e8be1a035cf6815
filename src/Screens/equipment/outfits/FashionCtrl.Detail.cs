using Screens.Shared;

namespace Screens.Equipment;

/// <summary>Shows the chosen outfit on the hero, its skill, and the buttons for it.</summary>
public sealed partial class FashionCtrl
{
    /// <summary>The row of Config_config that lists the outfits with an explanation of their own.</summary>
    private const int ExplainedOutfitsRow = 9012;

    /// <summary>Without a skill, all that lies below it moves up by so much.</summary>
    private const float SkillHeight = 92;

    [View] private RectTransform BelowSkill = null!;
    [View] private Label NameText = null!, NameText2 = null!, ManBtnText = null!, WoManBtnText = null!, qualityText = null!;
    [View] private Button ManBtn = null!, WoManBtn = null!;
    [View]
    private SceneObject ManSelectObj = null!, WoManSelectObj = null!, LevelUpParent = null!,
        qualityTip = null!, SkillParent1 = null!, SkillParent2 = null!, BuffTipsObj1 = null!;
    [View] private Image SkillIcon1 = null!, SkillIcon2 = null!;
    [View] private Label SkillDesc1 = null!, SkillDesc2 = null!, BuffTipsTitle1 = null!, BuffTipsDesc1 = null!;
    [View] private ButtonCtrl BuffTipsBtn1 = null!, BuffTipsBtn2 = null!, BuffTipsCloseBtn1 = null!;

    private Sheet buffTipSheet = null!;

    /// <summary>Which of its bodies the chosen outfit shows.</summary>
    private int shownBody;

    /// <summary>The body in which the worn outfit is worn.</summary>
    private static int WornBody => Box.UseFasionParam == byte.MaxValue ? 0 : Box.UseFasionParam;

    /// <summary>Shows everything about the chosen outfit.</summary>
    public void InitFashionInfo()
    {
        if (SelectedOutfit is not { } row)
            return;
        NameText.Text = NameText2.Text = row.Name is { } name ? Text(name) : "";
        ShowBodies(row);
        ShowUnlockButton(row);
        LevelUpParent.SetActive(LevelOf(chosenID) > 0);
        LevelUpBtn.SceneObject.SetActive(LevelOf(chosenID) > 0);
        UpdateRedNode(LevelUpRed, LevelOf(chosenID) > 0 && (IsLevelUpEnough || CanPromote), RedNodeType.eWarning);
        InitBaseAttr1();
        ShowSkill();
        ShowHelperButton();
        InitQualityTip(row);
        FreePlaceOfWornOutfit();
        if (!FashionInfoParent.ActiveSelf && !FashionShangZhenParent.ActiveSelf)
            Dress(mHeroCtrl, row);
    }

    /// <summary>Shows the outfit in its other body.</summary>
    public void ChangeUseFasionParam(int body)
    {
        shownBody = body;
        InitFashionInfo();
    }

    /// <summary>The skills that an outfit gives.</summary>
    public static List<int> GetSkillList(int fashionID) =>
        [.. (Rows.GetBeanById(fashionID)?.PlayerSkill ?? []).Select(static entry => entry.IntValue).Distinct()];

    /// <summary>Whether the outfit has an explanation of its own.</summary>
    public bool IsNeedTipsID() => Tables.Config_config.GetValueList(ExplainedOutfitsRow).Contains(chosenID);

    /// <summary>Whether a skill gives a buff. Such a skill has an argument with "buffid:" and the number of the buff.</summary>
    public static bool IsSkillHaveBuff(int skillID, int buffID)
    {
        var argument = Tables.Skill_skill.GetBeanById(skillID)?.Args?.FirstOrDefault(static argument => argument.Contains("buffid"));
        return argument?.Split(':') is [_, var buff, ..] && buff == buffID.ToString();
    }

    private void InitDetail()
    {
        ManBtn.Click = () => ChangeUseFasionParam(0);
        WoManBtn.Click = () => ChangeUseFasionParam(1);
        BuffTipsBtn1.onClick = BuffTipsBtn2.onClick = ShowBuffTips;
        buffTipSheet = new(BuffTipsObj1, BuffTipsCloseBtn1);
        UnLockBtn.onClick = OnClickUnLock;
        ExtraBuyBtn.onClick = OnClickExtraBuy;
        LevelUpBtn.onClick = OnClickOpenInfoPanel;
        SetFightSlotBtn.onClick = ToggleHelper;
        SetFightSlotBtn.onDisabledClick = static () => TipsUIManager.Instance.ShowByTID("2阶未穿戴时装可上阵");
    }

    /// <summary>Shows how often the outfit was promoted, if it can be.</summary>
    private void InitQualityTip(Fashion_fashion row)
    {
        qualityTip.SetActive(HasStages(row));
        qualityText.Text = Math.Max(1, Save.Wardrobe.StageOf(chosenID)).ToString();
    }

    private void ShowBodies(Fashion_fashion row)
    {
        ManBtn.SceneObject.SetActive(row.CharID.Count > 1);
        WoManBtn.SceneObject.SetActive(row.CharID.Count > 1);
        ManSelectObj.SetActive(shownBody == 0);
        WoManSelectObj.SetActive(shownBody == 1);
    }

    private void Dress(CharUIHeroCtrl hero, Fashion_fashion row)
    {
        var characterID = row.CharID.ElementAtOrDefault(shownBody < row.CharID.Count ? shownBody : 0);
        if (Tables.Character_Char.GetBeanById(characterID) is not { } body)
        {
            hero.Show(false);
            return;
        }

        // Over his usual body he wears the clothes that he has found.
        var clothes = body.ModelID == Wardrobe.UsualModel ? Save.Wardrobe.OwnClothes : body.ModelID ?? "";
        if (hero.Shows(Save.Equipment().WeaponModel, clothes))
            return; // a change of gold or levels does not disturb him
        hero.InitWeapon(Save.Equipment().WeaponModel, Save.Equipment().WeaponKind);
        hero.InitCloth(clothes, wingID: -1, isOther: false);
        hero.Show(true);
    }

    /// <summary>Shows the skill on the main page, and on the page that raises the outfit.</summary>
    private void ShowSkill()
    {
        var skills = GetSkillList(chosenID);
        var skill = skills.FirstOrDefault();
        BelowSkill.OffsetMax = new(0, skill > 0 ? 0 : SkillHeight);
        var isExplained = skills.Count > 1 || IsNeedTipsID()
            || IsSkillHaveBuff(skill, Tables.Config_config.GetValue<int>(Tuning.ExplainedBuff));
        foreach (var (block, icon, words, tipsButton) in new[]
        {
            (SkillParent1, SkillIcon1, SkillDesc1, BuffTipsBtn1),
            (SkillParent2, SkillIcon2, SkillDesc2, BuffTipsBtn2),
        })
        {
            block.SetActive(skill > 0);
            if (skill <= 0)
                continue;
            SpriteManager.GetSkillIconByID(skill, icon);
            words.Text = LanguageManager.Instance.GetSkillDesc(skill,
                Tables.Skill_skill.GetBeanById(skill)?.ArgsDescText.GetValueOrDefault(1) ?? []);
            tipsButton.SceneObject.SetActive(isExplained);
        }
    }

    private void ShowBuffTips()
    {
        buffTipSheet.Open();
        if (GetSkillList(chosenID) is [_, var secondSkill, ..])
        {
            BuffTipsTitle1.Text = LanguageManager.Instance.GetSkillName(secondSkill);
            BuffTipsDesc1.Text = LanguageManager.Instance.GetSkillDesc(secondSkill);
        }
        else if (IsNeedTipsID())
        {
            BuffTipsTitle1.Text = Text($"时装_{chosenID}提示");
            BuffTipsDesc1.Text = Text($"时装_{chosenID}提示文字说明");
        }
        else
        {
            var buff = Tables.Config_config.GetValue<int>(Tuning.ExplainedBuff);
            BuffTipsTitle1.Text = Text($"Buff{buff}名称");
            BuffTipsDesc1.Text = Text($"Buff{buff}说明");
        }
    }
}
