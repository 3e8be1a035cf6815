using ClientLogic.Data;
using Game.App;
using Game.Battle;
using Screens.Tribe;

namespace Screens.Equipment;

/// <summary>The page for artifacts: they are taken out of equipment and worn in three places, which can be strengthened.</summary>
public sealed partial class ArtifactPage : TribeBaseCtrl
{
    private const float EffectSeconds = 0.5f, StageEffectSeconds = 1.5f;

    [View] private SceneObject StateObj1 = null!, StateObj2 = null!, StateObj3 = null!;
    [View] private Label TiQuToggleText = null!, WearToggleText = null!, StrongToggleText = null!;
    [View] private Toggle TiQuToggle = null!, WearToggle = null!, StrongToggle = null!;

    private ArtisanTab tab;

    /// <summary>The tabs of the page.</summary>
    private enum ArtisanTab
    {
        TakeOut,
        Wear,
        Strengthen,
    }

    private static ArtizanData OwnArtifacts => Save.RunData.Artizan;

    /// <summary>Shows the open tab.</summary>
    /// <param name="playAttrEffect">Whether to highlight the attributes of a place, because they have just grown.</param>
    public void OpenShenQiEquipParent(bool playAttrEffect)
    {
        StateObj1.SetActive(tab == ArtisanTab.TakeOut);
        StateObj2.SetActive(tab != ArtisanTab.TakeOut);
        StateObj3.SetActive(tab == ArtisanTab.Strengthen);
        mEquipInfinity.SceneObject.SetActive(tab == ArtisanTab.TakeOut);
        mItemInfinity.SceneObject.SetActive(tab == ArtisanTab.Wear);
        CloseInfo();
        if (tab == ArtisanTab.TakeOut)
            InitTiQuParent();
        else
        {
            InitTiQuNeedMat(null);
            InitSlotShenQiItem(tab == ArtisanTab.Wear);
        }

        if (tab == ArtisanTab.Wear)
            InitWearParent();
        else if (tab == ArtisanTab.Strengthen)
            InitSlotUpParent(playAttrEffect);
        UpdateBadges();
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        TiQuToggleText.Text = Text("神器提取");
        WearToggleText.Text = Text("装备神器");
        StrongToggleText.Text = Text("神器强化");
        TiQuText.Text = Text("提取");
        TuJianBtnText.Text = Text("图鉴");
        CollectTitleText.Text = Text("收藏品");
        CollectAttrTitle.Text = Text("藏品属性");
        OpenShenQiEquipParent(playAttrEffect: false);
    }

    public override void OnHandleNotification(INotification notification)
    {
        var cell = notification.Body is int slot ? slotCells.GetValueOrDefault(slot) : null;
        switch (notification.Name)
        {
            case NotifyConst.On_DaGongJiang_SlotUnLock_OnCall or NotifyConst.On_DaGongJiang_Wear_OnCall:
                CloseInfo();
                cell?.PlayUnLockEffect();
                LevelUpBtn.SetEnable(false);
                mSequencePool.Get().Wait(cell is null ? 0 : EffectSeconds).Call(() => OpenShenQiEquipParent(playAttrEffect: false));
                break;
            case NotifyConst.On_DaGongJiang_LevelUp_OnCall:
                cell?.PlayLevelUpEffect();
                OpenShenQiEquipParent(playAttrEffect: true);
                break;
            case NotifyConst.On_DaGongJiang_StageUp_OnCall:
                OpenShenQiEquipParent(playAttrEffect: true);
                CelebrateStage(notification.SkillLevel);
                cell?.PlayStageUpEffect(notification.SkillLevel);
                mSequencePool.Get().Wait(StageEffectSeconds).Call(StopStageEffects);
                break;
            case NotifyConst.On_DaGongJiang_Tiqu_OnCall:
                OnTakenOut();
                break;
            case NotifyConst.On_GetArtizanHandBookReward_OnCall:
                RedrawHandbook();
                UpdateBadges();
                break;
            case NotifyConst.CurrencyNum_Change_OnCall or NotifyConst.Get_Item_OnCall when tab == ArtisanTab.Strengthen:
                InitSlotUpParent(flashes: false);
                break;
            case NotifyConst.CurrencyNum_Change_OnCall or NotifyConst.Get_Item_OnCall when tab == ArtisanTab.TakeOut:
                ShowWhetherPayable();
                break;
            case NotifyConst.On_EquipLock_Update_OnCall when tab == ArtisanTab.TakeOut:
                ShowCandidates();
                break;
        }

        if (notification.Name is NotifyConst.On_DaGongJiang_SlotUnLock_OnCall
            or NotifyConst.On_DaGongJiang_LevelUp_OnCall or NotifyConst.On_DaGongJiang_StageUp_OnCall)
            GameLogic.AttributeChangeTips();
    }

    protected override void OnInit()
    {
        foreach (var (toggle, chosen) in new[]
        {
            (TiQuToggle, ArtisanTab.TakeOut),
            (WearToggle, ArtisanTab.Wear),
            (StrongToggle, ArtisanTab.Strengthen),
        })
            ToggleAddOnValueChange(toggle, isOn =>
            {
                if (!isOn || tab == chosen)
                    return;
                SoundManager.Instance?.PlayOnce(Sounds.Page);
                tab = chosen;
                StopStepEffects();
                OpenShenQiEquipParent(playAttrEffect: false);
            });
        InitTakingOut();
        InitSlots();
        InitStrengthening();
        InitHandbook();
    }

    protected override void OnOpen()
    {
        CollectItemTips.SetActive(false);
        tab = ArtisanTab.TakeOut;
        slotIndex = 0;
        TiQuToggle.IsOn = true;
    }

    protected override void OnClose()
    {
        StopStepEffects();
        CloseTakingOut();
        CloseStrengthening();
        foreach (var cell in slotCells.Values)
            cell.OnClose();
        RemoveAllEscapeAction();
    }

    /// <summary>Stops all effects that celebrate something the player has just done.</summary>
    private void StopStepEffects()
    {
        foreach (var cell in slotCells.Values)
            cell.HideUnLockEffect();
        StopStageEffects();
        HideTakingOut();
    }

    private void StopStageEffects()
    {
        foreach (var cell in slotCells.Values)
            cell.HideStageUpEffect();
        HideStrengthening();
    }

    private void UpdateBadges()
    {
        UpdateRedNode(TuJianBtnRed, Save.Workshop.HasHandbookGift(), RedNodeType.eWarning);
        TuJianBtn.SceneObject.SetActive(HasHandbook());
    }

    private static bool HasHandbook() => GameConfig.GetValue<int>(Tuning.HasArtifacts) == 1;
}
