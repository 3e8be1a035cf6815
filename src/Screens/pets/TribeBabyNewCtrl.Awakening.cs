/*
 * Runs the awakening sheet of the chosen pet, from the button that opens it to the request for the
 * next step. A pet has two counters, WakeLevel for levels and Wake2Level for breakthroughs, and
 * PetRules.NextWake tells which step comes next, with its costs and house level. ShowWakeSheet
 * draws the whole sheet from them, and ShowNextStep just the costs, the button and the attributes.
 * InitAwakening must run before the sheet is used, since it creates the sheet and the cells.
 * AskToWake only sends a request; OnWake redraws the list of pets and the open sheet once the pet
 * has changed.
 */
using Game.App;
using Qel.Util;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>Awakens a pet that has learned enough. Levels of the awakening make it stronger, and each breakthrough brings a gift.</summary>
public sealed partial class TribeBabyNewCtrl
{
    private const int PanelEffect = 10008351, LevelUpEffect = 10008344, GainEffect = 10008343;
    private const string GivenTextColor = "2F2D2D", PendingTextColor = "575553";
    private const string ActiveOwnerColor = "5BD921", InactiveOwnerColor = "ed2a20";
    private const string ValueColor = "FED64B", GainColor = "31E000";

    [View] private SceneObject WakeParent = null!, WakeAttrCopy = null!, WakeAttributes = null!, WakeCosts = null!, WakeMatStageObj = null!;
    [View] private ScrollView WakeStageAttrScroll = null!;
    [View] private EquipStarAttributeOne WakeStageLine = null!;
    [View] private Transform WakeEffectTran = null!, WakeLevelUpEffectTran = null!;
    [View] private Image WakeBabyIocn = null!;
    [View] private Label PetWakeBtnText = null!, WakeTitleText = null!, WakeStageAttrTitleText = null!, WakeNameText = null!,
        WakeLevelTitle = null!, WakeStageTitle = null!, WakeMatTitleText = null!, WakeMatStageLevel = null!,
        WakeNeedBuildText = null!, WakeLevelUpBtnText = null!;
    [View] private ProgressTextCtrl WakeLevelProgress = null!, WakeStageProgress = null!;
    [View] private ButtonCtrl PetWakeBtn = null!, WakeCloseBtn = null!, WakeMaskBtn = null!, WakeLevelUpBtn = null!;
    [View] private RedNodeCtrl PetWakeBtnRed = null!;

    private readonly EffectLoader wakeLight = new(), wakeLevelLight = new(), wakeAttributeLight = new();
    /// <summary>
    /// Copies are kept and hidden rather than destroyed, so the list only grows, up to the longest
    /// set of attributes shown.
    /// </summary>
    private readonly List<SceneObject> attributeLines = [];
    private Sheet wakingSheet = null!;
    private CopiedCells<EquipStarAttributeOne> giftLines = null!;
    private PropCells costCells = null!;

    /// <summary>An attribute that grows with each level of the awakening.</summary>
    private sealed record WakeAttribute(string Name, string Sign, string PerLevel);

    /// <summary>
    /// Null when the awakening is switched off in the configuration, or when the chosen pet has no
    /// row in the table. Callers must check it before they go on.
    /// </summary>
    private Character_BabyWake? WakeRow =>
        GameConfig.GetValue<int>(Tuning.HasPetAwakening) == 1 ? Tables.Character_BabyWake.GetBeanById(Row?.WakeID ?? -1) : null;

    /// <summary>Shows the awakening, or what is still missing for it.</summary>
    public void OpenPetWakeParent()
    {
        if (WakeRow is not { } wake || !IsMine)
            return;
        if (PetRules.MayAwake(Pet, wake, HouseLevel))
        {
            wakingSheet.Open();
            wakeLight.PlayUIEffect(PanelEffect, WakeEffectTran);
            ShowWakeSheet(wake, newGift: -1);
            return;
        }

        var missing = new List<string>();
        if (HouseLevel < PetRules.HouseLevelFor(wake, stage: 0))
            missing.Add(Text("兽栏升至%s1级", PetRules.HouseLevelFor(wake, stage: 0)));
        if (Pet.Star < wake.NeedTalentLevel)
            missing.Add(Text("宠物能力升至%s1阶", wake.NeedTalentLevel));
        if (Pet.Up2Level < wake.Talent2Level)
            missing.Add(Text("激活宠物天赋2"));
        WindowUI.Ask(new()
        {
            title = Text("觉醒开启条件"),
            content = string.Join('\n', [Text("觉醒说明"), .. missing]),
            isShowCanel = false,
        });
    }

