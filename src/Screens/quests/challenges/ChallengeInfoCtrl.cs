using Game.Battle;
using Screens.Shared;

namespace Screens.Quests;

/// <summary>Shows the goal, the rules and the prize of a challenge, with the button that starts it.</summary>
public sealed partial class ChallengeInfoCtrl : Component
{
    [View] private Label Text_Title = null!, Text_SuccessContent = null!, Text_Success = null!,
        Text_RewardContent = null!, Text_RewardCount = null!, Text_ChallengeButton = null!;
    [View] private Image Image_RewardIcon = null!;
    [View] private ButtonCtrl Button_Challenge = null!;
    [View] private ChallengeConditionUICtrl mConditionUICtrl = null!;

    private int id;

    private static BattleModuleData Battle => GameLogic.Hold.BattleData;

    public void Init(int id, bool isDone)
    {
        this.id = id;
        Battle.Challenge_Init(id);
        if (Battle.ActiveData is not { } challenge)
            return;
        Text_SuccessContent.Text = Text("Challenge_Success");
        Text_RewardContent.Text = Text("Challenge_Reward");
        Text_Title.Text = Text("Challenge_Title", id - Stage_Level_activity.BeforeChallenges);
        Text_Success.Text = Battle.Challenge_GetSuccessString();
        Text_ChallengeButton.Text = Text(isDone ? "已完成" : "Challenge_Button");
        Button_Challenge.SetEnable(!isDone);
        mConditionUICtrl.Init(Battle.Challenge_GetConditions());
        ShowReward(challenge);
    }

    private void ShowReward(Stage_Level_activity challenge)
    {
        Image_RewardIcon.SceneObject.SetActive(challenge.Reward is [_, _, _, ..]);
        if (challenge.Reward is not [var type, var id, var count, ..])
        {
            SdkManager.CrashReport(nameof(ChallengeUICtrl), $"ActiveData[{challenge.ID}] reward.length < 3");
            Text_RewardCount.Text = "";
            return;
        }

        if (type == (int)PropType.eCard)
            SpriteManager.GetCard(id, Image_RewardIcon);
        else
            new DropSaveOneData(type, id, count, count, weight: 0).Reward(count).TryShowIcon(frame: null, Image_RewardIcon);
        Text_RewardCount.Text = type == (int)PropType.eCurrency ? count.ToString() : string.Format(Text("{0}个"), count);
    }

    protected override void Awake() => Button_Challenge.onClick = () =>
    {
        if (GameLogic.PlayBattle_Activity(id))
            WindowUI.CloseWindow(WindowID.WindowID_Challenge);
    };
}

/// <summary>Lists the rules of a challenge; hidden when it has none.</summary>
public sealed partial class ChallengeConditionUICtrl : Component
{
    [View] private SceneObject child = null!;
    [View] private Label Text_ConditionContent = null!;
    [View] private ChallengeConditionOneCtrl copyitem = null!;

    private CopiedCells<ChallengeConditionOneCtrl>? lines;

    public void Init(List<string> conditions)
    {
        Text_ConditionContent.Text = Text("Challenge_Condition");
        child.SetActive(conditions.Count > 0);
        lines ??= new(copyitem);
        lines.Show(conditions, static (line, condition) => line.Init(condition));
    }
}

public sealed partial class ChallengeConditionOneCtrl : Component
{
    [View] private Label Text_Condition = null!;

    public void Init(string condition) => Text_Condition.Text = condition;
}
