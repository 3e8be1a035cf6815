using Screens.Shared;

namespace Screens.Passes;

/// <summary>A task of the high trail. With the card, a finished task is followed by another one.</summary>
public sealed class HighTrailItem : ShiLianQuestItem
{
    private const int FollowUpType = 1;

    private static bool HasCard => PassKind.HighTrail.HasPaidLane;

    protected override void ShowButton(int state, GoTo link)
    {
        if (Quest.Type == FollowUpType && state != QuestSource.Taken)
            ShowButton("继续领取", isOn: true, hasBadge: HasCard);
        else
            base.ShowButton(state, link);
    }

    protected override void Press(GoTo link, WindowID hostWindow)
    {
        if (Quest.Type != FollowUpType)
            base.Press(link, hostWindow);
        else if (Source.StateOf(Save.RunData, Quest.ID) == QuestSource.Done && HasCard)
            Claim();
        else if (!HasCard)
            SceneObject.GetComponentInParent<XianFengShiLian2Code>()?.ShowChargeTipsParent();
    }
}

/// <summary>The trail of later journeys. After its last level, every further level brings a chest.</summary>
public sealed partial class XianFengShiLian2Code()
    : PassTab(PassKind.HighTrail, QuestSource.HighTrail, CardProductRow, new(GameEvent.HighTrail, "先锋试炼2", "先锋试炼2广告语", "先锋试炼2规则"))
{
    private const int CardProductRow = 10102;

    [View] private ButtonCtrl TreasureBox = null!, ChargeTipsCloseBtn = null!, ChargeTipsBuyBtn = null!;
    [View] private RedNodeCtrl TreasureBoxRed = null!;
    [View] private Label TreasureBoxText = null!, ChargeTipsTitleText = null!, ChargeTipsDescText = null!, ChargeTipsBuyBtnText = null!;
    [View] private SceneObject ChargeTipsParent = null!, EnergyParent2 = null!, DisCountObj2 = null!;

    private Sheet cardSheet = null!;
    private LaneOffer cardOffer = null!;

    protected override string LaneOfferText => Pass.HasPaidLane ? "" : Text("解锁先锋试炼2令牌");

    protected override bool HasGift => base.HasGift || Save.Badges.HasHighTrailBox();

    protected override bool HasTaskReward => Save.Badges.HasHighTrailErrand();

    /// <summary>All levels but the last one, which is the chest.</summary>
    protected override IEnumerable<PassLevel> Levels => base.Levels.Where(level => level.ID != LastLevel?.ID);

    private PassLevel? LastLevel
    {
        get
        {
            var last = Tables.Passport2.GetBeanById(0)?.MaxLevel_2 ?? 0;
            return last > 0 ? Tables.Passport2.GetBeanById(last) : null;
        }
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        TreasureBoxText.Text = Text("先锋试炼2额外宝箱规则文字描述");
        ChargeTipsTitleText.Text = Text("先锋试炼2令牌标题");
        ChargeTipsDescText.Text = Text("先锋试炼2令牌描述");
    }

    /// <summary>Opens the sheet that describes and sells the card.</summary>
    public void ShowChargeTipsParent() => cardSheet.Open();

    protected override void OnInit()
    {
        base.OnInit();
        cardSheet = AddSheet(ChargeTipsParent, ChargeTipsCloseBtn);
        cardOffer = new(Pass, CardProductRow, ChargeTipsBuyBtn, ChargeTipsBuyBtnText, EnergyParent2, DisCountObj2);
        ChargeBtn.onClick = ShowChargeTipsParent;
        TreasureBox.onClick = () =>
        {
            if (LastLevel is not { } last)
                return;
            if (Save.Badges.HasHighTrailBox())
            {
                SoundManager.Instance?.PlayUI(Sounds.Claim);
                Save.base_lg.Passport2_GetReward(optType: 0, last.ID);
            }
            else if (last.FreeReward_2.Rewards(itemType: 3) is { Count: > 0 } rewards)
                WindowUI.ShowWindow(WindowID.WindowID_BoxReward,
                    new BoxRewardModuleProxy(new() { RewardDataList = rewards, RewardDes = TreasureBoxText.Text }));
        };
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        cardOffer.Show();
        TreasureBoxRed.ShowWarning(Save.Badges.HasHighTrailBox());
    }

    /// <summary>The tasks of today. A claimed one is replaced by the one that follows it.</summary>
    protected override IEnumerable<EventQuest> ListedTasks(int today)
    {
        foreach (var quest in QuestSource.HighTrail.Quests)
        {
            if (quest.Type != 0 || quest.DelayDay > today)
                continue;
            if (QuestSource.HighTrail.Find(Save.RunData, quest.ID) is not { } progress)
                continue;
            if (progress.State != QuestSource.Taken)
                yield return quest;
            else if (QuestSource.HighTrail.Find(Save.RunData, quest.NextID) is not null
                && Tables.PassportQuest.GetBeanById(quest.NextID) is { } next)
                yield return next;
        }
    }
}
