/*
 * Runs the page on which the chosen outfit is raised or promoted, with one tab for each.
 * InitLevels wires the controls; after that, opening the page, switching tabs and hearing of a
 * raise or promotion lead to ShowOpenTab, which redraws from the saved data. The two tabs share
 * the gain rows, the cost cells and the main button, so each has to set them afresh. A click on
 * the main button changes nothing on the page itself, and playsEffect tells a redraw after a
 * success from a plain one.
 */
using Game.Battle;
using Screens.Shared;
using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>The page that raises an outfit by levels, or promotes it once. It lists what each level unlocks.</summary>
public sealed partial class FashionCtrl
{
    private const int LevelUpEffectId = 10008166;

    private static readonly Color unpromotedColor = new(0.56f, 0.5f, 0.46f), promotedColor = new(0.867f, 0.37f, 0.074f);

    [View] private ButtonCtrl LevelUpBtn = null!, LevelUpBtn2 = null!, mInfoCloseBtn = null!;
    [View]
    private Label LevelUpText = null!, LevelUpText2 = null!, levelUpText = null!,
        qualityUpText = null!, unlockTipText = null!, unlockAttrText = null!, slotAttrDescText = null!;
    [View] private RedNodeCtrl LevelUpRed = null!, LevelUpRed2 = null!, levelUpTapRed = null!, qualityUpRed = null!;
    [View] private Toggle levelUpToggle = null!, qualityUpToggle = null!;
    [View] private SceneObject InfoAttrItemTran = null!, CostMatTran = null!;

    private readonly EffectLoader levelUpEffect = new();

    /// <summary>The levels of outfits whose gains were already shown as unlocked.</summary>
    private readonly HashSet<(int Fashion, int Level)> shownUnlocks = [];

    /// <summary>
    /// Both tabs fill these rows. They stay null until the resource has been created, so the tabs
    /// reach them with "?." and leave out the gains before that.
    /// </summary>
    private CopiedCells<EquipStarAttributeOne>? gainRows;
    private PropCells costs = null!;

    /// <summary>Whether the player can raise the chosen outfit now.</summary>
    private bool IsLevelUpEnough
    {
        get
        {
            var level = LevelOf(chosenID);
            // Level 0 means not owned, and such an outfit cannot be raised whatever the player
            // has.
            return level > 0 && SelectedOutfit is { } row && Save.Wardrobe.CanRaise(row.LevelUpConsume, level, Save.GetLevel());
        }
    }

    private bool IsPromoted => Save.Wardrobe.StageOf(chosenID) > 0;

    private bool CanPromote => SelectedOutfit is { } row && !IsPromoted && Save.Wardrobe.CanPromote(row.ComsumeLevelUp);

    /// <summary>
    /// Costs are filed under the level that the outfit has now: at level 3, entry 3 is the price of
    /// level 4. No entry gives an empty list, which the level tab takes as the highest level
    /// reached.
    /// </summary>
    private List<LocalSave.RewardData> LevelCosts => SelectedOutfit?.LevelUpConsume.GetValueOrDefault(LevelOf(chosenID)) ?? [];

    public void OnClickOpenInfoPanel()
    {
        if (SelectedOutfit is not { } row || LevelOf(chosenID) == 0)
            return;
        ShowPage(FashionInfoParent);
        mHeroCtrl.Show(false);
        Dress(mHeroCtrl2, row);
        // The promotion tab may still be open from another outfit. With a single stage both tabs
        // are hidden below, so the player could not switch back by hand.
        if (!HasStages(row))
            levelUpToggle.IsOn = true;
        // A single tab would only repeat the name of the button.
        foreach (var tab in (Toggle[])[levelUpToggle, qualityUpToggle])
            tab.SceneObject.SetActive(HasStages(row));
        ShowOpenTab(playsEffect: false);
    }

    /// <summary>Called when an outfit was raised, or when the player's currencies have changed.</summary>
    public void OnUpdateLevelUpInfo(bool playsEffect)
    {
        // The list of outfits is refreshed even when the page is closed; the rest concerns the
        // open page only.
        InitFashionList(playsEffect: false);
        if (!FashionInfoParent.ActiveSelf)
            return;
        ShowOpenTab(playsEffect);
        if (playsEffect)
            levelUpEffect.PlayUIEffect(LevelUpEffectId, LevelProgress2.Transform);
    }

