using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>
/// A pet as a large card. It shows the pet's price and, once the pet is unlocked, its level and its stars. One button unlocks the pet,
/// sends it out or calls it back.
/// </summary>
public sealed partial class NewBabyItemCtrl : PetCard
{
    [View] private Image babyIcon = null!, matIcon = null!;
    [View] private SceneObject matBG = null!;
    [View] private Image matFrame = null!;
    [View] private Label babyName = null!, babyLevel = null!, levelText = null!,
        babyStar = null!, starText = null!, needmatNum = null!, BtnText = null!;
    [View] private ButtonCtrl buttonCtrl = null!, BabyUnlock = null!;
    [View] private RedNodeCtrl UnlockRed = null!, BabyRed = null!;
    [View] private Transform EffectTran = null!;

    /// <summary>The pet of another player, which is only looked at.</summary>
    private DPlayerBabyInfo? petOfOther;

    protected override DPlayerBabyInfo m_babyinfo => petOfOther ?? base.m_babyinfo;

    protected override Transform? ArrivalAnchor => Save.BabyInfoIsShow ? null : EffectTran;

    protected override Transform LevelAnchor => babyIcon.Transform;

    [ForScripts]
    public void InitOtherPlayerInfo(DPlayerBabyInfo pet) => petOfOther = pet;

    public override void OnLanguageChange()
    {
        babyName.Text = Text(character_Baby?.Name ?? "");
        levelText.Text = Text("等级");
        starText.Text = Text("能力");
    }

    protected override void OnInit()
    {
        buttonCtrl.onClick = ShowBabyInfo;
        BabyUnlock.onClick = DeployOrUnlock;
    }

    protected override void OnOpen()
    {
        PetBadges.AddListeners(UnlockRed, BabyRed);
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        PetBadges.RemoveListeners(UnlockRed, BabyRed);
    }

    protected override void InitUI()
    {
        if (character_Baby is not { } row || equip_equip is not { } footprint)
            return;
        var pet = m_babyinfo;
        matBG.SetActive(!isHave && petOfOther is null);
        var cost = LocalSave.RewardData.OfItem(row.UnlockCostItemID, row.UnlockCostItemNum);
        cost.TryShowIcon(matFrame, matIcon);
        needmatNum.Text = $"{Save.OwnedCount(cost)}/{cost.count}";
        needmatNum.Color = Save.IsCovered(cost) ? Color.White : new(1, 0, 0, 1);
        babyLevel.Text = $"{(isHave ? pet.Level : 0)}";
        babyStar.Text = $"{pet.Star}";
        SpriteManager.GetEquip(footprint.EquipIcon, babyIcon);
        babyIcon.PaintMode = isHave ? PaintMode.Normal : PaintMode.Gray;
        UpdateCombatBtn();
        ShowBadges(row);
    }

    protected override void ShowButton(string? caption, bool isOn)
    {
        if (isHave)
        {
            BtnText.Text = caption ?? BtnText.Text;
            BabyUnlock.SetEnable(isOn);
        }
        else if (character_Baby is { } row)
        {
            BtnText.Text = $"{PetTexts.UnlockCaption(row)} {Prices.Write(PetRules.UnlockPrice(row))}".TrimEnd();
            BabyUnlock.SetEnable(Save.PetCare.CanUnlock(row));
        }
    }

    protected override BabyInfoModuleProxy.Transfer InfoOf(Character_Baby row) => new()
    {
        character_Baby = row,
        IsOtherPlayer = petOfOther is not null,
        OtherPlayBabyInfo = petOfOther ?? new(),
    };

    private void ShowBadges(Character_Baby row)
    {
        var isOther = petOfOther is not null;
        if (!isOther)
            UnlockRed.SetValue(!isHave && Save.PetCare.CanUnlock(row));
        BabyRed.SetValue(!isOther && isHave && (Save.PetCare.CanFeed(row) || Save.PetCare.CanTeach(row)));
    }

    private void DeployOrUnlock()
    {
        if (isHave)
            ToggleDeployed();
        else if (character_Baby is { } row && Save.PetCare.CanUnlock(row))
            Save.base_lg.Pet_BabyUnLock(row.BabyID);
    }
}