    private void InitAwakening()
    {
        wakingSheet = AddSheet(WakeParent, WakeCloseBtn, () =>
        {
            // The next pet begins without what has just happened to this one.
            wakeLevelLight.StopLoad();
            wakeAttributeLight.StopLoad();
            foreach (var gift in giftLines.Shown)
                gift.DestroyEffect();
        });
        giftLines = new(WakeStageLine);
        costCells = new(WakeCosts);
        PetWakeBtn.onClick = OpenPetWakeParent;
        WakeMaskBtn.onClick = wakingSheet.Close;
        WakeLevelUpBtn.onClick = AskToWake;
    }

    private void ShowWakeButton(Character_Baby? row)
    {
        // The button appears once the house allows the first stage, even if the pet has not
        // learned enough; its text is then red, and a press lists what is missing.
        var isShown = IsMine && WakeRow is { } wake && HouseLevel >= PetRules.HouseLevelFor(wake, stage: 0);
        PetWakeBtn.SceneObject.SetActive(isShown);
        PetAttrBtn.SceneObject.SetActive(isShown);
        // isShown is tested first: it is true only if WakeRow exists, which the ! behind it relies
        // on.
        PetWakeBtnText.Color = isShown && PetRules.HasLearntToAwake(Pet, WakeRow!) ? Color.White : GoldTextCtrl.redColor;
        UpdateRedNode(PetWakeBtnRed, isShown && Save.PetCare.CanAwake(chosenPetID, isOtherPlayer: false), RedNodeType.eWarning);
        // The sheet follows the chosen pet while it is open, and closes when there is no row to
        // show.
        if (!wakingSheet.IsOpen)
            return;
        if (row is null)
            wakingSheet.Close();
        else if (WakeRow is { } shownWake)
            ShowNextStep(shownWake);
    }

    /// <summary>Called when the pet has awoken further.</summary>
    private void OnWake(bool isBreak)
    {
        // Comes before the check, as the list of pets must show the new state even when the sheet
        // is closed.
        InitBabyList();
        if (!wakingSheet.IsOpen || WakeRow is not { } wake)
            return;
        var firstGift = Pet.WakeLevel == 1 ? 0 : -1; // the first level brings the gifts that need no breakthrough
        // After a breakthrough, Wake2Level already holds the new number, so it names the gift to
        // present.
        ShowWakeSheet(wake, isBreak ? Pet.Wake2Level : firstGift);
        if (isBreak)
            return;
        wakeLevelLight.PlayUIEffect(LevelUpEffect, WakeBabyIocn.Transform);
        wakeAttributeLight.PlayUIEffect(GainEffect, WakeLevelUpEffectTran);
    }

    /// <param name="newGift">The breakthrough whose gift has just come; -1 for none.</param>
    private void ShowWakeSheet(Character_BabyWake wake, int newGift)
    {
        SpriteManager.GetEquip(Row!.BigBabyIcon ?? "", WakeBabyIocn);
        WakeNameText.Text = Text(Row.Name!);
        WakeLevelProgress.max = wake.WakeMaxLevel;
        WakeLevelProgress.current = Pet.WakeLevel;
        WakeStageProgress.max = PetRules.GetWakeMaxStage(wake);
        WakeStageProgress.current = PetRules.GetBabyWakeStageNum(wake, Pet.Wake2Level);
        ShowGifts(wake, newGift);
        ShowNextStep(wake);
    }

