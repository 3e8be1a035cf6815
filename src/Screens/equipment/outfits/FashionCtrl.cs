using System.Numerics;
using ClientLogic.Data;
using Game.Battle;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Equipment;

/// <summary>
/// The panel for outfits, which change how the hero looks and make him stronger. The main page lists them and shows the chosen one on
/// the hero. A second page raises and promotes it, and a third one is for outfits that help without being worn.
/// </summary>
public sealed partial class FashionCtrl : TribeBaseCtrl
{
    private const int PanelEffect = 10008312, UnLockEffect = 10008142;

    [View] private SceneObject mAllParent = null!, FashionInfoParent = null!, FashionShangZhenParent = null!;
    [View] private RectTransform FashionItemTran = null!, fashionModelCtrl = null!;
    [View] private CharUIHeroCtrl mHeroCtrl = null!, mHeroCtrl2 = null!, FightSlotHeroCtrl = null!;
    [View]
    private Label InfoText = null!, AttrTitleText = null!, FashionDesc = null!,
        InfoTitleText = null!, FashionLevelTitle = null!, WornTitleText = null!, slotLeftTipText = null!;

    private readonly EffectLoader panelEffect = new(), unLockEffect = new();
    private readonly Welcome welcome = new();
    private readonly Dictionary<int, FashionItemOne> cells = [];
    private int chosenID = -1;

    /// <summary>Called with whether a swipe may turn the home screen's page, which is so only on the main page of this panel.</summary>
    public Action<bool>? OpenInfoCall { get; set; }

    private static DPlayerGameFashion Box => Save.RunData.FashionBox;

    private static Fashion_fashionModel Rows => Tables.Fashion_fashion;

    private Fashion_fashion? SelectedOutfit => Rows.GetBeanById(chosenID);

    private bool IsWorn => chosenID == Box.UseFashionID;

    /// <summary>The level of an outfit; 0 for one that the player does not have.</summary>
    public static int LevelOf(int fashionID) => Box.FashionList.ToArray().FirstOrDefault(owned => owned.Key == fashionID)?.Value ?? 0;

    /// <summary>Lists all outfits that the player can get, and shows the chosen one. At first that is the worn one.</summary>
    /// <param name="playsEffect">Whether the player has just got an outfit.</param>
    public void InitFashionList(bool playsEffect)
    {
        List<Fashion_fashion> listed =
        [
            .. Rows.GetAllBeans().Where(static row => row.IsOpen == 1 || LevelOf(row.ID) > 0).OrderBy(static row => row.Sort),
        ];
        if (chosenID < 1 && listed.Count > 0)
        {
            chosenID = Box.UseFashionID >= 1 ? Box.UseFashionID : listed[0].ID;
            shownBody = IsWorn ? WornBody : 0;
        }

        foreach (var row in listed)
            if (cells.TryGetValue(row.ID, out var cell))
                FillCell(cell, row.ID);
            else
                UIResourceCreator.Instance.Get("UIPanel/MainUI/Fashion/FashionItemOne", FashionItemTran, (FashionItemOne? newCell) =>
                {
                    if (newCell is not null && cells.TryAdd(row.ID, newCell))
                        FillCell(newCell, row.ID);
                });
        InitFashionInfo();
        unLockEffect.Show(playsEffect, UnLockEffect, mHeroCtrl.Transform.Parent);
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case NotifyConst.Fashion_Buy_OnCall:
                InitFashionList(playsEffect: true);
                if (notification.Body is int outfit && Rows.GetBeanById(outfit)?.Name is { } name)
                    welcome.Show(mHeroCtrl.Transform.Parent!, Text("新外观", Text(name)));
                break;
            case NotifyConst.Fashion_Use_OnCall:
                CleanPlanWearFashion();
                InitFashionList(playsEffect: false);
                break;
            case NotifyConst.Fashion_LevelUp_OnCall:
                OnUpdateLevelUpInfo(playsEffect: true);
                break;
            case NotifyConst.CurrencyNum_Change_OnCall when notification.Body is Currency.Gold or Currency.Diamonds:
            case NotifyConst.Tribe_RedNode_Update_OnCall: // follows what else outfits cost, and the hero's level
                OnUpdateLevelUpInfo(playsEffect: false);
                break;
            case NotifyConst.On_FashionQualityUp:
                On_FashionQualityUp();
                break;
            case NotifyConst.On_FashionSlotUnlock when notification.Body is int slot:
                On_FashionSlotUnlock(slot);
                break;
            case NotifyConst.On_FashionSlotSelect when notification.Body is int slot:
                On_FashionSlotSelect(slot, notification.SkillLevel);
                break;
        }
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        foreach (var (label, id) in new[]
        {
            (LevelUpText, "强化"), (levelUpText, "升级"), (qualityUpText, "升阶"),
            (ManBtnText, "男"), (WoManBtnText, "女"), (ExtraBuyBtnText, "购买"),
            (FashionNameText, "时装上阵"), (slotDescText, "时装上阵描述"), (slotInfoText, "2阶未穿戴时装可上阵"),
            (slotAttrDescText, "可上阵，无需穿戴也可使用时装技能"),
            (InfoText, "信息"), (AttrTitleText, "时装属性"), (FashionDesc, "选中要穿戴的时装"),
            (InfoTitleText, "时装信息"), (FashionLevelTitle, "时装等级"), (WornTitleText, "时装属性"), (slotLeftTipText, "穿戴时装"),
        })
            label.Text = Text(id);
        for (var plan = 0; plan < mPlanToggleTextList.Count; plan++)
        {
            mPlanToggleTextList[plan].Text = $"{plan + 1}";
            mPlanToggleTextList2[plan].Text = Text("方案%s1", plan + 1);
        }

