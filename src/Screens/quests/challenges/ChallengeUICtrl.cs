using Game.Battle;
using Screens.Shared;

namespace Screens.Quests;

/// <summary>
/// The ladder of challenges. When the player comes back from a challenge that he has won, he sees the ladder move on to the next one.
/// </summary>
[Window(WindowID.WindowID_Challenge, "ChallengeUIPanel")]
public sealed partial class ChallengeUICtrl : MediatorCtrlBase
{
    private const float FirstLookSeconds = 0.5f, PopSeconds = 0.25f;

    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Shadow = null!;
    [View] private ChallengeInfoCtrl mInfoCtrl = null!;
    [View] private ScrollRectBase mScrollRect = null!;
    [View] private GridLayout scrollGroup = null!;
    [View] private ChallengeOneCtrl copyitem = null!;

    private CopiedCells<ChallengeOneCtrl> cells = null!;
    private List<Stage_Level_activity> challenges = [];
    private Sequence? infoDelay;

    /// <summary>The index of the next challenge; the number of challenges when all are won.</summary>
    private static int NextIndex => Save.Challenge_GetPassCount();

    public override void OnLanguageChange() => Text_Title.Text = Text("挑战阶梯");

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Button_Shadow.onClick = static () =>
        {
            // Showing a challenge also selects it for the next battle, which must not happen to a player who leaves.
            GameLogic.Hold.BattleData.Challenge_Init(id: 0);
            WindowUI.CloseWindow(WindowID.WindowID_Challenge);
        };
        cells = new(copyitem, scrollGroup.SceneObject);
        mScrollRect.UseDrag = false;
    }

    protected override void OnOpen()
    {
        challenges = Tables.Stage_Level_activity.GetChallengeList();
        cells.Show(challenges, (cell, challenge) => cell.Init(challenge, isLast: challenge == challenges[^1]));
        mScrollRect.SetWhole(scrollGroup, challenges.Count);
        if (!Save.Challenge_IsFirstIn() || NextIndex < 1)
        {
            mScrollRect.SetPage(Math.Min(NextIndex, challenges.Count - 1), animate: false);
            Show(NextIndex);
            return;
        }

        mScrollRect.SetPage(NextIndex - 1, animate: false);
        Show(NextIndex - 1);
        WindowUI.ShowMask(true);
        infoDelay = mSequencePool.Get().InRealTime().Wait(FirstLookSeconds).Call(() =>
        {
            WindowUI.ShowMask(false);
            Save.Challenge_SetFirstIn();
            if (NextIndex < challenges.Count)
                MoveToNext();
        });
    }

    protected override void OnClose()
    {
        // The back key may close the window before the mask is gone.
        if (infoDelay?.IsAlive == true)
            WindowUI.ShowMask(false);
    }

    private void MoveToNext()
    {
        PlayInfo(isShown: false);
        mScrollRect.SetPage(NextIndex, animate: true, () => Show(NextIndex));
    }

    private void Show(int index)
    {
        if (challenges.Count == 0)
            return;
        mInfoCtrl.Init(challenges[Math.Min(index, challenges.Count - 1)].ID, isDone: index < NextIndex || index >= challenges.Count);
        PlayInfo(isShown: true);
    }

    private void PlayInfo(bool isShown) =>
        mSequencePool.Get().InRealTime()
            .Change(PopSeconds, progress => mInfoCtrl.Transform.LocalScale = new(isShown ? progress : 1 - progress),
                isShown ? Ease.OutQuad : Ease.InQuad); // with a swing it would grow over the edge of the window
}

/// <summary>A step of the ladder.</summary>
public sealed partial class ChallengeOneCtrl : Component
{
    [View] private Label Text_ID = null!;
    [View] private SceneObject dots = null!, Done = null!;

    public void Init(Stage_Level_activity row, bool isLast)
    {
        Text_ID.Text = $"{row.ID - Stage_Level_activity.BeforeChallenges}";
        dots.SetActive(!isLast);
        Done.SetActive(row.ID - Stage_Level_activity.BeforeChallenges <= Save.Challenge_GetPassCount());
    }
}