    private void ShowGifts(Character_BabyWake wake, int newGift)
    {
        var gifts = GiftsOf(wake);
        // Finds the first gift of that breakthrough: for gifts at 0, 0, 2 and 4, newGift 2 gives
        // index 2. The test for 0 and above keeps -1, for none, from matching.
        var newIndex = gifts.FindIndex(gift => newGift >= 0 && gift.Break == newGift);
        giftLines.Show([.. gifts.Index()], (line, entry) =>
        {
            var gift = entry.Item;
            // WakeLevel is tested too, because gifts at breakthrough 0 would otherwise count as
            // given to a pet that has not awoken yet.
            var isGiven = Pet.WakeLevel >= 1 && Pet.Wake2Level >= gift.Break;
            var stage = PetRules.GetBabyWakeStageNum(wake, gift.Break);
            line.SetText(AttributeTexts.GetStringColor(gift.Words, isGiven ? GivenTextColor : PendingTextColor));
            line.SetStageLevel(stage, !isGiven);
            line.SetLockObjShow2(!isGiven, gift.Break > 0 ? Text("突破%s1阶", stage) : Text("觉醒解锁"));
            var owner = AttributeTexts.GetStringColor(gift.Owner, isGiven ? ActiveOwnerColor : InactiveOwnerColor);
            line.SetAllObjShow2(gift.Owner.Length > 0 ? owner : "");
            line.PlayBabyWakeStageUp(isGiven && entry.Index == newIndex);
        });
        // Scrolls to the new gift.
        if (newIndex >= 0)
            WakeStageAttrScroll.ScrollToRow(newIndex, gifts.Count);
    }

    /// <summary>The gifts of the awakening: after which breakthrough each comes, what it does, and whom it strengthens.</summary>
    private List<(int Break, string Words, string Owner)> GiftsOf(Character_BabyWake wake)
    {
        var skills = from gift in wake.SkillSet ?? []
                     where Tables.Skill_skill.GetBeanById(gift.IntValue) is not null
                     select (Break: gift.KeyInt, Words: SkillText(gift.IntValue), Owner: "");
        var attributes = from gift in wake.BaseAttributes ?? []
                         from text in Utils.ParseStringToString(gift.StrValue) ?? []
                         select (Break: gift.KeyInt, Words: AttributeText(text), Owner: OwnerText(text));
        List<(int Break, string Words, string Owner)> gifts = [.. skills, .. attributes];
        // Mixes skills and attributes by breakthrough, so the list reads in the order in which
        // they are given. List.Sort does not promise an order among equals.
        gifts.Sort(static (first, second) => first.Break.CompareTo(second.Break));
        return gifts;
    }

    private static string SkillText(int skillID) =>
        LanguageManager.Instance.GetSkillDesc(skillID, Tables.Skill_skill.GetBeanById(skillID)?.ArgsDescText.Values.FirstOrDefault() ?? []);

    /// <summary>Describes an attribute, without the prefix "pet:" or "allpet:", which says whom it strengthens.</summary>
    private static string AttributeText(string text)
    {
        // Without a colon IndexOf gives -1, so the slice starts at 0 and keeps the whole text;
        // with "pet:" it starts at 4.
        if (Goods_goods.GetGoodData(text[(text.IndexOf(':') + 1)..]) is not { } data)
            return "";
        var attribute = Goods_goods.GetGoodShowData(data);
        return AttributeTexts.Join(attribute.goodType + ": ", attribute.symbol + attribute.value);
    }

    /// <summary>
    /// Only a text with exactly one colon fits the first two cases; everything else, with no prefix
    /// or an unknown one, is labelled as a bonus for the main character.
    /// </summary>
    private string OwnerText(string text) => text.Split(':') switch
    {
        ["allpet", _] => Text("所有宠物"),
        ["pet", _] => Text("%s1加成", Text(Row!.Name!)),
        _ => Text("主角加成"),
    };

