namespace Game.Save;

/// <summary>Badges of features that are not built yet. Each of them has nothing to say.</summary>
public sealed partial class LocalSave
{
    // LATER: passes, gifts, cards, quests, achievements, looks and pets

    public bool HaveWelfareRed() => false;

    public bool HaveWelfareReward() => false;

    public bool HaveFirstChargeRed() => false;

    public bool HaveDiscountRed(int type = -1) => false;

    public bool HaveQuestRed() => false;

    public bool HaveQuestRewardBoxRed() => false;

    public bool HaveAchieveRed() => false;

    public bool IsRoleItemCanUnLock(int type = -1) => false;
}
