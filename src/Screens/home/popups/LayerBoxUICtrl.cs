using Mvc.Interfaces;
using Screens.Shared;

namespace Screens.Home;

/// <summary>
/// The boxes on the way through the chapters, one card each. They open one after the other, once the player has come far enough.
/// </summary>
[Window(WindowID.WindowID_LayerBox, "LayerBoxUIPanel", Layer = eFront, IsPop = false)]
[Listens(NotifyConst.MainUI.MainUI_LayerUpdate)]
public sealed partial class LayerBoxUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Condition = null!,
        Text_Rewards = null!, Text_Get = null!, Text_Target = null!, Text_Got = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Get = null!, LeftBtn = null!, RightBtn = null!;
    [View] private RedNodeCtrl LeftRedNode = null!, RightRedNode = null!;
    [View] private Transform GoodsParent = null!;
    [View] private SceneObject copyBox = null!;
    [View] private ScrollIntLayerBoxCtrl mScrollInt = null!;

    private List<Box_ChapterBox> boxes = [];
    private PropCells rewards = null!;

    /// <summary>The index of the shown box; the number of boxes when all have been taken.</summary>
    private int current;

    private int week;

    private static LanguageManager Texts => LanguageManager.Instance;

    /// <summary>How far the player has come: the chapter times 100, plus the room.</summary>
    private static int Progress => Save.mStage.CurrentStage * 100 + Save.mStage.StageLayerNum;

    /// <summary>The index of the box that is opened next.</summary>
    private int NextIndex => boxes.Count > 0 ? Save.Progress.NextBox(force: true) - boxes[0].ID : 0;

    private bool CanOpenNext => NextIndex < boxes.Count && boxes[Math.Max(0, NextIndex)].Chapter <= Progress;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("LayerBox_Title");
        Text_Got.Text = Text("LayerBox_Got");
        Text_Rewards.Text = Text("奖励");
        AdvButtonText.Text = Text("双倍奖励");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.MainUI.MainUI_LayerUpdate)
            return;
        // The contents of the box still fly to the bar for a moment.
        mSequencePool.Clear();
        mSequencePool.Get().Wait(1).Call(() =>
        {
            while (NextIndex < 0 && week > 0)
                Load(week - 1);
            TurnToBox(NextIndex);
        });
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_LayerBox);
        Button_Get.onClick = Claim;
        LeftBtn.onClick = () => TurnToBox(current - 1);
        RightBtn.onClick = () => TurnToBox(current + 1);
        InitVideo();
        LeftRedNode.SetType(RedNodeType.eWarning);
        RightRedNode.SetType(RedNodeType.eWarning);
        mScrollInt.copyItem = copyBox;
        mScrollInt.OnUpdateOne = (index, box) => box.Init(boxes[index]);
        mScrollInt.DragDisableForce = true; // only the arrows turn the cards
        rewards = new(GoodsParent.SceneObject);
    }

    protected override void OnOpen()
    {
        Save.Videos.Load(VideoFor.ChapterBox);
        Load(Save.RunData.GetCurWeeks(Station.Story));
        TurnToBox(Math.Min(NextIndex, boxes.Count - 1), animated: false);
    }

    protected override void OnClose()
    {
        Save.Purse.ForgetAwaited();
        mScrollInt.DeInit();
    }

    /// <summary>Shows the boxes of a journey: the player's present one, or an earlier one in which a box was left.</summary>
    private void Load(int journey)
    {
        week = journey;
        boxes = Tables.Box_ChapterBox.GetCurrentList(week);
        mScrollInt.Init(boxes.Count);
    }

    private void TurnToBox(int box) => TurnToBox(box, animated: true);

    private void TurnToBox(int box, bool animated)
    {
        current = Math.Clamp(box, 0, boxes.Count);
        var shownIndex = Math.Min(current, boxes.Count - 1);
        mScrollInt.GotoInt(shownIndex, animated);
        LeftBtn.SceneObject.SetActive(shownIndex > 0);
        RightBtn.SceneObject.SetActive(shownIndex < boxes.Count - 1);
        ShowState();
        ShowRewards();
    }

    private void ShowState()
    {
        var isOver = current >= boxes.Count;
        var level = isOver ? 0 : boxes[current].Chapter;
        var isNext = current == NextIndex;
        var isTaken = current < NextIndex;
        var isReached = Progress >= level;
        var canOpen = isNext && isReached;
        Text_Condition.Text = isOver ? "" : Text("Main_StageCount", Texts.GetStageLayer(level));
        Text_Got.SceneObject.SetActive(isOver);
        Button_Get.SceneObject.SetActive(!isOver && (isTaken || canOpen));
        Button_Get.SetEnable(isNext);
        Text_Get.Text = Text(isTaken ? "已领取" : "LayerBox_Get");
        Text_Target.SceneObject.SetActive(!isOver && !isTaken && !canOpen);
        Text_Target.Text = isReached ? Text("请先领取上一个奖励") : Text("LayerBox_Target", Texts.GetStageLayer(level));
        LeftRedNode.SetValue(NextIndex >= 0 && current > NextIndex && CanOpenNext);
        RightRedNode.SetValue(isTaken && CanOpenNext);
        ShowVideo(!isOver && canOpen);
    }

    private void ShowRewards() =>
        rewards.Show(current >= boxes.Count ? [] : DropsOfBox());

    private List<LocalSave.RewardData> DropsOfBox(int times = 1) => Tables.Box_ChapterBox
        .GetDrops(boxes[current].ID, Save.RunData.GetCurWeeks(Station.Story))
        .ConvertAll(drop => drop.ToReward().Times(times));

    private void Claim()
    {
        if (current != NextIndex || !BagRoom.CheckFor(DropsOfBox()))
            return;
        FlyRewards(times: 1);
        Save.base_lg.HallGreat_GetSectionReward(boxes[current].ID, Save.RunData.GetCurWeeks(Station.Story), isVideo: false);
        SoundManager.Instance?.PlayUI(Sounds.ClaimBox);
    }

    /// <summary>Lets the currencies of the box fly to the bar once the server has given them.</summary>
    private void FlyRewards(int times) => Save.Purse.AwaitRewards(DropsOfBox(times), GoodsParent.Position);
}

public sealed class ScrollIntLayerBoxCtrl : ScrollIntCtrl<LayerBoxOneCtrl>;

/// <summary>A box, with the chapter and the room that the player has to reach for it.</summary>
public sealed partial class LayerBoxOneCtrl : Component
{
    [View] private Label Text_Stage = null!, Text_Count = null!;

    public void Init(Box_ChapterBox row)
    {
        Text_Stage.Text = Text("ChapterIndex_x", row.Chapter / 100);
        Text_Count.Text = (row.Chapter % 100).ToString();
    }
}