    private void ShowNextStep(Character_BabyWake wake)
    {
        // Null when nothing is left to awaken. The comparison below is then false, so the sheet
        // shows no costs, no gain and a disabled button.
        var step = PetRules.NextWake(Pet, wake);
        var isBreak = step?.Breakthrough > 0;
        var isFirst = Pet.WakeLevel == 0;
        var (button, title) = StepTexts(isBreak, isFirst);
        WakeLevelUpBtnText.Text = Text(step is null ? "已满级" : button);
        WakeMatTitleText.Text = step is null ? "" : Text(title);
        WakeMatStageObj.SetActive(isBreak || isFirst);
        WakeMatStageLevel.Text = isBreak ? $"{PetRules.GetBabyWakeStageNum(wake, step!.Breakthrough)}" : "";
        // Appears only while the house is too low, which also disables the button below even if
        // the costs are covered.
        WakeNeedBuildText.Text = step is not null && HouseLevel < step.HouseLevel ? Text("需求兽栏等级", HouseLevel, step.HouseLevel) : "";
        costCells.Show(step?.Costs ?? [], showOwned: true);
        WakeLevelUpBtn.SetEnable(step is not null && HouseLevel >= step.HouseLevel && Purchase.CanPay(step.Costs), step?.Costs ?? []);
        // A breakthrough adds no level, so the attributes, which grow with WakeLevel, gain nothing
        // from it.
        ShowWakeAttributes(wake, showsGain: step is not null && !isBreak);
    }

    /// <summary>The text ids for the next step: on the button, and over its costs.</summary>
    private static (string Button, string Title) StepTexts(bool isBreak, bool isFirst)
    {
        // Tested before isFirst, so that a breakthrough keeps its own texts even at level 0.
        if (isBreak)
            return ("突破", "突破条件");
        return isFirst ? ("解锁", "解锁条件") : ("升级", "升级条件");
    }

    /// <summary>Writes what the levels give so far, and what the next one adds.</summary>
    private void ShowWakeAttributes(Character_BabyWake wake, bool showsGain)
    {
        var attributes = AttributesOf(wake);
        // Makes only the copies that are missing: with 2 lines and 5 attributes it adds 3. Lines
        // beyond the count are hidden below, as when the next pet has fewer.
        while (attributeLines.Count < attributes.Count)
            attributeLines.Add(WakeAttrCopy.Copy(WakeAttributes));
        foreach (var (index, line) in attributeLines.Index())
        {
            line.SetActive(index < attributes.Count);
            if (index < attributes.Count)
                WriteAttribute(line, attributes[index], showsGain);
        }
    }

    private static List<WakeAttribute> AttributesOf(Character_BabyWake wake)
    {
        List<WakeAttribute> attributes = [];
        // An entry reads as name, sign and amount per level, separated by spaces once its brackets
        // are gone; entries with fewer than three words are skipped.
        foreach (var entry in wake.WakeLevelAttrSet ?? [])
            if (Utils.RemoveStringBracket(entry.StrValue ?? "").Split(' ') is [var name, var sign, var perLevel, ..])
                attributes.Add(new(name, sign, perLevel));
        return attributes;
    }

    private void WriteAttribute(SceneObject line, WakeAttribute attribute, bool showsGain)
    {
        // The total so far is the amount per level times WakeLevel: 1.5 at level 4 gives 6. At
        // level 0 the sum is 0, while the gain can still show what the first level adds.
        var sum = ValueHelper.ConvertToString(ValueHelper.ConvertFloatParse(attribute.PerLevel) * Pet.WakeLevel);
        if (Goods_goods.GetGoodData($"{attribute.Name} {attribute.Sign} {sum}") is not { } data)
            return;
        var shownAttribute = Goods_goods.GetGoodShowData(data);
        var value = AttributeTexts.GetStringColor(shownAttribute.symbol + shownAttribute.value, ValueColor);
        var unit = attribute.Name.Contains('%') ? "%" : "";
        var gain = showsGain ? AttributeTexts.GetStringColor($"(+{attribute.PerLevel}{unit})", GainColor) : "";
        line.FindDeep("Text")!.GetComponent<Label>()!.Text = AttributeTexts.Labelled(shownAttribute.goodType, value + gain);
    }

    private void AskToWake()
    {
        // Kept now, because the callback may run after another pet has been chosen; the request
        // must go to the pet whose costs were checked.
        var pet = chosenPetID;
        if (WakeRow is not { } wake || PetRules.NextWake(Pet, wake) is not { } step || HouseLevel < step.HouseLevel)
            return;
        Purchase.RunWhenCovered(step.Costs, () =>
        {
            if (step.Breakthrough > 0)
                Save.base_lg.Baby_OptionWakeUp2Level(pet);
            else
                Save.base_lg.Baby_OptionWakeUpLevel(pet);
        });
    }
}
