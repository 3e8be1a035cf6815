using Game.App;
using Qel.Util;
using TimeBoxType = Game.Save.LocalSave.TimeBoxType;

namespace Screens.Rewards;

/// <summary>
/// One chest to choose from: its price, and how long until it opens for nothing.
/// It says no more than that; whoever shows it decides what a press does.
/// </summary>
public sealed partial class BoxChooseButtonCtrl : Component, IUpdate
{
    [View] private Label Text_Get = null!, Text_FreeGet = null!, Text_FreeTime = null!;
    [View] private GoldTextCtrl ResourceText = null!;

    private TimeBoxType chooseType;
    private long localtime, needtime;
    private long left; // seconds, as it says now
    private int needgold;

    [ForScripts]
    public void Init(int type)
    {
        chooseType = (TimeBoxType)type;
        Text_Get.Text = Text(Enum.IsDefined(chooseType) ? "BoxChoose_Name1" : "BoxChoose_Name10");
        needgold = GameConfig.GetBoxChooseGold(type);
        ResourceText.SetValue(needgold);
        SetTextGetShow(false);
        SetFreeTimeShow(false);
        SetGoldShow(true);
        needtime = GameConfig.GetBoxChooseTime(type);
        left = long.MinValue;
        UpdateBoxChooseTime();
    }

    public void SetTextGetShow(bool show) => Text_FreeGet.SceneObject.SetActive(show);

    public void SetFreeTimeShow(bool show) => Text_FreeTime.SceneObject.SetActive(show);

    public void SetGoldShow(bool show) => ResourceText.SceneObject.SetActive(show);

    [ForScripts]
    public void UpdateBoxChooseTime() => localtime = Save.GetTimeBoxTime(chooseType);

    public void Update()
    {
        var seconds = needtime + localtime - Utils.GetTimeStamp();
        if (seconds == left || Save.IsTimeBoxMax(chooseType))
            return;
        left = seconds;
        SetTextGetShow(left < 1);
        SetFreeTimeShow(left >= 1);
        SetGoldShow(left >= 1);
        if (left >= 1)
            Text_FreeTime.Text = Text("BoxChoose_FreeTime", Utils.GetSecond3String(left));
    }
}
