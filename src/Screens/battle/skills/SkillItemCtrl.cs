using Game.Battle;
using Mvc.Patterns;

namespace Screens.Battle;

/// <summary>A skill on offer. The hero learns it when the player presses it.</summary>
public sealed partial class SkillItemCtrl : Component
{
    private const int Price = 200;
    private const float LearnSeconds = 0.6f;
    private const int WizardEffect = 10008039, LearnEffect = 10008016, MaskEffect = 10008158;
    private const int ShineEffect = 10008093, RareEffect = 10008094, BestEffect = 10008095;

    /// <summary>How wide the name can be: alone, beside the quality, and beside the level and the quality.</summary>
    private const float WidthAlone = 400, WidthBesideQuality = 340, WidthBesideLevel = 210;

    private static readonly Color plainColor = new(94 / 255f, 68 / 255f, 56 / 255f);

    /// <summary>The colours of names and qualities, by quality.</summary>
    internal static readonly string[] qualitycolor = ["005782", "A500D4", "D47409", "639600"];

    [View]
    private Label Skill_Name = null!, Skill_Des = null!, Skill_Level = null!,
        qualityText = null!, GoldText = null!, DescText = null!;
    [View] private Image SkillQualityBg = null!, SkillIcon = null!;
    [View] private ButtonCtrl Button_Click = null!, tipsBtn = null!;
    [View] private SceneObject ShadowImg = null!, GoldParent = null!;
    [View] private int index = 0;

    private readonly EffectLoader learnEffect = new(), maskEffect = new(), shineEffect = new(), qualityEffect = new();
    private Sequence? arrival;
    private Skill_skill? skillRow;
    private Color usualPriceColor;
    [IdOf("Skill_skill")] private int secondSkillID;
    [IdOf("Skill_skill")] private int skillID;
    private bool isLearned;

    /// <summary>
    /// Runs when the player wants to know more; gets the skill, the level that it would have, and the index of the cell.
    /// </summary>
    public Action<int, int, int>? opentips { get; set; }

    public Action? ShowCloseBtnCall { get; set; }

    /// <summary>Runs as soon as the player has chosen the skill.</summary>
    public Action<SkillItemCtrl>? Chosen { get; set; }

    public Action? LearnSkillCall { get; set; }

    private static LanguageManager Texts => LanguageManager.Instance;

    private static bool IsSeasonOffer => Facade.Instance.RetrieveProxy(SaiJiExtraSkillProxy.NAME) is not null;

    private static int Giver => GameLogic.Self?.NowSkillType ?? -1;

    /// <summary>The level that the hero has now; 0 for none.</summary>
    private int Level => GameLogic.Self?.GetLearnSkill().GetValueOrDefault(skillID) ?? 0;

    /// <param name="secondSkill">The second skill, which comes with the first; below 1 for none.</param>
    /// <param name="isRefresh">Whether the skill replaces another one that was on offer.</param>
    public void Init([IdOf("Skill_skill")] int id, [IdOf("Skill_skill")] int secondSkill, bool isRefresh)
    {
        isLearned = false;
        skillID = id;
        secondSkillID = secondSkill;
        if (id == 0)
        {
            Debug.LogWarning($"skillid:{id}");
            skillID = GameLogic.Self?.GetRandom9Skill(type: -1, quality: -1) ?? 0;
        }

        skillRow = Tables.Skill_skill.GetBeanById(skillID);
        ShowName(skillRow?.Quality ?? 0);
        tipsBtn.SceneObject.SetActive(Texts.ContainsTID("tips" + (skillRow?.SkillIcon ?? skillID)));
        SpriteManager.GetSkillIconByID(secondSkillID > 0 ? secondSkillID : skillID, SkillIcon);
        GoldParent.SetActive(Giver == SkillGiver.Wheel);
        GoldText.Text = Price.ToString();
        GoldText.Color = (int)Save.Purse.Offerings() < Price ? GoldTextCtrl.redColor : usualPriceColor;
        if (secondSkillID < 1)
            ShowOneSkill();
        else
            ShowBothSkills();
        FitName();
        PlayEffect(isRefresh);
    }

    /// <summary>Covers the skill, so that it cannot be learned, or uncovers it.</summary>
    public void SetShadowImg(bool isShown)
    {
        ShadowImg.SetActive(isShown);
        Button_Click.SetEnable(!isShown);
    }

    public void OnClose()
    {
        arrival?.Kill();
        foreach (var loader in (EffectLoader[])[learnEffect, maskEffect, shineEffect, qualityEffect])
            loader.StopLoad();
    }

    public void LearnSkill()
    {
        if (Giver != SkillGiver.Wheel)
            Save.IsCanLearnSkill = false;
        if (isLearned)
            return;
        isLearned = true;
        GoldText.Text = Text("已学会");
        Chosen?.Invoke(this);
        learnEffect.PlayUIEffect(Giver == SkillGiver.Wizard ? WizardEffect : LearnEffect, SkillIcon.Transform);
        // The cell may show another skill by then.
        var learnedSkill = skillID;
        var secondSkill = secondSkillID;
        var isSeason = IsSeasonOffer;
        Tweens.New().InRealTime().Wait(LearnSeconds).Call(() =>
        {
            LearnSkillCall?.Invoke();
            Save.base_lg.Game_GameSelectSkillID(learnedSkill, secondSkill);
            // Only now the season's god is done: a player who closes the game earlier gets the offer again.
            if (isSeason && Save.BattleIn?.SaiJiExtraGodList is { Count: > 0 } gods)
                gods.RemoveAt(0);
            GameLogic.Self?.DoLearnSkill(learnedSkill, secondSkill);
        });
    }

