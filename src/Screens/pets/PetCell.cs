using ClientLogic.Data;

namespace Screens.Pets;

/// <summary>
/// A pet in a list: its level and ability, its place in the line-up, and a mark when something can be done for it. A cell can also show
/// the egg.
/// </summary>
public abstract partial class PetCell : Component
{
    [View] private ButtonCtrl mBtn = null!;
    [View] private SceneObject Choose = null!, BattleObj = null!, AssistObj = null!, mLockObj = null!, Level = null!, Talent = null!;
    [View] private Label BattleText = null!, AssistText = null!, LevelNum = null!, TalentNum = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    private bool isEgg, showsBadge;

    public int mBabyID { get; private set; } = -1;

    public Action? OnClickCall { get; set; }

    /// <param name="pet">An empty record for a pet that the player does not have.</param>
    /// <param name="mayShowBadge">Whether a mark may show that something can be done for the pet.</param>
    public void InitData(int babyID, DPlayerBabyInfo pet, bool mayShowBadge)
    {
        if (Tables.Character_Baby.GetBeanById(babyID) is not { } row)
            return;
        mBabyID = babyID;
        isEgg = false;
        showsBadge = mayShowBadge;
        var isMine = pet.BabyID == babyID;
        DrawPet(row, isMine);
        LevelNum.Text = pet.Level.ToString();
        TalentNum.Text = pet.Star.ToString();
        ShowNumbers(isMine);
        UpdateRedValue(!isMine);
    }

    /// <summary>Shows the egg, which follows the last pet and stands for all pets that are still to come.</summary>
    public void InitPetEgg(int id)
    {
        mBabyID = id;
        isEgg = true;
        showsBadge = false;
        DrawEgg();
        ShowNumbers(false);
        UpdateRedValue(isLocked: false);
    }

    public void UpdateRedValue(bool isLocked)
    {
        mLockObj.SetActive(!isEgg && isLocked);
        mRedNode.SetType(RedNodeType.eWarning);
        var isMarked = !isEgg && showsBadge && Tables.Character_Baby.GetBeanById(mBabyID) is { } row && CanImprove(row);
        mRedNode.SetValue(isMarked);
    }

    /// <param name="slot">The pet's place in the line-up; -1 for none.</param>
    public void InitSlotInfo(int slot)
    {
        BattleObj.SetActive(slot >= 0 && slot < Save.FightingPetCount);
        AssistObj.SetActive(slot >= Save.FightingPetCount);
        BattleText.Text = AssistText.Text = PetTexts.PlaceText(Math.Max(slot, 0));
    }

    public void SetChoose(bool isChosen) => Choose.SetActive(isChosen);

    protected override void Awake()
    {
        mBtn.onClick = () => OnClickCall?.Invoke();
        Choose.SetActive(false);
    }

    protected abstract void DrawPet(Character_Baby row, bool isMine);

    protected abstract void DrawEgg();

    private static bool CanImprove(Character_Baby row)
    {
        var care = Save.PetCare;
        return care.CanFeed(row) || care.CanUnlock(row) || care.CanWakeTalent(row.BabyID, isOtherPlayer: false)
            || care.CanWakeSecondTalent(row.BabyID, isOtherPlayer: false) || care.CanAwake(row.BabyID, isOtherPlayer: false);
    }

    private void ShowNumbers(bool areShown)
    {
        Level.SetActive(areShown);
        Talent.SetActive(areShown);
    }
}