    public void On_FashionQualityUp()
    {
        InitFashionList(playsEffect: false);
        // Comes before the test of the page, so the changed attributes are announced even when it
        // is closed.
        GameLogic.AttributeChangeTips();
        if (!FashionInfoParent.ActiveSelf)
            return;
        ShowOpenTab(playsEffect: true);
        SoundManager.Instance?.PlayUI(Sounds.Promotion);
        PlaySlotAttrDescAni();
    }

    public void PlaySlotAttrDescAni()
    {
        // The parent is scaled, so whatever else lies in that line grows with the label. While
        // progress runs from 0 to 1, the first step takes it from 1 to 1.2 and the second back to
        // 1, so the line ends at its usual size.
        var line = slotAttrDescText.Transform.Parent!;
        mSequencePool.Get()
            .Change(0.2f, progress => line.LocalScale = new(1 + 0.2f * progress))
            .Change(0.15f, progress => line.LocalScale = new(1.2f - 0.2f * progress));
    }

    private void InitLevels()
    {
        mInfoCloseBtn.onClick = CloseSlotParentBtn.onClick = ShowMain;
        LevelUpBtn2.onClick = PromoteOrRaise;
        costs = new(CostMatTran);
        InitAttributeRows();
        foreach (var toggle in (Toggle[])[levelUpToggle, qualityUpToggle])
            ToggleAddOnValueChange(toggle, isOn =>
            {
                // Switching tabs also turns the other toggle off; testing isOn ignores that second
                // event, so the page is drawn once. A change while the page is closed is left to
                // OnClickOpenInfoPanel.
                if (isOn && FashionInfoParent.ActiveSelf)
                    ShowOpenTab(playsEffect: false);
            });
        UIResourceCreator.Instance.Get("UIPanel/MainUI/Fashion/FashionInfoAttributeOne",
            InfoAttrItemTran.Transform, (EquipStarAttributeOne? row) => gainRows = row is null ? null : new(row));
    }

    /// <summary>Shows the open tab.</summary>
    private void ShowOpenTab(bool playsEffect)
    {
        if (SelectedOutfit is not { } row)
            return;
        // The attributes above the tabs are written for both, but their effect belongs to a raise
        // in level, so it is held back on the promotion tab.
        InitBaseAttr2(playsEffect && levelUpToggle.IsOn);
        slotAttrDescText.Transform.Parent!.SceneObject.SetActive(qualityUpToggle.IsOn);
        unlockTipText.Text = Text(qualityUpToggle.IsOn ? "升阶条件" : "升级材料");
        unlockAttrText.Text = Text(qualityUpToggle.IsOn ? "升阶属性" : "解锁属性");
        if (qualityUpToggle.IsOn)
            ShowPromotionTab(row, playsEffect);
        else
            ShowLevelTab(row, playsEffect);
        // Both tabs carry their own mark whichever is open, so the player sees what waits behind
        // the other one. The mark on the button follows the open tab.
        UpdateRedNode(levelUpTapRed, IsLevelUpEnough, RedNodeType.eWarning);
        UpdateRedNode(qualityUpRed, CanPromote, RedNodeType.eWarning);
        UpdateRedNode(LevelUpRed2, qualityUpToggle.IsOn ? CanPromote : IsLevelUpEnough, RedNodeType.eWarning);
    }

    /// <summary>Whether an outfit can ever be promoted: some have only one stage.</summary>
    private static bool HasStages(Fashion_fashion row) => row.QualityLevel != 1;

    private void ShowCosts(List<LocalSave.RewardData> price)
    {
        // With nothing to pay, at the last level or after the promotion, the heading would stand
        // over an empty space.
        unlockTipText.SceneObject.SetActive(price.Count > 0);
        costs.Show(price, showOwned: true);
    }

    private void ShowLevelTab(Fashion_fashion row, bool playsEffect)
    {
        ShowLevelGains(row, playsEffect);
        ShowCosts(LevelCosts);
        ShowLevelButton(row);
    }

    private void ShowLevelGains(Fashion_fashion row, bool playsEffect)
    {
        var level = LevelOf(row.ID);
        // Flattens the gains by level into one line per gain. Entries 5: a, b and 10: c become (5,
        // a), (5, b), (10, c); at level 5 the first two are unlocked and c is locked.
        var gains = Rows.GetLevelUpLockAttrDict(row.ID)
            .SelectMany(static entry => entry.Value.Select(gain => (Level: entry.Key, Gain: gain)));
        gainRows?.Show([.. gains], (cell, line) =>
        {
            var isLocked = level < line.Level;
            Write(cell, line.Gain, isLocked);
            cell.SetLockObjShow(isLocked, line.Level);
            cell.SetAllObjShow(line.Gain.IsAll, isLocked);
            // Add is true only the first time a pair is seen. It runs before playsEffect is
            // tested, so a plain redraw already records the levels that are unlocked, and a later
            // raise does not play the effect for them again.
            var isFirstShown = !isLocked && shownUnlocks.Add((row.ID, line.Level));
            cell.FashionAttrUnLockEffect(isFirstShown && playsEffect);
        });
    }

