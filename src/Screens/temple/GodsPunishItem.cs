using System.Numerics;
using Screens.Seasons;
using Screens.Shared;

namespace Screens.Temple;

/// <summary>One god of the realm. The player raises or lowers the god's mischief step by step.</summary>
public sealed partial class GodsPunishItem : Component
{
    private const int FlightEffect = 10008135, LandingEffect = 10008149;
    private const int EndlessType = 3, TwoValuesType = 4; // types of gods
    private const int NumberSize = 25, EndlessSize = 30, TextYBelowIcon = -17;
    private const float HoldSeconds = 0.2f, FlightSeconds = 0.5f, LandingSeconds = 0.1f, GlowSeconds = 0.5f;

    private static readonly Color red = new(1, 0, 0);

    [View] private Image Icon = null!, PunishIcon = null!;
    [View] private Label NameText = null!, SkillDesText = null!, NumText = null!, DesText = null!;
    [View] private ButtonCtrl AddButton = null!, ReduceButton = null!;

    private GodsPlaceUICtrl godsPlace = null!;
    private Skill_gods god = null!;
    private int currentPunish;

    /// <summary>The mischief that the god will have once the server has answered all requests.</summary>
    private int requestedStep;

    private static LanguageManager Texts => LanguageManager.Instance;

    private int Level => RunPrices.PunishmentLevel(Save.GetTableRowData("Skill_gods", god.ID), currentPunish);

    public void Init(GodsPlaceUICtrl window, Skill_gods god, int punish)
    {
        godsPlace = window;
        this.god = god;
        currentPunish = punish;
        requestedStep = punish;
        HoldRepeat.Bind(AddButton, HoldSeconds, AddPunish);
        HoldRepeat.Bind(ReduceButton, HoldSeconds, ReducePunish);
        SpriteManager.GetSkillIcon(Tables.Skill_skill.GetBeanById(god.SkillID)?.SkillIcon ?? god.SkillID, Icon);
        UpdateItem();
    }

    /// <summary>Asks the server for one step more. Returns false if the god has reached his last step.</summary>
    public bool AddPunish() => RequestStep(isAdded: true);

    /// <summary>Asks the server for one step less. Returns false if there is no step to take back.</summary>
    public bool ReducePunish() => RequestStep(isAdded: false);

    /// <summary>Shows the mischief that the server has set.</summary>
    public void UpdatePunish(int punish, bool playsEffect)
    {
        if (playsEffect && punish != currentPunish)
            Fly(toBar: punish > currentPunish);
        currentPunish = requestedStep = punish;
        WriteTexts();
    }

    public void UpdateItem()
    {
        NameText.Text = Texts.GetSkillName(god.SkillID);
        WriteTexts();
    }

    private void WriteTexts()
    {
        ShowNextStep();
        ShowSkill(Level);
    }

    /// <summary>Writes how much mischief the next step adds, and enables the buttons.</summary>
    private void ShowNextStep()
    {
        var isMaximum = currentPunish >= god.MaxGod;
        DesText.Text = isMaximum ? $"<color=#BCBCBC>{Text("最大")}</color>" : (god.Next(currentPunish, add: true) - currentPunish).ToString();
        PunishIcon.SceneObject.SetActive(!isMaximum);
        ((RectTransform)DesText.Transform).AnchoredPosition = new(0, isMaximum ? 0 : TextYBelowIcon);
        AddButton.SetEnable(!isMaximum);
        ReduceButton.SetEnable(currentPunish > 0);
    }

    /// <summary>Writes what the god does by now.</summary>
    /// <param name="level">The level of his skill; 0 while he does nothing.</param>
    private void ShowSkill(int level)
    {
        var skill = level > 0 ? Tables.Skill_skill.GetBeanById(god.SkillID) : null;
        var values = skill?.ArgsComText.GetValueOrDefault(level) ?? skill?.ArgsDescText.GetValueOrDefault(level);
        var value = values is [var first, ..] ? first : GodSkills.GetDefaultValue(god.GodType);
        NumText.Text = god.GodType == TwoValuesType ? level.ToString() : value;
        NumText.Color = values is null ? Color.White : red;
        NumText.FontSize = level == 0 && god.GodType == EndlessType ? EndlessSize : NumberSize;
        var secondValue = values is [_, var second, ..] ? second : $"{level}%";
        SkillDesText.Text = god.GodType == TwoValuesType
            ? Texts.GetSkillDesc(god.SkillID, value, secondValue)
            : Texts.GetSkillDesc(god.SkillID, value);
    }

    /// <summary>
    /// Asks the server for a step. Steps that are not answered yet are counted as well, so that a button that is held does not ask for more
    /// steps than there are.
    /// </summary>
    private bool RequestStep(bool isAdded)
    {
        var isAtEnd = isAdded ? requestedStep >= god.MaxGod : requestedStep <= 0;
        if (isAtEnd || godsPlace.GetPunish() is not { } dream)
            return false;
        requestedStep = god.Next(requestedStep, isAdded);
        Save.base_lg.Game_SkillGods(god.ID, isAdded, dream.ID);
        return true;
    }

    /// <summary>Lets a spark fly to the bar when mischief is added, or back when it is taken away. The bar changes when it lands.</summary>
    private void Fly(bool toBar)
    {
        var textNode = DesText.Transform;
        var bar = godsPlace.PunishAnchor;
        var from = toBar ? textNode : bar;
        var to = toBar ? bar : textNode;
        var spark = godsPlace.MakeSpark();
        var light = new EffectLoader();
        light.PlayUIEffect(FlightEffect, spark);
        Tweens.New().InRealTime().EndWith(this)
            .Change(FlightSeconds, progress => spark.Position = Vector3.Lerp(from.Position, to.Position, progress), Ease.Linear)
            .Call(() => light.PlayUIEffect(LandingEffect, spark)).Wait(LandingSeconds)
            .Call(() => godsPlace.UpdatePunish(toBar)).Wait(GlowSeconds)
            .Call(() => spark.SceneObject.Destroy());
    }
}