        ResizeTextForBestFit(SkillDesc1, 15, 25);
        InitFashionList(playsEffect: false);
    }

    protected override void OnInit()
    {
        InitDetail();
        InitLevels();
        InitPlans();
    }

    protected override void OnOpen()
    {
        panelEffect.PlayUIEffect(PanelEffect, fashionModelCtrl.Parent);
        GameLogic.SetLight(show: true, isUI: false);
        ShowPage(mAllParent);
        OpenPlans();
        InitFashionList(playsEffect: false);
    }

    protected override void OnClose()
    {
        OpenInfoCall?.Invoke(true);
        foreach (var hero in (CharUIHeroCtrl[])[mHeroCtrl, mHeroCtrl2, FightSlotHeroCtrl])
            hero.Show(false);
        foreach (var effect in (EffectLoader[])
        [
            panelEffect, unLockEffect, levelUpEffect, slotHeroEffect, planChangeEffect, planActivatedEffect,
        ])
            effect.StopLoad();
        welcome.End();
        slotAttrDescText.Transform.Parent!.LocalScale = Vector3.One; // its pulse ends with the panel
        shownUnlocks.Clear();
        buffTipSheet.Close();
        RemoveAllEscapeAction();
    }

    /// <summary>Shows one of the three pages. The back key leads to the main page.</summary>
    private void ShowPage(SceneObject page)
    {
        foreach (var candidate in (SceneObject[])[mAllParent, FashionInfoParent, FashionShangZhenParent])
            candidate.SetActive(candidate == page);
        RemoveAllEscapeAction();
        if (page != mAllParent)
            AddEscapeAction(ShowMain);
        OpenInfoCall?.Invoke(page == mAllParent);
    }

    private void ShowMain()
    {
        ShowPage(mAllParent);
        mHeroCtrl2.Show(false);
        FightSlotHeroCtrl.Show(false);
        InitFashionInfo();
    }

    private void FillCell(FashionItemOne cell, int fashionID)
    {
        var level = LevelOf(fashionID);
        var stage = Save.Wardrobe.StageOf(fashionID);
        var slot = GetSlotIndex(fashionID);
        cell.InitData(fashionID, level == 0, level);
        if (level > 0 && stage == 0)
            cell.InitQualityRed(fashionID);
        cell.SetChoose(fashionID == chosenID);
        cell.SetQualityTip(stage > 0, stage);
        cell.SetAssist(slot >= 0, slot);
        cell.OnClickCall = () => Choose(fashionID);
    }

    private void Choose(int fashionID)
    {
        if (fashionID == chosenID)
            return;
        cells.GetValueOrDefault(chosenID)?.SetChoose(false);
        chosenID = fashionID;
        cells[fashionID].SetChoose(true);
        shownBody = IsWorn ? WornBody : 0;
        InitFashionInfo();
    }
}