    private void ShowLevelButton(Fashion_fashion row)
    {
        var level = LevelOf(row.ID);
        // An outfit cannot rise above the hero's level. With both at level 7, the button asks for
        // hero level 8.
        var waitsForHero = level >= Save.GetLevel();
        LevelUpText2.Text = waitsForHero ? Text("主角等级%s1", level + 1) : Text("升级");
        // Must come after the line above, as the highest level takes precedence over waiting for
        // the hero.
        if (LevelCosts.Count == 0)
            LevelUpText2.Text = Text("已满级");
        LevelUpBtn2.SetEnable(LevelCosts.Count > 0 && !waitsForHero && Purchase.CanPay(LevelCosts), LevelCosts);
    }

    private void ShowPromotionTab(Fashion_fashion row, bool playsEffect)
    {
        // The one promotion has its price under key 0. A promoted outfit gets an empty price,
        // which hides the costs and makes the button say that the last stage is reached.
        var price = IsPromoted ? [] : row.ComsumeLevelUp.GetValueOrDefault(0, []);
        ShowPromotionGains(row, playsEffect);
        ShowCosts(price);
        ShowPromotionButton(price);
    }

    /// <summary>
    /// The stages are not kept as keys, since IsPromoted alone locks or unlocks all the rows
    /// together. Nothing is remembered here as on the level tab: the effect plays on each row
    /// whenever playsEffect is set.
    /// </summary>
    private void ShowPromotionGains(Fashion_fashion row, bool playsEffect) =>
        gainRows?.Show([.. Rows.GetStageUpLockAttrDict(row.ID).Values.SelectMany(static gains => gains)], (cell, gain) =>
        {
            Write(cell, gain, !IsPromoted);
            cell.SetLockObjShow2(!IsPromoted, condition: "");
            cell.SetAllObjShow(isShown: true, !IsPromoted);
            cell.FashionAttrUnLockEffect(playsEffect);
        });

    private void ShowPromotionButton(List<LocalSave.RewardData> price)
    {
        LevelUpText2.Text = Text(price.Count == 0 ? "已满阶" : "升阶");
        LevelUpBtn2.SetEnable(CanPromote, price);
        slotAttrDescText.Color = IsPromoted ? promotedColor : unpromotedColor;
    }

    /// <summary>
    /// Shared by both tabs. The lock changes the colour of the value only; the name keeps the
    /// colour of its attribute.
    /// </summary>
    private static void Write(EquipStarAttributeOne cell, Fashion_fashion.LockAttrClass gain, bool isLocked)
    {
        var attribute = GetGoodShowData(gain.goodData);
        var name = AttributeTexts.GetAttributeBaseEx(AttributeTexts.Join(attribute.goodType, ": "), attribute.goodDataType);
        var value = AttributeTexts.GetStringColor(AttributeTexts.Join(attribute.symbol, attribute.value),
            isLocked ? InfoLockedColor : InfoValueColor);
        cell.SetText(AttributeTexts.Join(name, value));
        cell.SetIcon(attribute.goodDataType);
    }

    /// <summary>
    /// One button serves both tabs, so the open tab decides at the moment of the click.
    /// </summary>
    private void PromoteOrRaise()
    {
        if (qualityUpToggle.IsOn)
            Promote();
        else
            RaiseLevel();
    }

    private void Promote() => Save.base_lg.Fashion_QualityLevelUp(chosenID);

    private void RaiseLevel()
    {
        // The hero's level is tested before the costs, so nobody is led to gather materials for a
        // level still out of reach. Without costs the outfit is at its highest level and the click
        // does nothing. Otherwise the request is passed along as the action to run once the costs
        // are covered.
        if (LevelCosts.Count > 0 && LevelOf(chosenID) >= Save.GetLevel())
            TipsUIManager.Instance.ShowByTID("主角等级不足，请先升级");
        else if (LevelCosts.Count > 0)
            Purchase.RunWhenCovered(LevelCosts, () => Save.base_lg.Fashion_LevelUp(chosenID));
    }
}
