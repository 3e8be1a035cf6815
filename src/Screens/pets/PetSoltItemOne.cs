using Screens.Shared;

namespace Screens.Pets;

/// <summary>One place of the line-up: a pet that fights or helps from there, room for one, or a lock with its price.</summary>
public sealed partial class PetSoltItemOne : Component
{
    private const int UnlockEffect = 10008144, SlotEffect = 10008152;
    private const float TalentSize = 21; // of the words, if they fit

    [View] private Image BgImage = null!, BabyIcon = null!;
    [View] private SceneObject InfoBgImage = null!, AddImage = null!, Name = null!, BabyAttrObj = null!,
        BattleObj = null!, AssistObj = null!, UnLockParent = null!, UnLockMatCostTran = null!;
    [View] private Label BabyNameText = null!, BabyLevelText = null!, BabyTalentText = null!,
        BattleText = null!, AssistText = null!, NeedBuildLevel = null!, UnLockGoldCostText = null!;
    [View] private List<Label> TalentDesList = null!;
    [View] private ButtonCtrl UnLockBtn = null!;

    /// <summary>The colour of a pet that is still to come.</summary>
    private static readonly Color expectedColor = new(1, 1, 1, 0.5f);

    private readonly EffectLoader effect = new();
    private readonly Welcome welcome = new();
    private CopiedCells<BabyCostOne>? itemCosts;
    private int index;
    private bool isOpen, isEmpty;

    [View] public ButtonCtrl BattleBtn { get; private set; } = null!;

    /// <summary>Called when an open place is pressed; null for nothing.</summary>
    public Action? OnClickCall
    {
        get;
        set
        {
            field = value;
            AddImage.SetActive(isEmpty && value is not null);
            BattleBtn.Interactable = isOpen && value is not null;
        }
    }

    /// <param name="petID">The pet that stands there; below 1 for none.</param>
    public void InitData(int index, bool isOpen, int petID)
    {
        this.index = index;
        this.isOpen = isOpen;
        ShowRole();
        var row = isOpen ? Tables.Character_Baby.GetBeanById(petID) : null;
        Name.SetActive(row is not null);
        BabyAttrObj.SetActive(row is not null);
        InfoBgImage.SetActive(row is not null);
        isEmpty = isOpen && row is null;
        AddImage.SetActive(isEmpty && OnClickCall is not null);
        UnLockParent.SetActive(!isOpen);
        BabyIcon.Color = Color.White;
        if (row is null)
        {
            SpriteManager.GetUICommon("PetNew18", BabyIcon);
            foreach (var line in TalentDesList)
                line.Text = "";
        }
        else
            ShowPet(row);
        if (!isOpen)
            ShowUnlockNeeds();
    }

    /// <summary>Shows in an empty place whom a press would bring.</summary>
    public void ShowNextPet(int petID)
    {
        if (!isEmpty || Tables.Character_Baby.GetBeanById(petID) is not { } row)
            return;
        Name.SetActive(true);
        ShowFace(row);
        BabyIcon.Color = expectedColor;
    }

    /// <summary>Shows anew whether the player can pay for a locked place.</summary>
    public void ShowPrice()
    {
        if (!isOpen)
            ShowUnlockNeeds();
    }

    /// <summary>Celebrates a place that has just been opened: a pet more is worth as much as many levels.</summary>
    public void PlayUnLockEffect()
    {
        effect.PlayUIEffect(UnlockEffect, Transform);
        welcome.Show(Transform, Text("宠物位解锁"));
    }

    public void PlaySlotEffect() => effect.PlayUIEffect(SlotEffect, Transform);

    public void OnClose()
    {
        effect.StopLoad();
        welcome.End();
    }

    protected override void Awake()
    {
        BattleBtn.onClick = () => OnClickCall?.Invoke();
        UnLockBtn.onClick = () =>
        {
            if (Tables.BabySlot.GetBeanById(index) is not { } row)
                return;
            if (Save.GetBuildData(Building.PetHouse).Level < row.LockBuildLv)
                TipsUIManager.Instance.Show(Text("兽栏等级达到%s1级", row.LockBuildLv));
            else
                ShopWay.AskToPay(row.MatCondSET.Costs(), "是否消耗%s1解锁宠物槽位？", () => Save.base_lg.Baby_OpenSlot(index));
        };
    }

    /// <summary>Shows whether pets fight or help from this place.</summary>
    private void ShowRole()
    {
        var isFighter = index < Save.FightingPetCount;
        BattleObj.SetActive(isFighter);
        AssistObj.SetActive(!isFighter);
        BattleText.Text = AssistText.Text = PetTexts.PlaceText(index);
        SpriteManager.GetUICommon(isFighter ? "PetNew14" : "PetNew12", BgImage);
    }

    private void ShowPet(Character_Baby row)
    {
        var pet = Save.GetBabyInfo(row.BabyID);
        ShowFace(row);
        BabyLevelText.Text = Text("宠物等级：") + pet.Level;
        BabyTalentText.Text = Text("能力等级：") + pet.Star;
        PetTalents.Write(TalentDesList, row, pet);
        PetTalents.FitWords(TalentDesList, TalentSize);
    }

    private void ShowFace(Character_Baby row)
    {
        SpriteManager.GetEquip(row.WakeIcon ?? "", BabyIcon);
        BabyNameText.Text = Text(row.Name!);
    }

    private void ShowUnlockNeeds()
    {
        if (Tables.BabySlot.GetBeanById(index) is not { } row)
            return;
        var houseLevel = Save.GetBuildData(Building.PetHouse).Level;
        NeedBuildLevel.Text = Text("建筑等级：%s1", $"{Math.Min(houseLevel, row.LockBuildLv)}/{row.LockBuildLv}");
        NeedBuildLevel.Color = houseLevel < row.LockBuildLv ? GoldTextCtrl.redColor : Color.White;
        var costs = row.MatCondSET.Costs().ToLookup(static cost => cost.type == (int)PropType.eCurrency);
        UnLockGoldCostText.Text = Prices.Write(costs[true]);
        itemCosts ??= BabyCostOne.MakeCells(UnLockMatCostTran);
        itemCosts.Show([.. costs[false]], static (cell, cost) => cell.Show(cost));
    }
}