    protected override void Awake()
    {
        usualPriceColor = GoldText.Color;
        Button_Click.onClick = OnClick;
        tipsBtn.onClick = () => opentips?.Invoke(skillID, Level + 1, index);
        ShadowImg.SetActive(false);
    }

    /// <summary>Plays the effects of the cell once the window has opened. Better skills shine more.</summary>
    private void PlayEffect(bool isRefresh)
    {
        arrival?.Kill();
        var isAtOnce = WindowUI.IsWindowOpened(WindowID.WindowID_EventGodWish) || Giver is SkillGiver.SkillUpgrade or SkillGiver.Wizard;
        var delay = isRefresh ? 0.3f : 1.3f;
        arrival = Tweens.New().InRealTime().Wait(isAtOnce ? 0 : delay).Call(() =>
        {
            maskEffect.StopLoad();
            shineEffect.StopLoad();
            qualityEffect.StopLoad();
            if (ShadowImg.ActiveSelf)
                maskEffect.PlayUIEffect(MaskEffect, Transform);
            else if (skillRow is { Quality: 2 or 3 })
            {
                shineEffect.PlayUIEffect(ShineEffect, SkillIcon.Transform);
                qualityEffect.PlayUIEffect(skillRow.Quality == 2 ? RareEffect : BestEffect, SkillIcon.Transform);
            }
        });
    }

    private void OnClick()
    {
        if (!IsSeasonOffer)
            ShowCloseBtnCall?.Invoke();
        if (!Save.IsCanLearnSkill)
            return;
        if (!IsSeasonOffer && GodWishLearnSkillProxy.Arguments is { Callback: { } pay } wish)
        {
            wish.OnClickCall = LearnPaidSkill;
            wish.Skills = (skillID, secondSkillID);
            pay();
            return;
        }

        LearnSkill();
    }

    /// <summary>Learns a skill that was paid for. The run keeps it at once: the game may be closed before the hero has it.</summary>
    private void LearnPaidSkill()
    {
        Save.BattleIn?.Learn(skillID, Level + 1);
        LearnSkill();
    }

    private void ShowName(int quality)
    {
        var name = Texts.GetSkillName(skillID);
        if (secondSkillID > 0)
            name += " +\n" + Texts.GetSkillName(secondSkillID);
        var color = qualitycolor.ElementAtOrDefault(quality);
        Skill_Name.MaxLines = secondSkillID > 0 ? 2 : 1;
        Skill_Name.Color = plainColor;
        Skill_Name.Text = quality < 1 || color is null ? name : $"<color=#{color}>{name}</color>";
        qualityText.Text = quality < 1 || color is null ? "" : $"<color=#{color}>{Text("SkillQuality" + quality)}</color>";
        SpriteManager.GetUICommon($"quality00{quality + 1}", SkillQualityBg);
    }

    /// <summary>Gives the name the room that the other words of its line leave.</summary>
    private void FitName()
    {
        var width = qualityText.Text.Length > 0 ? WidthBesideQuality : WidthAlone;
        if (Skill_Level.SceneObject.ActiveSelf)
            width = WidthBesideLevel;
        Skill_Name.Rect.Size = Skill_Name.Rect.Size with { X = width };
    }

    private void ShowOneSkill()
    {
        var level = Level;
        Skill_Level.SceneObject.SetActive(level > 0);
        var (from, to) = Texts.IsNeedRightToLeft ? (level + 1, level) : (level, level + 1);
        Skill_Level.Text = $"{Text("LV.")}{from} - {Text("LV.")}{to}";
        Skill_Des.Text = Texts.GetSkillDesc(skillID, skillRow?.ArgsDescText.GetValueOrDefault(level + 1) ?? []);
        DescText.Text = "";
        if (!Texts.ContainsTID("技能详细" + (skillRow?.SkillIcon ?? skillID)))
            return;
        var currentText = FirstText(Math.Max(1, level));
        if (currentText.Length > 0 && HealingTexts.LoweredPercentage(skillID, currentText) is { } loweredText)
        {
            currentText = loweredText;
            Skill_Des.Text += HealingTexts.ReasonText();
        }

        var label = Texts.GetSkillComText(skillID);
        if (label.Length == 0)
            return;
        var nextText = level > 0 ? FirstText(level + 1) : "";
        DescText.Text = nextText.Length == 0
            ? Text("技能属性文字_0", label, Texts.GetLanguageText(currentText))
            : Text("技能属性文字_1", label, Texts.GetLanguageText(currentText), nextText);

        string FirstText(int skillLevel) => skillRow?.ArgsComText.GetValueOrDefault(skillLevel) is [var first, ..] ? first : "";
    }

    private void ShowBothSkills()
    {
        Skill_Level.SceneObject.SetActive(false);
        DescText.Text = "";
        var firstText = Texts.GetSkillContent(skillID);
        var secondText = Texts.GetSkillContent(secondSkillID);
        var extra = HealingTexts.PetBonusText(secondSkillID);
        if (Texts.IsNeedRightToLeft)
            Skill_Des.Text = string.Join('\n', extra.Length > 0 ? [firstText, secondText, extra] : [firstText, secondText]);
        else
            Skill_Des.Text = firstText + Text("之后", secondText) + extra;
    }
}
