using ClientLogic.Common.ConfigBase;
using Game.App;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>Lets the hero try on a weapon, clothes or wings, and shows with effects what an upgrade has changed.</summary>
public sealed partial class EquipInfoUICtrl
{
    private const int LevelEffectId = 10008006, ElderEffectId = 10009022, SkillEffectId = 10009056;

    [View] private SceneObject ZhanShiPanel = null!;
    [View] private CharUIHeroCtrl ZhanShiHeroCtrl = null!;
    [View] private Image ZhanShiIconType = null!;
    [View] private Label ZhanShiNameText = null!;
    [View] private ButtonCtrl ZhanShiBgCloseBtn = null!, ZhanShiCloseBtn = null!;

    private readonly EffectLoader levelEffect = new(), resultEffect = new();
    private Sequence? resultSteps;
    private bool isRevealed; // false while a forged piece is still shown as it was before

    /// <summary>Whether the item changes how the hero looks: weapons, clothes, wings and outfits of the wardrobe do.</summary>
    private bool ChangesLook()
    {
        if (EquipData is not { } equip || Tables.Equip_equip.GetBeanById(equip.EquipID) is null)
            return false;
        return Kind is EquipType.eWing or EquipType.eWardrobe
            || (Kind == EquipType.eEquip && equip.Position is WornPlace.Weapon or WornPlace.Clothes);
    }

    private void OpenTryOn()
    {
        if (!ChangesLook() || EquipData is not { data: { } row } equip)
            return;
        ZhanShiPanel.SetActive(true);
        AddEscapeAction(CloseTryOn);
        ZhanShiNameText.Text = equip.NameOnlyString;
        ZhanShiNameText.Color = equip.qualityColor;
        var isGifted = Kind == EquipType.eEquip && Tables.Equip_equip.GetEquipShowSkillAttributes(OwnedItem, equip).Count > 0;
        SpriteManager.GetCharUI($"Equip_Back_01_{(isGifted ? 33 : 36)}", ZhanShiIconType);
        var isWeapon = Kind == EquipType.eEquip && equip.Position == WornPlace.Weapon;
        ZhanShiHeroCtrl.InitWeapon(isWeapon ? row.EquiModelID : Save.Equipment().WeaponModel,
            isWeapon ? row.Type : Save.Equipment().WeaponKind);
        var cloth = Kind switch
        {
            EquipType.eWardrobe => RowOf("Wardrobe", equip.EquipID)?.GetString("ModelName") ?? "",
            EquipType.eEquip when !isWeapon && row.EquiModelID > 0 => row.EquiModelID.ToString(),
            _ => Save.Wardrobe.ModelOf(isOther: false),
        };
        var wing = Kind == EquipType.eWing ? RowOf("Wing", equip.EquipID)?.GetInt("ID", -1) ?? -1 : -1;
        ZhanShiHeroCtrl.InitCloth(cloth, wing, isOther: false);
        ZhanShiHeroCtrl.Show(true);
    }

    private void InitShow()
    {
        ZhanShiBgCloseBtn.onClick = ZhanShiCloseBtn.onClick = CloseTryOn;
        ZhanShiPanel.SetActive(false);
    }

    private void CloseTryOn()
    {
        RemoveEscapeAction(CloseTryOn);
        ZhanShiHeroCtrl.Show(false);
        ZhanShiPanel.SetActive(false);
    }

    /// <summary>Called when the place where the piece is worn has got a new level.</summary>
    private void OnLevelRaised()
    {
        SoundManager.Instance?.PlayUI(Sounds.PieceLevelUp);
        transfer.updatecallback?.Invoke();
        PlayLevelUp();
        levelEffect.PlayUIEffect(LevelEffectId, equipparent.Transform);
    }

    private void PlayLevelUp()
    {
        if (transfer.IsOtherPlayer)
            return;
        UpdateUI();
        attributeScroll.Flash();
        Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
    }

    /// <summary>Shows for a second what a forged piece was, and then what it has become.</summary>
    private void PlayResult()
    {
        StopEffects();
        if (!IsResult)
            return;
        var isElder = transfer.IsElderForgeBack;
        var changedPart = isElder ? attributeScroll.PowersTransform : attributeScroll.SkillsTransform;
        resultSteps = mSequencePool.Get()
            .Wait(Rows.LayoutSeconds).Call(() => attributeScroll.ScrollTo(changedPart))
            .Wait(1).Call(() =>
            {
                isRevealed = true;
                InitAttribute(newGemSocket: -1);
                resultEffect.PlayUIEffect(isElder ? ElderEffectId : SkillEffectId, changedPart);
            })
            .Wait(Rows.LayoutSeconds).Call(() => attributeScroll.ScrollTo(changedPart));
        if (isElder)
            resultSteps.Wait(1).Call(() => equipCtrl?.PlayElderEffect(isShow: true));
    }

    private void StopEffects()
    {
        resultSteps?.Kill();
        resultSteps = null;
        levelEffect.StopLoad();
        resultEffect.StopLoad();
    }

    /// <summary>The row of the outfit or the wings that an item unlocks.</summary>
    private static RowData? RowOf(string table, int item) =>
        LogicClientConfig.Instance.GetTable(table)?.AllData.Find(row => row.GetSubFirstDBC("ConsumeSet")?.GetArg(0, -1) == item);
}
